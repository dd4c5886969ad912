/*
 * Journeys through buying prepaid electricity, from the form through the wallet payment to history
 * and receipt. The first buys twice and follows the balance; the second marks an earlier purchase
 * as pending and shows that it cannot be repeated. Both reach into `office.world` to prepare or
 * check what the screens show. Balances are whole hundredths of a rupee.
 */
import { button, demoMember, expect, look, signIn, test, toast } from './fixtures.ts';
import { balance, lines, payByWallet } from './prepaid.ts';

const meter = '04123456789';

test('a member buys electricity once, reads its token and buys it again', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  const before = balance(office);
  await page.getByRole('button', { name: 'Prepaid electricity' }).click();
  const verify = page.getByRole('button', { name: 'Review and pay' });
  await page.getByLabel('Meter number').fill('   ');
  await page.getByLabel('Amount').fill('-5');
  await verify.click();
  // Blanks count as no meter number, and both messages come at once, in the order of the fields.
  await expect(page.getByRole('alert')).toHaveText(['Enter a meter number.', 'The amount must be greater than 0.']);
  await look(page, 'electricity-missing');
  await page.getByLabel('Meter number').fill('123');
  await page.getByLabel('Amount').fill('20.005');
  await verify.click();
  await toast(page, 'does not know this meter');

  // What is typed while the utility looks for the meter goes nowhere
  office.fault('VerifyMeterNumber', { delay: 1500 });
  await page.getByLabel('Meter number').fill(meter);
  // The second click falls into the 1.5 seconds of delay, while the first check is still under
  // way.
  await verify.dblclick();
  await page.getByLabel('Amount').fill('7000');
  // The 20.005 typed above has become 20.01, rounded to a whole hundredth. Had the late typing
  // counted, 7000 would show here.
  await expect(lines(page)).toHaveText(['City Power', /Amara/, /Durban/, '₹20.01']);
  await look(page, 'electricity-pay');
  await payByWallet(page);
  await expect(page.getByRole('definition').filter({ hasText: meter })).toBeVisible();
  await look(page, 'electricity-result');
  // ₹20.01 is 2,001 hundredths, taken once in spite of the double click.
  expect(balance(office)).toBe(before - 2_001);

  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Prepaid electricity' }).click();
  await page.getByText('History').click();
  const newest = page.locator('app-purchase-card').first();
  await expect(newest).toContainText(meter);
  await look(page, 'electricity-history');
  await newest.getByRole('button', { name: 'Receipt' }).click();
  await expect(page.locator('.token')).toHaveText(/^(\d{4} ){4}\d{4}$/);
  await look(page, 'electricity-receipt');
  await button(page, 'Back').click();
  await newest.getByRole('button', { name: 'Buy again' }).click();
  await payByWallet(page);
  // The same amount again: 2 × 2,001 = 4,002.
  expect(balance(office)).toBe(before - 4_002);
});

test('electricity of which no sale is known is not bought again, and meters used before are suggested', async ({ page, office }) => {
  await signIn(page);
  // The last entry is expected as the first card of the history, so the world has to keep its
  // purchases from oldest to newest. `bought` is the server's own record: setting its status
  // before the screen opens is enough.
  const bought = office.world.prepaid.filter(({ member, kind }) => member === demoMember(office) && kind === 'electricity').at(-1)!;
  bought.status = 'Pending';
  await page.getByRole('button', { name: 'Prepaid electricity' }).click();
  await page.getByLabel('Meter number').pressSequentially(bought.number.slice(0, 4));
  await expect(page.getByRole('button', { name: bought.number })).toBeVisible();
  // Leaving the meter field takes the suggestions away.
  await page.getByLabel('Amount').click();
  await expect(page.getByRole('button', { name: bought.number })).toHaveCount(0);
  await page.getByText('History').click();
  const newest = page.locator('app-purchase-card').first();
  await expect(newest).toContainText('Pending');
  await expect(newest.getByRole('button', { name: 'Receipt' })).toHaveCount(0);
  await newest.getByRole('button', { name: 'Buy again' }).click();
  await toast(page, 'The server is busy.');
  // The member stays on the electricity screen and does not get as far as paying.
  expect(page.url()).toContain('/recharge-electricity');
});
