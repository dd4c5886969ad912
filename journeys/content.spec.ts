/*
 * Walks a signed-in member through news and comments, folders of events, photos and videos,
 * training, documents, the referral link and a pop-up with slides. After signIn, openPath leads to
 * most of the screens. Where a failure or a slow answer matters, office.fault is set before the
 * step that sends the request, and times: 1 lets the next try through. Windows that open beside
 * the page are caught as popups, checked and closed.
 */
import { button, expect, look, open, openPath, scrollToEnd, signIn, test } from './fixtures.ts';

test('news go on over pages; a comment stays with its item, for others too', async ({ page, office }) => {
  const { news } = office.world;
  await signIn(page);
  await openPath(page, '/news-list');
  const items = page.locator('app-news-list ion-item');
  await expect(items).toHaveCount(10);
  // Lets loading settle first, so that growth beyond ten comes from the resize and not from a
  // request still under way.
  await page.waitForLoadState('networkidle');
  // As on a tablet that is turned: nothing is left to scroll.
  await page.setViewportSize({ width: 768, height: 1366 });
  await expect(items).not.toHaveCount(10);
  await page.setViewportSize({ width: 390, height: 844 });
  // A page that has failed is not asked for again by turning the phone.
  office.fault('GetNewsList', { status: 500, times: 1 });
  const again = button(page, 'Try again');
  // One scroll may just bring a further page of news, so it is repeated until the button shows.
  // The inner timeout of 300 ms ends a round early instead of waiting without scrolling.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(again).toBeInViewport({ timeout: 300 });
  }).toPass({ intervals: [50] });
  // The fault covers one request. Had turning asked again, that request would succeed, the button
  // would go and the click below would time out. The 300 ms give such a request time to show.
  await page.setViewportSize({ width: 768, height: 1366 });
  await page.waitForTimeout(300);
  await page.setViewportSize({ width: 390, height: 844 });
  await again.click();
  await expect(async () => {
    await scrollToEnd(page);
    await expect(items).toHaveCount(news.length, { timeout: 300 });
  }).toPass({ intervals: [50] });
  await look(page, 'news');
  await items.first().click();
  const picture = open(page).getByRole('img', { name: 'Members at a meeting' });
  // The role is found even if the picture's file fails to load; a natural width above zero shows
  // that it arrived.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Add comment' }).click();
  await page.getByRole('button', { name: 'Post comment' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  // A title of blanks counts as empty, so both alerts stay.
  await page.getByLabel('Title').fill('  ');
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'news-comment');
  await page.getByLabel('Title').fill('Thank you');
  await page.getByLabel('Your comment').fill('This is exactly what my team wanted to know.');
  await page.getByRole('button', { name: 'Post comment' }).click();
  await expect(page.getByText('Thank you for your comment.')).toBeVisible();
  // The text is cut after 30 characters, at the w of "wanted". The words expected after Show more
  // run past that cut, so the short form cannot match them.
  await expect(open(page).getByText('This is exactly what my team w...')).toBeVisible();
  await open(page).getByRole('button', { name: 'Show more Amara' }).click();
  await expect(open(page).getByText('my team wanted to know.')).toBeVisible();
  await look(page, 'news-details');

  // Holds the answer back for 1.5 seconds, so that the dialog can be closed while the comment is
  // still on its way. It must reach the item all the same.
  office.fault('AddComment', { delay: 1500, times: 1 });
  await page.getByRole('button', { name: 'Add comment' }).click();
  await page.getByLabel('Title').fill('One more thing');
  await page.getByLabel('Your comment').fill('See you there!');
  // The counter shows what is left: 300 less the 14 characters of "See you there!" is 286.
  await expect(page.getByText('286 / 300')).toBeVisible();
  await page.getByRole('button', { name: 'Post comment' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('app-news-details').getByText('See you there!')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await items.first().click();
  await expect(open(page).getByText('This is exactly what my team w...')).toBeVisible();
});

test('events, photos and videos lie in folders; an empty one says so, a failed one can be tried again', async ({ page, office }) => {
  await signIn(page);
  office.fault('EventFolderList', { status: 500, times: 1 });
  await openPath(page, '/event-categories');
  await page.getByRole('button', { name: 'Try again' }).click();
  await look(page, 'events');
  await page.getByRole('button', { name: 'Training' }).click();
  await expect(page.locator('app-gallery-items ion-item')).toHaveCount(3);
  await look(page, 'event-list');
  await page.getByText('Harbour House').click();
  await expect(page.getByText('We begin on time')).toBeVisible();
  await look(page, 'event');
  await openPath(page, '/event-categories');
  await page.getByRole('button', { name: 'Celebrations' }).click();
  await expect(open(page).locator('no-record-found')).toBeVisible();

  await openPath(page, '/photo-gallery-categories');
  await look(page, 'photo-folders');
  await page.getByRole('button', { name: 'Summer trip' }).click();
  await expect(page.locator('app-gallery-items .tile')).toHaveCount(5);
  await look(page, 'photos');
  // The wait for the popup starts together with the click; begun after it, it could miss a window
  // that opens at once. nth(1) is the second tile.
  const [photo] = await Promise.all([page.waitForEvent('popup'), page.locator('app-gallery-items .tile').nth(1).click()]);
  expect(photo.url()).toContain('/pictures/View%2031.svg');
  await photo.close();

  await openPath(page, '/video-gallery-categories');
  await page.getByRole('button', { name: 'Products' }).click();
  await look(page, 'videos');
  const [film] = await Promise.all([page.waitForEvent('popup'), page.getByRole('button', { name: 'Products, part 2' }).click()]);
  expect((await page.request.get(film.url())).headers()['content-type']).toContain('video/mp4');
  await film.close();
});

test('training pages open and documents are saved; the rest opens by its path', { tag: '@phone' }, async ({ page }) => {
  await signIn(page);
  await openPath(page, '/training-module-page');
  await look(page, 'training');
  const [lesson] = await Promise.all([page.waitForEvent('popup'), page.getByText('Good Talks').click()]);
  await expect(lesson.getByText('Listen twice')).toBeVisible();
  await lesson.close();
  await openPath(page, '/download-document');
  // Both waits begin before the click that sets off the request and the download, and are awaited
  // after it.
  const [saved, fetched] = [page.waitForEvent('download'), page.waitForRequest(/Compensation/)];
  await page.getByRole('button', { name: 'Download Compensation plan' }).click();
  expect(new URL((await fetched).url()).pathname).toMatch(/^\/\//);
  expect((await saved).suggestedFilename()).toBe('Compensation plan.pdf');
  await look(page, 'documents');
  await page.getByRole('button', { name: 'Okay' }).click();

  await openPath(page, '/referral-link');
  await look(page, 'referral-link');
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('button', { name: 'Copy the link' }).first().click();
  await page.locator('ion-toast', { hasText: 'URL copied.' }).getByRole('button').click();
  await expect(page.locator('ion-toast')).toHaveCount(0);
  await page.getByRole('button', { name: 'Generate Referral Link' }).click();
  await page.getByLabel('Sponsor ID').fill('40');
  await page.getByRole('button', { name: '4065519 (Leona Marchetti)' }).click();
  await expect(page.getByLabel('Sponsor Name')).toHaveValue('Leona Marchetti');
  await look(page, 'referral-modal');
  // The button that opened the modal has the same name, so last() takes the later one in the
  // document, which closes the modal.
  await page.getByRole('button', { name: 'Generate Referral Link' }).last().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await openPath(page, '/pop-up-modal');
  // The first slide needs no click, so counting starts at 2 and nine clicks lead to 10/10. Waiting
  // for the counter keeps the clicks from running ahead of the slides.
  for (let slide = 2; slide <= 10; slide++) {
    await page.getByRole('button', { name: 'Next' }).click();
    await expect(page.getByText(`${slide}/10`)).toBeVisible();
  }
  await look(page, 'pop-up');
  await page.getByText('Close', { exact: true }).click();
  await expect(page.locator('app-pop-up-modal')).toHaveCount(0);
  // offer-details comes twice: without a query it shows its label, with one the name from the
  // JSON. The query is cut off for look.
  for (const [path, text] of [['faq', 'case studies'], ['training-details', 'Play'], ['offer-details', 'Group BV'], ['offer-details?offerDetails={"name":"Harvest"}', 'Harvest']]) {
    await openPath(page, `/${path}`);
    await expect(open(page).getByText(text).first()).toBeVisible();
    await look(page, path.split('?')[0]);
  }
});
