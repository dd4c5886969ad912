/*
 * Drives the wallet screens against an office whose data (office.world) and failures
 * (office.fault) the tests control, and checks what the member then sees. It covers the wallet
 * password, the statement with its paging and filter, requests to add money, and answers that
 * fail, come late or get lost. The add-money tests share fillAddMoney, chooseReceipt and send: the
 * form has to be opened from the report and filled before it is sent. Waits for requests and file
 * choosers start before the click that causes them, because an event that has already passed would
 * not be seen.
 */
import type { Page } from '@playwright/test';
import { button, choose, chooseDay, demoMember, enterPassword, expect, hold, look, open, openPath, openWallet, scrollToEnd, signIn, test, toast } from './fixtures.ts';

test('a member sets a wallet password and enters it once for all wallet screens', async ({ page }) => {
  await signIn(page);
  // Holds back what matches password-card until card() is called, so that the waiting sign stays
  // long enough to be checked. It has to be in place before the screen is opened.
  const card = await hold(page, /password-card/);
  await openPath(page, '/add-money');
  const waiting = open(page).locator('authantication-for-wallet').getByRole('status');
  await expect(waiting).toBeVisible();
  card();
  // Saving with both fields empty has to give two alerts, one for the new password and one for its
  // confirmation.
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(waiting).toHaveCount(0);
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'gate-set-missing');
  await page.getByLabel('New password').fill('1234');
  await page.getByLabel('Confirm password').fill('1234');
  await page.getByRole('button', { name: 'Save' }).click();
  await look(page, 'gate-set');
  await page.getByRole('button', { name: 'Close' }).click();
  // One digit off the 1234 set above, so the gate has to stay shut and say so.
  await enterPassword(page, '1235');
  await toast(page, 'wrong');
  await look(page, 'gate-enter');
  await page.getByRole('button', { name: 'Forgot password?' }).click();
  await expect(page.getByText('A new password is on its way')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  // Asking for a new password does not put the old one out of force here: 1234 still opens the
  // gate.
  await enterPassword(page, '1234');
  await expect(page.getByLabel('Amount')).toBeVisible();
  // No password is entered from here on; both statements have to open on the strength of the one
  // entry above.
  await openPath(page, '/wallet-account-statement');
  await expect(page.getByText('Payout 118')).toBeVisible();
  await openPath(page, '/cashback-account-statement');
  await expect(page.getByText(/^Cashback for order/).first()).toBeVisible();
});

test('the statement shows each movement once, page after page, and what the filter leaves', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  // filter makes a new array, so reverse leaves the office's own list in its order. It is also a
  // snapshot: movements pushed later do not appear in entries.
  const entries = office.world.wallet.filter(({ member }) => member === demoMember(office)).reverse();
  await expect(page.getByText(`10 / ${entries.length}`)).toBeVisible();
  await look(page, 'statement');
  const remarks = page.locator('.remark');
  // A movement that arrives between two pages pushes the older rows down by one, so the next page
  // can begin with the row that ended the last one. The list must show that row once. The negative
  // amount keeps this movement out of the credits filtered for below.
  office.world.wallet.push({ ...entries[0], id: 1, amount: -100, remark: 'Bought in the meantime' });
  // One scroll need not bring the whole list, so scrolling is repeated until the remarks match in
  // number and order. The short timeout lets a round that is not there yet give way to the next
  // scroll.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(remarks).toHaveText(entries.map(({ remark }) => remark), { timeout: 300 });
  }).toPass({ intervals: [50] });

  await page.getByRole('button', { name: 'Filter' }).click();
  // A start date without an end date has to be refused with a message before the filter can be
  // applied.
  await chooseDay(page, 'Start date', 1);
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveText(/^Choose .*end date\.$/i);
  await look(page, 'statement-filter');
  await chooseDay(page, 'End date', 28);
  await choose(page, 'Transaction type', 'Credits');
  await page.getByRole('button', { name: 'Apply' }).click();
  // The first seven characters are year and month: '2031-05-17' would give '2031-05'.
  const month = office.world.start.slice(0, 7);
  const credits = entries.filter(({ amount }) => amount > 0);
  // Dates written year first compare correctly as text. The upper bound is the 29th, exclusive, so
  // that a movement late on the 28th, such as '2031-05-28T23:10', still counts.
  const filtered = credits.filter(({ at }) => at >= `${month}-01` && at < `${month}-29`);
  await expect(remarks).toHaveText(filtered.map(({ remark }) => remark));
  await look(page, 'statement-filtered');

  // A copy of a row that passes the filter passes it too, so one more row after the refresh shows
  // that the list was read again with the filter still in force.
  office.world.wallet.push({ ...filtered[0], id: 2 });
  await page.locator('ion-refresher').dispatchEvent('ionRefresh');
  await expect(remarks).toHaveCount(filtered.length + 1);
  await page.getByRole('button', { name: 'Filter, in force' }).click();
  // The reopened filter has to show the dates it was applied with.
  await expect(page.getByLabel('Start date')).toHaveValue(`${month}-01`);
  await page.getByRole('button', { name: 'Clear' }).click();
  // Two more than the snapshot: the movements with id 1 and id 2 that were pushed during the test.
  await expect(page.getByText(`10 / ${entries.length + 2}`)).toBeVisible();
  // Without exact, the name would also match 'Filter, in force' and the check would pass with the
  // filter still on.
  await expect(page.getByRole('button', { name: 'Filter', exact: true })).toBeVisible();
});

