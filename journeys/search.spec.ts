/*
 * Checks the shop's search and its lists of manufacturers and categories, mostly as a guest. The
 * three locators are functions of the page, so they look in whatever screen is open at that
 * moment. Beside what is on the screen, two tests record the outgoing requests, which shows when
 * the app asks and for what. Listeners and faults are in place before the step that sends the
 * request.
 */
import type { Page } from '@playwright/test';
import settings from '../settings/local.json' with { type: 'json' };
import { createCipher } from '../backoffice/cipher.ts';
import { button, expect, look, open, openPath, pullDown, test, toast } from './fixtures.ts';
import { enterAsGuest, tile, title } from './shopper.ts';

const field = (page: Page) => open(page).getByRole('searchbox');
const found = (page: Page) => open(page).locator('ion-item');
const nothing = (page: Page) => open(page).locator('no-record-found');

test('a guest finds a product or a category by a part of its name', async ({ page }) => {
  const asked: (string | null)[] = [];
  page.on('request', (request) => request.url().includes('/MainSearch') && asked.push(new URL(request.url()).searchParams.get('searchKeyword')));
  await enterAsGuest(page);
  await button(page, 'Search').click();
  await expect(field(page)).toBeFocused();
  await field(page).fill(' n');
  await expect(nothing(page)).toHaveCount(0);
  await field(page).fill(' nee');
  await expect(found(page)).toHaveText(['Neem face wash 150 ml', 'Neem hand soap, 4 bars']);
  // One entry proves two things: the single letter before it sent no question, and the keyword
  // goes out as typed, with its leading space.
  expect(asked).toEqual([' nee']);
  await field(page).fill('care');
  await expect(found(page).first()).toHaveText('Health and care');
  await look(page, 'search');
  await found(page).filter({ hasText: 'Skin care' }).click();
  await title(page, 'Skin care');
  await button(page, 'Back').click();
  await field(page).fill('neem');
  await found(page).first().click();
  await title(page, 'Neem face wash 150 ml');
  // Going back must bring up the results as they were; nothing is typed again before they are
  // counted.
  await button(page, 'Back').click();
  await expect(found(page)).toHaveCount(2);
  await open(page).getByRole('button', { name: 'reset' }).click();
  await expect(nothing(page)).toBeVisible();
});

test('the search has its texts when it is the first screen of the shop', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeVisible();
  await openPath(page, '/main-search-page');
  await field(page).fill('care');
  await expect(open(page).getByText('Categories', { exact: true })).toBeVisible();
});

test('a search that fails is no empty one, and a late answer is to no other question', async ({ page, office }) => {
  await enterAsGuest(page);
  await button(page, 'Search').click();
  office.fault('MainSearch', { status: 500, body: {}, times: 1 });
  await field(page).fill('neem');
  await toast(page, 'Server Error!');
  await expect(nothing(page)).toHaveCount(0);
  await button(page, 'Try again').click();
  await expect(found(page)).toHaveCount(2);
  // A refusal in the field e, with no error status set, is told as a toast and leaves the two
  // results of the former search standing.
  office.fault('MainSearch', { body: { e: 'The search rests', r: '' }, times: 1 });
  await field(page).fill('tea');
  await toast(page, 'The search rests');
  await expect(found(page)).toHaveCount(2);

  // The fault is used up by the first question, soap, so the answer for omega overtakes it. The
  // list is checked once before and once after the late answer has arrived; without the wait for
  // it, the second check could pass too early.
  office.fault('MainSearch', { delay: 700, times: 1 });
  const late = page.waitForResponse(/searchKeyword=soap/);
  await field(page).fill('soap');
  await field(page).fill('omega');
  await expect(found(page)).toHaveText(['Omega 3 fish oil, 60 capsules']);
  await late;
  await expect(found(page)).toHaveText(['Omega 3 fish oil, 60 capsules']);
});

test('all manufacturers and all categories lead to their products', async ({ page, office }) => {
  const { decipher } = createCipher(settings);
  const pages: string[] = [];
  page.on('request', (request) => {
    // The body carries its question enciphered in s, so it is deciphered to compare the plain
    // text; an undecipherable one is kept as an empty entry and would fail the comparison.
    if (request.url().endsWith('/GetAllCategory')) pages.push(decipher((request.postDataJSON() as { s: string }).s) ?? '');
  });
  await enterAsGuest(page);
  await button(page, 'See all Manufacturers').click();
  await title(page, 'Manufacturers');
  await look(page, 'manufacturers');
  await button(page, 'Valley Naturals').click();
  await title(page, 'VALLEY NATURALS');
  await expect(tile(page, '')).toBeVisible();
  await button(page, 'Back').click();
  await title(page, 'Manufacturers');
  await button(page, 'Back').click();

  office.fault('GetAllCategory', { status: 500, body: {}, times: 1 });
  await button(page, 'See all Categories').click();
  await button(page, 'Try again').click();
  const categories = open(page).locator('app-picture-tile');
  await expect(categories).toHaveCount(10);
  await look(page, 'categories');
  // Bringing the tenth tile into view makes the list fetch its next page: 10 + 6 = 16.
  await categories.last().scrollIntoViewIfNeeded();
  await expect(categories).toHaveCount(16);
  // Pulling down refreshes only from the top of the list. The method belongs to the ion-content
  // element, hence the cast, and evaluate waits for the promise it returns.
  await open(page).locator('ion-content').evaluate((content) => (content as unknown as { scrollToTop(): Promise<void> }).scrollToTop());
  // The start shared by the four questions, without its closing brace. Question one fails, two is
  // the retry, both for page 0; three asks for PageNumber 1 while PageIndex stays 0; four, after
  // the pull, starts at 0 again with further fields behind. Text is compared, so the order of the
  // fields counts.
  const first = '{"PageIndex":0,"PageNumber":0,"PageSize":10';
  expect(pages).toEqual([`${first}}`, `${first}}`, `${first.replace('Number":0', 'Number":1')}}`]);
  await pullDown(page);
  await expect.poll(() => pages[3]).toBe(`${first},"FirstItem":0,"HasNextPage":false,"HasPreviousPage":false,"TotalItems":0,"TotalPages":0}`);
  await button(page, 'Hair Care').click();
  await title(page, 'Hair care');
});
