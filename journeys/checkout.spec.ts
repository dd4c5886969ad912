import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { createCipher } from '../backoffice/cipher.ts';
import type { Fault } from '../backoffice/faults.ts';
import type { Basket } from '../backoffice/world/carts.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { button, choosePlace, demoMember, endLogin, expect, goToBank, hold, look, open, openPath, openPayment, signIn, signInHere, test, toast } from './fixtures.ts';

const { number, password } = settings.demoMember;

/** Two products, the first of them twice. */
function fillCart({ world }: BackOffice, buyer = number) {
  const member = world.members.find((each) => each.number === buyer);
  const basket = world.carts.findOrOpen(member?.customerId ?? 0, member)!;
  const [first, second] = world.products.filter(({ soldOut }) => !soldOut);
  world.carts.add(basket.cart, first, 2);
  world.carts.add(basket.cart, second, 1);
  return { member: member!, basket, names: [first, second].map(({ name }) => name.en) };
}

const texts = { 'First name': 'Amina', 'Last name': 'Farouk', 'E-mail': 'amina@mail.test', 'Postal code': '40101', 'Phone number': '711222333' };

/** Fills the form for an address; a country without states has its town typed. */
async function enterAddress(page: Page, [country, state, city]: string[]): Promise<void> {
  for (const [label, text] of Object.entries(texts)) await open(page).getByLabel(label, { exact: true }).fill(text);
  await open(page).getByLabel('Address', { exact: true }).fill('7 Marigold Lane');
  for (const [label, name] of Object.entries({ 'Country': country, 'State or province': state, 'City': city })) await choosePlace(page, label, name);
}

/** As far as the choice of how to pay. */
async function goToPayment(page: Page, enter: (page: Page) => Promise<void> = signIn): Promise<void> {
  await enter(page);
  await openPath(page, '/shopping-cart');
  await page.getByRole('checkbox').click();
  await button(page, /^Checkout/).click();
  await button(page, /^Proceed/).click();
  await expect(page.getByText('Payment Information')).toBeVisible();
}

/** As far as the last look at an order. */
async function goToReview(page: Page, method = 'Cash on delivery'): Promise<void> {
  await goToPayment(page);
  await open(page).getByRole('radio', { name: method }).click();
  await button(page, /^Confirm order/).click();
  await expect(button(page, /^Place order/)).toBeEnabled();
}

/** As far as the payment page. */
async function orderOnline(page: Page): Promise<Page> {
  await goToReview(page, 'Online payment');
  await button(page, /^Place order/).click();
  return openPayment(page);
}

test('a member orders and pays from the e-wallet; a double tap orders once', async ({ page, office }) => {
  const { member, basket, names } = fillCart(office);
  member.walletPassword = password;
  const { orders, wallet } = office.world;
  const [known, balance] = [orders.length, balanceOf(member, wallet)];
  // The e-wallet goes by the member number: it is asked for again.
  office.fault('GetMemberNo', { status: 500, times: 1 });
  await goToPayment(page);
  await look(page, 'payment');
  await button(page, /^Confirm order/).click();
  await expect(page.getByRole('alert')).toHaveText('Enter your password');
  await look(page, 'payment-missing');
  await page.getByLabel('E-wallet password').fill(password);
  await button(page, /^Confirm order/).click();
  await open(page).getByText('Products').click();
  await look(page, 'order-review');
  const total = (await open(page).locator('app-totals div').last().locator('dd').textContent())!;
  await button(page, /^Place order/).dblclick();
  await page.waitForURL('**/order-success');
  await expect(page.getByRole('status')).toContainText(`order no. ${orders.at(-1)!.id}`);
  await look(page, 'order-success');
  expect([orders.length, basket.cart]).toEqual([known + 1, []]);
  expect(balanceOf(member, wallet)).toBe(balance - orders.at(-1)!.total);
  await button(page, 'Order details').click();
  await button(page, /^Products/).click();
  for (const name of names) await expect(open(page).locator('app-order-item').filter({ hasText: name })).toBeVisible();
  await expect(open(page).locator('app-totals')).toContainText(total);
  await button(page, 'Back').click();
  await expect(open(page).locator('app-record-card').first()).toContainText(`${orders.at(-1)!.id}`);
  await openPath(page, '/shopping-cart');
  await expect(page.getByRole('heading', { name: 'Your cart is empty' })).toBeVisible();
  await look(page, 'cart-empty');
  await openPath(page, '/order-success');
  await expect(page).toHaveURL(/\/home$/);
});

