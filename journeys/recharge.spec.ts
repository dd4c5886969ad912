import type { BrowserContext, Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { envelope } from '../backoffice/call.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import { button, demoMember, endLogin, expect, goToBank, look, openPath, openPayment, signIn, signInHere, test, toast } from './fixtures.ts';
import { balance, enterWalletPassword } from './prepaid.ts';

const payButton = (page: Page) => page.getByRole('button', { name: 'Make payment' });

/** From the hub to the plans of a network. */
async function choosePlans(page: Page, network = 'Karoo Mobile'): Promise<void> {
  await page.getByRole('button', { name: 'Airtime' }).click();
  await page.getByLabel('Enter the mobile number').fill('083 123-4567');
  await page.getByRole('button', { name: network }).click();
  await button(page, 'Airtime').click();
  await page.getByRole('button', { name: 'Verify' }).click();
}

/** On to the last look at a purchase of 49. */
async function reviewPlan(page: Page, office: BackOffice): Promise<void> {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await choosePlans(page);
  await page.getByRole('button', { name: 'Select' }).first().click();
  await expect(payButton(page)).toBeVisible();
}

/** Pays online, as far as the payment page. */
async function openPaymentPage(page: Page, method = 'Card or bank account'): Promise<Page> {
  await page.getByText(method).click();
  await payButton(page).click();
  return openPayment(page);
}

test('a member buys airtime from the e-wallet, once, and finds it in the history', async ({ page, office }) => {
  await signIn(page);
  demoMember(office).walletPassword = '1234';
  const before = balance(office);
  await page.getByRole('button', { name: 'Airtime' }).click();
  await page.getByLabel('Enter the mobile number').fill('0');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByRole('alert')).toHaveText(['Enter a mobile number.', 'Select a network.', 'Select a recharge type.']);
  await page.getByLabel('Enter the mobile number').fill('27831234567');
  await expect(page.getByRole('alert').first()).toHaveText('The mobile number is too short or too long.');
  await look(page, 'airtime-missing');
  await page.getByRole('button', { name: 'Back' }).click();
  await choosePlans(page);
  await look(page, 'airtime-plans');
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  await expect(payButton(page)).toBeVisible();
  await look(page, 'airtime-pay');
  await payButton(page).click();
  await look(page, 'airtime-password');
  await enterWalletPassword(page, '4321');
  await payButton(page).click();
  await toast(page, 'wrong');
  await payButton(page).click();
  await enterWalletPassword(page, '1234');
  await payButton(page).dblclick();
  await expect(page.getByText('Your purchase was successful')).toBeVisible();
  await look(page, 'airtime-result');
  expect(balance(office)).toBe(before - 9_900);

  await page.goBack();
  await page.waitForURL('**/recharge-home');
  await page.getByRole('button', { name: 'Airtime' }).click();
  await page.getByText('History').click();
  const newest = page.locator('app-purchase-card').first();
  await expect(newest).toContainText('831234567');
  await look(page, 'airtime-history');
  await newest.getByRole('button', { name: 'Buy again Airtime 99, 831234567' }).click();
  await expect(page.getByRole('definition')).toHaveText(['831234567', 'Airtime', 'Airtime 99', '₹99.00']);
});

test('a payment that the bank refuses can be made again', async ({ page, office }) => {
  test.slow();
  await reviewPlan(page, office);
  const before = balance(office);
  const refused = await openPaymentPage(page);
  await refused.getByRole('button', { name: 'Decline' }).click();
  await expect(page.locator('ion-toast')).toContainText('Your bank has refused the payment', { timeout: 15_000 });

  await (await openPaymentPage(page)).getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Your purchase was successful')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByRole('definition').first()).toHaveText('831234567');
  expect(balance(office)).toBe(before);
});

test('a purchase waits for money that is on its way', async ({ page, office }) => {
  await reviewPlan(page, office);
  await (await openPaymentPage(page)).getByRole('button', { name: 'Pay by bank transfer' }).click();
  await expect(page.getByText('Your purchase waits for the payment')).toBeVisible({ timeout: 15_000 });
  await look(page, 'airtime-pending');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/recharge-home');
});

