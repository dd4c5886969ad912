/*
 * Buys vouchers and pays a bill the way a member would, from the choice of a company to the
 * history of purchases. Most tests set a wallet password in `office.world` before they sign in, go
 * through the screens up to the review, check the sums in `lines` and leave the payment to
 * `payByWallet`. Prices on the screen have two decimals, while `balance` counts hundredths. The
 * last two tests buy nothing: they look at older paths and at a screen that has lost its texts.
 */
import { currencies } from '../backoffice/world/company.ts';
import { button, demoMember, expect, look, openPath, signIn, test, toast } from './fixtures.ts';
import { balance, lines, payByWallet } from './prepaid.ts';

test('a member buys vouchers to the cent, copies and shares their tokens, and buys them again', async ({ page, office, context }) => {
  // The clipboard is read back further down, which the browser allows only with this permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  const before = balance(office);
  await page.getByRole('button', { name: 'Vouchers' }).click();
  // Blanks around the word and capital letters must not matter. The list in the check means that
  // exactly one company is left.
  await page.getByRole('searchbox').fill(' PLAY ');
  await expect(page.locator('app-searched-list ion-item')).toHaveText(['Playhouse']);
  await look(page, 'voucher-companies');
  await page.getByText('Playhouse').click();
  await expect(page.getByText('Playhouse 100')).toBeVisible();
  await look(page, 'voucher-products');
  await page.getByRole('button', { name: 'Select' }).first().click();
  const review = page.getByRole('button', { name: 'Review and pay' });
  // Half a voucher does not exist: 1.5 lies within 1 to 100 and is refused all the same.
  await page.getByLabel('Enter the quantity').fill('1.5');
  await review.click();
  await expect(page.getByRole('alert')).toHaveText('Enter a quantity in the range 1 - 100');
  await look(page, 'voucher-half');
  await page.getByLabel('Enter the quantity').fill('3');
  await review.click();
  // Three vouchers at 19.99 make 59.97, which has to leave the wallet as exactly 5_997.
  await expect(lines(page).filter({ hasText: '59.97' })).toBeVisible();
  await look(page, 'voucher-pay');
  await payByWallet(page);
  expect(balance(office)).toBe(before - 5_997);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Vouchers' }).click();
  await page.getByText('History').click();
  const newest = page.locator('app-purchase-card').first();
  await expect(newest).toContainText('59.97');
  await look(page, 'voucher-history');
  await newest.getByRole('button', { name: 'View voucher Playhouse 19.99' }).click();
  const tokens = page.getByRole('button', { name: 'Copy Voucher code' });
  await expect(tokens).toHaveCount(3);
  // The second of three tokens is taken, so a button that copied the first one regardless could be
  // told apart: the clipboard must hold a text found in one line only.
  await tokens.nth(1).click();
  await toast(page, 'Copied');
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  await expect(page.locator('app-code-line').filter({ hasText: copied })).toHaveCount(1);
  await look(page, 'voucher-tokens');
  // Two quick clicks may open only one sheet.
  await page.getByRole('button', { name: 'Share' }).dblclick();
  await look(page, 'voucher-share');
  await expect(page.locator('ion-action-sheet')).toHaveCount(1);
  // Set on the context, not on the page, so that it also covers a chat that opens in a new tab.
  // The empty answer keeps the request from going out to the real service.
  await context.route('https://wa.me/**', (route) => route.fulfill({ body: '' }));
  // Started before the click for the same reason as the route: the request may come from a page
  // that does not exist yet.
  const chat = context.waitForEvent('request', (request) => request.url().startsWith('https://wa.me/'));
  await page.getByRole('button', { name: 'Chat message' }).click();
  // `searchParams` decodes the text, so the token can be compared as it was copied.
  expect(new URL((await chat).url()).searchParams.get('text')).toContain(copied);

  await button(page, 'Back').click();
  // Leads straight to the review with the quantity of the first purchase, hence 59.97 again and 2
  // × 5_997 = 11_994 in all.
  await newest.getByRole('button', { name: 'Buy again' }).click();
  await expect(lines(page).filter({ hasText: '59.97' })).toBeVisible();
  await payByWallet(page);
  expect(balance(office)).toBe(before - 11_994);
});

test('a voucher of an own amount has its limits, or at least some worth', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await page.getByRole('button', { name: 'Vouchers' }).click();
  await page.getByText('Songbird').click();
  await page.getByRole('button', { name: 'Select' }).click();
  const review = page.getByRole('button', { name: 'Review and pay' });
  // The accepted amount has to come last, since it leaves the form and opens the review that the
  // payment needs. The three before it each leave one alert: nothing typed, zero and less than
  // zero.
  for (const [typed, isFine] of [['', false], ['0', false], ['-20', false], ['20.1', true]] as const) {
    await page.getByLabel('Amount').fill(typed);
    await review.click();
    if (!isFine) await expect(page.getByRole('alert')).toHaveCount(1);
  }
  await payByWallet(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Vouchers' }).click();
  await page.getByText('History').click();
  await page.getByRole('button', { name: 'View voucher' }).first().click();
  await expect(page.getByText('A voucher cannot be given back.')).toBeVisible();
  await look(page, 'voucher-own');
});

