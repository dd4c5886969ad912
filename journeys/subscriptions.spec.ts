/*
 * Follows a member through subscriptions, vacations and package upgrades, checking both the
 * screens and what the simulated back office has stored. The subscription journeys share one way
 * in, subscribe(), which signs in and stops at the form; each then goes on to its own payment.
 * Amounts on the screen are in rupees, while the wallet counts in hundredths, so ₹9,014.00 there
 * is 901_400 here. Faults and held answers are set just before the tap they are meant for, and
 * counts and balances are noted before anything changes them.
 */
import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { packages, team } from '../backoffice/world/members.ts';
import { later } from '../backoffice/world/time.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { button, choose, demoMember, expect, hold, look, open, openPayment, openPath, signIn, test, toast } from './fixtures.ts';

const card = (page: Page, text: string) => open(page).locator('app-record-card', { hasText: text });
/**
 * The label has to stand at the start of the row, so "Total" does not find a row that merely
 * contains the word. It becomes part of a regular expression, so signs with a meaning there would
 * need escaping.
 */
const total = (page: Page, label: string) => open(page).locator('app-totals dl > div', { hasText: new RegExp(`^${label}`) }).locator('dd');
/**
 * Works the balance out from the wallet at each call; a value kept from before a payment does not
 * follow it.
 */
const balance = (office: BackOffice) => balanceOf(demoMember(office), office.world.wallet);

const password = '4321';

/** From the product to the review of a plan for two deliveries, or as many as said. */
async function subscribe(page: Page, deliveries = '2'): Promise<void> {
  await signIn(page);
  await openPath(page, '/home');
  await button(page, 'Health And Care').click();
  await expect(open(page).getByRole('heading', { level: 1, name: 'Health and care' })).toBeVisible();
  await button(page, 'Nutrition').click();
  await expect(open(page).getByRole('heading', { level: 1, name: 'Nutrition' })).toBeVisible();
  // Waits until only one page counts as open. While the old listing still matched as well, the
  // product's tile could be found twice and the click would be refused.
  await expect(open(page)).toHaveCount(1);
  await open(page).locator('app-product-list-item:visible', { hasText: 'Plant Protein Blend' }).click();
  await open(page).getByRole('radio', { name: 'Cocoa' }).click();
  await button(page, 'Subscribe Now').click();
  await choose(page, 'Number of deliveries', deliveries);
}