test('an abandoned payment can be made again; one that was made never, even when its purchase cannot be shown', async ({ page, office }) => {
  await reviewPlan(page, office);
  await page.getByText('Card or bank account').click();
  office.fault('MobileRecharge/Confirm', { status: 502, body: '<html></html>', times: 1 });
  await payButton(page).click();
  await toast(page, 'The server is busy.');
  await payButton(page).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.locator('ion-alert').evaluate((alert) => (alert as unknown as { dismiss(): Promise<boolean> }).dismiss());
  const abandoned = await openPaymentPage(page);
  // The app looks at the window twice a second.
  await abandoned.waitForTimeout(1500);
  await abandoned.close();
  await expect(payButton(page)).toBeEnabled();

  office.fault('GetRechargeOrderDetail', { status: 500 });
  await (await openPaymentPage(page)).getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Your payment has been received.')).toBeVisible({ timeout: 15_000 });
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/recharge-mobile');
  await expect(page.locator('app-purchase-card').first()).toContainText('831234567');
});

test('what the server says of a purchase that was paid online is told, and leads to the history', async ({ page, office }) => {
  await reviewPlan(page, office);
  office.fault('GetRechargeOrderDetail', { body: { e: 'The network has refused. Your money comes back.', r: '' } });
  await (await openPaymentPage(page)).getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Your money comes back.')).toBeVisible({ timeout: 15_000 });
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('app-purchase-card').first()).toBeVisible();
});

test('when the connection is lost while the money goes, it goes once, and the member hears of it', { tag: '@phone' }, async ({ page, office }) => {
  await reviewPlan(page, office);
  const before = balance(office);
  office.fault('MobileRecharge/Confirm', { drop: 'late' });
  await payButton(page).click();
  await enterWalletPassword(page, '1234');
  await payButton(page).click();
  await expect(page.getByText('your purchase may have gone through')).toBeVisible();
  await look(page, 'airtime-uncertain');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('app-purchase-card').first()).toContainText('₹49.00');
  expect(balance(office)).toBe(before - 4_900);
});

test('a payment that the member has left behind is not made twice, and leaves the next one alone', async ({ page, office }) => {
  await reviewPlan(page, office);
  const before = balance(office);
  await payButton(page).click();
  await enterWalletPassword(page, '1234');
  office.fault('Confirm', { delay: 4000 });
  const sent = page.waitForRequest(/Recharge\/Confirm/);
  await payButton(page).click();
  await sent;
  await button(page, 'Back').click();
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  await expect(page.getByLabel('Please wait')).toBeVisible();
  const ended = page.getByRole('alertdialog');
  await expect(ended).toContainText('₹49.00');
  await expect(ended).toContainText('Your purchase was successful');
  await look(page, 'airtime-ended-elsewhere');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(payButton(page)).toBeEnabled();
  await expect(page.getByRole('definition').last()).toHaveText('Airtime 99');
  expect(balance(office)).toBe(before - 4_900);
});

test('who leaves before the payment page opens is not asked to pay the old amount', async ({ page, office }) => {
  await reviewPlan(page, office);
  office.fault('Confirm', { delay: 1500 });
  await page.getByText('Card or bank account').click();
  const sent = page.waitForRequest(/Recharge\/Confirm/);
  const answered = page.waitForResponse(/Recharge\/Confirm/);
  await payButton(page).click();
  await sent;
  await button(page, 'Back').click();
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  await answered;
  await expect(payButton(page)).toBeEnabled();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a bank page that cuts itself off from the app is not taken for one that the member has closed', { tag: '@browser' }, async ({ page, office, context }) => {
  await context.route('**/MobileAppPG/Bank*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, headers: { ...response.headers(), 'Cross-Origin-Opener-Policy': 'same-origin' } });
  });
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page, 'Bank login');
  await expect(bank.getByRole('heading', { name: 'Your bank' })).toBeVisible();
  await expect(page.getByText('If you have paid')).toBeVisible();
  expect(bank.isClosed()).toBe(false);
});