/** Opens the form from the report and fills it. */
async function fillAddMoney(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Add money' }).click();
  await page.getByLabel('Amount').fill('2500.5');
  await page.getByLabel('Transaction ID').fill('FCB8810024417');
  await expect(page.getByRole('status')).toHaveText('2500.5');
  await chooseReceipt(page, 1000);
  await expect(page.getByText('receipt.jpeg')).toBeVisible();
}

/** Without a size the member chooses none, of which older browsers tell nothing. */
async function chooseReceipt(page: Page, size?: number): Promise<void> {
  await page.getByRole('button', { name: 'Upload receipt' }).click();
  // Left unawaited until the button has been clicked; awaiting it here would block the click that
  // opens the chooser.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose From Gallery' }).click();
  const dialog = await chooser;
  // The content is only zero bytes, since name, type and size are what the tests use. Without a
  // size the chooser is left unanswered.
  if (size) await dialog.setFiles({ name: 'receipt.jpeg', mimeType: 'image/jpeg', buffer: Buffer.alloc(size) });
}

/**
 * The report's button that opens the form has the same name, so the search is confined to the
 * footer.
 */
const send = (page: Page) => page.locator('ion-footer').getByRole('button', { name: 'Add money' }).click();

test('a member asks to add money, sees the request in the report and cancels it', async ({ page, office }) => {
  await openWallet(page, office, '/add-money-report');
  await fillAddMoney(page);
  await look(page, 'add-money');
  await send(page);
  await page.getByRole('button', { name: 'Close' }).click();
  const newest = page.locator('app-record-card').first();
  await expect(newest).toContainText('₹2,500.50');
  await newest.getByRole('button', { name: 'Details' }).click();
  await look(page, 'add-money-report');
  await newest.getByRole('button', { name: 'Cancel' }).click();
  // With 'late' the office carries out the cancellation and only its answer is lost. The app can
  // therefore say no more than that it may have been done, while the card has to show the true
  // state.
  office.fault('RejectAddMoneyRequest', { drop: 'late' });
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await toast(page, 'may have been done');
  await expect(newest).toContainText('Cancelled');
});

test('a receipt that is refused goes; a failure says why; a late answer does not move a member who has left', async ({ page, office }) => {
  await openWallet(page, office, '/add-money-report');
  // The member leaves the form while the camera service is still on its way. It is let go after
  // the return to the report, and the form must then open and work as usual.
  const camera = await hold(page, /camera-service/);
  await button(page, /^Add money/).click();
  await button(page, 'Upload receipt').click();
  await button(page, 'Back').click();
  await expect(button(page, /^Add money/)).toBeVisible();
  camera();
  await fillAddMoney(page);
  // A chooser that is left without a choice must not block the next attempt.
  await chooseReceipt(page);
  // 5,000,000 bytes are more than 4 MB (4 × 1024 × 1024 = 4,194,304). The refusal also takes away
  // the good receipt chosen before, which is why the photo is missing below.
  await chooseReceipt(page, 5_000_000);
  await toast(page, 'Maximum 4 MB');
  const method = page.getByText('Bank transfer');
  // The method is already chosen, and a click on it takes the choice back. The same click further
  // down chooses it again.
  await method.click();
  await send(page);
  await expect(page.getByText('Add a photo of your payment receipt.')).toBeVisible();
  await expect(page.getByText('Choose a payment method.')).toBeVisible();
  await look(page, 'add-money-missing');

  await method.click();
  await chooseReceipt(page, 1000);
  // Fails a single time, so the next attempt gets through. The office's own words have to reach
  // the toast.
  office.fault('EWalletAddMoneyWitReceipt', { status: 400, body: { errors: { server_error: ['Come back tomorrow.'] } }, times: 1 });
  await send(page);
  await toast(page, 'Come back tomorrow.');

  office.fault('EWalletAddMoneyWitReceipt', { delay: 1000 });
  const sent = page.waitForRequest(/EWalletAddMoneyWitReceipt/);
  await send(page);
  // Leaving before the request is out would test nothing; from here the answer is a second away
  // and finds the member on the report.
  await sent;
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('app-record-card').first()).toContainText('₹2,500.50');
  await expect(page.getByRole('heading', { name: 'Add-money requests' })).toBeVisible();
});

