/*
 * Journeys through the reports on income, awards, schemes and ranks. The expected numbers of
 * income cards are worked out from the payouts in the office, so they follow its data. Much of the
 * rest concerns what a screen remembers: a filter is applied, another screen is opened, and the
 * first one is visited again to see what it proposes.
 */
import type { Page } from '@playwright/test';
import { button, choose, demoMember, expect, hold, look, open, openPath, scrollToEnd, signIn, test } from './fixtures.ts';

const cards = (page: Page) => open(page).locator('app-record-card');

test('level income stands behind the voucher; the payout applied last is proposed again, to whom it is on offer', { tag: '@browser' }, async ({ page, office }) => {
  // The payouts stand oldest first, so reversing puts the newest in front. `filter` has made a new
  // array, which keeps `reverse` from turning round the office's own list.
  const [newest] = office.world.payouts.filter(({ member }) => member === demoMember(office)).reverse();
  await signIn(page);
  await openPath(page, '/level-reconciliation-report');
  await expect(page.getByText('Tap the filter button')).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(page.getByRole('alert')).toHaveText('Select Payout No.');
  await choose(page, 'Payout number', `Payout ${newest.number}`);
  await look(page, 'level-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // One card for each earning of the kind `team`; the payout's other earnings must not show.
  await expect(cards(page)).toHaveCount(newest.earnings.filter(({ kind }) => kind === 'team').length);
  await look(page, 'level');
  await openPath(page, '/rank-details-page');
  // Waiting for a card of the other screen makes sure the report was really left before it is
  // opened again.
  await expect(cards(page).first()).toContainText('Bronze');
  await openPath(page, '/level-reconciliation-report');
  await page.getByRole('button', { name: 'Filter' }).click();
  await expect(page.getByLabel('Payout number')).toHaveValue(`Payout ${newest.number}`);
  await expect(page.getByLabel('Payout To Date')).not.toHaveValue('');
  // Stands for a remembered payout that this member is not offered, perhaps from someone else's
  // use of the device. The filter must then propose nothing. It is closed and opened again because
  // the stored value is read on opening.
  await page.evaluate(() => localStorage.setItem('previousSelectedLevel', '7'));
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Filter' }).click();
  await expect(page.getByLabel('Payout number')).toHaveValue('');
});

test('matching income comes page by page for the payout that was applied; lapsed pairs are counted', async ({ page, office }) => {
  const payouts = office.world.payouts.filter(({ member }) => member === demoMember(office)).reverse();
  // Counts the earnings of one payout whose kind is in the list. With two `matching`, one `team`
  // and one `mentoring`, the three kinds used below give 3.
  const count = (kinds: string[], { earnings }: (typeof payouts)[0]) => earnings.filter(({ kind }) => kinds.includes(kind)).length;
  // The newest payout with more than ten such earnings, so that there is something left to load by
  // scrolling. If the office had none, the test would stop where `long.number` is read.
  const long = payouts.find((payout) => count(['matching', 'mentoring', 'development'], payout) > 10)!;
  await signIn(page);
  await openPath(page, '/matching-reconcilation-report');
  await expect(page.getByText('Tap the filter button')).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await choose(page, 'Payout number', `Payout ${long.number}`);
  await look(page, 'matching-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // Each scroll may bring another page, so scrolling and counting are repeated together. The short
  // timeout of 300 ms gives up on a count quickly and scrolls again, where the usual one would
  // wait for cards that no scroll has asked for.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(cards(page)).toHaveCount(count(['matching', 'mentoring', 'development'], long), { timeout: 300 });
  }).toPass({ intervals: [50] });
  await look(page, 'matching');
  await openPath(page, '/lapse-pair-report');
  await button(page, 'Filter').click();
  await look(page, 'lapse-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards(page).first()).toContainText(' + ');
  await look(page, 'lapse');
});

test('an award is claimed once and stays claimed; a refusal is told', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/award-details');
  const award = cards(page).filter({ hasText: 'Travel fund' });
  await award.waitFor();
  await look(page, 'awards');
  // Meant for the first round of the loop. The refusal comes as a toast and leaves Claim in place,
  // so the second round can press it again and succeed.
  office.fault('ConfirmRejectClaimPopUp', { body: { Status: 7, e: 'Ask the office.' }, times: 1 });
  for (const [where, told] of [['ion-toast', 'Ask the office.'], ['ion-modal', 'The award has been claimed.']]) {
    await award.getByRole('button', { name: 'Claim' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
    await expect(page.locator(where)).toContainText(told);
  }
  // Holds back the fresh list, which is asked for when the dialog closes, until `answer` is
  // called. In between, the claimed award must not take a second decision, while another award
  // stays open to one.
  const answer = await hold(page, /AwardDetailsReport/);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(button(page, 'Claim Car fund')).toBeEnabled();
  await expect(award.getByRole('button', { name: 'Reject' })).toBeDisabled();
  answer();
  await expect(award).toContainText('Claimed');
  await expect(award.getByRole('button')).toHaveCount(0);
});

test('schemes are narrowed to one, which outlives the screen', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/schemes-and-offers');
  await expect(cards(page)).toHaveCount(3);
  await look(page, 'schemes');
  await page.getByRole('button', { name: 'Filter' }).click();
  // Proposed, but not applied: all three schemes were showing a moment ago.
  await expect(page.getByLabel('Choose a scheme')).toHaveValue('Harvest season');
  await choose(page, 'Choose a scheme', 'Own shelf');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards(page)).toHaveCount(1);
  await openPath(page, '/award-details');
  // These three are awards. Seeing them means the schemes screen has been left, so the choice
  // found later was kept beyond it.
  await expect(cards(page)).toHaveCount(3);
  await openPath(page, '/schemes-and-offers');
  await page.getByRole('button', { name: /Filter/ }).click();
  await expect(page.getByLabel('Choose a scheme')).toHaveValue('Own shelf');
  // Clear takes effect at once here, without Apply.
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(cards(page)).toHaveCount(3);
});

