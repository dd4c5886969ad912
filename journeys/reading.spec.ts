import { button, demoMember, enterPassword, expect, openPath, signIn, test } from './fixtures.ts';

test('Tab goes round in the menu and in the calendar', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  const menu = page.getByRole('navigation');
  await button(page, 'Menu').click();
  const last = menu.getByRole('button').last();
  await last.focus();
  await page.keyboard.press('Tab');
  await expect(last).not.toBeFocused();
  await expect(menu.locator(':focus')).not.toHaveCount(0);
  await openPath(page, '/wallet-account-statement');
  await enterPassword(page, '1234');
  await button(page, 'Filter').click();
  await page.getByLabel('End date', { exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'End date' })).toBeVisible();
  const calendar = page.locator('ion-modal.calendar');
  const close = calendar.getByRole('button', { name: 'Close' });
  await close.focus();
  await page.keyboard.press('Tab');
  await expect(close).not.toBeFocused();
  await expect(calendar.locator(':focus')).not.toHaveCount(0);
});
