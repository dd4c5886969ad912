/*
 * Plays a member who sends, withdraws and protects wallet money in a real browser, and compares
 * what the screen says with what the office has booked. The screens are driven through `page`,
 * while the bookings are read from `office.world`, which a few tests also change to set up a case.
 * Balances are counted in hundredths, so '250.50' typed on the screen is 25_050 in a check.
 * Several tests hold back, cut off or delay the answer to a transfer, and for these the order
 * matters: the route and the wait for the request have to stand before the click on Send.
 */
import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { team } from '../backoffice/world/members.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { demoMember, enterPassword, expect, hold, look, open, openPath, openWallet, test, toast } from './fixtures.ts';

/**
 * Reads the wallet at the moment of the call, so a figure to compare with has to be kept in a
 * constant before the money moves.
 */
const balance = (office: BackOffice, member = demoMember(office)) => balanceOf(member, office.world.wallet);
/**
 * Without `exact`, Playwright matches any part of a name in any case, so a longer name that
 * contains "send" would match too.
 */
const send = (page: Page) => page.getByRole('button', { name: 'Send', exact: true });
const amount = (page: Page) => page.getByLabel('Amount', { exact: true });
const close = (page: Page) => page.getByRole('button', { name: 'Close' }).click();

/**
 * Needs the transfer form to be open. Typing the number is not enough: the member counts as chosen
 * only after a click on the button that bears the name. The friend is returned so that a test can
 * look for the name and the bookings of the same member.
 */
async function fillTransfer(page: Page, office: BackOffice, sum: string) {
  const friend = team(demoMember(office))[2];
  await page.getByLabel('Member').fill(friend.number);
  await page.getByRole('button', { name: friend.name }).click();
  await amount(page).fill(sum);
  await page.getByLabel('remark').fill('For the books');
  return friend;
}

test('money goes once, to the member whose name is on the screen, and stands in both statements', async ({ page, office }) => {
  await openWallet(page, office, '/fund-transfer');
  const before = balance(office);
  // The untouched form answers with three alerts, as many as the fields that fillTransfer fills.
  await send(page).click();
  await expect(page.getByRole('alert')).toHaveCount(3);
  await look(page, 'transfer-missing');
  const friend = await fillTransfer(page, office, '250.50');
  const theirs = balance(office, friend);

  // Once a member is chosen, the field can be cut down to its first three characters, which undoes
  // the choice. Amount and remark are still filled, so exactly one alert is left, and no money may
  // move to the member chosen before.
  const name = await page.getByLabel('Member').inputValue();
  await page.getByLabel('Member').fill(name.slice(0, 3));
  await send(page).click();
  await expect(page.getByRole('alert')).toHaveCount(1);
  await look(page, 'transfer-search');
  expect(balance(office)).toBe(before);

  await fillTransfer(page, office, '250.50');
  await look(page, 'transfer');
  // The second click must not pay again. If it did, the sender would be down by 50_100 instead of
  // 25_050 in the check below.
  await send(page).dblclick();
  await expect(page.getByText(`₹250.50 has gone to ${friend.name}`)).toBeVisible();
  await look(page, 'transfer-done');
  await close(page);
  await expect(amount(page)).toHaveValue('');
  expect([balance(office), balance(office, friend)]).toEqual([before - 25_050, theirs + 25_050]);
  // One transfer adds two entries, the sender's before the receiver's, and the comparison depends
  // on that order. The remarks are the office's own and name the other side; the text typed into
  // the form is not among them.
  expect(office.world.wallet.slice(-2).map(({ member, remark }) => [member, remark])).toEqual([
    [demoMember(office), `Fund transfer to ${friend.number}`],
    [friend, `Fund transfer from ${demoMember(office).number}`],
  ]);
});

