/*
 * Journeys through e-pin orders: paid by e-wallet, by cheque to a trader or by cash deposit, and
 * then read back in their tabs. The tests work the screens through `addVouchers`, `send`, `card`
 * and `popup`, and where it matters look into `office.world` for the order, its pins and the
 * wallet, so that a message alone is not the proof. The first test sets an e-pin password on the
 * screen; the others pass that gate with `openEpins`.
 */
import type { Page } from '@playwright/test';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { choose, chooseDay, demoMember, enterPassword, expect, look, openEpins, openPath, scrollToEnd, signIn, test, toast } from './fixtures.ts';

/** One of each, and shows them. */
async function addVouchers(page: Page, ...names: string[]): Promise<void> {
  await page.getByText('Add voucher').click();
  for (const name of names) await card(page, name).getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Save' }).click();
  // The total equals the number of names only if the order was empty before and each voucher
  // starts with a quantity of one. The click unfolds the lines.
  await page.getByText(`Total quantity (${names.length})`).click();
}

const send = (page: Page) => page.getByRole('button', { name: 'Place order' }).click();
/**
 * Finds the text anywhere in a card, in upper or lower case. A click needs a text that only one
 * card has, as Playwright refuses to choose between several.
 */
const card = (page: Page, text: string) => page.locator('app-record-card', { hasText: text });
const popup = (page: Page) => page.locator('app-success-failure');

test('an order paid by e-wallet is in the statement, and its e-pins are there', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/epin-place-order');
  // This member has no e-pin password yet, so the screen first has one set and then asks for it.
  await page.getByLabel('New password').fill('1234');
  await page.getByLabel('Confirm password').fill('1234');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await enterPassword(page, '1234');
  const member = demoMember(office);
  // Differs from the e-pin password, so that taking one for the other would show.
  member.walletPassword = '4321';
  await expect(page.getByText('Add voucher')).toBeVisible();
  await look(page, 'epin-order-empty');

  await addVouchers(page, 'Growth', 'Large shopping voucher');
  await look(page, 'epin-order-lines');
  // With one line left there is only one quantity field, which the lookup below depends on.
  await card(page, 'Growth').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('Total quantity (1)')).toBeVisible();
  const quantity = page.getByLabel('Quantity');
  await quantity.fill('');
  await quantity.pressSequentially('10');
  await page.getByRole('radio', { name: 'E-wallet' }).click();
  await expect(page.locator('app-record-rows', { hasText: 'Amount to pay' })).toContainText('₹9,257.75');
  await send(page);
  await expect(page.getByText('Enter your e-wallet password.')).toBeVisible();
  await page.getByLabel('E-wallet password').fill('wrong');
  await send(page);
  await expect(popup(page)).toContainText('password is wrong');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByLabel('E-wallet password', { exact: true }).fill('4321');
  await look(page, 'epin-order-wallet');
  // Read right before the order that is accepted, so that the difference below belongs to that
  // order.
  const before = balanceOf(member, office.world.wallet);
  await send(page);
  await expect(popup(page)).toContainText('Your e-pins are ready');
  await look(page, 'epin-order-placed');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('button', { name: 'Place order' })).toHaveCount(0);

  const order = office.world.pinOrders.at(-1)!;
  // The wallet is down by 925,775 hundredths, the ₹9,257.75 shown before, and each of the ten
  // pieces ordered has a pin that points to this very order.
  expect([balanceOf(member, office.world.wallet) - before, office.world.pins.filter((pin) => pin.order === order).length]).toEqual([-925_775, 10]);
  await openPath(page, '/epin-detail-report');
  await page.getByText('Completed').click();
  await card(page, `#${order.id}`).getByRole('button', { name: 'View details' }).click();
  await expect(card(page, 'Large shopping voucher')).toContainText(/Quantity issued\s*10/);
  await look(page, 'epin-order-details');
});