test('the cart follows each change, one at a time', async ({ page, office }) => {
  const { basket, names } = fillCart(office);
  await signIn(page);
  await openPath(page, '/shopping-cart');
  const line = (name: string) => page.locator('app-cart-line').filter({ hasText: name });
  const first = line(names[0]);
  await look(page, 'cart');
  office.fault('AddProductToCartCatalog', { delay: 300 });
  await first.getByRole('button', { name: 'One more' }).dblclick();
  await expect(first).toContainText('x  3');
  await first.getByRole('button', { name: 'One less' }).dblclick();
  await expect(first).toContainText('x  2');
  expect(basket.cart.map(({ quantity }) => quantity)).toEqual([2, 1]);
  office.mend();
  await expect(line(names[1]).getByRole('button', { name: 'One less' })).toBeDisabled();

  office.fault('AddProductToCartCatalog', { status: 400, body: { errors: { Error: ['Only two are left', 'Try tomorrow'] } }, times: 1 });
  await first.getByRole('button', { name: 'One more' }).click();
  await toast(page, 'Only two are left');
  await toast(page, 'Try tomorrow');

  await first.getByRole('button', { name: 'Remove' }).dblclick();
  await look(page, 'cart-item-sheet');
  await page.getByRole('button', { name: 'Move To Wishlist' }).click();
  await toast(page, 'added to wishlist');
  await button(page, `Remove: ${names[1]}`).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('heading', { name: 'Your cart is empty' })).toBeVisible();
  expect([basket.cart.length, basket.wishlist.length]).toEqual([0, 1]);
});

test('a cart that cannot be had is not called empty', async ({ page, office }) => {
  fillCart(office);
  await signIn(page);
  office.fault('Cart', { status: 500, body: 'Out of order', times: 1 });
  await openPath(page, '/shopping-cart');
  await toast(page, 'Out of order');
  await look(page, 'cart-failed');
  office.fault('Cart', { body: { errors: { Error: ['Not now'] } }, times: 1 });
  await button(page, 'Try again').click();
  await toast(page, 'Not now');
  await button(page, 'Try again').click();
  await expect(page.locator('app-cart-line')).toHaveCount(2);
});

test('the cart says what keeps it from being ordered, the privacy policy first', async ({ page, office }) => {
  const { basket, member } = fillCart(office);
  basket.cart = [];
  office.world.carts.add(basket.cart, office.world.products.find(({ price }) => price < 50_000)!);
  await signIn(page, member.number);
  await openPath(page, '/shopping-cart');
  await button(page, /^Checkout/).click();
  await toast(page, 'accept the privacy policy');
  await page.getByRole('checkbox').click();
  await button(page, /^Checkout/).click();
  await toast(page, 'below the minimum order value');
});

/** The shop's own guest: what they add makes them known to it. */
async function shopAsGuest(page: Page, office: BackOffice): Promise<Basket> {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await openPath(page, '/home');
  await open(page).locator('app-product-list-item').filter({ hasText: 'Neem Face Wash' }).first().click();
  const answer = await hold(page, '**/ShoppingCartItems/Cart?*');
  await open(page).locator('app-actions ion-button').click();
  await page.waitForURL('**/shopping-cart');
  const basket = office.world.carts.find(90_001, undefined)!;
  // By itself the first product is less than one can order.
  office.world.carts.add(basket.cart, office.world.products[0], 2);
  answer();
  return basket;
}