test('what a member has bought on a slow line is not told to the next one', async ({ page, office }) => {
  await reviewPlan(page, office);
  await payButton(page).click();
  await enterWalletPassword(page, '1234');
  let comes!: () => void;
  const signal = new Promise<void>((come) => (comes = come));
  const answered = page.waitForResponse(/Recharge\/Confirm/);
  await page.route(/Recharge\/Confirm/, async (route) => {
    const response = await route.fetch();
    await signal;
    await route.fulfill({ response });
  });
  const sent = page.waitForRequest(/Recharge\/Confirm/);
  await payButton(page).click();
  await sent;
  await openPath(page, '/recharge-home');
  const signOut = async (answer: string) => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('navigation').getByText('Sign out').click();
    await expect(page.getByText('A payment is still on its way.')).toBeVisible();
    await page.getByRole('alertdialog').getByRole('button', { name: answer }).click();
  };
  await signOut('Cancel');
  await signOut('Sign out');
  await signInHere(page, specialMembers.counter.number);
  await choosePlans(page);
  await page.getByRole('button', { name: 'Select' }).first().click();
  await expect(payButton(page)).toBeEnabled();
  comes();
  await (await answered).finished();
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(payButton(page)).toBeEnabled();
});

test('money goes only when everything is there that tells of its end', async ({ page, office, expected }) => {
  expected.push(/Failed to load resource.*\.js/);
  await page.route(/recharge-successful-page/, (route) => route.abort());
  await reviewPlan(page, office);
  const before = balance(office);
  await payButton(page).click();
  await enterWalletPassword(page, '1234');
  await payButton(page).click();
  await toast(page, 'Nothing has been sent yet');
  expect(balance(office)).toBe(before);
  await page.unroute(/recharge-successful-page/);
  await page.route(/Recharge\/Confirm/, async (route) => {
    await page.route('**/*.js', (file) => file.abort());
    await route.continue();
  });
  await payButton(page).click();
  await page.waitForURL('**/recharge-successful');
  await expect(page.getByText('Your purchase was successful')).toBeVisible();
  expect(balance(office)).toBe(before - 4_900);
});

test('a plan can be chosen again when the pay screen did not load', { tag: '@browser' }, async ({ page, expected }) => {
  expected.push(/Failed to load resource.*\.js/);
  await signIn(page);
  await choosePlans(page);
  const select = page.getByRole('button', { name: 'Select' }).first();
  await expect(select).toBeVisible();
  await page.route('**/*.js', (route) => route.abort());
  await select.click();
  await toast(page, 'could not be loaded');
  await page.unroute('**/*.js');
  await select.click();
  await expect(payButton(page)).toBeVisible();
});

test('a payment page that closes after it has led on: only the member knows whether they have paid', async ({ page, office }) => {
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page, 'Bank login');
  await bank.waitForURL('**/Bank*');
  // The app looks at the window twice a second.
  await bank.waitForTimeout(1000);
  await bank.close();
  await expect(page.getByText('If you have paid')).toBeVisible();
  await look(page, 'airtime-closed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(payButton(page)).toBeEnabled();
  await expect(page.getByRole('radio', { name: 'Bank login' })).toBeChecked();
});

test('a payment page that closes while its first page leads on to a slow bank may have been paid', { tag: '@browser' }, async ({ page, office, context }) => {
  await context.route(/InitializeOnlinePayment/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace('1000)', '0)') });
  });
  await context.route('**/MobileAppPG/Bank*', () => new Promise(() => undefined));
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page, 'Bank login');
  // The app looks at the window twice a second.
  await bank.waitForTimeout(1500);
  await bank.close();
  await expect(page.getByText('If you have paid')).toBeVisible();
});

for (const [name, wait, prepare] of [
  ['at once', 0, () => undefined],
  ['before its first page has loaded', 1000, (context: BrowserContext) => context.route('**/logo.svg', () => new Promise(() => undefined))],
  ['in a browser that does not tell when a page leads on', 1000, (context: BrowserContext) => context.addInitScript('delete window.navigation')],
] as const) {
  test(`who pays ${name} and closes the window may have paid`, { tag: '@browser' }, async ({ page, office, context }) => {
    await reviewPlan(page, office);
    await prepare(context);
    await context.route('**/MobileAppPG/Pay', () => new Promise(() => undefined));
    const bank = await openPaymentPage(page);
    // The app looks at the window twice a second.
    await bank.waitForTimeout(wait);
    const sent = bank.waitForRequest('**/MobileAppPG/Pay');
    await bank.getByRole('button', { name: 'Pay', exact: true }).click({ noWaitAfter: true });
    await sent;
    await bank.waitForTimeout(1000 - wait);
    await bank.close();
    await expect(page.getByText('If you have paid')).toBeVisible();
  });
}

