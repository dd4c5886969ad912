/*
 * Journeys through what a member does with e-pins: pass them on, redeem them, reveal and check
 * their codes, guard them with a password and narrow the vouchers to order. Pins come from
 * `ownPins`, in the order in which the screens list them. As a pin leaves that list once it is
 * transferred or redeemed, the tests take it before they act and keep the objects, whose owner or
 * value they check afterwards. Some answers are dropped or held back to see what the app tells the
 * member then.
 */
import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { ownerOf, stateOf } from '../backoffice/world/epins.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { choose, demoMember, enterPassword, expect, hold, look, open, openEpins, openPath, scrollToEnd, signIn, test, toast } from './fixtures.ts';

const card = (page: Page, text: string) => page.locator('app-record-card', { hasText: text });
const popup = (page: Page) => page.locator('app-success-failure');
/**
 * Worked out anew at each call, from the pins that the member owns and that are still active, last
 * added first. `filter` makes a copy, so the world's own order survives `reverse`.
 */
const ownPins = (office: BackOffice) => office.world.pins.filter((pin) => ownerOf(pin) === demoMember(office) && stateOf(pin) === 'Active').reverse();

test('e-pins go to another member, who has them from then on', async ({ page, office }) => {
  await openEpins(page, office, '/epin-transfer');
  const pins = ownPins(office);
  const receiver = demoMember(office).recruits[0];
  await page.getByText('Select e-pins').click();
  // The first rows have to be there before scrolling, or there would be no end to scroll to.
  await expect(card(page, pins[0].serial)).toBeVisible();
  await scrollToEnd(page);
  // Index 10 is the eleventh pin, one more than the first ten rows, so it appears only after the
  // scroll.
  await expect(card(page, pins[10].serial)).toBeVisible();
  await card(page, pins[10].serial).getByRole('checkbox').click();
  await card(page, pins[0].serial).getByRole('checkbox').click();
  await look(page, 'epins-choose');
  await page.getByRole('button', { name: 'Filter' }).click();
  // An empty filter is refused here. Closing it must leave both ticks as they were, which the
  // count of 2 below confirms.
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveCount(1);
  await look(page, 'epins-choose-filter');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByText('Selected e-pins (2)').click();
  await expect(card(page, pins[10].serial)).toBeVisible();

  await page.getByRole('button', { name: 'Transfer' }).click();
  // The question is confirmed before the missing receiver is reported, so an alert here means that
  // nothing was sent.
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('alert')).toHaveCount(1);
  await page.getByLabel('Member name or number').pressSequentially(receiver.number);
  await page.getByRole('button', { name: receiver.name }).click();
  await look(page, 'epin-transfer');
  await page.getByRole('button', { name: 'Transfer' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(popup(page)).toContainText('have been transferred');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByLabel('Member name or number')).toHaveValue('');
  // These are the same pin objects as before the transfer; `ownerOf` now gives the receiver for
  // both.
  expect([pins[0], pins[10]].map(ownerOf)).toEqual([receiver, receiver]);

  await openPath(page, '/epin-report');
  await page.getByText('Transferred').click();
  await expect(card(page, pins[0].serial)).toContainText(receiver.name);
  await look(page, 'epins-transferred');
});

