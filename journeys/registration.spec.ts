import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { leg } from '../backoffice/world/members.ts';
import { button, choose, demoMember, expect, look, open, openPath, signIn, test, toast } from './fixtures.ts';

/** Sign-in may stand underneath. */
const field = (page: Page, name: string) => page.locator('app-sign-up').getByLabel(name, { exact: true });
const card = (page: Page, name: string) => page.getByRole('heading', { name }).getByRole('button');

async function fill(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(entries)) await field(page, name).fill(text);
}

/** Twenty years and more before today. */
async function chooseBirthday(page: Page, name: string): Promise<void> {
  await field(page, name).click();
  await page.locator('ion-datetime').evaluate((calendar) => ((calendar as unknown as { value: string }).value = '1998-04-05'));
  await page.getByRole('button', { name: /April 5/ }).click();
}

/** Has a code sent to the first place that wants one, and enters it. */
async function enterCode(page: Page, { world }: BackOffice): Promise<void> {
  const before = world.codes.latest;
  await expect(button(page, 'Send code').first()).toBeVisible();
  const places = await button(page, 'Send code').count();
  await button(page, 'Send code').first().click();
  await expect.poll(() => world.codes.latest).not.toBe(before);
  // The field is there anew once the answer has come.
  await expect(button(page, 'Send code')).toHaveCount(places);
  await field(page, 'Verification code').fill(world.codes.latest);
  await button(page, 'Verify').click();
  await expect(button(page, 'Send code')).toHaveCount(places - 1);
}

test('a newcomer joins under a sponsor, with a payment proof and codes, and is signed in', async ({ page, office, expected }) => {
  test.slow();
  expected.push(/400.*(PaymentSetting|Registration)/);
  const sponsor = demoMember(office);
  await page.goto('/');
  await page.getByRole('button', { name: 'Register' }).click();
  await expect(field(page, 'Sponsor number')).toBeVisible();
  await look(page, 'registration');
  await button(page, 'Save and continue').click();
  await expect(page.getByRole('alert')).toHaveCount(3);
  await look(page, 'registration-missing');

  await fill(page, { 'Sponsor number': 'VM1', 'Placement number': sponsor.number });
  await choose(page, 'Leg', 'Right');
  await expect(page.getByRole('alert').first()).toHaveText('No member has this sponsor number.');
  await button(page, 'Save and continue').click();
  await expect(page.getByRole('alertdialog')).toContainText('There is no such sponsor.');
  await page.getByRole('button', { name: 'OK' }).click();
  await fill(page, { 'Sponsor number': sponsor.number });
  await field(page, 'Sponsor number').blur();
  await expect(field(page, 'Sponsor name')).toHaveValue(sponsor.name);
  await choose(page, 'Choose a payment method', 'Bank transfer');
  await look(page, 'registration-first-step');
  await button(page, 'Save and continue').click();
  await expect(page.getByText('Payment proof required')).toBeVisible();
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Choose a file').click();
  await page.getByRole('button', { name: 'Choose from library' }).click();
  await (await choosing).setFiles({ name: 'receipt.jpeg', mimeType: 'image/jpeg', buffer: Buffer.from('a picture') });
  await toast(page, 'has arrived');
  await look(page, 'registration-proof');
  await button(page, 'Save and continue').click();

  await expect(field(page, 'First name')).toBeVisible();
  await expect(button(page, 'Personal details')).toBeFocused();
  await look(page, 'registration-person');
  await button(page, 'Register').click();
  await expect(field(page, 'First name')).toBeVisible();
  await look(page, 'registration-person-missing');
  await fill(page, { 'First name': 'Noor', 'Last name': 'Haddad', 'PAN number': 'abcde1234f' });
  await fill(page, { 'Email': 'noor@mail.test', 'Phone number': '987654321' });
  await chooseBirthday(page, 'Date of birth');
  await enterCode(page, office);
  await button(page, 'Send code').click();
  await field(page, 'Verification code').fill('1');
  await look(page, 'registration-codes');
  await button(page, 'Verify').click();

  await card(page, 'Nominee').click();
  await fill(page, { 'Nominee name': 'Sami Haddad' });
  await chooseBirthday(page, 'Nominee date of birth');
  await choose(page, 'Relationship', 'Brother');
  await look(page, 'registration-nominee');
  await card(page, 'Bank details').click();
  await expect(field(page, 'Account holder')).toHaveValue('Noor Haddad');
  await fill(page, { 'Account number': '12345678901' });
  await choose(page, 'Account type', 'Other');
  await field(page, 'Account type').last().fill('Salary');
  await look(page, 'registration-bank');
  await card(page, 'Passwords').click();
  await fill(page, { 'Password': 'long enough', 'Confirm password': 'long enough', 'E-wallet password': '4321', 'E-pin password': '4321' });
  await look(page, 'registration-passwords');
  await card(page, 'Payment details').click();
  await look(page, 'registration-payment');
  await button(page, 'Register').click();
  await expect(page.getByRole('alertdialog')).toContainText('Please accept the privacy policy');
  await page.getByRole('button', { name: 'OK' }).click();
  const opening = page.waitForEvent('popup');
  await button(page, 'View').click();
  const policy = await opening;
  await expect(policy.getByRole('heading', { name: 'Privacy policy' })).toBeVisible();
  await policy.close();
  await page.getByRole('checkbox', { name: 'I accept the privacy policy' }).click();
  await look(page, 'registration-privacy');
  await button(page, 'Register').click();
  await expect(page.getByRole('alertdialog')).toContainText('The code for the phone is wrong.');
  await look(page, 'registration-refused');
  await page.getByRole('button', { name: 'OK' }).click();
  await look(page, 'registration-correct');
  await button(page, 'Verification code').click();
  await look(page, 'registration-correct-2');
  await button(page, 'Verify').first().click();
  await expect(button(page, 'Verify')).toHaveCount(1);
  await enterCode(page, office);
  await button(page, 'Register').click();

  await expect(page.getByRole('heading', { name: 'Noor Haddad' })).toBeVisible();
  await look(page, 'registration-result');
  const newcomer = office.world.members.at(-1)!;
  await expect(page.getByText(`${newcomer.parent!.name} (${newcomer.parent!.number})`)).toBeVisible();
  await button(page, 'Continue').click();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  expect(newcomer).toMatchObject({ name: 'Noor Haddad', sponsor, password: 'long enough', mobile: '+91 987654321' });
  expect(sponsor.recruits).toContain(newcomer);
  expect(leg(sponsor.right)).toContain(newcomer);
  await openPath(page, '/kyc-upload');
  await expect(page.getByRole('textbox', { name: 'Account number' })).toHaveValue('12345678901');
  await expect(open(page).getByLabel('Account type')).toHaveValue('Salary');
});

