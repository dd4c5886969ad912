/*
 * Browser journeys that take a member through the profile, the identity documents, the pictures
 * after a registration and the downloadable papers. They work the screens as a member would and
 * compare the outcome with the records of the office, which the tests also read and change
 * directly. Failures are arranged with `office.fault` or `hold` before the step that should meet
 * them, so the order of those lines matters. A journey that reads the office takes the member's
 * record first and looks at that same object again after the screens have changed it.
 */
import type { Locator, Page } from '@playwright/test';
import { specialMembers } from '../backoffice/world/special-members.ts';
import { documentsOf, profileOf } from '../backoffice/world/areas/profile.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { button, choosePlace, demoMember, expect, hold, look, open, openPath, signIn, test, toast } from './fixtures.ts';

/**
 * Exact, because a plain name would match any label that contains it. Two fields can still share
 * one name: once the city is "Other", `City` finds two, and the callers pick with `nth(1)`.
 */
const field = (page: Page, name: string) => open(page).getByRole('textbox', { name, exact: true });

/** In place of what the field holds. */
const paste = (field: Locator, text: string) =>
  field.evaluate((input: HTMLInputElement, text) => {
    // This runs inside the browser, so the text comes in as an argument and the clipboard data is
    // built there. A scripted paste event inserts nothing by itself: the value changes through the
    // page's own paste handler, which finds the old content selected.
    const clipboardData = new DataTransfer();
    clipboardData.setData('text', text);
    input.select();
    input.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  }, text);

/** Takes what shows as the picture. */
async function choosePicture(page: Page, source = 'Choose from library'): Promise<void> {
  // The screenshot serves as a real JPEG, so the app gets a picture that it can decode and no
  // image file has to be kept beside the tests.
  const buffer = await page.screenshot({ type: 'jpeg' });
  // The wait starts before the click and is awaited after it. Were it started later, the chooser
  // could already have opened and the test would hang until its timeout.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: source }).click();
  await (await chooser).setFiles({ name: 'picture.jpeg', mimeType: 'image/jpeg', buffer });
}

// Goes through one save with its refusals in the order the form raises them: first the personal
// details, then the address, then the question whether the email is taken. Each round mends just
// what the last one complained of.
test('a member changes the profile and finds it again after the next sign-in', async ({ page, office }) => {
  const member = demoMember(office);
  await signIn(page);
  await openPath(page, '/edit-profile');
  await expect(open(page).getByText(member.sponsor!.number).first()).toBeVisible();
  await look(page, 'profile');

  await button(page, 'Personal details').click();
  await look(page, 'profile-personal');
  // Both values are meant to be refused. The address with a hyphen fails where the one with a dot
  // passes later, and 82555 has five digits where nine are asked for.
  await field(page, 'Email').fill('amara-lee@mail.test');
  await field(page, 'Phone number').fill('82555');
  await button(page, 'Address').click();
  await look(page, 'profile-address');
  await choosePlace(page, 'Country', 'Kenya');
  // A new country empties the city, since the old one need not lie in it.
  await expect(field(page, 'City')).toHaveValue('');
  await button(page, 'Save').click();
  // A list given to `toHaveText` fixes the number and the order of the alerts. The missing state
  // and city are therefore not told yet; they follow once the personal details pass.
  await expect(open(page).getByRole('alert')).toHaveText(['Enter a valid email address.', 'The phone number must have at least 9 digits.']);
  await look(page, 'profile-errors');
  await field(page, 'Email').fill(member.sponsor!.email);
  // With the leading zero the number is refused as it is pasted, without another save. Without it,
  // 825 550-142 passes and is stored as 825550142, so the space and the hyphen are dropped.
  await paste(field(page, 'Phone number'), '0825 550-142');
  await expect(open(page).getByRole('alert')).toHaveText(['Enter a valid phone number.']);
  await paste(field(page, 'Phone number'), '825 550-142');
  await button(page, 'Save').click();
  await expect(open(page).getByRole('alert')).toHaveText(['Select a state or province.', 'Select a city.']);
  await choosePlace(page, 'State or province', 'Kisumu');
  await choosePlace(page, 'City', 'Other');
  // "Other" brings a second field named City for free text, and `nth(1)` is that one.
  await field(page, 'City').nth(1).fill('Kombewa');

  await button(page, 'Save').click();
  // This answer needs the office, where the sponsor already has the address. It comes after the
  // form's own checks have passed, which is why it was not among the earlier alerts.
  await expect(open(page).getByRole('alert')).toHaveText(['This email address is already in use.']);
  await field(page, 'Email').fill('amara.lee@mail.test');
  await button(page, 'Nominee').click();
  await look(page, 'profile-nominee');
  await field(page, 'Nominee name').fill('Zanele Okafor');
  await button(page, 'Save').dblclick();
  await toast(page, 'Your profile has been updated.');
  // Nothing was typed here, so the test settles for the shape: 01/02/1990 would pass, 1990-02-01
  // would not.
  await expect(field(page, 'Nominee date of birth')).toHaveValue(/^\d\d\/\d\d\/\d{4}$/);

  await button(page, 'Profile photo').click();
  await choosePicture(page);
  await toast(page, 'Your image uploaded successfully.');
  await look(page, 'profile-photo');
  // The same object as at the start, now changed by the saves. The calling code and the number are
  // joined by a space, and the code is +27 although the country is Kenya: it does not follow the
  // address.
  expect([member.email, member.mobile, member.city, member.country]).toEqual(['amara.lee@mail.test', '+27 825550142', 'Kombewa', 'Kenya']);
  expect(profileOf(member, office.world).nominee?.name).toBe('Zanele Okafor');

  // Drops what the app keeps in local storage, so that the photo and the city after this sign-in
  // cannot come from there.
  await page.evaluate(() => localStorage.clear());
  await signIn(page);
  // Read after the upload, which gives the member a new photo. As a pattern it may match anywhere
  // in `src`, so the host and the path before it do not matter.
  const photo = new RegExp(member.photo!);
  await expect(page.locator('ion-menu .head img')).toHaveAttribute('src', photo);
  await openPath(page, '/my-profile');
  await expect(page.locator('app-my-profile section img')).toHaveAttribute('src', photo);
  await look(page, 'my-profile');
  await button(page, 'Edit profile').click();
  await button(page, 'Address').click();
  // The typed city is back in the second field, so the form has also recognised it as an "Other".
  await expect(field(page, 'City').nth(1)).toHaveValue('Kombewa');
});