test('a request to add money whose answer is lost is not sent again unawares; the chosen method stays', async ({ page, office }) => {
  await openWallet(page, office, '/add-money-report');
  await fillAddMoney(page);
  await page.getByRole('radio', { name: 'Cash deposit' }).click();
  // A cash deposit goes out without a transaction ID: the office records the request below.
  await page.getByLabel('Transaction ID').fill('');
  const again = page.waitForResponse(/MemberAddMoney/);
  // Entering the view again makes the form fetch its data anew. The check waits for that answer,
  // since it is the answer that could overwrite the chosen method.
  await page.locator('app-add-money').dispatchEvent('ionViewWillEnter');
  await again;
  await expect(page.getByRole('radio', { name: 'Cash deposit' })).toBeChecked();

  const { addMoney } = office.world;
  // Taken as a number before sending, whereas addMoney remains the office's live list. Length + 1
  // afterwards means that the request was recorded once.
  const { length } = addMoney;
  office.fault('EWalletAddMoneyWitReceipt', { drop: 'late' });
  await send(page);
  await expect(page.getByText('Look at your add-money requests')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByLabel('Amount')).toHaveValue('2500.5');
  expect(addMoney).toHaveLength(length + 1);
  office.fault('EwalletAddMoneyReport', { status: 500 });
  await button(page, 'Back').click();
  await expect(open(page).locator('app-record-card').first()).toContainText('₹2,500.50');
});

test('what no screen links to is open to everybody who comes by its address', async ({ page }) => {
  await signIn(page);
  for (const path of ['my-wallet', 'set-ewallet-password', 'purchase-transaction']) {
    await openPath(page, `/${path}`);
    await expect(open(page).locator('ion-button').last()).toBeVisible();
    await look(page, path);
  }
  // These addresses show no screen of their own but lead on to recharge-home.
  for (const path of ['verify-ewallet-password-page', 'success-failure', 'voucher-products']) {
    await openPath(page, `/${path}`);
    await page.waitForURL('**/recharge-home');
  }
});

test('a filter can be dropped without its texts', async ({ page, office, expected }) => {
  // Without its texts the app reports the keys it shows, and this test has to allow for such
  // messages.
  expected.push(/^Label key shown/);
  await openWallet(page, office, '/wallet-account-statement');
  // Set after the statement has opened, so that the filter is what has to do without its labels.
  office.fault('GetLabels', { status: 500 });
  await page.getByRole('button', { name: 'Filter' }).click();
  await expect(page.getByLabel('account.fields.txtfromdate')).toBeVisible();
  await page.getByRole('button', { name: /clear/i }).click();
  await expect(page.getByText('Payout 118')).toBeVisible();
});

test('a long list leaves nothing behind when it is closed', async ({ page, office }) => {
  const devtools = await page.context().newCDPSession(page);
  // Nodes that were removed still count until they are collected, so a collection is forced before
  // counting. The session speaks the Chrome DevTools Protocol, which needs Chromium.
  const nodes = async () => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Memory.getDOMCounters')).nodes;
  };
  // Opens the statement, scrolls until at least the given number of rows is there, counts the
  // nodes and closes the list again. The count returned is the one taken while the list was open.
  const visit = async (rows: number) => {
    await openPath(page, '/wallet-account-statement');
    await expect(async () => {
      await scrollToEnd(page);
      expect(await page.locator('.remark').count()).toBeGreaterThanOrEqual(rows);
    }).toPass({ intervals: [20] });
    const open = await nodes();
    await page.goBack();
    await expect(page.locator('app-report')).toHaveCount(0);
    return open;
  };
  await openWallet(page, office, '/wallet-account-statement');
  await page.goBack();
  // Opening the list beforehand keeps what a first visit leaves in place for good out of the
  // baseline.
  await visit(10);
  // Infinity makes the first round fail, so at least two counts are compared. With 5000, 4800 and
  // 4800 nodes the third round passes, and 4800 becomes the baseline.
  let before = Infinity;
  await expect(async () => {
    const former = before;
    before = await nodes();
    expect(before, 'the closed list is still going').toBeGreaterThanOrEqual(former);
  }).toPass({ intervals: [200] });
  // Shows that the long list really adds many nodes; otherwise the check after it would pass
  // without proving anything.
  expect(await visit(70)).toBeGreaterThan(before + 500);
  // Nodes may be let go some time after the list closes, so the count is polled. A margin of 100
  // allows for small changes but not for a list that stays behind.
  await expect.poll(nodes).toBeLessThan(before + 100);
});

test('a page that does not come is offered again where the list ends', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  const rows = page.locator('app-report .remark');
  await expect(rows).toHaveCount(10);
  // Without times the call keeps failing until mend(), so scrolling to the end a second time
  // cannot bring the page by itself.
  office.fault('EwalletAccountStatment', { status: 500 });
  await scrollToEnd(page);
  const again = button(page, 'Try again');
  await expect(again).toBeVisible();
  await scrollToEnd(page);
  await look(page, 'statement-broken');
  office.mend();
  await again.click();
  // Any number but ten means that the missing page was added to the rows already shown.
  await expect(rows).not.toHaveCount(10);
  await expect(again).toHaveCount(0);
});
