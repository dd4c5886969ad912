/*
 * Journeys for members who use a screen reader, a keyboard or large letters. The first four follow
 * the focus: where it lands on a new screen, where it goes when its element disappears, and how it
 * stays inside an open menu or calendar. The last one measures the text as it is laid out and
 * reports words that are split over two lines.
 */
import type { Page } from '@playwright/test';
import { languages } from '../backoffice/world/company.ts';
import { book } from '../backoffice/world/wallet.ts';
import { button, demoMember, enterPassword, expect, open, openPath, openWallet, signIn, test } from './fixtures.ts';

test('reading starts at the heading of a new screen, which names the window, and goes on where the member left one', async ({ page }) => {
  await signIn(page);
  const heading = (name: string) => open(page).getByRole('heading', { level: 1, name });
  await expect(heading('Share & earn')).toBeFocused();
  await button(page, 'Airtime').click();
  await expect(heading('Airtime')).toBeFocused();
  await expect(page).toHaveTitle(/^Airtime/);
  await page.goBack();
  await expect(heading('Share & earn')).toBeFocused();
  await openPath(page, '/my-tickets');
  // A locator is looked up anew at each use, so after going back it finds the row on the screen as
  // it is then. There the focus must be on the row and not on the heading.
  const row = open(page).getByRole('button', { name: 'View details' }).first();
  await row.click();
  await expect(heading('Ticket Details')).toBeFocused();
  await page.goBack();
  await expect(row).toBeFocused();
  await expect(page).toHaveTitle(/^My tickets/);
});

test('what had the focus and goes hands it to what is left around it', async ({ page, office }) => {
  await openWallet(page, office, '/fund-transfer');
  // The heading takes the focus on arrival. Waiting for that keeps it from pulling the focus out
  // of the field that is filled next.
  await expect(open(page).getByRole('heading', { level: 1 })).toBeFocused();
  await page.getByLabel('Member').fill('VM102');
  await page.locator('app-search-field .matches button').first().click();
  // The pressed match disappears with its list, so the search field around it takes the focus.
  await expect(page.locator('app-search-field')).toBeFocused();

  await openPath(page, '/add-money');
  const receipt = button(page, 'Upload receipt');
  await receipt.click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose From Gallery' }).click();
  await (await chooser).setFiles({ name: 'receipt.jpeg', mimeType: 'image/jpeg', buffer: Buffer.alloc(1000) });
  await expect(page.getByText('receipt.jpeg')).toBeVisible();
  await expect(receipt).toBeFocused();
});

test('a refused form leads to its first wrong field each time, and nobody away from what they type: they hear of it again', async ({ page, office }) => {
  await openWallet(page, office, '/fund-transfer');
  const wrong = open(page).getByRole('group');
  const send = button(page, 'Send');
  // Twice, because a second refusal changes nothing on the screen and could easily go unnoticed.
  // `press` first moves the focus to Send, so each round has to bring it back.
  for (let time = 0; time < 2; time++) {
    await send.press('Enter');
    await expect(wrong.first()).toBeFocused();
    await expect(wrong.first()).toHaveAccessibleDescription('Choose a member from the list.');
  }
  await page.keyboard.press('Tab');
  const member = page.getByRole('textbox', { name: 'Downline member' });
  await expect(member).toBeFocused();
  await expect(member).toHaveAttribute('aria-invalid', 'true');
  await page.getByLabel('Remark').fill('Thanks');
  await expect(wrong).toHaveCount(2);
  // Kept for comparison: the text has to change at the next refusal, since a screen reader has no
  // reason to repeat one that stays the same.
  const said = await wrong.first().textContent();
  // Sends the click without moving the focus, as a real click would. The member is thus still in
  // Remark when the refusal comes and must be left there.
  await send.dispatchEvent('click');
  await expect.poll(() => wrong.first().textContent()).not.toBe(said);
  await expect(page.getByLabel('Remark')).toBeFocused();
});