// The sums: 3 deliveries of 2 pieces at ₹1,499.00 make 8,994, and the total is 9,014, so 20 comes
// on top. One piece less refunds 3 × 1,499 = 4,497 and leaves 4,517 paid. Cancelling gives back
// all of it, the 20 included.
test('a member subscribes from the e-wallet, changes the subscription and cancels it: the money follows', async ({ page, office }) => {
  const { world } = office;
  demoMember(office).walletPassword = password;
  // Taken before the purchase; each later check is a difference from these two numbers.
  const [before, known] = [balance(office), world.subscriptions.length];
  await subscribe(page, '3');
  await expect(open(page).locator('app-subscribed-product')).toContainText('₹1,499.00');
  await expect(open(page).getByText('Repeat Daily')).toBeVisible();
  // all() does not wait for anything, so the text "Repeat Daily" must have shown first. With each
  // day checked at the start, one click on each clears them all, and the form must then refuse to
  // go on.
  for (const day of await open(page).getByRole('checkbox').all()) await day.click();
  await button(page, 'Select address').click();
  await toast(page, 'Choose at least one delivery day.');
  // These five days together are what the form calls "Repeat Week Days"; the name is worked out
  // from the boxes that are checked.
  for (const day of ['Mon', 'Tue', 'Wed', 'Thu', 'Fri']) await open(page).getByRole('checkbox', { name: day }).click();
  await expect(open(page).getByText('Repeat Week Days')).toBeVisible();
  await button(page, 'One more').click();
  await look(page, 'subscription-form');
  await button(page, 'Select address').click();
  await button(page, /^Proceed/).click();

  await expect(total(page, 'Total')).toHaveText('₹9,014.00');
  await look(page, 'subscription-review');
  // The password is still missing, so this attempt has to fail without taking money. The delay
  // covers both taps.
  office.fault('CustomerSubscription', { delay: 200, times: 2 });
  await button(page, 'Pay now').dblclick();
  await toast(page, 'password is wrong');
  await open(page).getByRole('textbox', { name: 'password' }).fill(password);
  // Long enough to leave the review before the answer comes. The payment must go through all the
  // same, and its result must appear although the member has gone back to the form.
  office.fault('CustomerSubscription', { delay: 1500, times: 1 });
  await button(page, 'Pay now').click();
  await button(page, 'Back').click();
  await expect(button(page, /^Proceed/)).toBeVisible();
  await expect(open(page).getByRole('status')).toContainText('Subscription placed');
  await look(page, 'subscription-placed');
  // One subscription and one charge of 901_400: neither the refused attempt nor leaving early may
  // show up as a second payment.
  expect([world.subscriptions.length, balance(office)]).toEqual([known + 1, before - 901_400]);

  await button(page, 'View details').click();
  await look(page, 'subscription-history');
  await expect(card(page, 'Plant protein').first()).toContainText('₹9,014.00');
  await button(page, /^Edit Plant protein/).first().click();
  await expect(button(page, 'Review and pay')).toBeDisabled();
  // Saturday on makes a difference, so the button works; Saturday off restores the stored days,
  // and it is disabled again. The form compares with what is stored, not with whether something
  // was touched.
  for (const isOther of [true, false]) {
    await open(page).getByRole('checkbox', { name: 'Sat' }).click();
    await expect(button(page, 'Review and pay')).toBeEnabled({ enabled: isOther });
  }
  await button(page, 'One less').click();
  await look(page, 'subscription-change');
  await button(page, 'Review and pay').click();
  await expect(total(page, 'Refund due')).toHaveText('₹4,497.00');
  await look(page, 'subscription-refund');
  await button(page, 'Update subscription').click();
  await expect(open(page).getByRole('status')).toContainText('Subscription updated');
  // 901_400 paid less 449_700 refunded is 451_700.
  expect(balance(office)).toBe(before - 451_700);

  await button(page, 'View details').click();
  await button(page, /^Edit Plant protein/).first().click();
  await button(page, 'Cancel').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await toast(page, 'has been cancelled');
  await page.waitForURL('**/home');
  // The cancelled subscription stays on record, so the count is still one higher while the balance
  // is back where it began.
  expect([world.subscriptions.length, balance(office)]).toEqual([known + 1, before]);
});

test('a subscription is paid online; a failed payment leads back to its review', async ({ page, office }) => {
  const known = office.world.subscriptions.length;
  await subscribe(page);
  await button(page, 'Select address').click();
  await button(page, /^Proceed/).click();
  await open(page).getByRole('radio', { name: 'Online payment' }).click();
  // Presses the button in the shop, then the named one on the payment page. The exact match keeps
  // "Pay" from also finding buttons whose names merely contain it.
  const pay = async (end: string) => {
    await button(page, 'Pay now').click();
    await (await openPayment(page)).getByRole('button', { name: end, exact: true }).click();
  };
  // Triples the time allowed for the test, which goes through the payment page twice and may wait
  // up to 20 seconds for each result.
  test.slow();
  await pay('Decline');
  await expect(open(page).getByRole('status')).toContainText('Payment failed', { timeout: 20_000 });
  await look(page, 'subscription-unpaid');
  await button(page, 'Back to payment').click();
  // A declined payment must leave no subscription behind, not even an unpaid one.
  expect(office.world.subscriptions.length).toBe(known);
  // Online payment is not chosen again, so the review has to have kept that choice after the
  // failure.
  await pay('Pay');
  await expect(open(page).getByRole('status')).toContainText('Subscription placed', { timeout: 20_000 });
  expect(office.world.subscriptions.length).toBe(known + 1);
});

