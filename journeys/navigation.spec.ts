import type { Page, Route } from '@playwright/test';
import { button, demoMember, enterPassword, expect, open, openPath, signIn, swipeFromEdge, test, toast } from './fixtures.ts';

/** Goes by the side menu, which opens from the edge too, where a screen has no button for it. Groups stay open once they are. */
async function follow(page: Page, group: string, row: string): Promise<void> {
  const menu = page.getByRole('navigation');
  await page.locator('ion-menu').evaluate((element) => (element as unknown as { open(): Promise<boolean> }).open());
  const below = menu.getByRole('button', { name: row, exact: true });
  if (!(await below.isVisible())) await menu.getByRole('button', { name: group, exact: true }).click();
  await below.click();
  await expect(menu).toBeHidden();
}

const screens = (page: Page) => page.locator('ion-router-outlet > .ion-page');
const records = (page: Page) => open(page).locator('app-record-card');

test('a withdrawal without an answer stands in the list that the member is led to', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await follow(page, 'E-wallet', 'Withdrawals');
  await enterPassword(page, '1234');
  await button(page, /withdraw/i).click();
  await open(page).getByLabel('Amount').fill('777');
  await open(page).getByLabel('Remark').fill('Rent');
  office.fault('EwalletAmountRequestTransaction', { drop: 'late' });
  await button(page, 'Send request').click();
  await page.getByRole('alertdialog').filter({ hasText: 'Look at your withdrawals' }).getByRole('button', { name: 'OK' }).click();
  await expect(records(page).first()).toContainText('₹777.00');
});

test('the menu opens each screen anew, the open one too; none stays behind the next, and back leads to where the member was', async ({ page, office }) => {
  const member = demoMember(office);
  member.walletPassword = '1234';
  await signIn(page);
  await follow(page, '', 'Dashboard');
  await follow(page, 'E-wallet', 'Add-money requests');
  await enterPassword(page, '1234');
  await expect(records(page).first()).toBeVisible();
  for (const amount of [123_400, 567_800]) {
    office.world.addMoney.push({ ...office.world.addMoney[0], id: amount, member, at: `2999-01-01T00:00:${amount / 100}`, amount });
    await follow(page, 'E-wallet', 'Add-money requests');
    await expect(records(page).first()).toContainText(`₹${(amount / 100).toLocaleString('en')}.00`);
  }
  await expect(screens(page)).toHaveCount(2);
  await button(page, /^Add money/).click();
  await expect(screens(page)).toHaveCount(3);
  await follow(page, 'E-wallet', 'Withdrawals');
  await expect(screens(page)).toHaveCount(1);
  await expect(records(page).first()).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(open(page).getByRole('heading', { name: 'Dashboard' })).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Airtime')).toBeVisible();
});

test('a screen whose file is on its way shows a bar, and says so when it does not arrive, also on the way back', { tag: '@browser' }, async ({ page, expected }) => {
  expected.push(/ERR_FAILED/, /close-account-page/);
  await signIn(page);
  await follow(page, '', 'Close account');
  await follow(page, '', 'Dashboard');
  await page.reload();
  await expect(button(page, 'Airtime')).toBeVisible();
  const file = Promise.withResolvers<Route>();
  await page.route(/close-account-page/, (route) => file.resolve(route));
  await page.goBack();
  await expect(page.locator('.coming')).toBeVisible();
  await (await file.promise).abort();
  await toast(page, 'could not be loaded');
  await expect(page.locator('.coming')).toHaveCount(0);
});

test('where motion is welcome, the first screen moves in without a file of Ionic\'s own', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await signIn(page);
  await page.reload({ waitUntil: 'networkidle' });
  await page.route(/\/p-[^/]+\.js$/, (route) => route.abort());
  await follow(page, 'My account', 'Address');
  await expect(records(page).first()).toBeVisible();
});