test('a login that ends while the payment page is open: who has paid hears of it', async ({ page, office, expected }) => {
  expected.push(/This login has ended/, /status of 401/);
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page);
  office.world.logins.clear();
  await bank.getByRole('button', { name: 'Pay', exact: true }).click();
  await page.waitForURL('**/sign-in', { timeout: 15_000 });
  await signIn(page);
  const news = page.getByRole('alertdialog');
  await expect(news).toContainText('831234567, ₹49.00');
  await news.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('₹49.00').first()).toBeVisible();
});

test('who signs in anew while a payment page is open pays nothing there unheard', { tag: '@browser' }, async ({ page, office, expected }) => {
  expected.push(/This login has ended/, /status of 401/);
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page);
  await endLogin(page, office);
  const closed = bank.waitForEvent('close');
  await signInHere(page);
  await closed;
  await expect(page.getByText('This may have gone through')).toBeVisible();
});

test('a payment is given up also where its window, at a bank, does not close; what was not read of it comes again', { tag: '@browser' }, async ({ page, office, expected }) => {
  expected.push(/Unsafe attempt to initiate navigation/);
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page);
  await goToBank(bank);
  await button(page, 'Back').click();
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  await page.getByRole('button', { name: 'Give it up' }).click();
  await expect(page.getByText('If you have paid')).toBeVisible();
  await page.reload();
  await expect(page.getByText('This may have gone through')).toBeVisible();
});

test('a tab follows the sign-out of another one once its payment page has closed without any news', { tag: '@browser' }, async ({ page, office, context }) => {
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page);
  const other = await context.newPage();
  await other.goto('/assets/logo.svg');
  await other.evaluate(() => localStorage.clear());
  // The app looks at the window twice a second.
  await bank.waitForTimeout(1000);
  await expect(page.getByText('A payment is open in another window.')).toBeVisible();
  await bank.close();
  await page.waitForURL('**/sign-in');
});

test('payment pages of two tabs end each its own payment', { tag: '@browser' }, async ({ page, office, context }) => {
  test.slow();
  await reviewPlan(page, office);
  const first = await openPaymentPage(page);
  const other = await context.newPage();
  await other.goto('/');
  await choosePlans(other);
  await other.getByRole('button', { name: 'Select' }).first().click();
  const second = await openPaymentPage(other);
  await second.getByRole('button', { name: 'Decline' }).click();
  await first.getByRole('button', { name: 'Pay', exact: true }).click();
  await Promise.all([
    expect(other.locator('ion-toast')).toContainText('Your bank has refused the payment', { timeout: 20_000 }),
    expect(page.getByText('Your purchase was successful')).toBeVisible({ timeout: 20_000 }),
  ]);
});