test('after a lost answer the subscriptions show whether it was paid; a refused cancellation stays on its screen', async ({ page, office }) => {
  demoMember(office).walletPassword = password;
  await subscribe(page);
  await button(page, 'Select address').click();
  await button(page, /^Proceed/).click();
  await open(page).getByRole('textbox', { name: 'password' }).fill(password);
  // No answer comes to tell whether the money was taken. The dialog therefore leads to the list of
  // subscriptions, where the member can see it.
  office.fault('CustomerSubscription', { drop: true });
  await button(page, 'Pay now').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/subscription-history');

  await button(page, /^Edit/).first().click();
  // A refusal can come with status 200 and its reason in e. The page must show the reason, stay
  // where it is and let the member try again.
  office.fault('CustomerSubscription', { status: 200, body: { e: 'Too late for today', r: '' }, times: 1 });
  await button(page, 'Cancel').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await toast(page, 'Too late for today');
  await expect(button(page, 'Cancel')).toBeEnabled();

  // Lets the member return to the list while the cancellation is still under way. The card reads
  // Active until answer() is called and must then change by itself, without a reload.
  const answer = await hold(page, '**/CustomerSubscription');
  await button(page, 'Cancel').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await button(page, 'Back').click();
  const first = open(page).locator('app-record-card').first();
  await expect(first).toContainText('Active');
  answer();
  await expect(first).toContainText('Cancelled');

  // The first card is cancelled by now, so the first Edit button belongs to the second card, the
  // one checked at the end.
  await button(page, /^Edit/).first().click();
  // The cancellation is carried out and only its answer is lost: the toast leaves the outcome
  // open, and the list shows it as cancelled.
  office.fault('CustomerSubscription', { drop: 'late' });
  await button(page, 'Cancel').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await toast(page, 'may have been done');
  await expect(open(page).locator('app-record-card').nth(1)).toContainText('Cancelled');
});

test('a pause is set, made longer and cancelled; the subscription form shows it', async ({ page, office }) => {
  const { vacations } = office.world;
  const member = demoMember(office);
  // The Swedish locale writes a date as year-month-day, the form in which the world keeps it. The
  // count starts at noon, and the first ten characters of the result are the day.
  const day = (days: number) => later(`${new Date().toLocaleDateString('sv')}T12:00:00`, days * 24 * 60).slice(0, 10);
  await signIn(page);
  await openPath(page, '/vacation-page');
  await expect(button(page, 'Pause for 1 day(s)')).toBeVisible();
  await look(page, 'vacation');
  // Used up by the first tap. The page has to stay as it was, so that the same button succeeds on
  // the second.
  office.fault('SetCustomerVacation', { status: 200, body: { e: 'Not today', r: '' }, times: 1 });
  await button(page, 'Pause for 1 day(s)').click();
  await toast(page, 'Not today');
  await button(page, 'Pause for 1 day(s)').click();
  await toast(page, 'Delivery successfully paused from');
  await page.waitForURL('**/home');
  // A pause of one day has the same first and last day.
  expect(vacations.get(member)).toMatchObject({ from: day(0), to: day(0) });

  await openPath(page, '/subscription-history');
  await button(page, /^Edit/).first().click();
  await expect(open(page).getByText('Your vacation')).toBeVisible();
  await openPath(page, '/vacation-page');
  await look(page, 'vacation-on');
  await button(page, 'Cancel vacation').click();
  await page.getByRole('button', { name: 'Yes, cancel vacation' }).click();
  await toast(page, 'Vacation cancelled successfully');
  // Cancelling removes the member's entry altogether rather than emptying it.
  expect(vacations.has(member)).toBe(false);
});

