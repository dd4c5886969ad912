import type { Page } from '@playwright/test';
import { createCipher } from '../backoffice/cipher.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { button, expect, open, openPath, openWallet, signIn, swipeFromEdge, test } from './fixtures.ts';
import { pressBackKey } from './phone.ts';

/** What the next request to the address says in its enciphered part. */
async function sent(page: Page, address: string): Promise<unknown> {
  const { s } = (await page.waitForRequest(`**/${address}`)).postDataJSON() as { s: string };
  return JSON.parse(createCipher(settings).decipher(s)!);
}

test('the phone registers for notifications, and the server learns its name at sign-in and log-out', { tag: '@phone' }, async ({ page, calls }) => {
  const login = sent(page, 'Login/Token');
  await signIn(page);
  expect(await login).toMatchObject({ PlayerId: 'push-1' });
  const told = calls.filter(({ name }) => name.startsWith('OneSignalPush.')).map(({ name }) => name.slice(14));
  expect(calls).toContainEqual({ name: 'OneSignalPush.init', options: [settings.pushAppId] });
  expect(told).toEqual(expect.arrayContaining(['requestPermission', 'addNotificationClickListener', 'addPushSubscriptionObserver']));
  const goodbye = sent(page, 'Login/LogOut');
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  expect(await goodbye).toMatchObject({ playerId: 'push-1' });
});

test('a push service that never answers keeps nobody from signing in', { tag: '@phone' }, async ({ page, system }) => {
  test.skip(system === 'ios', 'There the app does the same');
  await page.addInitScript(() => {
    const { androidBridge: bridge } = window as unknown as { androidBridge: { postMessage: (call: string) => void } };
    const { postMessage } = bridge;
    bridge.postMessage = (call) => call.includes('getPushSubscriptionId') || postMessage(call);
  });
  await signIn(page);
});

test('pictures with short addresses come from the server', { tag: '@phone' }, async ({ page, office }) => {
  await signIn(page);
  await expect(page.locator('ion-menu .head img')).toHaveAttribute('src', new RegExp(`^${office.url}/pictures/`));
  await openPath(page, '/home');
  await expect(open(page).locator('.banners img').first()).toHaveAttribute('src', new RegExp(`^${office.url}/pictures/`));
});

test('the back key leaves a screen, asks before it ends the app, and takes that back', { tag: '@phone' }, async ({ page, system }) => {
  test.skip(system === 'ios', 'An iPhone has none');
  await signIn(page);
  const airtime = page.getByRole('button', { name: 'Airtime' });
  await airtime.click();
  await expect(page.getByLabel('Enter the mobile number')).toBeVisible();
  await pressBackKey(page);
  await expect(airtime).toBeVisible();
  await pressBackKey(page);
  await expect(page.getByRole('alertdialog')).toContainText('leave the app');
  await pressBackKey(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a swipe leads back on an iPhone that reduces motion', { tag: '@phone' }, async ({ page, system }) => {
  test.skip(system === 'android', 'The system has a swipe of its own');
  await signIn(page);
  await openPath(page, '/inbox');
  await button(page, 'New message').click();
  await expect(open(page).getByLabel('Subject')).toBeVisible();
  await swipeFromEdge(page);
  await expect(button(page, 'New message')).toBeVisible();
});

test('what lies at the foot of a screen can be tapped above the bars of the system', { tag: '@phone' }, async ({ page }) => {
  const bars = await page.context().newCDPSession(page);
  await bars.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 48 } });
  const roomBelow = async (name: string) => {
    const { y, height } = (await button(page, name).boundingBox())!;
    return page.viewportSize()!.height - y - height;
  };
  await page.goto('/');
  await expect.poll(() => roomBelow('Register')).toBeGreaterThanOrEqual(48);
  await signIn(page);
  await openPath(page, '/inbox');
  await expect.poll(() => roomBelow('New message')).toBeGreaterThanOrEqual(48);
});

test('a date field low on the screen opens at the first tap', { tag: '@phone' }, async ({ page }) => {
  await signIn(page);
  await openPath(page, '/kyc-upload');
  await page.getByRole('textbox', { name: 'Expiry date' }).first().tap();
  await expect(page.locator('ion-datetime')).toBeVisible();
});

test('a receipt of 6 MB from the photo library becomes small enough', { tag: '@phone' }, async ({ page, office }) => {
  await openWallet(page, office, '/add-money-report');
  await button(page, 'Add money').click();
  await open(page).getByRole('button', { name: 'Upload receipt' }).click();
  const photo = Buffer.concat([await page.screenshot({ type: 'jpeg' }), Buffer.alloc(6_000_000)]);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose From Gallery' }).click();
  await (await chooser).setFiles({ name: 'receipt.jpg', mimeType: 'image/jpeg', buffer: photo });
  await expect(page.getByText('receipt.jpeg')).toBeVisible();
});

test('who loses a picture because the phone closed the app is told to add it again', { tag: '@phone' }, async ({ page }) => {
  await signIn(page);
  await openPath(page, '/kyc-upload');
  await button(page, /^Upload/).first().click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await chooser;
  await page.reload();
  const alert = page.getByRole('alertdialog', { name: 'Your phone closed the app' });
  await alert.getByRole('button').click();
  await page.reload();
  await expect(button(page, 'Airtime')).toBeVisible();
  await expect(alert).toHaveCount(0);
});
