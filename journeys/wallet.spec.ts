import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { expect, look, openPath, signIn, test } from './fixtures.ts';

const demoMember = ({ world }: BackOffice) => world.members.find(({ number }) => number === settings.demoMember.number)!;

/** For tests that are not about the gate: the member has a wallet password, and enters it on the first wallet screen. */
async function openWallet(page: Page, office: BackOffice, path: string): Promise<void> {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await openPath(page, path);
  await enterPassword(page, '1234');
}

async function enterPassword(page: Page, password: string): Promise<void> {
  await page.getByLabel('Enter your password').fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** A day of this month. */
async function choose(page: Page, field: string, day: number): Promise<void> {
  await page.getByLabel(field).click();
  await page.getByRole('button', { name: new RegExp(`, \\w+ ${day}$`) }).click();
  await expect(page.locator('ion-datetime')).toHaveCount(0);
}

const scrollToEnd = (page: Page) =>
  page.locator('app-report ion-content').evaluate((content) => (content as unknown as { scrollToBottom(): Promise<void> }).scrollToBottom());

test('a member sets a wallet password and enters it once for all wallet screens', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/wallet-account-statement');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'gate-set-missing');
  await page.getByLabel('New password').fill('1234');
  await page.getByLabel('Confirm password').fill('1234');
  await page.getByRole('button', { name: 'Save' }).click();
  await look(page, 'gate-set');
  await page.getByRole('button', { name: 'Close' }).click();
  await enterPassword(page, '1235');
  await expect(page.locator('ion-toast')).toContainText('wrong');
  await look(page, 'gate-enter');
  await enterPassword(page, '1234');
  await expect(page.getByText('Payout 118')).toBeVisible();
  await openPath(page, '/cashback-account-statement');
  await expect(page.getByText(/^Cashback for order/).first()).toBeVisible();
});

test('the statement shows each movement once, page after page, and what the filter leaves', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  const entries = office.world.wallet.filter(({ member }) => member === demoMember(office)).reverse();
  await expect(page.getByText(`10 / ${entries.length}`)).toBeVisible();
  await look(page, 'statement');
  const remarks = page.locator('.remark');
  await expect(async () => {
    await scrollToEnd(page);
    await expect(remarks).toHaveText(entries.map(({ remark }) => remark), { timeout: 300 });
  }).toPass({ intervals: [50] });

  await page.getByRole('button', { name: 'Filter' }).click();
  await choose(page, 'Start date', 1);
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveText(/end date.*\n.*after/);
  await look(page, 'statement-filter');
  await choose(page, 'End date', 28);
  await page.getByLabel('Transaction type').click();
  await page.getByRole('radio', { name: 'Credits' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  const month = office.world.start.slice(0, 7);
  const credits = entries.filter(({ amount }) => amount > 0);
  await expect(remarks).toHaveText(credits.filter(({ at }) => at >= `${month}-01` && at < `${month}-29`).map(({ remark }) => remark));
  await look(page, 'statement-filtered');

  await page.locator('ion-refresher').dispatchEvent('ionRefresh');
  await expect(page.getByText(`10 / ${credits.length}`)).toBeVisible();
  await page.getByRole('button', { name: 'Filter, in force' }).click();
  await expect(page.getByLabel('Start date')).toHaveValue(`${month}-01`);
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(page.getByText(`10 / ${entries.length}`)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter', exact: true })).toBeVisible();
});