// Puts one obstacle after another in the way of loading, saving and uploading. Faults with `times:
// 1` are used up by the call they meet, so the next press of the same button gets past them.
test('what stands in the way of a profile is told', async ({ page, office }) => {
  const member = demoMember(office);
  // Set before the form loads, so that the saves below have a PAN to ask about.
  member.pan = 'ABCDE1234F';
  await signIn(page);
  office.fault('GetInfo', { status: 500, times: 1 });
  // Without `times` this failure is not limited to one call. The saves below must reach their
  // success message all the same.
  office.fault('AddressAdd', { status: 500 });
  await openPath(page, '/edit-profile');
  await expect(button(page, 'Try again')).toBeVisible();
  // While the profile could not be loaded there is no Save, so an empty form cannot replace what
  // the office holds.
  await expect(button(page, 'Save')).toHaveCount(0);
  await button(page, 'Try again').click();
  await button(page, 'Address').click();
  await choosePlace(page, 'Country', 'Singapore');
  // For Singapore the form has no state, and the city is typed instead of chosen.
  await expect(field(page, 'State or province')).toHaveCount(0);
  await field(page, 'City').fill('Jurong');

  office.fault('checkUniquePanCardForProfile', { status: 500, times: 1 });
  await button(page, 'Save').click();
  await toast(page, 'Not able to validate your Pan No!!!');
  // The messages of one entry are told together, joined by a space: "Too late." and "Come again."
  // become one toast.
  office.fault('UpdateInfo', { status: 400, body: { errors: { '': ['Too late.', 'Come again.'] } }, times: 1 });
  await button(page, 'Save').click();
  await toast(page, 'Too late. Come again.');
  // The delay of 1.5 seconds leaves time to type while the save is on its way. What is typed then
  // must survive the answer.
  office.fault('UpdateInfo', { delay: 1500, times: 1 });
  await button(page, 'Save').click();
  await field(page, 'Street address').fill('9 Late Lane');
  await toast(page, 'Your profile has been updated.');
  await expect(field(page, 'Street address')).toHaveValue('9 Late Lane');
  expect(member.city).toBe('Jurong');

  // Remembers the picture from before the refused upload. `image.src` is the full address, so just
  // its path is compared below, at the end of the attribute.
  const { src } = await open(page).locator('app-profile-photo img').evaluate((image: HTMLImageElement) => ({ src: image.src }));
  office.fault('UploadProfileImage', { body: '"No room"', times: 1 });
  await button(page, 'Profile photo').click();
  await choosePicture(page);
  await toast(page, 'Server Error!');
  await expect(open(page).locator('app-profile-photo img')).toHaveAttribute('src', new RegExp(`${new URL(src).pathname}$`));

  const [pan, code] = ['This PAN number is already in use.', 'Select a country code.'];
  // Another member now holds the same PAN, which makes the check refuse. It is taken back below so
  // that the next save goes through.
  office.world.members[0].pan = member.pan;
  await button(page, 'Save').click();
  await toast(page, pan);
  office.world.members[0].pan = '';
  // Waits for the answer as well as the click. The next line changes the stored number, and a save
  // still under way could write over it.
  await Promise.all([page.waitForResponse(/UpdateInfo$/), button(page, 'Save').click()]);
  // A number is stored as code, space, digits. Here nothing stands before the space, so the form
  // finds no code to select. Passing through another screen makes the form load this changed
  // record.
  member.mobile = ' 825550142';
  await openPath(page, '/my-profile');
  await expect(button(page, 'My addresses')).toBeVisible();
  await Promise.all([page.waitForResponse(/KYCDocument$/), openPath(page, '/edit-profile')]);
  await button(page, 'Save').click();
  await toast(page, code);
});

