/*
 * Follows the browser's Back through layers that lie on one another: pickers, forms, filters, the
 * menu and alerts. One Back must close the topmost layer and leave the rest, and a closed layer
 * must leave no history entry behind. Before going back, the tests wait until the layer is
 * visible, or Back would hit the one beneath.
 */
import { button, choosePlace, expect, hold, open, openPath, openWallet, scrollToEnd, signIn, test } from './fixtures.ts';

test('the browser\'s Back closes what lies on top, and nothing else', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/my-address');
  await button(page, 'Add address').click();
  // Looks the field up anew at each call, in whatever screen is open then.
  const field = (name: string) => open(page).getByRole('textbox', { name, exact: true });
  const countries = page.locator('app-search-select');
  await field('E-mail').fill('amara@mail.test');
  await field('Country').click();
  await expect(countries.getByRole('button', { name: 'Kenya' })).toBeVisible();
  await page.goBack();
  await expect(countries).toHaveCount(0);
  await expect(field('E-mail')).toHaveValue('amara@mail.test');

  // Two choices open and close the picker twice. A single Back must then close the form; an entry
  // left by a picker would swallow it.
  await choosePlace(page, 'Country', 'Singapore');
  await choosePlace(page, 'Country', 'Kenya');
  await page.goBack();
  await expect(button(page, 'Add address')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Airtime')).toBeVisible();
});

test('a long list of places can be scrolled to its last one, above the keys of the phone', async ({ page, office }) => {
  await signIn(page);
  await page.addStyleTag({ content: ':root { --ion-safe-area-bottom: 48px }' });
  await openPath(page, '/my-address');
  await button(page, 'Add address').click();
  // Replaces the states with 310 made-up ones, numbered from 1, before choosing the country makes
  // the page ask for them.
  office.fault('GetStatesByCountryId', { body: Array.from({ length: 310 }, (_, at) => ({ id: at + 1, name: `Province ${at + 1}` })) });
  await choosePlace(page, 'Country', 'India');
  await open(page).getByRole('textbox', { name: 'State or province' }).click();
  const places = page.locator('app-search-select');
  const last = places.getByRole('button', { name: 'Province 310' });
  await expect(async () => {
    await scrollToEnd(page, places);
    const box = await last.boundingBox({ timeout: 500 });
    // The window is 844 high and 48 are kept for the keys, so the lower edge of the last entry may
    // lie at 796 at most. Scrolling repeats until it does.
    expect(box!.y + box!.height).toBeLessThanOrEqual(844 - 48);
  }).toPass();
  await last.click();
  await expect(open(page).getByRole('textbox', { name: 'State or province' })).toHaveValue('Province 310');
});

test('Back takes one thing after the other', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Transaction type').click();
  await expect(page.getByRole('radio').first()).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('radio')).toHaveCount(0);
  // The radios are gone but the filter stays, so the first Back took one layer.
  await expect(page.locator('ion-modal')).toBeVisible();
  await page.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Filter' })).toBeVisible();
});

test('a reload with the menu open leaves nothing behind for Back', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/inbox');
  await expect(page.locator('app-message-row').first()).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
  await page.reload();
  await expect(button(page, 'Airtime')).toBeVisible();
  // The reload drops the menu, so its history entry must not cost an extra step: one Back leaves
  // the app for the blank page it started from.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('what lies on top goes with its screen', async ({ page, office }) => {
  // Keeps the 401 waiting until an alert lies over the inbox. Released then, it ends the session,
  // and the alert must be removed along with the screen.
  const release = await hold(page, /GetMemberMenu/);
  office.fault('GetMemberMenu', { status: 401, body: 'Signed in elsewhere' });
  await signIn(page);
  await openPath(page, '/inbox');
  await page.locator('app-message-row').first().getByRole('button').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  release();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await expect(page.locator('ion-alert')).toHaveCount(0);
});
