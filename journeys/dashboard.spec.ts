/*
 * Checks the dashboard and the screens behind it against the data the back office itself holds in
 * office.world, so expected balances, names and counts are computed, not written down. Most tests
 * enter through openDashboard; those that need a fault between sign-in and loading, or a bare
 * path, use signIn and openPath. Faults, held answers and changes to the world must be in place
 * before the request they are meant for, as the page shows what it got at loading.
 */
import type { Page } from '@playwright/test';
import { envelope } from '../backoffice/call.ts';
import type { Fault } from '../backoffice/faults.ts';
import { money } from '../backoffice/world/company.ts';
import { leg } from '../backoffice/world/members.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { button, demoMember, expect, hold, look, open, openPath, pullDown, signIn, test, toast } from './fixtures.ts';

const waiting = (page: Page) => page.getByRole('status', { name: 'Loading' });

/**
 * Goes through the menu as a member would, so it needs a menu that loads; tests that break the
 * menu use openPath. Without a member, signIn falls back on its own choice.
 */
async function openDashboard(page: Page, member?: string): Promise<void> {
  await signIn(page, member);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByText('Dashboard').click();
}

test('the dashboard tells where the member stands', async ({ page, office }) => {
  await openDashboard(page);
  const member = demoMember(office);
  const balance = money(balanceOf(member, office.world.wallet), member.currency);
  await expect(page.getByRole('button', { name: 'E-wallet balance' })).toContainText(balance);
  await expect(page.getByRole('heading', { name: `${member.name} (${member.number})` })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'My awards' })).toBeVisible();
  // Without exact, the name would match as a part of a longer one in either case, and "Not
  // qualified" would count too.
  await expect(page.getByRole('img', { name: 'Qualified', exact: true })).toHaveCount(2);
  await expect(page.getByRole('button', { name: /^Notifications, \d+/ })).toBeVisible();
  await look(page, 'dashboard');
  await button(page, member.ranks.at(-1)!.name).click();
  await expect(open(page).getByRole('heading', { name: 'Rank qualification' })).toBeVisible();
  await expect(open(page).locator('app-record-card')).toHaveCount(member.ranks.length);
  await page.goBack();
  await expect(button(page, 'New members')).toBeVisible();
});

test('a newcomer finds an empty dashboard, not a broken one', async ({ page }) => {
  await openDashboard(page, specialMembers.newcomer.number);
  await expect(page.getByRole('button', { name: 'KYC documents' })).toContainText('Pending');
  await expect(page.getByText('Nothing to show here.')).toBeVisible();
  // A hidden check also passes on a page that has not loaded yet, so it stands after the texts
  // that prove loading.
  await expect(page.getByRole('heading', { name: 'My awards' })).toBeHidden();
  await look(page, 'dashboard-newcomer');
});

/**
 * Each row gives a title, the fault and the words the toast must show. The first three find their
 * words in the body: in e, inside nested lists, or as the plain body. The last expects words that
 * its body does not hold.
 */
const failures: [string, Fault, says: string][] = [
  ['a refusal', { body: { e: 'Closed for today', r: 'x' } }, 'Closed for today'],
  ['an HTTP error', { status: 500, body: { errors: { server_error: ['Out of order'] } } }, 'Out of order'],
  ['a failure without lists', { status: 500, body: 'Out of order' }, 'Out of order'],
  ['what cannot be deciphered', { body: { e: '', r: 'AAAA' } }, 'Server Error!'],
];

// Makes one test per row, so the names must differ to keep the titles unique.
for (const [name, fault, says] of failures) {
  test(`the dashboard after ${name}`, async ({ page, office }) => {
    // The spread makes a new object and leaves the shared row as it is; times: 1 lets Try again
    // reach the real answer.
    office.fault('DashboardDetail', { ...fault, times: 1 });
    await openDashboard(page);
    await toast(page, says);
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
    await expect(page.getByText('Dashboard could not be loaded.')).toBeVisible();
    await expect(button(page, 'New members')).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page.getByRole('button', { name: 'E-wallet balance' })).toBeVisible();
  });
}

test('cards of the dashboard that fail offer to try again, the others show', async ({ page, office }) => {
  office.fault('GetMyAwardStatusAndMyRoyaltyStatus', { status: 500, times: 1 });
  await openDashboard(page);
  await expect(page.getByText('My awards could not be loaded.')).toBeVisible();
  await look(page, 'dashboard-card-failed');
  await page.getByRole('button', { name: 'Try again' }).first().click();
  await expect(page.getByRole('img', { name: 'Qualified', exact: true })).toHaveCount(2);
});

test('the dashboard loads without its texts and the side menu', async ({ page, office, expected }) => {
  expected.push(/^Label key shown/);
  await signIn(page);
  // Set after sign-in, which still needs its texts, and without times, so that a repeated request
  // fails as well. The rupee sign is looked for below because it needs no label.
  office.fault('GetLabels', { status: 500 });
  office.fault('GetMemberMenu', { status: 500 });
  await openPath(page, '/dashboard');
  await expect(page.getByText('₹').first()).toBeVisible();
});

test('every return loads anew and leads back to the same place', async ({ page }) => {
  await openDashboard(page);
  // Until the awards are there, what lies beneath them is higher up.
  await expect(page.getByRole('img', { name: 'Qualified', exact: true })).toHaveCount(2);
  await button(page, 'New members').click();
  await expect(page.getByRole('heading', { name: 'New members' })).toBeVisible();
  // The hold must stand before Back is pressed. While the answer is kept, the loading sign proves
  // that a new request was made; calling answer lets it through.
  const answer = await hold(page, '**/DashboardDetail');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(waiting(page)).toBeVisible();
  answer();
  await expect(waiting(page)).toHaveCount(0);
  // The button lies further down, so seeing it without scrolling shows that the old position was
  // restored.
  await expect(button(page, 'New members')).toBeInViewport();
});

