/*
 * Drives the shop in a real browser against a simulated back office, mostly as a guest: finding
 * products, adding them to cart and wishlist, filtering, and going back and forth between pages. A
 * journey first enters the home page, then acts through locators that are looked up afresh at each
 * use. Where a journey needs a slow, failed or lost answer, it arranges that through office.fault
 * or hold before the tap that sends the request. Results are read from the page and, in some
 * journeys, also from office.world, which shows what the server really stored.
 */
import type { Page } from '@playwright/test';
import { createCipher } from '../backoffice/cipher.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { button, expect, hold, look, open, openPath, pullDown, signIn, test, toast } from './fixtures.ts';
import { enterAsGuest, title } from './shopper.ts';

/**
 * Only visible tiles count, so the numbers expected below leave out tiles that are in the page but
 * hidden.
 */
const tiles = (page: Page) => open(page).locator('app-product-list-item:visible');

/**
 * The key under which office.world.carts holds the guest of a journey; the checks on the stored
 * cart and wishlist depend on it.
 */
const firstGuest = 90_001;

/** The server goes on in rupees for a guest, and so do the prices. */
const chooseDollars = (page: Page) =>
  page.addInitScript((id) => localStorage.setItem('QN_VLM_25112022_selectedCurrencyId', id), createCipher(settings).encipher('2'));

test('a guest finds a product, chooses its attributes and puts it into the cart', async ({ page, office }) => {
  await chooseDollars(page);
  await enterAsGuest(page);
  await expect(button(page, 'Cart')).toBeVisible();
  // This check for absence comes after the Cart button has shown. On a page still loading it would
  // pass at once and prove nothing.
  await expect(button(page, /Notifications/)).toHaveCount(0);
  await look(page, 'shop-home');
  await button(page, 'Health And Care').click();
  await title(page, 'Health and care');
  await button(page, 'Nutrition').click();
  await title(page, 'Nutrition');
  await tiles(page).filter({ hasText: 'Plant Protein Blend' }).click();

  const add = open(page).locator('app-actions ion-button');
  await expect(add).toContainText('₹ 1714.5');
  await expect(open(page).locator('.price')).toContainText('₹1,649.00');
  await open(page).getByRole('radio', { name: 'Cocoa' }).click();
  await expect(add).toContainText('₹ 1764.5');
  await open(page).getByRole('checkbox', { name: 'Gift Wrap' }).click();
  await expect(add).toContainText('₹ 1724.5');
  await look(page, 'product-details');
  // Both taps of the double click have to fall into the time of one request. The delay keeps the
  // first request open, and times: 2 slows a second one too, should it be sent.
  office.fault('AddProductToCartDetails', { delay: 200, times: 2 });
  await add.dblclick();
  await toast(page, 'The product has been added to your cart');
  await page.waitForURL('**/shopping-cart');
  // One line with quantity 1 and three choices: a second request that got through would show here
  // as another line or a higher quantity. If no cart is found the value is undefined, and the
  // comparison fails.
  expect(office.world.carts.find(firstGuest, undefined)?.cart.map(({ quantity, choices }) => [quantity, choices.length])).toEqual([[1, 3]]);
  await page.goBack();
  await expect(button(page, 'Cart, 1')).toBeVisible();
});

test('the shop shows what there is, and offers to try again where something failed', async ({ page, office, expected }) => {
  expected.push(/^Label key shown/);
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeVisible();
  // Set only after the sign-in form is there, so that the failures meet the requests of the home
  // page. GetFutureProduct fails once, which lets the one tap on "Try again" succeed; GetLabels is
  // given no such limit.
  office.fault('GetLabels', { status: 500 });
  office.fault('GetFutureProduct', { status: 500, times: 1 });
  await openPath(page, '/home');
  await expect(button(page, 'Health And Care')).toBeVisible();
  await button(page, 'Try again').click();
  await expect(button(page, 'Try again')).toHaveCount(0);
  await expect(open(page).locator('app-product-grid')).toHaveCount(2);
  await open(page).locator('app-product-grid app-product-list-item').first().click();
  // Two taps may open only one sheet. With two of them the locator for Email would match twice,
  // and Playwright refuses an ambiguous match.
  await button(page, 'Share').dblclick();
  await expect(page.locator('ion-action-sheet').getByRole('button', { name: 'Email' })).toBeVisible();
});