test('a member registers one newcomer after the other, and stays signed in', async ({ page, office }) => {
  const member = demoMember(office);
  Object.assign(office.world.newcomerSettings.members, { ManualDateEnabled: true });
  await signIn(page);
  const openForm = async () => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('navigation').getByText('Register').click();
    await expect(field(page, 'Sponsor name')).toHaveValue(member.name);
  };
  await openForm();
  await fill(page, { 'Placement number': member.number });
  await choose(page, 'Leg', 'Left');
  await button(page, 'Save and continue').click();
  await expect(page.getByText('Joining day is required')).toBeInViewport();
  await look(page, 'registration-date');
  const date = { Day: '09', Month: 'March', Year: '2026', Hour: '12', Minute: '05' };
  for (const [part, option] of Object.entries(date)) await choose(page, part, option);
  await button(page, 'Save and continue').click();
  await fill(page, { 'First name': 'Ife', 'Last name': 'Bello', 'Email': 'ife@mail.test', 'Username': 'ife' });
  await look(page, 'registration-by-member');
  const { length } = office.world.members;
  await button(page, 'Register').dblclick();
  await expect(page.getByRole('heading', { name: 'Ife Bello' })).toBeVisible();
  await look(page, 'registration-by-member-result');
  await button(page, 'Continue').click();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  expect(office.world.members).toHaveLength(length + 1);
  expect(office.world.members.at(-1)).toMatchObject({ username: 'ife', sponsor: member, joined: '2026-03-09T00:05:00' });

  await openForm();
  await expect(field(page, 'Placement number')).toHaveValue('');
  await expect(button(page, 'Save and continue')).toBeVisible();
});

