/*
 * Plays a signed-in member who rates a product, from the form's refusals to the new mean.
 * startReview walks from the shop's home to the form and write fills its texts; submitting stays
 * with the tests. Starting reviews and faults are set through office before the step that meets
 * them.
 */
import type { Page } from '@playwright/test';
import { button, expect, look, open, openPath, signIn, test, toast } from './fixtures.ts';
import { tile, title } from './shopper.ts';

async function startReview(page: Page): Promise<void> {
  await tile(page, 'Neem Face Wash').click();
  await open(page).locator('ion-segment-button').filter({ hasText: 'Reviews' }).click();
  await button(page, 'Write a review').click();
  await title(page, 'Rate and review');
}

const write = async (page: Page, headline: string, text: string) => {
  await open(page).getByLabel('Title').fill(headline);
  await open(page).getByLabel('Review', { exact: true }).fill(text);
};

test('a member reviews a product, finds the review below it, and the product has a new rating', async ({ page, office }) => {
  const { reviews } = office.world.products.find(({ name }) => name.en.startsWith('Neem face wash'))!;
  // Leaves one review, a copy of the first with 5 stars: this splice swaps everything behind index
  // 0 for the copy, the next drops the original. The 2 stars given below then make (5 + 2) / 2 =
  // 3.5.
  reviews.splice(1, reviews.length, { ...reviews[0], rating: 5 });
  reviews.splice(0, 1);
  await signIn(page);
  await openPath(page, '/home');
  await startReview(page);
  const submit = button(page, 'Submit review');
  await submit.click();
  await expect(open(page).getByText('Enter a title.')).toBeVisible();
  // The è already counts as no letter, as do the digits and the full stop.
  await write(page, 'Très bien', 'Costs 245.');
  await expect(open(page).getByRole('alert')).toHaveText(['Use only letters and spaces in the title.', 'Use only letters and spaces in the review.']);
  await look(page, 'review-errors');
  await write(page, 'Good', 'Good but small');
  await submit.click();
  await toast(page, 'Choose a rating from 1 to 5 stars.');
  await button(page, '4 / 5').click();
  // A second tap replaces the first choice: 3.5 at the end needs 2 stars, whereas 4 would give
  // 4.5.
  await button(page, '2 / 5').click();
  await look(page, 'review');
  // Refuses one submission; the next goes through with nothing filled in again, so a refusal must
  // keep the form.
  office.fault('AddReview', { status: 400, body: { errors: { Error: ['Buy it first'] } }, times: 1 });
  await submit.click();
  await toast(page, 'Buy it first');
  await submit.click();
  await toast(page, 'Thank you. Your review has been published.');
  await title(page, 'Neem face wash 150 ml');
  await expect(open(page).locator('article')).toHaveCount(2);
  await expect(open(page).locator('article').first()).toContainText('Good but small');
  await button(page, 'Back').click();
  await tile(page, 'Neem Face Wash').click();
  await expect(open(page).getByText('3.5')).toBeVisible();
});

test('who has left before the review is accepted stays where they are', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  await startReview(page);
  await write(page, 'Good', 'Good but small');
  await button(page, '5 / 5').click();
  // The delay leaves time to go back before the answer. Success otherwise leads from the form to
  // the product; here a further step back would take the member off it, which the last title check
  // rules out.
  office.fault('AddReview', { delay: 700, times: 1 });
  await button(page, 'Submit review').click();
  await button(page, 'Back').click();
  await toast(page, 'Thank you. Your review has been published.');
  await expect(open(page).locator('article').first()).toContainText('Good but small');
  await title(page, 'Neem face wash 150 ml');
});

test('without a product there is nothing to review, and nothing to write about', async ({ page }) => {
  await signIn(page);
  for (const path of ['/add-rating-review', '/email-to-friend']) {
    await openPath(page, path);
    await page.waitForURL('**/home');
    await title(page, 'Velmora');
  }
});