test('a listing stands where it was left, however deep one has gone', async ({ page }) => {
  await enterAsGuest(page);
  await button(page, 'Health And Care').click();
  await expect(tiles(page)).toHaveCount(10);
  await look(page, 'product-listing');
  const last = tiles(page).filter({ hasText: 'Marula Face Oil' });
  // Tiles are added as the end of the list comes into view, so scrolling to the last one goes on
  // until the wanted product exists. The loop has no limit of its own; without that product only
  // the test's timeout ends it.
  while (!(await last.count())) await tiles(page).last().scrollIntoViewIfNeeded();
  await last.scrollIntoViewIfNeeded();
  // Measured after the last scroll; both returns to the listing are compared with this box.
  const place = await last.boundingBox();
  const requests: string[] = [];
  // Listening starts once the listing has loaded, so its own requests are not in the record. Only
  // the last part of the address is kept, which is the name of the call.
  page.on('request', (request) => requests.push(request.url().split('/').at(-1)!));

  // A double tap may open the product only once: the single Back that follows has to reach the
  // listing, not a second copy of the product page.
  await last.dblclick();
  await title(page, 'Marula face oil 30 ml');
  await button(page, 'Back').click();
  await title(page, 'Health and care');
  await expect.poll(() => last.boundingBox()).toEqual(place);
  // An ordinary click would first scroll the button into view and so move the listing whose place
  // is being checked. Dispatching the event leaves the scroll position alone.
  await button(page, 'Skin Care').dispatchEvent('click');
  await title(page, 'Skin care');
  await expect(tiles(page)).toHaveCount(7);
  await button(page, 'Back').click();
  await title(page, 'Health and care');
  await expect.poll(() => last.boundingBox()).toEqual(place);
  // The one request belongs to Skin care. A second would mean that Health and care was loaded
  // again on the way back instead of being kept.
  expect(requests.filter((name) => name === 'GetProductsByCategories')).toHaveLength(1);
  await button(page, 'Back').click();
  await expect(button(page, 'Search')).toBeVisible();
});

test('what comes late moves nothing that is there', async ({ page, office }) => {
  // Has to be registered before the first page load, since the script runs in each new document
  // ahead of the page's own code. The sum starts at 0 there and lives on window, where the test
  // reads it at the end.
  await page.addInitScript(() => {
    const shifts = Object.assign(window, { moved: 0 });
    new PerformanceObserver((list) => {
      // Each entry's value is added, without leaving out shifts that follow a tap. The cast is
      // there because the general PerformanceEntry type has no value field.
      for (const entry of list.getEntries()) shifts.moved += (entry as PerformanceEntry & { value: number }).value;
    }).observe({ type: 'layout-shift' });
  });
  // The delays are 200, 400, 600 and 800 in the order of the names, so the four lists arrive one
  // after another and each has its own chance to push the others aside.
  ['GetFutureProduct', 'ManufacturerList', 'GetHomePageCategory', 'GetHomeBanner'].forEach((list, at) => office.fault(list, { delay: 200 * (at + 1) }));
  await enterAsGuest(page);
  await expect(open(page).locator('app-slides img').first()).toBeVisible();
  await button(page, 'Health And Care').click();
  await title(page, 'Health and care');
  await expect(tiles(page)).toHaveCount(10);
  await tiles(page).first().click();
  await title(page, 'Plant protein blend 500 g');
  // The filter's button, which comes with the prices, is all that may make room for itself.
  expect(await page.evaluate(() => (window as unknown as { moved: number }).moved)).toBeLessThan(0.005);
});