test('the cart of a guest is the member’s after the sign-in', async ({ page, office }) => {
  const { basket } = fillCart(office);
  const guest = await shopAsGuest(page, office);
  await expect(page.getByText('Total PV')).toBeHidden();
  await page.getByRole('checkbox').click();
  await button(page, /^Checkout/).click();
  await open(page).getByLabel('Username').fill(number);
  await open(page).getByLabel('Password', { exact: true }).fill(password);
  await button(page, 'Sign in').click();
  await expect(open(page).getByText('Total PV').first()).toBeVisible();
  await expect(open(page).getByRole('button', { name: 'Menu' })).toBeVisible();
  await expect(page.locator('app-cart-line').filter({ hasText: 'Neem face wash' })).toHaveCount(1);
  expect([guest.cart.length, basket.cart.length]).toEqual([0, 3]);
});

test('a guest orders for an address just typed, and joins below the member who has sent them', async ({ page, office }) => {
  const flag = createCipher(settings).encipher('true');
  await page.addInitScript((text) => localStorage.setItem('QN_VLM_25112022_checkoutAsGuest', text), flag);
  const { customerId } = await shopAsGuest(page, office);
  const { addresses, members, orders } = office.world;
  addresses.push({ ...addresses[0], id: 90_000, customerId });
  await openPath(page, '/shipping-address');
  await enterAddress(page, ['Kenya', 'Kisumu', 'Other']);
  await look(page, 'guest-address');
  await open(page).getByLabel('Other city').fill('Nyakach');
  await button(page, /^Proceed/).click();
  await toast(page, 'We do not deliver to this address.');
  await choosePlace(page, 'City', 'Ahero');
  await open(page).getByLabel('First name').fill(' Amina ');
  await button(page, /^Proceed/).dblclick();
  await expect(page.getByText('Payment Information')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, /^Proceed/).click();
  await open(page).getByRole('radio', { name: 'Online payment' }).click();
  await button(page, /^Confirm order/).click();
  await expect(open(page).getByText('7 Marigold Lane, Ahero')).toBeVisible();
  const sponsor = demoMember(office);
  await open(page).getByLabel('Sponsor Id').fill(sponsor.number);
  await open(page).getByRole('button', { name: sponsor.name }).click();
  await look(page, 'guest-review');
  office.fault('CheckOutAsGuestOrderCompleted', { status: 500, times: 1 });
  await button(page, /^Place order/).click();
  await page.waitForURL('**/order-success');
  await expect(open(page).getByRole('status')).toContainText(`order no. ${orders.at(-1)!.id}`);
  await look(page, 'guest-success');
  const newcomer = members.at(-1)!;
  await expect(open(page).locator('app-record-rows')).toContainText(newcomer.number);
  expect([newcomer.sponsor, orders.at(-1)!.member, orders.at(-1)!.shipTo.city.name]).toEqual([sponsor, newcomer, 'Ahero']);
});

test('an order is paid online, and exists once it is', async ({ page, office }) => {
  const { basket } = fillCart(office);
  const { orders } = office.world;
  const known = orders.length;
  const payment = await orderOnline(page);
  await look(payment, 'order-payment');
  await expect(page.getByText('A payment is open in another window.')).toBeVisible();
  await look(page, 'order-payment-open');
  await expect(button(page, /^Place order/)).toHaveCount(0);
  expect([orders.length, basket.cart.length]).toEqual([known, 2]);
  // What has become of it shows also where the login has ended meanwhile.
  office.world.logins.clear();
  await payment.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByRole('status')).toContainText(`order no. ${known + 86_000}`, { timeout: 20_000 });
  expect([orders.length, basket.cart.length]).toEqual([known + 1, 0]);
});

test('who signs in anew while the bank shows its own page cannot pay the same cart twice, and hears how it ends', { tag: '@browser' }, async ({ page, office, expected }) => {
  test.slow();
  expected.push(/This login has ended/, /status of 401/, /Unsafe attempt to initiate navigation/);
  const { basket } = fillCart(office);
  const { orders } = office.world;
  const known = orders.length;
  const payment = await orderOnline(page);
  await goToBank(payment);
  await page.bringToFront();
  await endLogin(page, office);
  await goToPayment(page, async () => {
    await signInHere(page);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await page.waitForURL('**/order-list');
  });
  await open(page).getByRole('radio', { name: 'Online payment' }).click();
  await button(page, /^Confirm order/).click();
  await expect(page.getByText('A payment is open in another window.')).toBeVisible();
  await expect(button(page, /^Place order/)).toHaveCount(0);
  await payment.goBack();
  await payment.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Your order has been placed.', { timeout: 20_000 });
  expect([orders.length, basket.cart.length]).toEqual([known + 1, 0]);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/shopping-cart');
});

