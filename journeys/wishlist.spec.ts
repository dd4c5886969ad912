/*
 * Checks that the wishlist, the hearts on the product tiles, the cart and the counters in the
 * header stay in step, for guests and for members. wishFor fills hearts on the product screen; the
 * tests then go through wishlist, details and cart and come back to see whether the same hearts
 * still tell the truth. office.fault makes single calls fail, lag or lose their answer, and
 * office.world gives direct access to the carts the office keeps.
 */
import type { Page } from '@playwright/test';
import { button, demoMember, expect, look, open, openPath, signIn, test, toast } from './fixtures.ts';
import { enterAsGuest, tile, title } from './shopper.ts';

const wishes = (page: Page) => open(page).locator('article');
/**
 * Matches 'Add to wishlist: …' as well as 'Remove from wishlist: …', so the heart is found in
 * either state.
 */
const heart = (page: Page, product: string) => tile(page, product).getByRole('button', { name: /wishlist: / });
const confirm = (page: Page) => page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();

async function wishFor(page: Page, ...products: string[]): Promise<void> {
  for (const product of products) {
    await heart(page, product).click();
    // The next heart is pressed only when this one has changed, so the wishes are made one after
    // the other.
    await expect(heart(page, product)).toHaveAccessibleName(/^Remove from wishlist/);
  }
}

test('a guest moves wishes into the cart; one with attributes goes by way of its details', async ({ page, office }) => {
  await enterAsGuest(page);
  await wishFor(page, 'Neem Face Wash', 'Plant Protein Blend', 'Steel Water Bottle');
  await button(page, 'Wishlist, 3').click();
  await expect(wishes(page)).toHaveCount(3);
  await look(page, 'wishlist');

  office.fault('AddItemsToCartFromWishlist', { status: 400, body: { errors: { Error: ['It is being packed'] } }, times: 1 });
  await button(page, /^Add to cart: Neem/).click();
  await toast(page, 'It is being packed');
  // The delay keeps the first request under way while the second click of the double click
  // arrives, which must not add the product again.
  office.fault('AddItemsToCartFromWishlist', { delay: 300, times: 1 });
  await button(page, /^Add to cart: Neem/).dblclick();
  await toast(page, 'The product was added to your cart.');
  await expect(wishes(page)).toHaveCount(2);

  // This product has attributes, so the button leads to its details. It enters the cart from
  // there, and its wish has to be gone on the way back.
  await button(page, /^Add to cart: Plant/).click();
  await title(page, 'Plant protein blend 500 g');
  await open(page).locator('app-actions ion-button').click();
  await page.waitForURL('**/shopping-cart');
  const basket = office.world.carts.find(90_001, undefined);
  // One piece of each of the two products; a double click that counted twice would give a 2.
  expect(basket?.cart.map(({ quantity }) => quantity)).toEqual([1, 1]);
  await page.goBack();
  await title(page, 'Plant protein blend 500 g');
  await page.goBack();
  await expect(wishes(page)).toHaveText([/Steel water bottle/]);
  await button(page, 'Back').click();
  await expect(button(page, 'Wishlist, 1')).toBeVisible();
  await expect(button(page, 'Cart, 2')).toBeVisible();
  // The tiles were drawn before the wishes moved, so they have to learn of the change made on
  // other screens.
  for (const product of ['Neem Face Wash', 'Plant Protein Blend']) await expect(heart(page, product)).toHaveAccessibleName(/^Add to wishlist/);
  await expect(heart(page, 'Steel Water Bottle')).toHaveAccessibleName(/^Remove from wishlist/);
});

test('a wish lies in the cart once, though the answer is lost', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  await wishFor(page, 'Neem Face Wash');
  await button(page, 'Wishlist, 1').click();
  // The office moves the product but its answer is lost. The wish must leave the list all the
  // same, or the member would add the product a second time.
  office.fault('AddItemsToCartFromWishlist', { drop: 'late' });
  await button(page, /^Add to cart: Neem/).click();
  await toast(page, 'may have been done');
  await expect(wishes(page)).toHaveCount(0);
  await openPath(page, '/shopping-cart');
  // The line's text has to end in 'x 1': one piece, in spite of the lost answer.
  await expect(open(page).locator('app-cart-line .price .soft').first()).toHaveText(/x\s*1$/);
});

test('a removal empties its own heart and no other, on whatever screen', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  await wishFor(page, 'Neem Face Wash', 'Plant Protein Blend', 'Steel Water Bottle');
  // The first reading of the list fails, so the wishlist opens with the offer to try again.
  office.fault('Wishlist', { status: 500, body: {}, times: 1 });
  await button(page, 'Wishlist, 3').click();
  await button(page, 'Try again').click();
  await wishes(page).filter({ hasText: 'Neem' }).getByRole('button').first().click();
  await title(page, 'Neem face wash 150 ml');
  // After a refusal the heart has to stay full: the button must still read 'Remove from wishlist'
  // for the second press.
  office.fault('UpdateWishlist', { status: 400, body: { errors: { Error: ['It is a gift'] } }, times: 1 });
  await button(page, 'Remove from wishlist').click();
  await toast(page, 'It is a gift');
  await button(page, 'Remove from wishlist').click();
  await expect(button(page, 'Add to wishlist')).toBeVisible();

  // The list comes late on the way back; the product removed on its details screen must not be
  // among the two left.
  office.fault('Wishlist', { delay: 500, times: 1 });
  await button(page, 'Back').click();
  await expect(wishes(page)).toHaveCount(2);
  // In the list a removal asks for confirmation first, unlike on the details screen above.
  await button(page, /^Remove from wishlist: Plant/).click();
  await look(page, 'wishlist-question');
  await confirm(page);
  await toast(page, 'The product was removed from your wishlist.');
  await expect(wishes(page)).toHaveText([/Steel water bottle/]);
  await button(page, 'Back').click();
  await expect(button(page, 'Wishlist, 1')).toBeVisible();
  // One wish was removed on the details screen and one in the list; both hearts have to be empty
  // and the third still full.
  for (const product of ['Neem Face Wash', 'Plant Protein Blend']) await expect(heart(page, product)).toHaveAccessibleName(/^Add to wishlist/);
  await expect(heart(page, 'Steel Water Bottle')).toHaveAccessibleName(/^Remove from wishlist/);
});

test('what moves from the cart to the wishlist has a full heart', async ({ page, office }) => {
  const { carts, products } = office.world;
  const member = demoMember(office);
  // Put straight into the office's cart before sign-in, so that the counter reads 1 when the home
  // screen opens.
  carts.add(carts.find(member.customerId, member)!.cart, products.find(({ name }) => name.en.startsWith('Neem face wash'))!);
  await signIn(page);
  await openPath(page, '/home');
  await button(page, 'Cart, 1').click();
  await button(page, /Remove|Delete/).click();
  await page.getByRole('button', { name: 'Move To Wishlist' }).click();
  await toast(page, 'Product successfully added to wishlist');
  await page.goBack();
  await expect(button(page, 'Wishlist, 1')).toBeVisible();
  // Pressing the heart has to remove the wish. That happens only if the tile knows of the wish
  // made from the cart; otherwise the press would add it.
  await heart(page, 'Neem Face Wash').click();
  await expect(heart(page, 'Neem Face Wash')).toHaveAccessibleName(/^Add to wishlist/);
  await button(page, 'Wishlist').click();
  await expect(open(page).locator('no-record-found')).toBeVisible();
});