test('a member files the identity documents, each on its own', async ({ page, office }) => {
  const member = demoMember(office);
  await signIn(page);
  await openPath(page, '/dashboard');
  await expect(page.getByRole('button', { name: 'KYC documents' })).toContainText('Rejected');
  await page.getByRole('button', { name: 'KYC documents' }).click();
  // Cards repeat the same labels, such as "Document number" and "Submit", so each search has to
  // start from the card with the right heading.
  const card = (name: string) => open(page).locator('app-kyc-card').filter({ has: page.getByRole('heading', { name }) });
  await expect(card('Identity card')).toContainText('Approved');
  // An approved document has no fields left to change.
  await expect(card('Identity card').getByRole('textbox')).toHaveCount(0);
  await look(page, 'kyc');

  const passport = card('Passport');
  await passport.getByRole('textbox', { name: 'Document number' }).fill('P12');
  await passport.getByRole('button', { name: 'Submit' }).click();
  await expect(passport.getByRole('alert')).toHaveText(['The document number is too short.', 'Please upload this picture.', 'Choose the expiry date.']);
  await look(page, 'kyc-passport');
  await passport.getByRole('textbox', { name: 'Document number' }).fill('P1234567');
  const expiry = passport.getByRole('textbox', { name: 'Expiry date' });
  await expiry.click();
  const calendar = page.locator('ion-datetime');
  const now = new Date();
  // Month 12 rolls over: in December this gives 1 January of the next year. Leaving the day out
  // means the first, so 31 January does not skip February. The 15th exists in each month and lies
  // ahead, as an expiry date should.
  const next = new Date(now.getFullYear(), now.getMonth() + 1).toLocaleDateString('en', { month: 'long' });
  await calendar.getByRole('button', { name: 'Next month' }).click();
  // The calendar has to arrive at the new month before a day is pressed.
  await expect(calendar.locator('.calendar-month-year-toggle')).toContainText(next);
  await calendar.getByRole('button', { name: `${next} 15` }).click();
  await expect(expiry).not.toHaveValue('');
  await expiry.click();
  await look(page, 'kyc-expiry');
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(expiry).toHaveValue('');
  await passport.getByRole('button', { name: 'Upload' }).first().click();
  await choosePicture(page);
  await expect(passport.getByRole('button', { name: 'Remove' })).toHaveCount(1);

  const address = card('Proof of address');
  await expect(address).toContainText('more than three months old');
  await address.getByRole('button', { name: 'Remove' }).click();
  await expect(address.getByRole('button', { name: 'Remove' })).toHaveCount(0);
  await address.getByRole('button', { name: 'Upload' }).first().click();
  // A large photo takes its time on an old phone.
  await page.evaluate(() => {
    // Holds the decoding of the picture until the test fires `isReady`, and then lets it fail.
    // Meanwhile Submit must stay disabled; afterwards the picture must be taken even though it
    // could not be decoded this way. The replacement stays until the page is loaded anew.
    const ready = new Promise((done) => addEventListener('isReady', done));
    window.createImageBitmap = () => ready.then(() => Promise.reject(new TypeError()));
  });
  await choosePicture(page);
  await expect(address.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await page.evaluate(() => dispatchEvent(new Event('isReady')));
  await expect(address.getByRole('button', { name: 'Remove' })).toHaveCount(1);
  await address.getByRole('button', { name: 'Submit' }).dblclick();
  await toast(page, 'Your document has been submitted.');
  await expect(address).toContainText('Pending');
  // Filing one card must leave the unsent entries of another alone.
  await expect(passport.getByRole('textbox', { name: 'Document number' })).toHaveValue('P1234567');
  await expect(passport.getByRole('button', { name: 'Remove' })).toHaveCount(1);

  const bank = card('Bank details');
  const entry = (name: string) => bank.getByRole('textbox', { name });
  for (const name of ['IFSC code', 'Account number', 'Account holder', 'Bank name']) await entry(name).fill('');
  await bank.getByRole('button', { name: 'Submit' }).click();
  await expect(bank.getByRole('alert')).toHaveText([
    'Enter the account number.', 'Enter the name of the account holder.', 'Enter the IFSC code.', 'Enter the bank name.',
  ]);
  await look(page, 'kyc-bank');
  await entry('IFSC code').fill('HARB0123456');
  await entry('Account number').fill('40071234');
  await entry('Account holder').fill(member.name);
  // Nobody typed the bank name: it is found from the IFSC code.
  await expect(entry('Bank name')).toHaveValue('Harbour Savings Bank');
  await bank.getByRole('button', { name: 'Submit' }).click();
  // A function, so that each poll reads the office again. The bank details are kept under 4.
  const filed = () => documentsOf(member, office.world)[4]?.bank;
  await expect.poll(filed).toMatchObject({ ifsc: 'HARB0123456', bank: 'Harbour Savings Bank' });
  // Submit is pressed while the name for the new code is still being fetched. The record must not
  // pair the new code with the old bank.
  office.fault('BankDtlsByIFSC', { delay: 700, times: 1 });
  await entry('IFSC code').fill('MRGD0123456');
  await bank.getByRole('button', { name: 'Submit' }).click();
  await expect.poll(filed).toMatchObject({ ifsc: 'MRGD0123456', bank: 'Marigold Bank' });
  await openPath(page, '/dashboard');
  await expect(page.getByRole('button', { name: 'KYC documents' })).toContainText('Pending');
});

test('the older list of documents sends a picture as soon as it is chosen', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/kycupload');
  const passport = open(page).locator('app-record-card').filter({ hasText: 'Passport' });
  await expect(passport).toContainText('Not uploaded yet');
  await look(page, 'kyc-list');
  await passport.getByRole('button', { name: 'Upload' }).click();
  await choosePicture(page);
  await toast(page, 'Your document has been uploaded.');
  await expect(passport).toContainText('Pending');
  await passport.getByRole('button', { name: 'Remove' }).click();
  await expect(passport).toContainText('Not uploaded yet');
});