test('a refused transfer empties the form; one without an answer leads to where it shows', async ({ page, office, expected }) => {
  // Announced in advance, because the browser logs a failed load when the route further down
  // aborts the request.
  expected.push(/Failed to load resource.*FundTransfer/);
  await openWallet(page, office, '/fund-transfer');
  const before = balance(office);
  // The comma gets past the form, and the refusal arrives as the answer to the request; the next
  // test relies on this when it holds that answer back.
  await fillTransfer(page, office, '12,5');
  await send(page).click();
  await expect(page.getByText('The amount is not valid.')).toBeVisible();
  await close(page);
  await expect(amount(page)).toHaveValue('');

  await fillTransfer(page, office, '100');
  // Not a fault of the office: a browser repeats what breaks on a connection that it has used before, here for the refused transfer.
  await page.route('**/EWallet/FundTransfer', async (route) => {
    // The order makes the case: `fetch` carries the request to the office, which books the money,
    // and `abort` then leaves the page without an answer. With `abort` alone nothing would be
    // booked, and the statement would have no 100.00 to show.
    await route.fetch();
    await route.abort();
  });
  await send(page).click();
  await expect(page.getByText('the money may have been sent')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/wallet-account-statement');
  await expect(page.locator('app-report')).toContainText('100.00');
  // `before` dates from the start of the test, so this also proves that the refused '12,5' cost
  // nothing: only the 100.00 is gone.
  expect(balance(office)).toBe(before - 10_000);
});

test('a refusal that comes when the member has gone on says what was refused', async ({ page, office }) => {
  await openWallet(page, office, '/fund-transfer');
  const friend = await fillTransfer(page, office, '12,5');
  // From here on the answer to a transfer waits until `answer()` is called.
  const answer = await hold(page, '**/EWallet/FundTransfer');
  // The wait begins before the click, since a request that had already gone out would not be
  // noticed.
  const sent = page.waitForRequest('**/EWallet/FundTransfer');
  await send(page).click();
  await sent;
  // The member leaves while the answer is still held, so the refusal finds another screen open.
  // That is why the alert has to name the transfer and the friend itself.
  await openPath(page, '/encash-request');
  await expect(open(page).getByLabel('Please wait')).toBeVisible();
  answer();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText(`Transfer money · ${friend.name}`);
  // The alert has to outlive one more change of screen and keep its text.
  await openPath(page, '/add-money');
  await expect(open(page).getByText('Add money').first()).toBeVisible();
  await expect(alert).toContainText('The amount is not valid.');
});

test('a tab follows the currency and the sign-out of another one, but stays until it has told of a payment', { tag: '@browser' }, async ({ page, office, context }) => {
  await openWallet(page, office, '/fund-transfer');
  await fillTransfer(page, office, '100');
  const answer = await hold(page, '**/EWallet/FundTransfer');
  const sent = page.waitForRequest('**/EWallet/FundTransfer');
  await send(page).click();
  await sent;
  const warning = page.waitForEvent('dialog');
  // The timer lets `evaluate` return before the reload begins; otherwise the call would hang on
  // the dialog that the reload raises. Dismissing that dialog means staying, so the page lives on
  // with its transfer under way.
  await page.evaluate(() => void setTimeout(() => location.reload()));
  await (await warning).dismiss();

  // A page of the same context shares cookies and storage with the first, which makes it a second
  // tab of the same signed-in member.
  const other = await context.newPage();
  await other.goto('/');
  await other.getByRole('button', { name: 'Menu' }).click();
  await other.getByRole('button', { name: 'Currency Indian rupee' }).click();
  await other.getByRole('radio', { name: 'US dollar' }).click();
  await other.getByRole('button', { name: 'Save' }).click();
  // The whole text has to be a dollar amount, such as $1,234.50. Seeing one proves that the new
  // currency is in force before the held answer is let go.
  await expect(other.getByText(/^\$[\d,.]+$/).first()).toBeVisible();
  answer();
  // The first tab still shows the result of its transfer although the currency has changed
  // meanwhile; only closing that message lets it move to the start screen.
  await close(page);
  await page.waitForURL('**/recharge-home');

  await openPath(page, '/encash-request');
  await expect(open(page).getByText(/^\$[\d,.]+$/).first()).toBeVisible();
  await other.getByRole('button', { name: 'Menu' }).click();
  await other.getByRole('navigation').getByText('Sign out').click();
  // Nothing was clicked in this tab: the sign-out in the other one brings it here.
  await page.waitForURL('**/sign-in');
});

test('who loses the app during a transfer hears of it at the next start, once, and sees where it shows', { tag: '@phone' }, async ({ page, office }) => {
  // A locator is looked up anew at each use, so this one stays good across the reloads.
  const lost = page.getByRole('alertdialog').filter({ hasText: 'This may have gone through' });
  const startAgain = async () => {
    // Waiting for this response makes sure that the app has already looked for a lost payment.
    // Without it, the checks for no alert could pass merely because they came too early.
    const looked = page.waitForResponse(/lost-payment/);
    await page.reload();
    await looked;
    await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  };
  await openWallet(page, office, '/fund-transfer');
  await fillTransfer(page, office, '100');
  await send(page).click();
  await expect(page.getByText('has gone to')).toBeVisible();
  await startAgain();
  // `toHaveCount(0)` is content as soon as nothing is there, so a wrongly shown alert gets half a
  // second to appear first.
  await page.waitForTimeout(500);
  await expect(lost).toHaveCount(0);

  await openPath(page, '/fund-transfer');
  await enterPassword(page, '1234');
  await fillTransfer(page, office, '100');
  // The function that would release the answer is dropped on purpose: the reload has to strike
  // while the transfer is still open.
  await hold(page, '**/EWallet/FundTransfer');
  const sent = page.waitForRequest('**/EWallet/FundTransfer');
  await send(page).click();
  await sent;
  await startAgain();
  await expect(lost).toContainText('Transfer money');
  await look(page, 'transfer-lost');
  await lost.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/wallet-account-statement');
  // The message was confirmed with OK, so a further start must not bring it back.
  await startAgain();
  await page.waitForTimeout(500);
  await expect(lost).toHaveCount(0);
});

test('a transfer whose answer never comes is told after a while, and holds up no other', async ({ page, office }) => {
  // Has to come before the app loads, so that its timers run on the clock that the test controls.
  await page.clock.install();
  await openWallet(page, office, '/fund-transfer');
  await fillTransfer(page, office, '100');
  await hold(page, '**/EWallet/FundTransfer');
  const sent = page.waitForRequest('**/EWallet/FundTransfer');
  await send(page).click();
  await sent;
  // Fires everything due within 70 seconds without waiting for it. The request must be out by now,
  // or there would be no unanswered transfer to give up on.
  await page.clock.runFor(70_000);
  await expect(page.getByText('the money may have been sent')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/wallet-account-statement');
});

test('a transfer goes only when the files are there that tell of its end', async ({ page, office, expected }) => {
  const file = /alert-controller/;
  expected.push(file);
  // Keeps the file of the alert from loading, so the app could not report how a transfer ended. It
  // then has to refuse to send, and the balance stays as it was.
  await page.route(file, (route) => route.abort());
  await openWallet(page, office, '/fund-transfer');
  await fillTransfer(page, office, '100');
  const before = balance(office);
  await send(page).click();
  await toast(page, 'Nothing has been sent yet');
  expect(balance(office)).toBe(before);
  await page.unroute(file);
  // The form is not filled again: it kept its input, and the same click works once the file can be
  // loaded.
  await send(page).click();
  await expect(page.getByText('has gone to')).toBeVisible();
  expect(balance(office)).toBe(before - 10_000);
});

test('a member asks for a withdrawal, finds it in the list and the statement, and gets the money back', async ({ page, office }) => {
  await openWallet(page, office, '/encash-report');
  const before = balance(office);
  await look(page, 'withdrawals');
  await page.getByRole('button', { name: 'Withdraw' }).click();
  // 499 is refused and 500 goes through below. The second alert belongs to the remark, which is
  // still empty.
  await amount(page).fill('499');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'withdrawal-missing');
  await amount(page).fill('500');
  await page.getByLabel('remark').fill('Rent');
  await page.getByRole('button', { name: 'Send' }).dblclick();
  await expect(page.getByText('Your request has been sent.')).toBeVisible();
  await look(page, 'withdrawal-done');
  await close(page);
  // Stands for whichever card is first at the time of use, so it serves for the new request, for
  // its cancellation and after the detour to the statement.
  const newest = page.locator('app-record-card').first();
  await expect(newest).toContainText('Rent');
  await look(page, 'withdrawals-new');
  // The sum leaves the wallet with the request itself and only once in spite of the double click;
  // the cancellation at the end brings it back in full.
  expect(balance(office)).toBe(before - 50_000);
  await openPath(page, '/wallet-account-statement');
  await expect(page.locator('app-balance-panel dd').last()).toHaveText('₹500.00');
  await expect(page.locator('.remark').first()).toHaveText('Withdrawal to the bank account');
  await openPath(page, '/encash-report');

  await newest.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Your request has been cancelled.')).toBeVisible();
  await close(page);
  await expect(newest).toContainText('Cancelled');
  expect(balance(office)).toBe(before);
});

test('opened by its path, a request for a withdrawal leads to the list, which tells of it', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  // Only one answer fails, so the screen first offers to try again and the second attempt
  // succeeds.
  office.fault('GetEwalletAmountRequestTransaction', { status: 500, times: 1 });
  await openPath(page, '/encash-request');
  await page.getByRole('button', { name: 'Try again' }).click();
  await amount(page).fill('700');
  await page.getByLabel('remark').fill('Rent');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your request has been sent.')).toBeVisible();
  await close(page);
  await expect(page.locator('app-record-card').first()).toContainText('₹700.00');
});

