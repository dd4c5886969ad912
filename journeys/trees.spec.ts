/*
 * Walks through the three tree screens of a member's network and checks them against the members
 * in `office.world`, whose links `left`, `right` and `recruits` say what each tree must show. The
 * small helpers find a member's place on the screen, and `find` moves the tree to somebody else.
 * Several tests end in the registration form, which has to take over sponsor, placement and leg
 * from the free place that was tapped. What is registered there appears in the same world objects,
 * so members picked at the start of a test can be asked about it at its end.
 */
import type { Page } from '@playwright/test';
import { isDirect, leg, team, type Member } from '../backoffice/world/members.ts';
import { button, demoMember, expect, look, openPath, signIn, test, toast } from './fixtures.ts';

/**
 * Limited to the dialog, because the page behind it may have a button of the same name.
 */
const dialogButton = (page: Page, name: string) => page.locator('ion-modal').getByRole('button', { name, exact: true });
const details = (page: Page, { name, number }: Member) => page.getByRole('button', { name: `${name} ${number}` });
const picture = (page: Page, { name }: Member) => page.getByRole('button', { name: `Show the tree of ${name}` });
/**
 * `.first` is a CSS class here, the element at the top of the tree, and not Playwright's
 * `first()`.
 */
const top = (page: Page) => page.locator('app-tree-element.first');
const registration = (page: Page, field: string) => page.locator('app-sign-up').getByLabel(field, { exact: true });

/**
 * `text` is what gets typed and `row` the full name of the suggestion to pick; they differ when
 * the search is by number or by part of a name. The tree moves only with Apply.
 */
async function find(page: Page, text: string, row: string): Promise<void> {
  await button(page, 'Find a member').click();
  await page.getByLabel('Search my downline').fill(text);
  await dialogButton(page, row).click();
  await dialogButton(page, 'Apply').click();
}

/**
 * Expects the form at its first step, with the sponsor already filled in. It returns once the
 * heading with the full name is there, so the newcomer can then be looked up in the world.
 */
async function register(page: Page, firstName: string): Promise<void> {
  await button(page, 'Save and continue').click();
  await registration(page, 'First name').fill(firstName);
  await registration(page, 'Last name').fill('Haddad');
  await registration(page, 'Email').fill(firstName + '@mail.test');
  await registration(page, 'Username').fill(firstName);
  await button(page, 'Register').click();
  await expect(page.getByRole('heading', { name: `${firstName} Haddad` })).toBeVisible();
}

/** Places that stick out, and buttons too small for a finger; a picture can be hit 8 pixels above its box too. */
const misfits = (page: Page) =>
  page.evaluate(() => {
    // These helpers live inside the callback because it runs in the browser, where nothing from
    // the surrounding file can be reached.
    const rects = (selector: string) => [...document.querySelectorAll(selector)].map((element) => element.getBoundingClientRect());
    const small = (selector: string, least: number) => rects(selector).filter(({ width, height }) => width < 44 || height < least);
    // A `.go` button may be 36 pixels high, since the 8 pixels above it make up the 44 that the
    // others need by themselves. An empty list means that everything fits.
    return [...rects('app-tree-element').filter(({ left, right }) => left < 0 || right > innerWidth), ...small('.go', 36), ...small('.more, .free', 44)];
  });

test('the binary tree shows the network of the dashboard, and a newcomer at the place that was tapped', async ({ page, office }) => {
  // Triples the time limit, as this test goes through many screens and sizes.
  test.slow();
  const member = demoMember(office);
  const [left, right] = [member.left!, member.right!];
  await signIn(page);
  await openPath(page, '/tree-view');
  // Four full rows: 1 + 2 + 4 + 8 places.
  await expect(page.locator('app-tree-element')).toHaveCount(15);
  const shown = [left, right, left.left!, left.right!, right.left!, right.right!];
  // The bold mark appears only on members whom the signed-in member sponsors directly, not on
  // everybody placed below.
  for (const each of shown) await expect(details(page, each).locator('b')).toHaveCount(isDirect(member, each) ? 1 : 0);
  await look(page, 'tree');
  await details(page, member).click();
  await expect(page.getByText(`${leg(left).length} : ${leg(right).length}`)).toBeVisible();
  await look(page, 'tree-details');
  await dialogButton(page, 'Close').click();

  for (const [width, height] of [[320, 568], [844, 390], [390, 844]]) {
    await page.setViewportSize({ width, height });
    // Polled, because the layout needs a moment to settle after a change of size.
    await expect.poll(() => misfits(page)).toEqual([]);
    await look(page, `tree-${width}`);
  }

  await picture(page, left).click();
  await expect(top(page)).toContainText(left.number);
  // Both places below this member have to be free and the member not closed, or there would be no
  // right-hand place to tap.
  const last = team(member).findLast((each) => !each.left && !each.right && !each.closed)!;
  // The last letter is left off to show that part of a name is enough to find somebody.
  await find(page, last.name.slice(0, -1), last.name);
  await expect(top(page)).toContainText(last.number);
  await look(page, 'tree-free-places');
  await page.getByRole('button', { name: 'right Join here' }).click();
  // Sponsor and placement are different people here: the signed-in member sponsors, while the
  // newcomer is placed below `last`.
  await expect(registration(page, 'Sponsor name')).toHaveValue(member.name);
  await expect(registration(page, 'Placement number')).toHaveValue(last.number);
  await expect(registration(page, 'Leg')).toHaveValue('Right');
  await register(page, 'Noor');
  expect(last.right?.name).toBe('Noor Haddad');
  await openPath(page, '/tree-view');
  await find(page, last.number, last.name);
  // The office has set `last.right` by now, as checked above. The star shows the newcomer as a
  // direct of the signed-in member.
  await expect(details(page, last.right!).locator('b')).toHaveText('*');
});