test('ranks, sample reports and their dialogs open by their paths', async ({ page }) => {
  await signIn(page);
  // Each path with a text that its screen must show, which tells a loaded report from an empty
  // one. The paths are the app's routes, odd spellings included.
  for (const [path, text] of [
    ['rank-qualification-report', 'Bronze'],
    ['rank-bonus-qualification-report', 'Bronze'],
    ['fasttrack-scheme-qualifiers', 'Ishaan Verrick'],
    ['fasttrack-scheme-details', 'Required Group BV'],
    ['monthly-scheme-details', 'Direct Name'],
    ['monthly-scheme-qualifiers', 'Monsoon scheme'],
    ['repurchase-scheme-qualifiers', 'In-Process'],
    ['direct-business-report', 'Mobile number:'],
    ['fresh-business-qualification', 'Odile Farrow'],
    ['point-details', '₹4,441.50'],
    ['referrrel-business-report', '₹178.50'],
    ['download-tds', 'Certificate'],
    ['statewise-business', 'Division'],
    ['fund-qualification-report-filter', 'Fund Name'],
    ['new-fund-qualification-filter', 'Fund Name'],
    ['state-selection-popup', 'Change State'],
  ]) {
    await openPath(page, `/${path}`);
    await expect(open(page).getByText(text).first()).toBeVisible();
    await look(page, path);
  }
  await openPath(page, '/statewise-business');
  await page.getByRole('button', { name: 'Change' }).click();
  const states = page.locator('ion-modal');
  // With no states to offer, the dialog says so and can still be closed.
  await expect(states.locator('no-record-found')).toBeVisible();
  await look(page, 'no-states');
  await states.getByRole('button', { name: 'Close' }).click();
  await expect(states).toHaveCount(0);
  await openPath(page, '/direct-business-report');
  await page.getByRole('button', { name: 'Filter' }).click();
  await look(page, 'direct-business-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});