test('Tab goes round in the menu and in the calendar, and shows the day that Enter would take', async ({ page, office }) => {
  // The statement asks for this password further down, so the member needs one beforehand.
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  const menu = page.getByRole('navigation');
  await button(page, 'Menu').click();
  const group = menu.getByRole('button', { name: 'My network' });
  await expect(group).toHaveAttribute('aria-expanded', 'false');
  await group.click();
  await expect(group).toHaveAttribute('aria-expanded', 'true');
  const last = menu.getByRole('button').last();
  await last.focus();
  await page.keyboard.press('Tab');
  await expect(last).not.toBeFocused();
  // Leaving the last button is not enough: the focus must still be somewhere in the menu. The
  // calendar is tested in the same way below.
  await expect(menu.locator(':focus')).not.toHaveCount(0);
  await openPath(page, '/wallet-account-statement');
  await enterPassword(page, '1234');
  await button(page, 'Filter').click();
  await page.getByLabel('End date', { exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'End date' })).toBeVisible();
  const calendar = page.locator('ion-modal.calendar');
  const today = calendar.getByRole('button', { name: /^today/ });
  // Four stops lead to today, so a control added before the days changes this number.
  for (let stop = 0; stop < 4; stop++) await page.keyboard.press('Tab');
  await expect(today).toBeFocused();
  await expect(today).toHaveCSS('outline-style', 'solid');
  const close = calendar.getByRole('button', { name: 'Close' });
  await close.focus();
  await page.keyboard.press('Tab');
  await expect(close).not.toBeFocused();
  await expect(calendar.locator(':focus')).not.toHaveCount(0);
});

test('words and amounts stay whole in large letters on a small phone', async ({ page, office }) => {
  const member = demoMember(office);
  // Set before the sign-in, as is the booking, so that the screens open in French and with a long
  // amount.
  member.language = languages[1];
  book(office.world.wallet, { member, amount: 12_000_000, remark: 'Payout' });
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn(page);
  await page.addStyleTag({ content: 'html { font-size: 150% !important }' });
  await openPath(page, '/dashboard');
  await expect(open(page).getByText('₹158,939.98').first()).toBeAttached();
  expect(await brokenWords(page)).toEqual([]);
  for (const [path, text] of [['/dashboard-my-downline?page=totalGenDownline3', 'Ventes de la lignée'], ['/event-categories', 'Celebrations']]) {
    await openPath(page, path);
    await expect(open(page).getByText(text)).toBeVisible();
    expect(await brokenWords(page)).toEqual([]);
  }
  await openPath(page, '/inbox');
  await open(page).locator('app-message-row button').first().click();
  await expect(button(page, 'Transférer')).toBeVisible();
  expect(await brokenWords(page)).toEqual([]);
  await openPath(page, '/order-list');
  await open(page).getByRole('button', { name: 'Voir les détails' }).first().click();
  await expect(open(page).locator('app-totals')).toContainText('Mode de paiement');
  expect(await brokenWords(page)).toEqual([]);
  // Equal in weight to the earlier rule and also `!important`, so the later one wins and the
  // letters grow from 150% to 200%.
  await page.addStyleTag({ content: 'html { font-size: 200% !important }' });
  expect(await brokenWords(page)).toEqual([]);
});

/** Those of the open screen that stand on two lines. Addresses of any kind may. */
const brokenWords = (page: Page): Promise<string[]> =>
  open(page).evaluate((screen) => {
    // Runs in the browser, where the layout can be measured; the words found come back as a plain
    // array.
    const broken: string[] = [];
    const texts = document.createTreeWalker(screen, NodeFilter.SHOW_TEXT);
    const range = document.createRange();
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      // Takes runs of two or more characters and ends them at spaces, @, / and hyphens, where a
      // line may break. "Porte-monnaie" is thus checked as two words. What stands before an @ is
      // passed over, as the lookahead finds the sign further on.
      for (const { 0: word, index } of text.data.matchAll(/[^\s@/-]{2,}(?!\S*@)/g)) {
        range.setStart(text, index);
        range.setEnd(text, index + word.length);
        // A range has a rectangle for each line it touches. Rectangles with the same top count
        // once, so two different tops mean that the word is split. Text that is not laid out has
        // none and passes.
        if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1) broken.push(word);
      }
    }
    return broken;
  });