// The upload is left hanging, and a 401 from the inbox then ends the login. Signing in by hand
// shows that nothing lies over the form, since Playwright's click waits until the button can
// really be hit.
test('an upload without an answer does not cover the sign-in when the login ends', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/kycupload');
  await hold(page, '**/UploadImage');
  await open(page).locator('app-record-card').filter({ hasText: 'Passport' }).getByRole('button', { name: 'Upload' }).click();
  await choosePicture(page);
  await expect(page.locator('ion-loading')).toContainText('Uploading document');
  office.fault('Inbox', { status: 401, times: 1 });
  await openPath(page, '/inbox');
  await page.waitForURL('**/sign-in');
  await page.getByLabel('Username').fill(demoMember(office).number);
  await page.getByLabel('Password', { exact: true }).fill(settings.demoMember.password);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/recharge-home');
});

test('a member saves the three papers', async ({ page, office }) => {
  await signIn(page);
  // The path, the button and a part of the file name. The paths are spelled as the app's routes
  // are and have to stay so.
  for (const [path, name, file] of [['welcome-letter', 'Download welcome letter', 'Welcome'], ['id-card', 'Download ID card', 'ID'], ['register-reciept', 'Download receipt', 'Receipt']]) {
    await openPath(page, `/${path}`);
    const download = page.waitForEvent('download');
    await button(page, name).click();
    expect((await download).suggestedFilename()).toContain(file);
    await page.getByRole('button', { name: 'Okay' }).click();
    await look(page, path);
  }
  // The loop ended on the receipt screen, so this meets the same button again. The text in `e`
  // must reach the member and the loading sign must go.
  office.fault('GetRegisterReciptpdf', { body: { e: 'There is no receipt yet.', r: '' } });
  await button(page, 'Download receipt').click();
  await expect(page.getByRole('alertdialog')).toContainText('There is no receipt yet.');
  await expect(page.locator('ion-loading')).toHaveCount(0);
});

test('the pictures after a registration end at its welcome, which leads on', async ({ page }) => {
  await signIn(page, specialMembers.newcomer.number);
  await openPath(page, '/signup-kyc-upload');
  await button(page, 'Choose File').click();
  await choosePicture(page, 'Gallery');
  // One picture is enough for this step, and NEXT leads on from it. The three that follow are
  // skipped.
  await expect(button(page, 'Choose File')).toBeDisabled();
  await look(page, 'signup-kyc');
  await button(page, 'NEXT').click();
  for (const title of ['AADHAR CARD FRONT', 'AADHAR CARD BACK', 'PASSBOOK']) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await button(page, 'SKIP').click();
  }
  await look(page, 'signup-success-after-pictures');
  await button(page, 'Continue').click();
  await expect(page).toHaveURL(/recharge-home$/);
});