test('the generation tree pages through the directs, keeps the old tree when a page fails, and goes back up', async ({ page, office }) => {
  const member = demoMember(office);
  // The tree shows three directs at a time, so the third, fourth and seventh stand for the first,
  // second and third page.
  const [, , third, fourth, , , seventh] = member.recruits;
  await signIn(page);
  await openPath(page, '/generation-tree');
  await expect(details(page, third)).toBeVisible();
  await look(page, 'generation-tree');
  office.fault('GenerationTreeView', { status: 500, times: 1 });
  await button(page, 'Next members').click();
  await toast(page, 'Server Error!');
  await expect(details(page, third)).toBeVisible();
  // The failed attempt must not count as a page turned: this click has to lead to the fourth
  // direct and not past it.
  await button(page, 'Next members').click();
  await expect(details(page, fourth)).toBeVisible();
  await button(page, 'Next members').click();
  await expect(details(page, seventh)).toBeVisible();
  await look(page, 'generation-tree-next');
  await picture(page, seventh).click();
  await expect(top(page)).toContainText(seventh.number);
  // Another member's tree starts at its own first page, wherever the paging stood before.
  await expect(button(page, 'Previous members')).toHaveCount(0);
  await look(page, 'generation-tree-below');
  await button(page, 'Up').click();
  await expect(details(page, third)).toBeVisible();
  // Back at the member's own tree there is nothing further up to go to.
  await expect(button(page, 'Up')).toHaveCount(0);
});

test('a free place among those whom somebody sponsors makes that member the sponsor', async ({ page, office }) => {
  // Without recruits, this member's tree holds no directs, only room for one to join.
  const sponsor = team(demoMember(office)).find(({ recruits, closed }) => !recruits.length && !closed)!;
  await signIn(page);
  await openPath(page, '/generation-tree');
  await find(page, sponsor.number, sponsor.name);
  await button(page, 'Join here').click();
  // Unlike in the binary tree, sponsor and placement are the same person here, and neither is the
  // signed-in member.
  await expect(registration(page, 'Sponsor name')).toHaveValue(sponsor.name);
  await expect(registration(page, 'Placement number')).toHaveValue(sponsor.number);
  await expect(registration(page, 'Leg')).toHaveValue('Left');
  await register(page, 'Ife');
  expect(sponsor.recruits.at(-1)?.name).toBe('Ife Haddad');
});

test('a free place counts for the form that it was tapped for, also when that did not come', async ({ page, office }) => {
  const member = demoMember(office);
  const sponsor = team(member).find(({ recruits, closed }) => !recruits.length && !closed)!;
  await signIn(page);
  await openPath(page, '/generation-tree');
  await find(page, sponsor.number, sponsor.name);
  // Set after the search and before the tap, so that the form fails to load just when it is to
  // receive the tapped place.
  office.fault('Customers/Registration', { status: 500, times: 1 });
  await button(page, 'Join here').click();
  await expect(button(page, 'Try again')).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByText('Register').click();
  // Opened from the menu, the form must have forgotten that place: the member is the sponsor again
  // and the placement is empty.
  await expect(registration(page, 'Sponsor name')).toHaveValue(member.name);
  await expect(registration(page, 'Placement number')).toHaveValue('');
});

test('the placement tree looks for members by four letters and shows their numbers', async ({ page, office }) => {
  const member = demoMember(office);
  const { name, number } = member.right!;
  await signIn(page);
  await openPath(page, '/generation-tree-view-adj');
  await expect(top(page)).toContainText(member.number);
  await look(page, 'placement-tree');
  await find(page, number, `${name} (${number})`);
  await expect(top(page)).toContainText(number);
  await button(page, 'Find a member').click();
  // So little height is left when a keyboard covers the screen; nine tenths of the suggestion must
  // still be in view.
  await page.setViewportSize({ width: 844, height: 190 });
  await page.getByLabel('Search my downline').fill(member.left!.number);
  await expect(dialogButton(page, `${member.left!.name} (${member.left!.number})`)).toBeInViewport({ ratio: 0.9 });
  await look(page, 'tree-search-keyboard');
  await page.setViewportSize({ width: 390, height: 844 });
  // Clear takes the tree back to the signed-in member, after it had moved to the one on the right.
  await dialogButton(page, 'Clear').click();
  await expect(top(page)).toContainText(member.number);
});