test('the detail screens open from the dashboard and agree with it', async ({ page, office }) => {
  await openDashboard(page);
  const { left, right } = demoMember(office);
  const newest = office.world.members.at(-1)!;
  // Label and number are joined without a space because the text of neighbouring elements is read
  // as one: a leg of 12 members gives "Total left12".
  const screens: [name: string, texts: string[]][] = [
    ['New members', [`${newest.name} (${newest.number})`, 'City: Nairobi']],
    ["Today's downline", ['New left', 'New confirmed right']],
    ['Total downline', [`Total left${leg(left).length}`, `Total right${leg(right).length}`]],
    ["Today's generation downline", ['Downline members', 'Downline sales']],
    ['Total generation downline', [`Downline members${leg(left).length + leg(right).length}`]],
    ['Upcoming payouts', ['Left brought forward', 'Total right']],
  ];
  for (const [name, texts] of screens) {
    await button(page, name).click();
    // One heading differs from its button: "Total generation downline" opens "Total downline".
    // "Today's generation downline" lacks the replaced words and stays whole.
    const title = name.replace('Total generation', 'Total');
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    for (const text of texts) await expect(open(page).locator('ion-content')).toContainText(text);
    await page.getByRole('button', { name: 'Back' }).click();
  }
});

test('every screen opens by its path alone', async ({ page }) => {
  await signIn(page);
  // The rows hold path, heading and a text from the screen. In the second, the query picks the
  // generation view, which shares its heading with the plain one.
  for (const [path, title, text] of [
    ['dashboardtodaysdownline', "Today's downline", 'New left'],
    ['dashboard-my-downline?page=totalGenDownline3', 'Total downline', 'Downline members'],
    ['dashboard-forth-coming-payouts-counts', 'Upcoming payouts', 'New right'],
    ['dashboard-recent-joining', 'New members', 'Joining date'],
    ['dashboard-renew-details', 'Renewals', '₹2,000.00'],
    ['dashboard-current-business', 'Current Business', 'Last Payout BV'],
    ['dashboard-fast-track-scheme', 'Fast Track Scheme Details', 'Rank (1st Day Of Month)'],
    ['dashboard-scheme-details', 'Scheme Details', 'Scheme Description'],
    ['dashboard-repurchase-scheme', 'Repurchase Scheme Details', '₹500'],
  ]) {
    await openPath(page, '/' + path);
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(page.getByText(text).first()).toBeVisible();
    await look(page, path.split('?')[0]);
  }
});

test('counts ask the server also where the dashboard has no settings', async ({ page, office }) => {
  await signIn(page);
  // Without times the empty answer stays in force, so the downline screen cannot take settings
  // from a later, fuller one.
  office.fault('DashboardDetail', { body: envelope({}) });
  await openPath(page, '/dashboard');
  await expect(button(page, 'New members')).toBeVisible();
  await openPath(page, '/dashboard-my-downline');
  await expect(page.getByText('Total left')).toBeVisible();
});

test('the slides move on where motion is welcome, until they are touched', async ({ page }) => {
  // The clock is replaced before the page loads, so that the timers of the slides run on it and
  // runFor can move them.
  await page.clock.install();
  await openDashboard(page);
  const [first, second] = ['KYC documents', 'E-wallet balance'].map((name) => page.getByRole('button', { name }));
  await page.clock.runFor(10_000);
  await expect(first).toBeInViewport();
  // Ten seconds passed without a move; once motion is allowed, five are enough for one step. The
  // change takes effect without a reload.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.clock.runFor(5000);
  await expect(second).toBeInViewport();
  // A bare pointerdown stops the slides without the click that would open the wallet. The numbered
  // buttons still work afterwards.
  await second.dispatchEvent('pointerdown');
  await page.clock.runFor(10_000);
  await expect(second).toBeInViewport();
  await page.getByRole('button', { name: '3 / 6' }).click();
  await page.clock.runFor(1000);
  await expect(page.getByRole('button', { name: 'Income' })).toBeInViewport();
});

test('pulling down brings the latest figures', async ({ page, office }) => {
  await openDashboard(page);
  const balance = page.getByRole('button', { name: 'E-wallet balance' });
  await expect(balance).toBeVisible();
  const { wallet } = office.world;
  // Empties the wallet in place, since the office holds this same array, and leaves one entry. Its
  // other fields are copied from the old first entry before that is removed. Amounts are in
  // hundredths: 12_345 shows as ₹123.45.
  wallet.splice(0, wallet.length, { ...wallet[0], member: demoMember(office), amount: 12_345 });
  await pullDown(page);
  await expect(balance).toContainText('₹123.45');
});

test('in another language, goals of the one before show no more', async ({ page, office }) => {
  await openDashboard(page);
  // Matches the English and the French name, so a goal left over in either language is counted.
  const qualified = page.getByRole('img', { name: /^Qualifi(ed|é)$/ });
  await expect(qualified).toHaveCount(2);
  office.fault('GetMyAwardStatusAndMyRoyaltyStatus', { delay: 2000, times: 1 });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Language English' }).click();
  await page.getByRole('radio', { name: 'Français' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('heading', { name: 'Tableau de bord' })).toBeVisible();
  await expect(page.getByText('₹').first()).toBeVisible();
  // The awards answer is delayed by two seconds. The short timeout asks that the old goals go at
  // once and not just when the new ones replace them.
  await expect(qualified).toHaveCount(0, { timeout: 500 });
  await expect(qualified).toHaveCount(2);
});
