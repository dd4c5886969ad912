import type { Page } from '@playwright/test';
import { team } from '../backoffice/world/members.ts';
import { button, choose, demoMember, expect, hold, look, open, openPath, scrollToEnd, signIn, test } from './fixtures.ts';

const rows = (page: Page) => open(page).locator('app-message-row');

test('a member reads, files and deletes messages; the others keep their copies', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/inbox');
  await expect(rows(page)).toHaveCount(19);
  await expect(rows(page).filter({ hasText: 'Unread' })).toHaveCount(2);
  await look(page, 'inbox');

  await rows(page).nth(1).getByRole('button').click();
  await expect(page.getByText('Could you bring the samples?')).toBeVisible();
  await look(page, 'message');
  await page.getByRole('button', { name: 'Previous' }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  office.fault('Inbox', { status: 500, times: 1 });
  const answer = await hold(page, /\/Inbox\b/);
  await page.getByRole('button', { name: 'Okay' }).click();
  await expect(page.getByText('Deleted.')).toBeVisible();
  const failed = page.waitForResponse(/\/Inbox\b/);
  answer();
  await failed;
  await expect(rows(page)).toHaveCount(18);
  const [gone] = office.world.letters.filter(({ to, copies }) => to.includes(demoMember(office)) && !copies.has(demoMember(office)));
  expect(gone.copies.has(gone.from!)).toBe(true);

  await page.getByRole('button', { name: 'More', exact: true }).click();
  await look(page, 'message-menu');
  await page.locator('ion-popover').getByText('Delete').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('Please select atlest one message')).toBeVisible();
  await rows(page).first().getByRole('checkbox').click();
  await rows(page).nth(2).getByRole('checkbox').click();
  await look(page, 'inbox-selection');
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('Delete the selected messages?')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();

  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.locator('ion-popover').getByText('Delete').click();
  await expect(rows(page).getByRole('checkbox', { checked: true })).toHaveCount(2);
  await page.getByRole('button', { name: 'Move messages' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Team' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByText('Moved to “Team”.')).toBeVisible();
  await expect(rows(page)).toHaveCount(16);

  await page.getByRole('button', { name: 'Menu' }).click();
  for (const name of ['Tools', 'Messages', 'Folders']) await page.locator('ion-menu').getByRole('button', { name, exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Folders' })).toBeVisible();
  await look(page, 'folders');
  await page.getByRole('button', { name: 'Team' }).click();
  await expect(rows(page)).toHaveCount(2);
  await rows(page).first().getByRole('button').click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(rows(page)).toHaveCount(2);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('ion-menu').getByRole('button', { name: 'Inbox', exact: true }).click();
  await expect(rows(page)).toHaveCount(16);
});

test('folders are made and deleted; their messages come back', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/folders');
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.locator('ion-popover').getByText('Delete folder').click();
  await expect(page.getByText('Select at least one folder.')).toBeVisible();
  await page.mouse.click(20, 600);
  await page.getByRole('button', { name: 'New folder' }).click();
  await page.getByLabel('Folder name').fill('Travel fund and more than that');
  await look(page, 'folder-new');
  await page.getByRole('button', { name: 'Create' }).click();
  await expect(page.getByRole('button', { name: 'Travel fund and more' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'First orders' }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.locator('ion-popover').getByText('Delete folder').click();
  await expect(page.getByText('Delete the selected folders?')).toBeVisible();
  office.fault('ComunicationCenter/Folders', { status: 500, times: 1 });
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByRole('button', { name: 'First orders' })).toHaveCount(0);
  const { copies } = office.world.letters.findLast(({ to, subject }) => subject === 'My first order has come' && to.includes(demoMember(office)))!;
  expect(copies.get(demoMember(office))?.folder).toBeUndefined();
});

test('a message reaches those who were chosen, and nobody else', async ({ page, office }) => {
  const sender = office.world.members.find((member) => team(member).length > 5 && team(member).length < 20)!;
  const [first, second] = team(sender);
  await signIn(page, sender.number);
  office.fault('ComposeMessageSearchResult', { status: 500, times: 1 });
  await openPath(page, '/compose-message');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  const write = async (subject: string, text: string) => {
    await page.getByLabel('Subject').fill(subject);
    await page.getByLabel('Message', { exact: true }).fill(text);
  };
  await write('To the company', 'When do you open?');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your message has been sent.')).toBeVisible();
  await write('Saturday', 'We begin at ten.');
  await choose(page, 'Send to', 'Downline members');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Please select Downline')).toBeVisible();
  await look(page, 'compose');

  await page.getByRole('button', { name: 'Choose downline members (0)' }).click();
  for (const { name } of [first, second]) await page.getByRole('checkbox', { name }).first().click();
  await look(page, 'recipients');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Choose downline members (2)' }).click();
  await page.getByRole('checkbox', { name: first.name }).first().click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Choose downline members (2)' })).toBeVisible();

  office.fault('ComposeMessage', { body: { e: 'Your mailbox is full.', r: '' }, times: 1 });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your mailbox is full.')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('button', { name: 'Choose downline members (0)' })).toBeVisible();
  await expect(page.getByText('Your message has been sent.').last()).toBeVisible();
  await expect(page.getByLabel('Subject')).toHaveValue('');
  expect(office.world.letters.at(-1)?.to).toEqual([first, second]);

  await openPath(page, '/sent-message');
  await expect(rows(page).first()).toContainText('Saturday');
  await look(page, 'sent');
  await page.evaluate(() => localStorage.clear());
  await signIn(page, second.number);
  await openPath(page, '/inbox');
  await rows(page).first().getByRole('button').click();
  await page.getByRole('button', { name: 'Reply' }).click();
  await expect(page.getByLabel('Subject')).toHaveValue('Saturday');
  await expect(page.getByLabel('Send to')).toHaveValue('The company');
  await page.getByLabel('Message', { exact: true }).fill('I will come.');
  await look(page, 'reply');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your message has been sent.')).toBeVisible();
  expect(office.world.letters.at(-1)).toMatchObject({ subject: 'Saturday', from: { number: second.number }, to: [] });
});

test('the bell counts what has not been seen', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/home');
  await page.getByRole('button', { name: 'Notifications, 2' }).click();
  const notices = open(page).locator('article');
  await expect(notices.first()).toBeVisible();
  await scrollToEnd(page);
  await expect(notices).toHaveCount(office.world.notices.filter(({ to }) => to === demoMember(office)).length);
  await notices.first().getByRole('button', { name: 'Show more' }).click();
  await expect(notices.first().getByRole('button', { name: 'Show less' })).toBeVisible();
  await look(page, 'notifications');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Notifications', exact: true })).toBeVisible();
});

test('a list that the server refuses says why; one without rows is empty; a screen without its data leads on', async ({ page, office }) => {
  await signIn(page);
  office.fault('SentMessages', { body: { e: 'Nothing here', r: '' }, times: 1 });
  await openPath(page, '/sent-message');
  await expect(open(page).locator('no-record-found')).toBeVisible();
  office.fault('Inbox', { status: 500, times: 1 });
  await openPath(page, '/inbox');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(rows(page).first()).toBeVisible();
  for (const path of ['/message-details', '/select-downline', '/view-ticket']) {
    await openPath(page, path);
    await expect(open(page).locator('no-record-found')).toBeVisible();
    await button(page, 'Back').click();
    await expect(open(page).filter({ hasNot: page.locator('no-record-found') })).toHaveCount(1);
  }
});