test('who reckons in dollars buys vouchers and pays bills in dollars, up to the limits that the screen tells', async ({ page, office }) => {
  // Changed before the sign-in, so that the app starts with the dollar as the member's currency.
  Object.assign(demoMember(office), { walletPassword: '1234', currency: currencies[1] });
  await signIn(page);
  await page.getByRole('button', { name: 'Vouchers' }).click();
  await page.getByText('Playhouse').click();
  await page.getByRole('button', { name: 'Select' }).first().click();
  await page.getByLabel('Enter the quantity').fill('3');
  await page.getByRole('button', { name: 'Review and pay' }).click();
  // The same three vouchers that cost 59.97 in the first test, now shown in dollars and rounded to
  // cents.
  await expect(lines(page).last()).toHaveText('$0.72');
  await payByWallet(page);
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByRole('button', { name: 'Bills' }).click();
  await page.getByText('Metro Water Services').click();
  await page.getByText('Water and sanitation').click();
  await page.getByLabel('Account number').fill('88001234');
  // Twelve cents has to be accepted as an amount in dollars, or the payment below could not begin.
  await page.getByLabel('Amount to pay').fill('0.12');
  await page.getByRole('button', { name: 'Verify' }).click();
  await payByWallet(page);
});

test('a shopping voucher goes to the phone on the screen', async ({ page, office }) => {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await page.getByRole('button', { name: 'Shopping voucher' }).click();
  const number = page.getByLabel('Mobile number');
  // The member's own number is filled in beforehand: nine digits without a leading zero.
  await expect(number).toHaveValue(/^[1-9]\d{8}$/);
  const own = await number.inputValue();
  const pay = page.locator('app-shop-rite-voucher').getByRole('button', { name: 'Make payment' });
  // Eleven digits are refused. The second alert is there because no amount has been entered yet.
  await number.fill('27831234567');
  await pay.click();
  await expect(page.getByRole('alert').first()).toHaveText('Enter a valid phone number.');
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'store-voucher-missing');
  // Writes the same number as people do: 831234567 would become 083 123-4567. The review must show
  // it as nine plain digits again.
  await number.fill(`0${own.slice(0, 2)} ${own.slice(2, 5)}-${own.slice(5)}`);
  await page.getByLabel('Amount').click();
  // Types key by key into the focused field, as a person would, where `fill` would set the value
  // in one go.
  await page.keyboard.type('5.5');
  await pay.click();
  for (const text of [own, '₹5.50']) await expect(lines(page).filter({ hasText: text })).toBeVisible();
  await look(page, 'store-voucher-pay');
  await payByWallet(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Shopping voucher' }).click();
  await page.getByText('History').click();
  // The history names the phone that the voucher went to, in the same plain form as the review.
  await expect(page.locator('app-purchase-card').first()).toContainText(own);
  await look(page, 'store-voucher-history');
});

test('the older screens open by their paths', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page);
  await openPath(page, '/dashboard1');
  await expect(page.locator('app-dashboard1 li')).toHaveCount(4);
  await look(page, 'old-hub');
  await openPath(page, '/voucher');
  // The last button and the last code line belong together, so the clipboard can be compared with
  // that line.
  await page.getByRole('button', { name: 'Copy' }).last().click();
  await toast(page, 'Your coupon code copied.');
  await expect(page.locator('app-code-line').last()).toContainText(await page.evaluate(() => navigator.clipboard.readText()));
  await look(page, 'old-coupons');
  await openPath(page, '/buy-voucher');
  await page.getByText('Playhouse').click();
  // The older path still shows the companies, but a choice there leads on to the current voucher
  // screen.
  await page.waitForURL('**/voucher-service-provider');
});

test('the names of vouchers can be read without texts', async ({ page, office, expected }) => {
  // Without labels the app reports the keys that it shows instead, and these messages are expected
  // here.
  expected.push(/^Label key shown/);
  await signIn(page);
  await expect(button(page, 'Vouchers')).toBeVisible();
  // Comes after the start screen has appeared with its texts, so only what is opened from now on
  // has to do without them.
  office.fault('GetLabels', { status: 500 });
  await openPath(page, '/voucher-service-provider');
  await page.getByText('Playhouse').click();
  for (const name of [page.getByText('Playhouse 100'), page.locator('app-provider-banner').getByText('Playhouse')]) {
    // A name squeezed by longer texts beside it would break into many lines and grow tall; less
    // than 60 pixels means that it can still be read.
    await expect.poll(async () => (await name.boundingBox())?.height).toBeLessThan(60);
  }
  await expect(button(page, 'Select').first()).toBeVisible();
});