test('the order goes where the member says, also after a step back, if the shop delivers there', async ({ page, office }) => {
  fillCart(office);
  await signIn(page);
  await openPath(page, '/shipping-address');
  const address = (place: string) => open(page).getByRole('radio', { name: place });
  await address('Farm 88').click();
  await toast(page, 'We do not deliver to this address.');
  await expect(address('Farm 88')).not.toBeChecked();
  await look(page, 'address-choice');
  await open(page).getByRole('checkbox').click();
  await address('Farm 88').first().click();
  await address('12 Harbour Square').nth(1).click();
  await look(page, 'address-choice-two');
  await button(page, /^Proceed/).click();
  await expect(page.getByText('Payment Information')).toBeVisible();
  const loaded = page.waitForResponse('**/CheckoutApi/Checkout?*');
  await button(page, 'Back').click();
  await (await loaded).finished();
  await button(page, /^Proceed/).click();
  await open(page).getByRole('radio', { name: 'Cash on delivery' }).click();
  await button(page, /^Confirm order/).click();
  await expect(open(page).getByText('Farm 88')).toBeVisible();
  await expect(open(page).getByText('12 Harbour Square')).toBeVisible();
});

test('a long cart ends with its totals, a long list of addresses has the chosen one', async ({ page, office }) => {
  const { addresses, carts, products } = office.world;
  const { basket, member } = fillCart(office);
  for (const product of products.slice(0, 45)) carts.add(basket.cart, product);
  Object.assign(products[0], { name: { en: null } });
  const own = addresses.findLast(({ customerId, isReached }) => customerId === member.customerId && isReached)!;
  for (let at = 1; at <= 25; at++) addresses.push({ ...own, id: 90_000 + at, street: `${at} Long Street`, isDefault: at === 25 });
  await signIn(page);
  await openPath(page, '/shopping-cart');
  await button(page, /^Checkout/).click();
  await expect(page.getByRole('checkbox')).toBeInViewport();
  await expect(open(page).locator('app-cart-line')).toHaveCount(basket.cart.length);
  await expect(button(page, /null/)).toHaveCount(0);
  await page.keyboard.press('Space');
  await button(page, /^Checkout/).click();
  await open(page).getByRole('checkbox', { name: 'Ship to the billing address' }).click();
  const chosen = open(page).getByRole('radio', { name: '25 Long Street' });
  await expect(chosen.nth(1)).toBeChecked();
  await expect(open(page).getByRole('heading', { name: 'Shipping address' })).toBeInViewport();
  await page.keyboard.press('Tab');
  await expect(chosen.first()).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(chosen.nth(1)).toBeFocused();
  await expect(chosen.nth(1)).toBeInViewport();
});

test('a member without an address adds one on the way, and it is in the address book too', async ({ page, office }) => {
  fillCart(office, specialMembers.newcomer.number);
  await signIn(page, specialMembers.newcomer.number);
  await openPath(page, '/shipping-address');
  const note = page.getByRole('alertdialog');
  await expect(note).toContainText('Add a billing address');
  await look(page, 'address-missing');
  await note.getByRole('button', { name: 'OK' }).click();
  await button(page, 'Save').click();
  await expect(open(page).getByRole('alert')).toHaveCount(9);
  await look(page, 'order-address-missing');
  await enterAddress(page, ['Kenya', 'Kisumu', 'Ahero']);
  await look(page, 'order-address');
  office.fault('NewBillingAddress', { status: 400, body: { errors: { Error: ['No such street'] } }, times: 1 });
  await button(page, 'Save').click();
  await expect(note).toContainText('No such street');
  await note.getByRole('button', { name: 'OK' }).click();
  await button(page, 'Save').dblclick();
  const place = '7 Marigold Lane, Ahero - 40101, Kisumu, Kenya';
  await expect(open(page).getByRole('radio', { name: place })).toBeChecked();
  // The one that asked for the address, so it still knows what that is for
  await expect(page.locator('app-shipping-address')).toHaveCount(1);
  await button(page, /^Proceed/).click();
  await expect(page.getByText('Payment Information')).toBeVisible();
  await openPath(page, '/my-address');
  await expect(open(page).getByText(place)).toBeVisible();
});