test('a registration whose answer is lost is not made again unawares; a step back from the result starts afresh', async ({ page, office, expected }) => {
  expected.push(/Failed to load resource.*GetCountryCode/);
  const member = demoMember(office);
  await signIn(page);
  await openPath(page, '/sign-up');
  await fill(page, { 'Placement number': member.number });
  await choose(page, 'Leg', 'Left');
  await button(page, 'Save and continue').click();
  await fill(page, { 'First name': 'Ife', 'Last name': 'Bello', 'Email': 'ife@mail.test', 'Username': 'ife' });
  const pan = field(page, 'PAN number');
  await pan.pressSequentially('bcde1234f');
  await pan.press('Home');
  await pan.pressSequentially('xy');
  await expect(pan).toHaveValue('xybcde1234f');
  await pan.fill('abcde1234f');

  const { length } = office.world.members;
  office.fault('Customers/Registration', { drop: 'late' });
  await button(page, 'Register').click();
  await expect(page.getByText('No clear answer came back. The newcomer may be registered already. Look at "New members"')).toBeVisible();
  await look(page, 'registration-lost');
  await page.getByRole('button', { name: 'OK' }).click();
  expect(office.world.members).toHaveLength(length + 1);
  expect(office.world.members.at(-1)).toMatchObject({ pan: 'ABCDE1234F' });

  office.mend();
  await fill(page, { 'Email': 'obi@mail.test', 'Username': 'obi', 'PAN number': 'abcde1234g' });
  await button(page, 'Register').click();
  const question = page.getByRole('alertdialog').filter({ hasText: 'Look at "New members"' });
  await look(page, 'registration-again');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toHaveCount(0);
  expect(office.world.members).toHaveLength(length + 1);
  await button(page, 'Register').click();
  await question.getByRole('button', { name: 'Register' }).click();
  await expect(page.getByRole('heading', { name: 'Ife Bello' })).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Save and continue')).toBeVisible();
  await expect(field(page, 'Placement number')).toHaveValue('');
});

/** A member registers Ife Bello: all is filled in that the form asks for. */
async function fillNewcomer(page: Page, office: BackOffice): Promise<void> {
  await signIn(page);
  await openPath(page, '/sign-up');
  await fill(page, { 'Placement number': demoMember(office).number });
  await choose(page, 'Leg', 'Left');
  await button(page, 'Save and continue').click();
  await fill(page, { 'First name': 'Ife', 'Last name': 'Bello', 'Email': 'ife@mail.test', 'Username': 'ife' });
}

test('a code can be corrected, though the server broke over it', async ({ page, office }) => {
  Object.assign(office.world.newcomerSettings.members, { enableOTPForRegistrationEmail: true });
  await fillNewcomer(page, office);
  await button(page, 'Send code').click();
  await fill(page, { 'Verification code': '1' });
  await button(page, 'Verify').click();
  office.fault('Customers/Registration', { status: 500, body: { errors: { server_error: ['This code is wrong.'] } }, times: 1 });
  await button(page, 'Register').click();
  await expect(page.getByText('This code is wrong. The newcomer may be registered already.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await button(page, 'Verification code').click();
  await fill(page, { 'Verification code': office.world.codes.latest });
  await button(page, 'Verify').click();
  await button(page, 'Register').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Register' }).click();
  await expect(page.getByRole('heading', { name: 'Ife Bello' })).toBeVisible();
});

test('a registration that is answered late is told where the member is by then', async ({ page, office }) => {
  await fillNewcomer(page, office);
  office.fault('Customers/Registration', { delay: 1500 });
  const sent = page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('Customers/Registration'));
  await button(page, 'Register').click();
  await sent;
  await openPath(page, '/dashboard');
  await expect(page.getByRole('alertdialog')).toContainText('Ife Bello is registered');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page).toHaveURL(/dashboard/);
});

test('once its result is read, the tab of a registration follows the others again', { tag: '@browser' }, async ({ page, office, context }) => {
  await fillNewcomer(page, office);
  await button(page, 'Register').click();
  await button(page, 'Continue').click();
  await expect(button(page, 'Airtime')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/assets/logo.svg');
  await other.evaluate(() => localStorage.clear());
  await page.waitForURL('**/sign-in');
});
