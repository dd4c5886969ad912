import { choose, chooseDay, demoMember, expect, look, open, openPath, pullDown, scrollToEnd, signIn, test } from './fixtures.ts';
import type { BackOffice } from '../backoffice/back-office.ts';
import { envelope } from '../backoffice/call.ts';
import type { Member } from '../backoffice/world/members.ts';

const ownPayouts = (office: BackOffice) => office.world.payouts.filter(({ member }) => member === demoMember(office)).reverse();

test('the ledger leads to the voucher of a payout, and shows what its filter leaves', async ({ page, office }) => {
  const [newest] = ownPayouts(office);
  await signIn(page);
  await openPath(page, '/commission-ledger');
  const cards = page.locator('app-commission-ledger app-record-card');
  await expect(cards).toHaveCount(ownPayouts(office).length);
  await look(page, 'ledger');
  await cards.nth(5).click();
  await expect(page.getByText('Team performance bonus')).toBeVisible();
  await expect(page.locator('app-commission-voucher').getByText('Total income')).toBeVisible();
  await look(page, 'voucher');
  const isRenewed = page.waitForResponse(/CommissionLedger$/);
  await page.getByRole('button', { name: 'Back' }).click();
  await isRenewed;
  await expect(cards.nth(5)).toBeInViewport();

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'ledger-filter-days');
  await choose(page, 'Filter by', 'Payout');
  await choose(page, 'Plan type', 'Fortnightly plan');
  await page.getByLabel('Payout number').click();
  await page.getByRole('radio', { name: `Payout ${newest.number}` }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await look(page, 'ledger-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards).toHaveCount(1);
  await pullDown(page);
  await expect(cards).toHaveCount(ownPayouts(office).length);
  await openPath(page, '/commission-voucher');
  await page.waitForURL('**/recharge-home');
});

test('a ledger that failed to load can still be filtered', async ({ page, office }) => {
  await signIn(page);
  office.fault('CommissionLedger', { status: 500, times: 1 });
  await openPath(page, '/commission-ledger');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await chooseDay(page, 'From', 1);
  await chooseDay(page, 'To', 1);
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.locator('app-commission-ledger app-record-card')).toHaveCount(1);
});

test('a report whose lists come as null is empty, and does not wait for ever', async ({ page, office }) => {
  const nothing = { commissionList: null, PlanTypeList: null, PayoutNoList: null, SchemeList: null, dataTable: null, StartRowIndex: 0 };
  await signIn(page);
  for (const [path, action] of [
    ['/commission-ledger', 'CommissionLedger'],
    ['/monetoring-bonus-report', 'MentoringBonusReport'],
    ['/schemes-and-offers', 'SchemeOfferDetailsReport'],
    ['/rank-details-page', 'GetRankDetails'],
  ]) {
    office.fault(action, { status: 200, body: envelope(action === 'GetRankDetails' ? null : nothing) });
    await openPath(page, path);
    await expect(open(page).locator('no-record-found'), path).toBeVisible();
  }
});

test('bonus reports show a payout that was applied, not one that was merely chosen', async ({ page, office }) => {
  const [newest] = ownPayouts(office);
  const cards = open(page).locator('app-record-card');
  const earned = (kind: string) => newest.earnings.filter((earning) => earning.kind === kind).length;
  await signIn(page);
  for (const [path, kind] of [['referral-bonus-report', 'referral'], ['rank-income-report', 'rank']]) {
    await openPath(page, `/${path}`);
    await expect(page.getByText('Tap the filter button to choose a payout.')).toBeVisible();
    await page.getByRole('button', { name: 'Filter' }).click();
    await choose(page, 'Payout number', `Payout ${newest.number}`);
    await expect(page.getByLabel('Payout To Date')).not.toHaveValue('');
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(page.getByText('Tap the filter button to choose a payout.')).toBeVisible();
    await page.getByRole('button', { name: 'Filter' }).click();
    await look(page, `filter-${kind}`);
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(cards).toHaveCount(earned(kind));
    await look(page, `bonus-${kind}`);
  }
  for (const [path, kind] of [['monetoring-bonus-report', 'mentoring'], ['group-development-bonus-report', 'development']]) {
    await openPath(page, `/${path}`);
    await expect(cards).toHaveCount(10);
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(page.getByRole('alert')).toHaveText('Select Plan Type');
    await choose(page, 'Plan type', 'Fortnightly plan');
    await choose(page, 'Payout number', `Payout ${newest.number}`);
    await choose(page, 'Plan type', 'Yearly bonus');
    await expect(page.getByLabel('Payout number')).toHaveValue(String(newest.number));
    await choose(page, 'Plan type', 'Fortnightly plan');
    await look(page, `filter-${kind}`);
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(cards).toHaveCount(earned(kind));
    await look(page, `bonus-${kind}`);
  }
});

test('team performance goes on page by page until one is empty', async ({ page, office }) => {
  const earned = new Map<Member, number>();
  for (const { member, earnings } of office.world.payouts) {
    earned.set(member, (earned.get(member) ?? 0) + earnings.filter(({ kind }) => kind === 'team').length);
  }
  const [member, rows] = [...earned].find(([, count]) => count > 20 && count < 30)!;
  await signIn(page, member.number);
  await openPath(page, '/team-performance-bonus-report');
  await expect(async () => {
    await scrollToEnd(page);
    await expect(page.locator('app-bonus-report app-record-card')).toHaveCount(rows, { timeout: 300 });
  }).toPass({ intervals: [50] });
  await look(page, 'bonus-team');
});

test('tax details keep their plan over a refresh, and lose it whole when they are left', async ({ page, office }) => {
  const taxed = ownPayouts(office).filter(({ tax }) => tax > 0).length;
  const cards = page.locator('app-tds-details app-record-card');
  await signIn(page);
  await openPath(page, '/tds-details');
  await expect(cards).toHaveCount(taxed);
  await look(page, 'tax');
  await page.getByRole('button', { name: 'Filter' }).click();
  await choose(page, 'Plan type', 'Yearly bonus');
  await look(page, 'tax-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards).toHaveCount(0);
  await pullDown(page);
  await expect(page.getByRole('button', { name: 'Filter, in force' })).toBeVisible();
  await expect(cards).toHaveCount(0);
  await openPath(page, '/commission-ledger');
  await page.getByText('Payout 118').first().waitFor();
  await openPath(page, '/tds-details');
  await expect(cards).toHaveCount(taxed);
  await expect(page.getByRole('button', { name: 'Filter', exact: true })).toBeVisible();
});

test('a tax document is found and saved; a text that fits none leaves a way back', async ({ page }) => {
  const cards = page.locator('app-form16 app-record-card');
  await signIn(page);
  await openPath(page, '/form16');
  await expect(cards.first()).toBeVisible();
  await look(page, 'form16');
  const [saved, asked] = [page.waitForEvent('download'), [] as string[]];
  page.on('request', (request) => void (request.url().includes('/MyDetails/Download') && asked.push(request.url())));
  await cards.first().getByRole('button', { name: 'Download' }).dblclick();
  expect((await saved).suggestedFilename()).toMatch(/^Form.*16.*\.pdf$/);
  await page.getByRole('button', { name: 'OK' }).click();
  expect(asked).toHaveLength(1);

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Quarter').fill('Q9');
  await expect(page.getByText('No results found.')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(cards).toHaveCount(0);
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Quarter').fill('Q');
  await page.getByLabel('Quarter').pressSequentially('2x');
  await page.getByLabel('Quarter').press('Backspace');
  await page.getByRole('button', { name: 'Q2' }).click();
  await look(page, 'form16-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards.first()).toContainText('Q2');
});