test('a bank transfer needs a proof that the office accepts', async ({ page, office }) => {
  fillCart(office);
  await goToPayment(page);
  await open(page).getByRole('radio', { name: 'Bank transfer' }).click();
  await button(page, /^Confirm order/).click();
  await expect(page.getByRole('alert')).toContainText('upload your payment proof');
  await look(page, 'payment-proof');
  const upload = async (content = 'a picture', name = 'transfer.jpg') => {
    await button(page, 'Upload Receipt').click();
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from library' }).click();
    await (await chooser).setFiles({ name, mimeType: 'image/jpeg', buffer: Buffer.from(content) });
  };
  await upload('a picture'.repeat(1_000_000));
  await expect(page.getByRole('alert')).toContainText('Maximum 4 MB');
  office.fault('UploadProof', { body: { ResponseStatus: false, SuccessMessage: 'This cannot be read', c: 0 }, times: 1 });
  await upload();
  await toast(page, 'This cannot be read');
  await expect(page.getByText('transfer.jpg')).toBeHidden();
  await upload();
  await expect(page.getByText('transfer.jpg')).toBeVisible();
  // A large photo takes its time on an old phone.
  await page.evaluate(() => (window.createImageBitmap = () => new Promise((_, fail) => setTimeout(fail, 500))));
  await upload('a picture'.repeat(300_000), 'better.jpg');
  for (const method of ['Cash on delivery', 'Bank transfer']) await open(page).getByRole('radio', { name: method }).click();
  await button(page, /^Confirm order/).click();
  await button(page, /^Place order/).click();
  await button(page, 'Order details').click();
  await button(page, /^Products/).click();
  const download = page.waitForEvent('download');
  await button(page, 'Payment Proof').first().click();
  expect((await download).suggestedFilename()).toBe('better.jpg');
});