test('a price filter stays in force until it is cleared, in its own listing only', async ({ page }) => {
  await chooseDollars(page);
  await enterAsGuest(page);
  await button(page, 'Health And Care').click();
  const filter = button(page, 'Filter');
  // The button's name tells whether a filter applies; the journey follows the filter through this
  // name and the number of tiles.
  const marked = button(page, 'Filter, in force');
  const dear = tiles(page).filter({ hasText: 'Marula Face Oil' });
  await filter.click();
  const slider = page.locator('ion-modal ion-range');
  await expect(slider).toBeVisible();
  // Two steps raise the lower limit only, so the dear product has to stay while cheaper ones drop
  // out.
  await slider.getByRole('slider').first().press('ArrowRight');
  await slider.getByRole('slider').first().press('ArrowRight');
  await look(page, 'product-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(dear).toBeVisible();
  await expect(marked).toBeVisible();
  // count() does not wait, so it is read only after the marked button and the dear product have
  // shown. The number itself is free; it must be below 10 and survive the refresh.
  const found = await tiles(page).count();
  expect(found).toBeLessThan(10);
  await pullDown(page);
  await expect(tiles(page)).toHaveCount(found);
  await expect(marked).toBeVisible();

  await button(page, 'Body Care').click();
  await title(page, 'Body care');
  // Body care opens without the filter, and going back finds it still in force: it belongs to one
  // listing, not to the whole shop.
  await expect(marked).toHaveCount(0);
  await button(page, 'Back').click();
  await expect(marked).toBeVisible();
  await marked.click();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(marked).toHaveCount(0);
  await expect(tiles(page)).toHaveCount(10);

  await filter.click();
  // Starting again from the cleared filter, four steps bring the lower handle up to the upper one.
  // Both limits then read ₹ 1,819.00, which is why the text is expected twice.
  for (let step = 0; step < 4; step++) await slider.getByRole('slider').first().press('ArrowRight');
  await expect(page.locator('ion-modal').getByText('₹ 1,819.00')).toHaveCount(2);
  // The attribute is compared character for character, so the no-break space after the rupee sign
  // has to be written out. The text lookup above treats it like a plain space.
  for (const name of ['Lowest price', 'Highest price']) await expect(slider.getByRole('slider', { name })).toHaveAttribute('aria-valuetext', '₹\u00a01,819.00');
  await page.getByRole('button', { name: 'Apply' }).click();
  // A list with one pattern demands exactly one tile as well as the match, so a range with equal
  // ends still includes the product at that price.
  await expect(tiles(page)).toHaveText([/Pea Protein/]);
});

test('a guest wishes for a product, once for two taps, and finds it at the next start', async ({ page, office }) => {
  await enterAsGuest(page);
  // Only a description of the tile, searched for at each use; that is why it still works after the
  // reload and after coming back from the product.
  const neem = tiles(page).filter({ hasText: 'Neem Face Wash' }).first();
  // Keeps the first request open during the second tap. The button turns from adding into
  // removing, so a second request could store the wish twice or take it away again.
  office.fault('AddProductToCartCatalog', { delay: 200, times: 2 });
  await neem.getByRole('button', { name: 'Add to wishlist' }).dblclick();
  await toast(page, 'Product successfully added to wishlist');
  await expect(button(page, 'Wishlist, 1')).toBeVisible();
  expect(office.world.carts.find(firstGuest, undefined)?.wishlist).toHaveLength(1);

  // Loads the application anew, so the count of 1 can't come from the memory of the earlier page.
  await enterAsGuest(page);
  await expect(button(page, 'Wishlist, 1')).toBeVisible();
  await neem.click();
  await title(page, 'Neem face wash 150 ml');
  await button(page, 'Remove from wishlist').click();
  await toast(page, 'Product successfully remove from wishlist');
  await expect(button(page, 'Add to wishlist')).toBeVisible();

  await button(page, 'Back').click();
  // With the wishlist refused by status 400, the guest is led to the sign-in page instead of being
  // left on the home page.
  office.fault('AddProductToCartCatalog', { status: 400, body: { errors: { Product: ['Wishlist is disabled'] } } });
  await neem.getByRole('button', { name: 'Add to wishlist' }).click();
  await page.waitForURL('**/sign-in');
});

test('a product leads to its vendor, and from there to other products and back', async ({ page }) => {
  await enterAsGuest(page);
  await tiles(page).filter({ hasText: 'Plant Protein Blend' }).first().click();
  // Chosen only to be found again: after the vendor and another product have been opened and left,
  // Mango must still be checked, so the first product page was kept as it was.
  await open(page).getByRole('radio', { name: 'Mango' }).click();
  await button(page, 'Green Valley Foods').click();
  await title(page, 'Green Valley Foods');
  await expect(open(page).getByText('Sends within two days')).toBeVisible();
  await tiles(page).filter({ hasText: 'Cocoa Recovery' }).click();
  await title(page, 'Cocoa recovery shake 400 g');
  await button(page, 'Back').click();
  await title(page, 'Green Valley Foods');
  await look(page, 'vendor-listing');
  await button(page, 'Back').click();
  await title(page, 'Plant protein blend 500 g');
  await expect(open(page).getByRole('radio', { name: 'Mango' })).toBeChecked();
});

test("a browser's forward key leads to the shop, not to a product that is gone", async ({ page }) => {
  await enterAsGuest(page);
  await tiles(page).filter({ hasText: 'Plant Protein Blend' }).first().click();
  await title(page, 'Plant protein blend 500 g');
  await page.goBack();
  await title(page, 'Velmora');
  // The product page was given up on going back. The forward key has to end at the home page with
  // its tiles, not at an empty product.
  await page.goForward();
  await title(page, 'Velmora');
  await expect(tiles(page).first()).toBeVisible();
});

test('a member sees what others think of a product', async ({ page, office }) => {
  const { reviews } = office.world.products.find(({ name }) => name.en.startsWith('Neem face wash'))!;
  // Only a text of more than 30 characters is cut: the page shows the first 30 and three dots
  // until the button in the review is tapped. The journey needs at least one such review in the
  // world's data.
  const long = reviews.find(({ text }) => text.length > 30)!;
  await signIn(page);
  await openPath(page, '/home');
  await tiles(page).filter({ hasText: 'Neem Face Wash' }).first().click();
  await open(page).locator('ion-segment-button').filter({ hasText: 'Reviews' }).click();
  const review = open(page).locator('article').filter({ hasText: long.by.name }).first();
  await expect(review).toContainText(long.text.slice(0, 30) + '...');
  await review.getByRole('button').click();
  await expect(review).toContainText(long.text);
  await review.scrollIntoViewIfNeeded();
  await look(page, 'product-reviews');
});

test('a product lies in the cart once, though the answer is lost', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  await tiles(page).filter({ hasText: 'Plant Protein Blend' }).first().click();
  // The request is carried out but its answer never arrives. The page can therefore only say that
  // it may have been done, and the cart is opened to see that it was.
  office.fault('AddProductToCartDetails', { drop: 'late' });
  await open(page).locator('app-actions ion-button').click();
  await toast(page, 'may have been done');
  await openPath(page, '/shopping-cart');
  await expect(open(page).locator('app-cart-line')).toHaveCount(1);
  // The pattern is tied to the end, so "x 1" passes while "x 2" or "x 10" does not.
  await expect(open(page).locator('app-cart-line .price .soft').first()).toHaveText(/x\s*1$/);
});