test('redeemed e-pins are money in the e-wallet; without an answer nobody redeems them again', async ({ page, office }) => {
  await openEpins(page, office, '/epin-redeem');
  // Two pins, as the first is gone once redeemed and the lost answer needs another.
  const [first, second] = ownPins(office);
  const before = balanceOf(demoMember(office), office.world.wallet);
  await card(page, first.serial).getByRole('checkbox').click();
  await look(page, 'epin-redeem');
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(popup(page)).toContainText('have been redeemed');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(card(page, first.serial)).toHaveCount(0);
  // The wallet gains the price less the discount: a price of 100,000 with a discount of 5,000
  // brings 95,000.
  expect(balanceOf(demoMember(office), office.world.wallet) - before).toBe(first.voucher.price - first.voucher.discount);

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Serial number').fill(second.serial);
  await look(page, 'epin-redeem-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // One card means one checkbox, which the next line clicks without naming a card.
  await expect(page.locator('app-record-card')).toHaveCount(1);
  await page.getByRole('checkbox').click();
  // Drops the answer; `office.fault` also adds the failed load to the expected mistakes, so that
  // it does not fail the test.
  office.fault('PostMemberEpinRedeem', { drop: true });
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('may have been redeemed');
  await page.getByRole('button', { name: 'OK' }).click();
  // The member ends up at the report, where the state of the pin can be seen, and away from the
  // Redeem button.
  await expect(page.getByRole('heading', { name: 'E-pin report' })).toBeVisible();
  await expect(page).toHaveURL(/epin-report/);
});

test('who has gone on while e-pins are redeemed hears of it there', async ({ page, office }) => {
  await openEpins(page, office, '/epin-redeem');
  const [pin] = ownPins(office);
  await card(page, pin.serial).getByRole('checkbox').click();
  // Has to be in place before the click, or the request would slip through.
  const answer = await hold(page, /PostMemberEpinRedeem/);
  // Goes on only when the request is out, and listens for it before the click. Leaving the screen
  // earlier could mean that nothing was sent.
  await Promise.all([page.waitForRequest(/PostMemberEpinRedeem/), page.getByRole('button', { name: 'Redeem' }).click()]);
  await openPath(page, '/dashboard');
  // Makes sure that the dashboard is open before the answer is let go; otherwise the message might
  // still appear on the old screen.
  await expect(open(page).getByRole('button', { name: 'KYC documents' })).toBeVisible();
  answer();
  await expect(popup(page)).toContainText('have been redeemed');
  // The late answer brings its message but does not lead the member away.
  await expect(page).toHaveURL(/dashboard$/);
});

test('the report tells what has become of each e-pin; a revealed code opens its history', async ({ page, office, expected }) => {
  await openEpins(page, office, '/epin-report');
  const sealed = ownPins(office).filter(({ isRevealed }) => !isRevealed);
  await expect(page.locator('app-record-card').first()).toBeVisible();
  await look(page, 'epin-report');
  await page.getByText('Active', { exact: false }).first().click();
  // `exact` is needed, as "Un-Sealed" contains the same word.
  await page.getByRole('button', { name: 'Sealed', exact: true }).click();
  // Only the first load is counted: 3 sealed pins show 3 times, 25 show 10 times.
  await expect(page.getByText('Click To Reveal')).toHaveCount(Math.min(sealed.length, 10));
  await look(page, 'epin-report-sealed');
  const [pin] = sealed;
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Number', { exact: true }).fill(String(pin.order.id));
  await look(page, 'epin-report-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // Revealing moves the pin from the sealed to the un-sealed ones, so its code is looked for
  // there.
  await card(page, pin.serial).getByText('Click To Reveal').click();
  await page.getByRole('button', { name: 'Un-Sealed' }).click();
  await expect(card(page, pin.serial)).toContainText(pin.code);

  await openPath(page, '/check-epin');
  await page.getByRole('button', { name: 'Check' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  // The wrong code makes the server answer with an error that the browser logs. No `office.fault`
  // is behind it, so the pattern has to be added by hand, and before the request.
  expected.push(/PinCurrentStatus/);
  await page.getByLabel('Secret code').fill('wrong');
  await page.getByLabel('Serial number').fill(pin.serial);
  await page.getByRole('button', { name: 'Check' }).click();
  await expect(popup(page)).toContainText('There is no e-pin');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByLabel('Secret code').fill(pin.code);
  await page.getByRole('button', { name: 'Check' }).click();
  await expect(page.getByText('Issued')).toBeVisible();
  await look(page, 'check-epin');
});

test('who has no e-pin password sets one before the report, and can change it', async ({ page, office }) => {
  // Not `openEpins`, which would give the member a password and skip the step tested here.
  await signIn(page);
  await openPath(page, '/epin-report');
  await page.getByLabel('New password').fill('1234');
  await page.getByLabel('Confirm password').fill('1234');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await enterPassword(page, '1234');
  await expect(page.locator('app-record-card').first()).toBeVisible();

  await openPath(page, '/epin-change-password');
  // Only the current password varies, so it alone decides between refusal and success.
  const change = async (current: string) => {
    await page.getByLabel('Current password').fill(current);
    await page.getByLabel('New password', { exact: true }).fill('secret1');
    await page.getByLabel('Confirm password').fill('secret1');
    await page.getByRole('button', { name: 'Save' }).click();
  };
  await change('wrong');
  await expect(popup(page)).toContainText('is wrong');
  await page.getByRole('button', { name: 'Close' }).click();
  await look(page, 'epin-change-password');
  await change('1234');
  await expect(popup(page)).toContainText('changed');
  expect(demoMember(office).pinPassword).toBe('secret1');
});

test('vouchers for an order can be narrowed by their type', async ({ page, office }) => {
  await openEpins(page, office, '/epin-place-order');
  await page.getByText('Add voucher').click();
  await card(page, 'Starter').getByRole('checkbox').click();
  await look(page, 'epin-vouchers');
  await page.getByRole('button', { name: 'Filter' }).click();
  await choose(page, 'E-pin type', 'Shopping');
  await look(page, 'epin-vouchers-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // The filter hides the ticked voucher and drops its tick as well: Save below finds nothing
  // selected.
  await expect(card(page, 'Starter')).toHaveCount(0);
  await page.getByRole('button', { name: 'Save' }).click();
  await toast(page, 'Select atleast one record!');
  await page.getByRole('button', { name: 'Filter, in force' }).click();
  await page.getByRole('button', { name: 'Clear' }).click();
  // Clearing the filter brings the voucher back into the list.
  await expect(card(page, 'Starter')).toBeVisible();
});
