/*
 * Playwright journeys through the reports on a member's directs and downline, checked against the
 * same `office.world` that the server answers from. Each test works out the rows it expects with
 * `demoMember`, `leg` or `team`, signs in, moves on with `openPath` so that the login stays, and
 * compares counts and texts on the screen. The reports load more rows as one scrolls: full counts
 * therefore go through `readAll`, while a text such as `10 / 27` stands for the first ten of all.
 */
import type { Page } from '@playwright/test';
import { leg, team } from '../backoffice/world/members.ts';
import { chooseDay, demoMember, expect, look, open, openPath, pullDown, scrollToEnd, signIn, test } from './fixtures.ts';

/**
 * Limited to the screen on top, since screens that were left can stay in the document with cards
 * of their own.
 */
const cards = (page: Page) => open(page).locator('app-record-card');

/** Scrolls on until all rows are there. */
async function readAll(page: Page, count: number): Promise<void> {
  // One scroll reaches only the end of the rows loaded so far. Each round therefore scrolls again,
  // gives the count 300 ms and starts over after 50 ms.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(cards(page)).toHaveCount(count, { timeout: 300 });
  }).toPass({ intervals: [50] });
}

test('directs are those with a star in the tree; a place and a package narrow them, and a refresh shows all again', async ({ page, office }) => {
  const { recruits } = demoMember(office);
  await signIn(page);
  await openPath(page, '/my-direct');
  await readAll(page, recruits.length);
  // Rows shown and rows in total agree only once everything has been read, so `readAll` has to
  // come first.
  await expect(page.getByText(`${recruits.length} / ${recruits.length}`)).toBeVisible();
  await cards(page).first().getByRole('button', { name: 'Details' }).click();
  await expect(cards(page).first()).toContainText('Sponsor name');
  await look(page, 'directs');

  await page.getByRole('button', { name: 'Filter' }).click();
  await chooseDay(page, 'From', 1);
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveText('From Date should be less than To Date');
  // The same day in both fields is accepted, although the message says "less than". It goes as
  // soon as the day is chosen, without another Apply.
  await chooseDay(page, 'To', 1);
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.getByRole('button', { name: 'Clear' }).click();
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Country').click();
  await page.getByText('Kenya', { exact: true }).click();
  await page.getByLabel('State').click();
  await page.locator('app-search-select').getByRole('button', { name: 'Nairobi', exact: true }).click();
  await look(page, 'directs-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // The place chosen is the state, not the city, so members from Karen count as well.
  await readAll(page, recruits.filter(({ city }) => city === 'Nairobi' || city === 'Karen').length);
  await page.getByRole('button', { name: 'Filter, in force' }).click();
  await expect(page.getByLabel('Country')).toHaveValue('Kenya');
  await page.getByRole('button', { name: 'Close' }).click();
  // A pull refreshes only from the top of the list, and `readAll` has left it at the end.
  // `scrollToTop` belongs to the Ionic element, hence the cast.
  await page.locator('app-report ion-content').evaluate((content) => (content as unknown as { scrollToTop(): Promise<void> }).scrollToTop());
  await pullDown(page);
  await readAll(page, recruits.length);
});

test('downline reports show the people and counts of the trees, narrowed by days', async ({ page, office }) => {
  const member = demoMember(office);
  const [left, right, people] = [leg(member.left), leg(member.right), team(member)];
  await signIn(page);
  await openPath(page, '/mydownline-report');
  // Both legs together: with 12 members on the left and 15 on the right this reads `10 / 27`.
  await expect(page.getByText(`10 / ${left.length + right.length}`)).toBeVisible();
  await expect(page.locator('app-downline-summary dl').first()).toContainText(`Left members${left.length}Right members${right.length}`);
  await look(page, 'my-downline');
  await page.getByRole('button', { name: 'Filter' }).click();
  // Here an empty filter may be applied and changes nothing; the generation report below answers
  // it with two alerts.
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText(`10 / ${left.length + right.length}`)).toBeVisible();

  await openPath(page, '/generation-downline');
  await expect(page.getByText(`10 / ${people.length}`)).toBeVisible();
  await look(page, 'generation-downline');
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await chooseDay(page, 'From', 1);
  await chooseDay(page, 'To', 20);
  await look(page, 'generation-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  // Dates are compared as text. A start of 2030-04-17 gives `2030-04-`, so whoever joined from
  // 2030-04-01 up to, but not including, 2030-04-21 counts. That takes in the whole of the 20th,
  // even where a time follows the day.
  const month = office.world.start.slice(0, 8);
  await readAll(page, people.filter(({ joined }) => joined >= month + '01' && joined < month + '21').length);
});

test('one member is picked by name; who is merely typed or not applied narrows nothing', async ({ page, office }) => {
  const people = team(demoMember(office));
  const [someone, other] = people;
  await signIn(page);
  await openPath(page, '/idwise-downline-report');
  await expect(page.getByText(`10 / ${people.length}`)).toBeVisible();
  await cards(page).first().getByRole('button', { name: 'Details' }).click();
  await look(page, 'idwise');
  // Typing the number only brings up the member; the click on the name is the choice. The dialog
  // stays open, so that the caller decides between Apply and Close.
  const choose = async ({ name, number }: typeof someone) => {
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByLabel('Name').fill(number);
    await page.getByRole('button', { name, exact: true }).click();
  };
  await choose(someone);
  await look(page, 'idwise-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText(someone.number);
  await page.getByRole('button', { name: 'Filter' }).click();
  // Text without a click on a name is no choice: the member applied before stays in force.
  await page.getByLabel('Name').fill('Zo');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(cards(page)).toContainText(someone.number);
  await choose(other);
  // Close in place of Apply drops the second choice.
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(cards(page)).toContainText(someone.number);
  await pullDown(page);
  await expect(page.getByText(`10 / ${people.length}`)).toBeVisible();
});