test('an order that has changed since shows its new total, and waits for another tap', async ({ page, office }) => {
  const { basket } = fillCart(office);
  const { carts, orders, products } = office.world;
  const known = orders.length;
  await goToReview(page);
  const seen = await open(page).locator('app-totals').textContent();
  carts.add(basket.cart, products.find(({ soldOut }) => !soldOut)!, 1);
  await button(page, /^Place order/).dblclick();
  await expect(page.getByRole('alertdialog')).toContainText('has changed');
  await look(page, 'order-changed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(open(page).locator('app-totals')).not.toHaveText(seen!);
  const total = open(page).locator('app-order-button .money');
  const now = await total.textContent();
  await button(page, 'Back').click();
  await expect(button(page, /^Confirm order/)).toBeVisible();
  await expect(total).toHaveText(now!);
  await button(page, /^Confirm order/).click();
  await expect(button(page, /^Place order/)).toBeVisible();
  office.fault('CheckoutApi/Checkout', { status: 500, times: 1 });
  await button(page, /^Place order/).click();
  await toast(page, 'Nothing has been sent yet');
  expect(orders).toHaveLength(known);
  const chosen = basket.choice!;
  basket.choice = { ...chosen, shipping: office.world.addresses.find(({ customerId, id }) => customerId === basket.customerId && id !== chosen.shipping)!.id };
  await button(page, /^Place order/).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await button(page, /^Proceed/).click();
  await open(page).getByRole('radio', { name: 'Cash on delivery' }).click();
  await button(page, /^Confirm order/).click();
  await button(page, /^Place order/).click();
  await page.waitForURL('**/order-success');
  expect(orders).toHaveLength(known + 1);
  expect(orders.at(-1)!.shipTo.id).toBe(chosen.shipping);
});

test('an address that was edited elsewhere is looked at anew before the order goes out', async ({ page, office }) => {
  const { basket } = fillCart(office);
  const { addresses, orders } = office.world;
  const known = orders.length;
  await goToReview(page);
  addresses.find(({ id }) => id === basket.choice!.billing)!.email = 'other@mail.test';
  await button(page, /^Place order/).click();
  await expect(page.getByRole('alertdialog')).toContainText('has changed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(open(page).getByText('other@mail.test').first()).toBeVisible();
  expect(orders).toHaveLength(known);
});

test('who has placed the order elsewhere is led to it, not asked to place it again', async ({ page, office }) => {
  const { basket } = fillCart(office);
  await goToReview(page);
  basket.cart = [];
  await button(page, /^Place order/).click();
  await expect(page.getByRole('alertdialog')).toContainText('may have been placed already');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/order-list');
});

test('who leaves before the order goes out has placed nothing, hears so at once and can order again', async ({ page, office }) => {
  fillCart(office);
  const { orders } = office.world;
  const known = orders.length;
  await goToReview(page);
  const total = await open(page).locator('app-order-button .money').textContent();
  const placeAnd = async (leave: () => Promise<void>) => {
    await expect(button(page, /^Place order/)).toBeEnabled();
    const answer = await hold(page, '**/CheckoutApi/Checkout?*', 1);
    const asked = page.waitForRequest('**/CheckoutApi/Checkout?*');
    await button(page, /^Place order/).click();
    await asked;
    await leave();
    return answer;
  };
  const first = await placeAnd(() => button(page, 'Back').click());
  await toast(page, 'Nothing has been sent yet');
  await button(page, /^Confirm order/).click();
  const second = await placeAnd(() => openPath(page, '/recharge-home'));
  const news = page.getByRole('alertdialog');
  await expect(news).toContainText(total!);
  await expect(news).toContainText('Nothing has been sent yet');
  const answered = page.waitForResponse('**/CheckoutApi/Checkout?*');
  first();
  second();
  await (await answered).finished();
  await news.getByRole('button', { name: 'OK' }).click();
  await expect(button(page, 'Airtime')).toBeVisible();
  expect(orders).toHaveLength(known);
});

test('an order without an answer is not called refused', async ({ page, office }) => {
  fillCart(office);
  await goToReview(page);
  const orderInto = async (fault: Fault) => {
    const answer = await hold(page, '**/CheckoutApi/Checkout');
    const sent = page.waitForRequest('**/CheckoutApi/Checkout');
    await button(page, /^Place order/).click();
    await sent;
    office.fault('CheckoutApi/Checkout', fault);
    answer();
  };
  await orderInto({ status: 400, body: { errors: { Error: ['One', 'Two'] } }, times: 1 });
  await toast(page, 'One');
  await toast(page, 'Two');
  await orderInto({ drop: true });
  await expect(page.getByRole('alertdialog')).toContainText('may have been placed');
  await look(page, 'order-unknown');
  office.mend();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(button(page, /^Checkout/)).toBeEnabled();
});

test('who starts the app anew before an order is answered is led to their orders', async ({ page, office }) => {
  fillCart(office);
  await goToReview(page);
  await hold(page, '**/CheckoutApi/Checkout');
  const sent = page.waitForRequest('**/CheckoutApi/Checkout');
  await button(page, /^Place order/).click();
  await sent;
  await page.reload();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/order-list');
});

test('without texts an order is refused, placed and told all the same, but not without the screen that tells it', async ({ page, office, expected }) => {
  expected.push(/^Label key shown/, /ERR_FAILED/);
  fillCart(office);
  const { orders } = office.world;
  const known = orders.length;
  await signIn(page);
  office.fault('GetLabels', { status: 500 });
  const goOn = () => open(page).locator('app-order-button ion-button').click();
  await openPath(page, '/shopping-cart');
  await goOn();
  await toast(page, 'accept the privacy policy');
  await page.getByRole('checkbox').click();
  await goOn();
  await open(page).getByRole('radio', { name: '12 Harbour Square' }).click();
  await goOn();
  await open(page).getByRole('radio', { name: 'Cash on delivery' }).click();
  await goOn();
  await expect(open(page).locator('app-totals')).toBeVisible();
  await page.route(/\.js$/, (route) => route.abort());
  await goOn();
  await toast(page, 'Nothing has been sent yet');
  expect(orders).toHaveLength(known);
  await page.unroute(/\.js$/);
  await goOn();
  await page.waitForURL('**/order-success');
  await expect(open(page).getByRole('status')).toContainText(`order no. ${orders.at(-1)!.id}`);
  expect(orders).toHaveLength(known + 1);
});

test('who goes back while an order is on its way cannot place another', async ({ page, office }) => {
  fillCart(office);
  const known = office.world.orders.length;
  await goToReview(page);
  const answer = await hold(page, '**/CheckoutApi/Checkout');
  const sent = page.waitForRequest('**/CheckoutApi/Checkout');
  await button(page, /^Place order/).click();
  await sent;
  await button(page, 'Back').click();
  await button(page, /^Confirm order/).click();
  await expect(open(page).getByText('Order summary')).toBeVisible();
  await expect(button(page, /^Place order/)).toBeDisabled();
  answer();
  await expect(page.getByRole('alertdialog')).toContainText('Your order has been placed.');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/shopping-cart');
  expect(office.world.orders.length).toBe(known + 1);
});

test('late answers move nobody who has gone on or back', async ({ page, office }) => {
  fillCart(office);
  await goToPayment(page);
  await open(page).getByRole('radio', { name: 'Cash on delivery' }).click();
  const confirm = await hold(page, '**/CheckoutApi/Confirm');
  await button(page, /^Confirm order/).click();
  await button(page, 'Back').click();
  await expect(button(page, /^Proceed/)).toBeEnabled();
  const confirmed = page.waitForResponse('**/CheckoutApi/Confirm');
  confirm();
  await (await confirmed).finished();
  await button(page, /^Proceed/).click();
  await expect(page.getByText('Payment Information')).toBeVisible();

  const backAnd = async (act: () => Promise<void>) => {
    const load = await hold(page, '**/CheckoutApi/Checkout?*');
    await button(page, 'Back').click();
    await act();
    const loaded = page.waitForResponse('**/CheckoutApi/Checkout?*');
    load();
    await (await loaded).finished();
  };
  await backAnd(() => open(page).getByRole('radio', { name: '12 Harbour Square' }).click());
  await button(page, /^Proceed/).click();
  office.fault('CheckoutApi/Checkout', { status: 400, body: { errors: { Error: ['Not now'] } }, times: 1 });
  await backAnd(() => button(page, /^Proceed/).click());
  await open(page).getByRole('radio', { name: 'Cash on delivery' }).click();
  await button(page, /^Confirm order/).click();
  await expect(open(page).getByText('12 Harbour Square')).toBeVisible();
});

test('a checkout that cannot be had leads back to the cart, the end of a login to sign-in', async ({ page, office }) => {
  fillCart(office);
  await signIn(page);
  await openPath(page, '/shopping-cart');
  await page.getByRole('checkbox').click();
  office.fault('CheckoutApi/Checkout', { status: 400, body: { errors: { Error: ['Not now'] } }, times: 1 });
  await button(page, /^Checkout/).click();
  await toast(page, 'Not now');
  office.fault('CheckoutApi/Checkout', { status: 401, body: { errors: { LoginError: ['Please sign in again'] } } });
  await button(page, /^Checkout/).click();
  await expect(open(page).getByLabel('Username')).toBeVisible();
});

test('screens that are opened without their record lead on', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/shipping-address');
  await expect(page.getByRole('heading', { name: 'Your cart is empty' })).toBeVisible();
  fillCart(office);
  await openPath(page, '/order-address');
  await expect(page).toHaveURL(/shipping-address$/);
  await openPath(page, '/delivery-address');
  await open(page).getByRole('radio', { name: 'Office' }).click();
  await button(page, 'SAVE').click();
  await expect(page).toHaveURL(/shopping-cart$/);
});

test('after an order the browser\'s back key leads past its steps, out of the empty cart', async ({ page, office }) => {
  fillCart(office);
  await goToReview(page);
  await button(page, /^Place order/).click();
  await page.waitForURL('**/order-success');
  await page.goBack();
  await expect(button(page, 'Airtime')).toBeVisible();
});