test('a member is told what became of the way into the cart', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  office.fault('GetProductById', { status: 500, body: { errors: { server_error: ['Out of order'] } }, times: 1 });
  await tiles(page).filter({ hasText: 'Plant Protein Blend' }).first().click();
  await button(page, 'Try again').click();
  const add = open(page).locator('app-actions ion-button');
  // Both messages of the refusal are shown, joined by a full stop. Status 400 means a plain no, so
  // nothing is added to them, whereas the 500 below leaves the outcome open and the toast says so.
  office.fault('AddProductToCartDetails', { status: 400, body: { errors: { Error: ['Choose a lid', 'Choose a flavour'] } }, times: 1 });
  await add.click();
  await toast(page, 'Choose a lid. Choose a flavour');
  office.fault('AddProductToCartDetails', { status: 500, body: { errors: { Error: ['Choose a size'] } }, times: 1 });
  await add.click();
  await toast(page, 'Choose a size. It may have been done');
  // A successful answer may bring its own text in r, which then takes the place of the usual
  // message; the way still leads to the cart.
  office.fault('AddProductToCartDetails', { body: { e: '', r: 'It is in your cart', g: '' }, times: 1 });
  await add.click();
  await toast(page, 'It is in your cart');
  await page.waitForURL('**/shopping-cart');

  await page.goBack();
  // Holds the answer back until answer() is called, so that the member can be on another product
  // by then.
  const answer = await hold(page, '**/AddProductToCartDetails');
  await add.click();
  await button(page, 'Back').click();
  await tiles(page).filter({ hasText: 'Neem Face Wash' }).first().click();
  await title(page, 'Neem face wash 150 ml');
  answer();
  await toast(page, 'The product has been added to your cart');
  await expect(button(page, 'Cart, 1')).toBeVisible();
  // Checked after the toast, when the late answer has surely been handled. It may report success
  // and raise the cart's count, but must not pull the member from this page to the cart as it did
  // above.
  await title(page, 'Neem face wash 150 ml');
});
