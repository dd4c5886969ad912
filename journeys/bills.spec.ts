import { button, demoMember, expect, look, openPath, signIn, test, toast } from './fixtures.ts';
import { balance, lines, payByWallet } from './prepaid.ts';

test('a member pays a bill and a traffic fine, each to the account that was verified', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  const before = balance(office);
  await page.getByRole('button', { name: 'Bills' }).click();
  await look(page, 'bill-providers');
  await page.getByText('Metro Water Services').click();
  await expect(page.getByText('CASH, DEBIT CARD')).toBeVisible();
  await look(page, 'bill-products');
  await page.getByText('Water and sanitation').click();
  const verify = page.getByRole('button', { name: 'Verify' });
  await page.getByLabel('Account number').fill('  ');
  await page.getByLabel('Amount to pay').fill('9.99');
  await verify.click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'bill-missing');

  office.fault('VerifyAccount', { delay: 1500 });
  await page.getByLabel('Account number').fill(' 88001234 ');
  await page.getByLabel('Amount to pay').fill('120.5');
  await verify.click();
  await page.getByLabel('Account number').fill('99999999');
  await page.getByLabel('Amount to pay').fill('400');
  await expect(lines(page).filter({ hasText: '88001234' })).toBeVisible();
  await look(page, 'bill-pay');
  await payByWallet(page);
  expect(balance(office)).toBe(before - 12_050);
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByRole('button', { name: 'Bills' }).click();
  await page.getByText('City Traffic Office').click();
  await page.getByText('Traffic fine').click();
  await page.getByLabel('Notice number').fill('77001234');
  await page.getByLabel('Amount to pay').fill('50');
  await verify.click();
  await payByWallet(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Bills' }).click();
  await page.getByText('History').click();
  await expect(page.locator('app-purchase-card').first()).toContainText('77001234');
  await expect(page.locator('app-purchase-card').nth(1)).toContainText('88001234');
  await look(page, 'bill-history');
});

test('the screens of a bill lead on without their provider, and a refused account goes no further', async ({ page, office }) => {
  await signIn(page);
  for (const path of ['/bill-product-listing', '/bill-information-page']) {
    await openPath(page, path);
    await page.waitForURL('**/recharge-home');
  }
  await page.getByRole('button', { name: 'Bills' }).click();
  await page.getByText('Homeline Fibre').click();
  await page.getByText('Monthly line').click();
  await page.getByLabel('Account number').fill('12');
  await page.getByLabel('Amount to pay').fill('100');
  await page.getByRole('button', { name: 'Verify' }).click();
  await toast(page, 'This number is not known');
  expect(page.url()).toContain('/bill-information-page');

  // Who has left before the answer is not led on to pay
  office.fault('VerifyAccount', { delay: 1500 });
  await page.getByLabel('Account number').fill('88001234');
  const late = page.waitForResponse(/VerifyAccount/);
  await page.getByRole('button', { name: 'Verify' }).click();
  await button(page, 'Back').click();
  await page.locator('app-bill-product-listing').getByText('Monthly line').click();
  await expect(page.getByLabel('Account number')).toHaveValue('');
  await late;
  await page.waitForTimeout(300);
  expect(page.url()).toContain('/bill-information-page');
});