test('the browser\'s Back leads beneath, as the arrow does, and to nothing that a member has seen who is gone', async ({ page }) => {
  await signIn(page);
  await follow(page, 'My account', 'Address');
  for (let visit = 0; visit < 2; visit++) {
    await button(page, 'Add address').dblclick();
    await button(page, 'Back').click();
  }
  await expect(button(page, 'Add address')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Airtime')).toBeVisible();
  await page.goForward();
  await expect(button(page, 'Add address')).toBeVisible();
  await expect(screens(page)).toHaveCount(2);
  await button(page, 'Menu').click();
  await page.getByRole('navigation').getByRole('button', { name: 'Sign out' }).click();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('Back leads through the example of the navigator', { tag: '@browser' }, async ({ page }) => {
  await signIn(page);
  const add = () => button(page, 'Add address').click();
  const arrow = () => button(page, 'Back').click();
  const back = () => page.goBack();
  const example: [step: () => Promise<unknown>, open: number, place: number, first: number][] = [
    [() => button(page, 'Menu').click(), 1, 1, 0],
    [() => follow(page, 'My account', 'Address'), 2, 2, 2],
    [add, 3, 3, 3],
    [arrow, 2, 4, 2],
    [add, 3, 5, 5],
    [() => open(page).getByRole('textbox', { name: 'Country' }).click(), 3, 6, 5],
    [back, 3, 5, 5],
    [back, 2, 4, 2],
    [back, 1, 1, 0],
  ];
  for (const [step, count, place, first] of example) {
    await step();
    await expect(screens(page)).toHaveCount(count);
    await expect.poll(() => page.evaluate(() => [history.state.place, history.state.first])).toEqual([place, first]);
  }
});

for (const [browser, navigation] of [['a browser', true], ['an older browser', false]] as const) {
  test(`Back leads beneath although ${browser} has forgotten the way`, { tag: '@browser' }, async ({ page }) => {
    if (!navigation) await page.addInitScript(() => Object.assign(window, { navigation: undefined }));
    await signIn(page);
    await follow(page, 'My account', 'Address');
    for (let visit = 0; visit < 26; visit++) {
      await button(page, 'Add address').click();
      await button(page, 'Back').click();
    }
    await expect(screens(page)).toHaveCount(2);
    await page.goBack();
    await expect(screens(page)).toHaveCount(1);
    await expect(button(page, 'Airtime')).toBeVisible();
    // The hub has taken the place of an entry. The next Back would pass over a new one.
    await page.goForward();
    await expect(button(page, 'Add address')).toBeVisible();
  });

  test(`after a reload with a full history Back leads out of the app in ${browser}`, { tag: '@browser' }, async ({ page }) => {
    if (!navigation) await page.addInitScript(() => Object.assign(window, { navigation: undefined }));
    await signIn(page);
    await openPath(page, '/inbox');
    await expect(page.locator('app-message-row').first()).toBeVisible();
    await page.evaluate(() => {
      for (let place = 2; place < 60; place++) history.pushState({ ...history.state, place }, '');
    });
    await page.goBack();
    await page.reload();
    await expect(button(page, 'Airtime')).toBeVisible();
    await page.goBack();
    const browserSide = await page.context().newCDPSession(page);
    await expect.poll(async () => (await browserSide.send('Page.getNavigationHistory')).currentIndex).toBe(0);
  });
}

test('Back closes a menu that a finger has drawn in, also over what scrolls sideways', { tag: '@browser' }, async ({ page }) => {
  await signIn(page);
  await page.addStyleTag({ content: 'app-recharge-home ion-content { &::part(scroll) { overflow-x: auto } > * { width: 200vw } }' });
  await button(page, 'Airtime').click();
  await expect(open(page).getByLabel('Enter the mobile number')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Airtime')).toBeVisible();
  await swipeFromEdge(page);
  await expect.poll(() => page.locator('ion-menu').evaluate((menu) => (menu as unknown as { isOpen(): Promise<boolean> }).isOpen())).toBe(true);
  await page.goBack();
  await expect(page.getByRole('navigation')).toBeHidden();
  await expect(button(page, 'Airtime')).toBeVisible();
});

test('a guest whom a screen sends to sign-in goes back to the hub', async ({ page, expected }) => {
  expected.push(/sign in first/, /status of 401/);
  await page.goto('/');
  await expect(button(page, 'Sign in')).toBeVisible();
  await openPath(page, '/recharge-home');
  for (const back of [() => page.goBack(), () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')))]) {
    await button(page, 'Airtime').click();
    await expect(button(page, 'Sign in')).toBeVisible();
    await back();
  }
  await expect(button(page, 'Airtime')).toBeVisible();
});