// One zone near the server's rupee customers and one far to each side of it, so that a day wrongly
// converted between local time and UTC would slip to its neighbour in at least one of them.
for (const timezoneId of ['Asia/Kolkata', 'Pacific/Auckland', 'America/Los_Angeles']) {
  test.describe(`with the clock of ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('stored days stay, and after midnight yesterday is not on offer', async ({ page, office }) => {
      const member = demoMember(office);
      // Searches again at each call, so the check after the update sees the stored state and not
      // an old object. The member's last subscription is the one the list shows first.
      const mine = () => office.world.subscriptions.findLast((each) => each.member === member)!;
      const { guid, from, to } = mine();
      // Must come before the first page is opened, so that the application runs on the clock that
      // is moved later.
      await page.clock.install();
      await signIn(page);
      await openPath(page, '/subscription-history');
      await button(page, /^Edit/).first().click();
      await button(page, 'One less').click();
      await button(page, 'Review and pay').click();
      await button(page, 'Update subscription').click();
      await expect(open(page).getByRole('status')).toContainText('Subscription updated');
      // Only the quantity was changed. The same guid with the same first and last day shows that
      // the update made no new entry and did not shift the days.
      expect(mine()).toMatchObject({ guid, from, to });

      await openPath(page, '/vacation-page');
      await expect(button(page, 'Pause for 1 day(s)')).toBeVisible();
      // The page was opened the day before and is not loaded again; it has to notice by itself
      // that its first day has passed.
      await page.clock.fastForward('24:00:00');
      await button(page, 'Pause for 1 day(s)').click();
      await toast(page, 'Delivery successfully paused from');
      // Date.now() here is the test's own clock, which did not move with the page's. So 24 hours
      // are added by hand, and the day is read in the browser's time zone.
      const tomorrow = new Date(Date.now() + 86_400_000).toLocaleDateString('sv', { timeZone: timezoneId });
      expect(office.world.vacations.get(member)).toMatchObject({ from: tomorrow, to: tomorrow });
    });
  });
}

test('a member upgrades somebody with a payment proof, sees it in the history and saves the receipt', async ({ page, office }) => {
  const { upgrades } = office.world;
  // Needs somebody in the team who is confirmed, still on the first package and without an upgrade
  // so far; otherwise the card looked for later would not be the new one.
  const person = team(demoMember(office)).find((each) => each.package === packages[0] && each.confirmed && !upgrades.some(({ member }) => member === each))!;
  await signIn(page);
  await openPath(page, '/upgrade-detail');
  await expect(card(page, 'Leader').first()).toBeVisible();
  await look(page, 'upgrades');
  await button(page, 'Upgrade package').click();
  await button(page, 'Save').click();
  await expect(open(page).getByRole('alert')).toHaveText('Choose a member.');
  await look(page, 'upgrade-missing');

  const search = open(page).getByRole('textbox', { name: 'Search By ID/Name' });
  // Picks the member first and then the other person. The second choice has to replace the first,
  // as the stored upgrade shows.
  for (const { name, number } of [demoMember(office), person]) {
    await search.fill(number);
    await button(page, `${name} (${number})`).click();
  }
  await choose(page, 'Choose a package', 'Growth');
  await expect(open(page).getByText('₹5,000.00')).toBeVisible();
  await button(page, 'Upload Payment Proof').click();
  // Listening begins before the tap and is awaited after it; begun afterwards, it could miss the
  // event. The download and the popup below are caught in the same way.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose From Gallery' }).click();
  await (await chooser).setFiles({ name: 'proof of June.jpeg', mimeType: 'image/jpeg', buffer: Buffer.alloc(1000) });
  await look(page, 'upgrade-form');
  await button(page, 'Save').click();
  await expect(page.locator('app-success-failure')).toContainText('Your upgrade request has been sent.');
  await page.getByRole('button', { name: 'Close' }).click();

  await expect(card(page, person.number)).toContainText('Pending');
  // The file's name has blanks in it, and only a part without any is compared, so the server may
  // store the rest differently.
  expect(upgrades.at(-1)).toMatchObject({ member: person, proof: expect.stringContaining('June') });
  await button(page, `Details ${person.name} (${person.number})`).click();
  await look(page, 'upgrade-details');
  const download = page.waitForEvent('download');
  // The card has two View buttons: the first saves the receipt, named after the upgrade's id, and
  // the last opens the proof in a new window.
  await card(page, person.number).getByRole('button', { name: 'View' }).first().click();
  expect((await download).suggestedFilename()).toContain(String(upgrades.at(-1)!.id));
  await page.getByRole('alertdialog').getByRole('button', { name: 'Okay' }).click();
  const proof = page.waitForEvent('popup');
  await card(page, person.number).getByRole('button', { name: 'View' }).last().click();
  await (await proof).waitForURL('**/uploads/**June.jpeg');
});