test('an order from a trader waits for its payment, whose receipt goes with it', async ({ page, office }) => {
  await openEpins(page, office, '/epin-place-order');
  await addVouchers(page, 'Growth', 'Large shopping voucher');
  await page.getByRole('radio', { name: 'Cheque' }).click();
  await choose(page, 'Order from', 'A trader');
  await send(page);
  // One message for each field filled in below: trader, bank, branch, cheque number and cheque
  // date. The receipt is not asked for here.
  await expect(page.getByRole('alert')).toHaveCount(5);
  await look(page, 'epin-order-missing');

  const [trader] = office.world.traders;
  await page.getByLabel('Trader name').pressSequentially(trader.name.slice(0, 4));
  await page.getByRole('button', { name: trader.name }).click();
  await page.getByLabel('Bank name').fill('First Coastal');
  await page.getByLabel('Branch name').fill('Harbour');
  await page.getByLabel('Cheque number').fill('0012');
  await chooseDay(page, 'Cheque date', 3);
  await send(page);
  await expect(page.getByRole('alert')).toHaveText('This entry contains characters that are not allowed.');
  // Only the bank name is changed after the refusal, and then the order goes through.
  await page.getByLabel('Bank name').fill('Coastal');
  // The first round takes the picture away again, the second keeps it: a removed receipt must not
  // stand in the way of a new one.
  for (const isKept of [false, true]) {
    await page.getByRole('button', { name: 'Upload receipt' }).click();
    // Waiting starts before the click, or the chooser could open while nobody listens.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose From Gallery' }).click();
    await (await chooser).setFiles({ name: 'receipt.jpeg', mimeType: 'image/jpeg', buffer: Buffer.alloc(1000) });
    await expect(page.getByText('receipt.jpeg')).toBeVisible();
    if (!isKept) await page.getByRole('button', { name: 'Remove picture' }).click();
  }
  await look(page, 'epin-order-cheque');
  await send(page);
  await expect(popup(page)).toContainText('Your order has been placed.');
  // The receipt reaches the server after the order itself, so the popup above does not yet prove
  // that it is there.
  await expect.poll(() => office.world.pinOrders.at(-1)?.proof).toBeTruthy();
  // Still a single popup: the news about the receipt is held until the first one is closed, as the
  // last expectation shows.
  await expect(popup(page)).toHaveCount(1);
  await look(page, 'epin-order-receipt');
  await popup(page).getByRole('button', { name: 'Close' }).click();
  const { id, status, proof, trader: seller } = office.world.pinOrders.at(-1)!;
  expect([status, seller, !!proof]).toEqual(['Pending', trader, true]);
  await expect(popup(page)).toContainText(`Your receipt has been sent. (${id})`);
});

test('an order without an answer is not sent again; one that a new discount has emptied can be filled anew', async ({ page, office }) => {
  await openEpins(page, office, '/epin-place-order');
  await addVouchers(page, 'Growth', 'Large shopping voucher');
  await page.getByRole('radio', { name: 'Cash deposit' }).click();
  // The discount changes after the order was filled, so the server turns it down and the app
  // empties it. `addVouchers` below relies on that: a leftover line would make its total differ
  // from 2.
  office.world.pinSettings.discount = { from: 2, percent: 10, most: 1_000_000 };
  await send(page);
  await toast(page, 'Discount updated');
  await addVouchers(page, 'Growth', 'Large shopping voucher');
  await page.getByRole('radio', { name: 'Cash deposit' }).click();
  // The request gets no answer, so the app cannot tell whether the order exists. It says so and
  // leads to the list of orders instead of offering to send again.
  office.fault('EpinRequestPlaceOrder', { drop: true });
  await send(page);
  await expect(page.getByRole('alertdialog')).toContainText('may have been placed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('heading', { name: 'E-pin orders' })).toBeVisible();
});

test('each tab has its own orders, and only an applied filter narrows them', async ({ page, office }) => {
  await openEpins(page, office, '/epin-detail-report');
  // `filter` makes a new array, so `reverse` leaves the world's own order alone. The screen lists
  // the latest order first.
  const own = office.world.pinOrders.filter(({ member }) => member === demoMember(office)).reverse();
  const numbers = (status: string) => own.filter((order) => order.status === status).map(({ id }) => `#${id}`);
  const heads = page.locator('app-record-card [head]');
  // Given a list, `toHaveText` checks the number of cards and their order too.
  await expect(heads).toHaveText(numbers('Pending'));
  await page.getByText('Completed').click();
  // Completed orders may take several loads, so scrolling is repeated until the whole list
  // matches.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(heads).toHaveText(numbers('Complete'), { timeout: 300 });
  }).toPass({ intervals: [50] });
  await look(page, 'epin-orders');

  // The second completed order, not the one that would be on top without a filter.
  const [, wanted] = own.filter(({ status }) => status === 'Complete');
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Trader name').fill('nobody');
  // A name that no trader bears is not applied; the dialog stays open, and the next lines go on in
  // it.
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByLabel('Trader name').fill('');
  await page.getByLabel('Number').fill(String(wanted.id));
  await look(page, 'epin-orders-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  await page.getByRole('button', { name: 'View details' }).click();
  await expect(page.getByRole('heading', { name: 'Order details' })).toBeVisible();
  // The filter outlasts a visit to the details.
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  await page.getByText('Rejected').click();
  // The number belongs to a completed order, so under the same filter this tab is empty.
  await expect(page.getByText('Nothing to show here.')).toBeVisible();

  await page.getByRole('button', { name: 'Filter, in force' }).click();
  // Typed but closed without Apply, so the earlier number stays in force.
  await page.getByLabel('Number').fill('1');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByText('Completed').click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  // Sends the refresher's event directly, without a finger. The refresh drops the filter, and the
  // first ten orders are back.
  await page.locator('ion-refresher').dispatchEvent('ionRefresh');
  await expect(heads).toHaveCount(10);
});