test('a payment page from before a reload does not end the next payment; one that the browser blocks is told', { tag: '@browser' }, async ({ page, office }) => {
  test.slow();
  await reviewPlan(page, office);
  const old = await openPaymentPage(page);
  await page.reload();
  await expect(page.getByText('This may have gone through')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/recharge-mobile');
  await button(page, 'Back').click();
  await choosePlans(page);
  await page.getByRole('button', { name: 'Select' }).first().click();
  const next = await openPaymentPage(page);
  // Nothing is read there: to a browser that is like a tap, which might have paid.
  await next.waitForTimeout(1000);
  await old.getByRole('button', { name: 'Decline' }).click();
  await next.waitForTimeout(7000);
  expect(next.isClosed()).toBe(false);
  await old.close();
  await next.close();
  await expect(payButton(page)).toBeEnabled();

  await page.evaluate(() => (window.open = () => null));
  await payButton(page).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await toast(page, 'has blocked the payment page');
  await expect(payButton(page)).toBeEnabled();
});

test('a payment forgotten in another window can be gone to, or given up for the next one', async ({ page, office, context }) => {
  await reviewPlan(page, office);
  const forgotten = await openPaymentPage(page);
  await button(page, 'Back').click();
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  await expect(page.getByText('A payment is open in another window.')).toBeVisible();
  await look(page, 'airtime-payment-open');
  await page.getByRole('button', { name: 'Go to it' }).click();
  expect(context.pages()).toEqual([page, forgotten]);
  await page.getByRole('button', { name: 'Give it up' }).click();
  await expect(payButton(page)).toBeEnabled();
  expect(forgotten.isClosed()).toBe(true);
});

test('who gives a payment up, but stays when its page asks, hears how it ends', { tag: '@browser' }, async ({ page, office }) => {
  await reviewPlan(page, office);
  const bank = await openPaymentPage(page);
  await bank.evaluate(() => addEventListener('beforeunload', (event) => event.preventDefault()));
  // Pages ask only those who have used them.
  await bank.getByText('₹49.00').click();
  await button(page, 'Back').click();
  await page.getByRole('button', { name: 'Select' }).nth(1).click();
  bank.once('dialog', (dialog) => void dialog.dismiss());
  await page.getByRole('button', { name: 'Give it up' }).click();
  await page.waitForTimeout(1000);
  await bank.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Your purchase was successful')).toBeVisible({ timeout: 15_000 });
});

test('a tap on the picture of a payment method chooses it; a purchase that failed says why', async ({ page, office }) => {
  await reviewPlan(page, office);
  await page.locator('ion-item', { hasText: 'Bank login' }).locator('ion-icon').click();
  await expect(page.getByRole('radio', { name: 'Bank login' })).toBeChecked();
  office.fault('Confirm', { body: envelope({ OrderStatusId: 140, SuccessMessage: '', ErrorMessage: 'The network has refused.' }) });
  await page.getByRole('radio', { name: 'E-wallet' }).click();
  await enterWalletPassword(page, '1234');
  await payButton(page).click();
  await expect(page.getByRole('heading', { name: 'The network has refused.' })).toBeVisible();
});

test('a number that is verified late does not open its plans over another purchase', async ({ page, office }) => {
  await signIn(page);
  office.world.airtime.push({ ...office.world.airtime[0], id: 1, member: demoMember(office) });
  office.fault('VerifyMobileNumber', { delay: 1500 });
  await choosePlans(page);
  await page.getByText('History').click();
  const late = page.waitForResponse(/VerifyMobileNumber/);
  await page.getByRole('button', { name: 'Buy again' }).first().click();
  await late;
  await page.waitForTimeout(300);
  await expect(payButton(page)).toBeVisible();
});

test('a payment goes on when the connection is gone for a while', async ({ page, office, context, expected }) => {
  expected.push(/ERR_INTERNET_DISCONNECTED/);
  await reviewPlan(page, office);
  const paymentPage = await openPaymentPage(page);
  await expect(paymentPage.getByText('₹49.00')).toBeVisible();
  await context.setOffline(true);
  const notice = page.getByRole('heading', { name: 'No Internet Access' });
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toHaveCount(0);
  await paymentPage.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Your purchase was successful')).toBeVisible({ timeout: 15_000 });
});

test('each step can be tried again when it does not load', async ({ page, office }) => {
  for (const action of ['GetRechargeOperatorsAndCategory', 'GetFixedPlans', 'PaymentMethod']) office.fault(action, { status: 500, times: 1 });
  await signIn(page);
  await page.getByRole('button', { name: 'Airtime' }).click();
  const again = page.getByRole('button', { name: 'Try again' });
  await again.click();
  await page.getByLabel('Enter the mobile number').fill('831234567');
  await page.getByRole('button', { name: 'Bluebird' }).click();
  await button(page, 'Airtime').click();
  await page.getByRole('button', { name: 'Verify' }).click();
  await again.click();
  await page.getByRole('button', { name: 'Review and pay' }).click();
  await expect(page.getByRole('alert')).toHaveText('Enter an amount');
  await page.getByLabel('Enter an amount').fill('12.499');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.getByRole('button', { name: 'Review and pay' }).click();
  await again.click();
  await expect(page.getByRole('definition')).toHaveText(['831234567', 'Airtime', '₹12.50']);
});
