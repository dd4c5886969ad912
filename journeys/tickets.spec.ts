/*
 * Takes a member through support tickets: writing one, answering it with an attached document, and
 * reading tickets in each status. Faults make single calls fail or wait, to show that nothing
 * already typed, attached or listed is lost by it. The first journey builds up one ticket step by
 * step, so its steps depend on their order; the second goes through tickets that exist already.
 */
import { expect, look, openPath, signIn, test } from './fixtures.ts';

/**
 * A file made in memory for the file chooser; its content is no more than the opening mark of a
 * PDF.
 */
const pdf = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

test('a member opens a ticket, answers with a document and opens that again', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/add-new-ticket');
  await page.getByRole('button', { name: 'Send' }).click();
  // One message for each field still empty: department, full name, subject and enquiry.
  await expect(page.getByRole('alert')).toHaveCount(4);
  await page.getByLabel('Department').click();
  await page.getByRole('button', { name: 'Orders' }).click();
  await page.getByLabel('Full name').fill('Amara Okafor-Dlamini');
  await page.getByLabel('Subject').fill('The parcel is too late');
  // The tags have to come back as plain text when the ticket is opened, not as bold type.
  await page.getByLabel('Enquiry').fill('It should have been here on <b>Monday</b>.');
  await look(page, 'ticket-new');
  // A failure told in the body alone. The form must keep what was typed, since the second Send
  // follows without filling anything in again.
  office.fault('AddNewTicket', { body: { ResponseStatus: false, a: '', e: '' }, times: 1 });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Server Error!')).toBeVisible();
  await expect(page.getByLabel('Subject')).toHaveValue('The parcel is too late');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your ticket has been created.')).toBeVisible();

  const cards = page.locator('app-my-tickets app-record-card');
  // The new ticket brings the list to five and stands first, where the next step opens it.
  await expect(cards).toHaveCount(5);
  await look(page, 'tickets');
  await cards.first().getByRole('button').click();
  await expect(page.getByText('It should have been here on <b>Monday</b>.')).toBeVisible();
  await page.getByRole('button', { name: 'Respond' }).click();
  // Without the exact match, other labels that contain the word would be found too.
  const answer = page.getByLabel('Response', { exact: true });
  await expect(answer).toHaveValue('');
  await answer.fill('Here is the letter of the post office.');
  const attach = async (name: string) => {
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose a file' }).click();
    await (await chooser).setFiles(pdf(name));
  };
  await attach('letter.pdf');
  await expect(page.getByText('letter.pdf')).toBeVisible();
  // The second file is refused, and the first must stay attached; it is the one downloaded after
  // sending.
  office.fault('UploadAttachment', { body: { c: '', e: 'The file is damaged.' }, times: 1 });
  await attach('other.pdf');
  await expect(page.getByText('The file is damaged.')).toBeVisible();
  await expect(page.getByText('letter.pdf')).toBeVisible();
  await look(page, 'ticket-answer');
  await page.getByRole('button', { name: 'Send response' }).click();
  await expect(page.locator('article.own')).toContainText('Here is the letter');
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).first().click();
  expect((await saved).suggestedFilename()).toBe('letter.pdf');
  await page.getByRole('button', { name: 'Okay' }).click();

  // The window is closed before the answer arrives. The response must still be added to the
  // ticket, which makes two of the member's own.
  office.fault('TicketResponse', { delay: 1500, times: 1 });
  await page.getByRole('button', { name: 'Respond' }).click();
  await answer.fill('That is all.');
  await page.getByRole('button', { name: 'Send response' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('article.own')).toHaveCount(2);
});

test('only a ticket that is under way takes answers; one that cannot be had says so', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/my-tickets');
  // Pairs each status with the number of Respond buttons expected. A status may match only one
  // card, or the click would be ambiguous.
  for (const [status, takesAnswers] of [['Pending', 0], ['Processing', 1], ['Response', 1], ['Closed', 0]] as const) {
    await page.locator('app-my-tickets app-record-card', { hasText: status }).getByRole('button').click();
    // Waits for the ticket's content first; a count of 0 would otherwise be met before the page
    // had loaded.
    await expect(page.getByText('Your enquiry')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Respond' })).toHaveCount(takesAnswers);
    if (status === 'Processing') await look(page, 'ticket');
    // The tickets that show stay.
    office.fault('GetTickets', { body: { ResponseStatus: 'false', a: '', e: '' }, times: 1 });
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByText('Your enquiry')).toHaveCount(0);
  }
  // Here the failure is the text 'false', not the boolean used for AddNewTicket, and it has to
  // count as a failure as well. It happens once, so trying again brings the ticket.
  office.fault('GetTicketCustomer', { body: { ResponseStatus: 'false', a: '', e: '' }, times: 1 });
  await page.locator('app-my-tickets app-record-card').first().getByRole('button').click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Your enquiry')).toBeVisible();
});