test('the administrator was faster than the member who cancels', async ({ page, office }) => {
  await openWallet(page, office, '/encash-report');
  const { world } = office;
  for (const [status, text] of [['Confirmed', 'already confirmed'], ['Cancelled', 'already cancelled']] as const) {
    // Put straight into the world, as if requested earlier. The date far ahead makes it the
    // newest, so the first Cancel button on the page is its own.
    world.withdrawals.push({ id: 1, member: demoMember(office), at: '2999-01-01T00:00:00', amount: 100, remark: '', status: 'Pending' });
    // Stands in for the pull with a finger and makes the list load the new entry.
    await page.locator('ion-refresher').dispatchEvent('ionRefresh');
    await page.getByRole('button', { name: 'Cancel', exact: true }).first().click();
    // The status changes between the opening of the question and the Yes. The page still believes
    // the request to be pending, so the refusal has to come from the office.
    world.withdrawals.at(-1)!.status = status;
    await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
    await expect(page.getByText(text)).toBeVisible();
    await expect(page.locator('app-success-failure img')).toHaveAttribute('src', /error/);
    await close(page);
    // Both rounds use the same id, so the entry has to go before the next one is added.
    world.withdrawals.pop();
  }
});

test('the wallet password changes with a one-time code, each time anew', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-change-password');
  const button = page.getByRole('button', { name: 'Change password' });
  await expect(button).toBeDisabled();
  const change = async (from: string, to: string) => {
    await page.getByLabel('Current password', { exact: true }).fill(from);
    await page.getByLabel('New password', { exact: true }).fill(to);
    await page.getByLabel('Confirm password', { exact: true }).fill(to);
    await button.click();
  };
  // Five characters are one too few, and the form says so before any code is asked for.
  await change('1234', '12345');
  await expect(page.getByRole('alert')).toHaveText('The password must have at least 6 characters.');
  await look(page, 'wallet-password');
  // The second round starts from the password that the first one set, so it can succeed only if
  // that change really took effect.
  for (const [from, to] of [['1234', '123456'], ['123456', '654321']]) {
    await change(from, to);
    await page.getByLabel('Enter OTP').fill('000000');
    await page.getByRole('button', { name: 'Verify OTP' }).click();
    await toast(page, 'This code is wrong.');
    // After a wrong code the passwords are still in the form, and the button asks for a code
    // again.
    await button.click();
    await expect(page.getByLabel('Enter OTP')).toBeVisible();
    // Read only now, after the second request, so that it is the code that counts at this moment.
    await page.getByLabel('Enter OTP').fill(office.world.codes.latest);
    await page.getByRole('button', { name: 'Verify OTP' }).click();
    await expect(button).toBeDisabled();
    expect(demoMember(office).walletPassword).toBe(to);
  }
});
