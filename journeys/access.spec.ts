/*
 * Plays through what members do around signing in: passwords, recovery, one-time codes, closing
 * the account and screens opened by path. The tests drive a page against the office, whose answers
 * can be delayed, replaced or failed through office.fault and whose world can be read for codes
 * and stored passwords. Faults are set before the step whose request they should meet. Those with
 * times give way to the usual answers after that many requests.
 */
import type { Page } from '@playwright/test';
import { secret } from '../backoffice/call.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { choose, expect, look, openPath, signIn, test, toast } from './fixtures.ts';

test('a member signs in, comes back after a reload, and signs out', async ({ page, office }) => {
  await signIn(page);
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  await look(page, 'home');
  // After a reload the menu is there without signing in again, so the login has outlived the page.
  await page.reload();
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.getByRole('navigation');
  await expect(menu.getByText('Amara Okafor-Dlamini')).toBeVisible();
  await menu.getByText('E-wallet').click();
  await look(page, 'side-menu');
  await menu.getByText('Sign out').click();
  await expect(page.getByLabel('Username')).toHaveValue(settings.demoMember.number);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  expect(office.reports).toEqual([]);
});

test('the form says what is missing and what the server refuses', async ({ page, expected }) => {
  expected.push(/400/);
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'sign-in-missing');
  await page.getByLabel('Username').fill(settings.demoMember.number);
  await page.getByLabel('Password', { exact: true }).fill('wrong');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await toast(page, 'password');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeEnabled();
});

test('a refusal is told even when the file that shows it comes late, but once, and not on another screen', async ({ page, expected }) => {
  // The wrong passwords are answered with 400, and the blocked file fails with ERR_FAILED.
  expected.push(/400/, /ERR_FAILED/);
  const toasts = page.locator('ion-toast');
  // Blocks the file that shows toasts, tries the passwords one after the other and sees that
  // nothing appears, then lets the file through. What was held back can show only after that.
  const signInWith = async (...passwords: string[]) => {
    // The block stands before the page opens, since a file that is loaded already could not be
    // held up.
    await page.route(/toast-controller/, (route) => route.abort());
    await page.goto('/');
    for (const password of passwords) {
      await page.getByLabel('Username').fill(settings.demoMember.number);
      await page.getByLabel('Password', { exact: true }).fill(password);
      await page.getByRole('button', { name: 'Sign in' }).click();
      await page.waitForTimeout(1000);
      expect(await toasts.count()).toBe(0);
    }
    await page.unroute(/toast-controller/);
  };
  // Two refusals wait for the file, but one toast is due. The extra 1.1 seconds leave time for a
  // second to turn up.
  await signInWith('wrong', 'wrong again');
  await toast(page, 'password');
  await page.waitForTimeout(1100);
  expect(await toasts.count()).toBe(1);

  // Here the right password follows the wrong one, so the refusal is out of date by the time the
  // file can load and must not show on the home screen.
  await signInWith('wrong', settings.demoMember.password);
  await page.waitForTimeout(1500);
  expect(await toasts.count()).toBe(0);
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
});

/**
 * Labels match by part of their text unless exact is set: 'New password' would also find 'Confirm
 * new password'.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

/**
 * Runs inside the browser through evaluate, so it can use nothing else from this file. An event
 * made by a script puts no text in the field; that is left to the app's own paste handler.
 */
function paste(input: Element, text: string): void {
  const clipboardData = new DataTransfer();
  clipboardData.setData('text', text);
  input.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
}

/**
 * Stops after sending the form; whether a code is asked for next is up to the caller.
 */
async function changePassword(page: Page, old: string, next: string): Promise<void> {
  await field(page, 'Current password').fill(old);
  await field(page, 'New password').fill(next);
  await field(page, 'Confirm new password').fill(next);
  await page.getByRole('button', { name: 'Change password' }).click();
}

test('a member who forgot the password gets back in, and into the app', async ({ page, office }) => {
  const { number } = settings.demoMember;
  const recover = async (name: string, outcome: string) => {
    await page.getByRole('button', { name: 'Forgot password?' }).click();
    // The form behind the dialog keeps its own username, so there are two and the last is the
    // dialog's. Back at one, the dialog is gone.
    await expect(field(page, 'Username')).toHaveCount(2);
    await field(page, 'Username').last().fill(name);
    await look(page, 'forgot-password');
    await page.getByRole('button', { name: 'Recover password' }).click();
    await expect(page.getByRole('status')).toContainText(outcome);
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(field(page, 'Username')).toHaveCount(1);
  };
  await page.goto('/');
  await recover('nobody', 'could not be sent');
  await recover(number, 'We have sent you');

  await field(page, 'Username').fill(number);
  // The code just sent serves as the password for now, and again below as the current one to be
  // replaced.
  await field(page, 'Password').fill(office.world.codes.latest);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('heading', { name: 'Change password' })).toBeVisible();
  await changePassword(page, office.world.codes.latest, 'a new one');
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByText('Home').click();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
});

test('who must choose a new password hears of a lost payment after that, and is led to where it shows', { tag: '@browser' }, async ({ page, office }) => {
  const { number, customerId } = office.world.members.find((member) => member.number === specialMembers.newPassword.number)!;
  const { password } = settings.demoMember;
  await page.goto('/');
  // The lost payment is kept under the customer id, with the path where its outcome shows.
  const lost = { [customerId]: { header: 'Transfer money', outcome: '/my-address' } };
  // Session storage belongs to the site that is open, so the page is loaded first; the entry must
  // be there before sign-in.
  await page.evaluate((text) => sessionStorage.setItem('openpayment', text), JSON.stringify(lost));
  await field(page, 'Username').fill(number);
  await field(page, 'Password').fill(password);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('heading', { name: 'Change password' })).toBeVisible();
  await changePassword(page, password, 'a new one');
  await page.getByRole('alertdialog').filter({ hasText: 'may have gone through' }).getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/my-address');
});

test('recovery that answers late leaves members where they are', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/forgot-password');
  // Two seconds leave time to go back and close the form while the answer is on its way.
  office.fault('PasswordRecoverySend', { delay: 2000 });
  await field(page, 'Username').fill('nobody');
  await field(page, 'Username').press('Enter');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('status')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
});

test('a sign-in that answers late leaves a newcomer at the registration', async ({ page, office }) => {
  await page.goto('/');
  office.fault('Login/Token', { delay: 1500 });
  await page.getByLabel('Username').fill(settings.demoMember.number);
  await page.getByLabel('Password', { exact: true }).fill(settings.demoMember.password);
  // Waiting starts before the click, or the answer could pass unnoticed; it is awaited only after
  // the change of screen.
  const answer = page.waitForResponse('**/Login/Token');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Register' }).click();
  await answer;
  // Gives the app half a second to react to the late answer, which must not move the newcomer.
  await page.waitForTimeout(500);
  await expect(page.getByLabel('Sponsor number')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeEnabled();
});

test('a new password needs the code that was sent; the login goes on with it', async ({ page, office }) => {
  const { number, password } = settings.demoMember;
  await signIn(page);
  await openPath(page, '/change-password');
  // Touching the field and leaving it empty is enough for its message, while the untouched ones
  // stay quiet.
  await field(page, 'Current password').focus();
  await field(page, 'Current password').blur();
  await expect(page.getByRole('alert')).toHaveText('Enter your current password.');
  await field(page, 'New password').fill('short');
  await field(page, 'Confirm new password').fill('other');
  const faults = ['Enter your current password.', 'The password must have at least 6 characters.', 'The passwords do not match.'];
  await expect(page.getByRole('alert')).toHaveText(faults);
  await expect(page.getByRole('button', { name: 'Change password' })).toBeDisabled();
  await look(page, 'change-password');
  // 36 characters pass as the current password, while 26 are too many for a new one: the single
  // message shows that the limit of 20 holds for the new one alone.
  await field(page, 'Current password').fill('a present password that is very long');
  await field(page, 'New password').fill('a new one that is too long');
  await field(page, 'Confirm new password').fill('a new one that is too long');
  await expect(page.getByRole('alert')).toHaveText('The password can have up to 20 characters.');

  // The first try fails and the second click sends the same form, so what was typed has to survive
  // the error.
  office.fault('ChangePassword', { status: 500, times: 1 });
  await changePassword(page, password, 'much better');
  await toast(page, 'Server Error!');
  await page.getByRole('button', { name: 'Change password' }).click();
  const code = field(page, 'Enter OTP');
  await expect(code).toBeFocused();
  await look(page, 'one-time-code');
  await code.fill('1');
  await code.press('Enter');
  await toast(page, 'This code is wrong');
  await page.getByRole('button', { name: 'Change password' }).click();

  office.fault('ReSendChangePasswordOTP', { body: { e: '', r: '' }, times: 1 });
  await page.getByRole('button', { name: 'Resend' }).click();
  await toast(page, 'Server Error!');
  // Kept to tell the new code from the old: the click can return before the office has made one,
  // hence the poll.
  const outdated = office.world.codes.latest;
  await page.getByRole('button', { name: 'Resend' }).click();
  await expect.poll(() => office.world.codes.latest).not.toBe(outdated);
  // Pasted with spaces, before the code and before its last three signs: 123456 would become ' 123
  // 456', and has to be accepted all the same.
  await code.evaluate(paste, ' ' + office.world.codes.latest.replace(/(?=.{3}$)/, ' '));
  await page.getByRole('button', { name: 'Verify OTP' }).click();
  await toast(page, 'Your password has been changed');
  await expect(field(page, 'New password')).toHaveValue('');

  await page.reload();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  expect(office.world.members.find((member) => member.number === number)?.password).toBe('much better');
});

test('a login that ends while a dialog is open leads to sign-in, without the dialog', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/change-password');
  await changePassword(page, settings.demoMember.password, 'much better');
  // The 401 ends the login from the server's side while the code dialog is still open.
  office.fault('ReSendChangePasswordOTP', { status: 401, body: 'Signed in elsewhere' });
  await page.getByRole('button', { name: 'Resend' }).click();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a member asks for the account to be closed, and keeps it after all', async ({ page, office, expected }) => {
  expected.push(/Executing inline event handler/);
  // The bold word must reach the screen and the picture must not; its address is not meant to
  // load, which would set off its onerror.
  const Body = '<p>Think <b>twice</b>.</p><img src="x" onerror="document.title = \'broken into\'">';
  office.fault('GetTopicReport', { body: { Status: true, r: secret({ Title: '', Body }) } });
  // Fails once, so the first visit shows an error and Try again brings the text.
  office.fault('GetDeleteAccountRequest', { status: 500, times: 1 });
  await signIn(page);
  await openPath(page, '/about-terms-privacy');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('b', { hasText: 'twice' })).toBeVisible();
  await expect(page.locator('img[src="x"]')).toHaveCount(0);

  const close = page.getByRole('button', { name: 'Close Account' });
  await close.click();
  await toast(page, 'Choose a reason');
  await choose(page, 'Reason', 'I have another account');
  await look(page, 'close-account');
  await close.click();
  await expect(page.getByRole('alertdialog')).toContainText('in 30 days');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(close).toBeEnabled();
  // A request does not wait for the text.
  await page.route('**/GetTopicReport**', () => undefined, { times: 1 });
  await close.click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('I have another account')).toBeVisible();
  await look(page, 'close-account-requested');
  await page.getByRole('button', { name: 'Withdraw request' }).click();
  await expect(close).toBeVisible();
});

test('nobody closes the account before what that means has come, or where the server refuses', async ({ page, office }) => {
  // The text and the state of the request are both needed: first the state is refused, then the
  // text fails, and only the third load offers the button.
  office.fault('GetDeleteAccountRequest', { body: { e: 'Not today.', r: '', h: '' }, times: 1 });
  await signIn(page);
  await openPath(page, '/about-terms-privacy');
  await toast(page, 'Not today.');
  office.fault('GetTopicReport', { status: 500, times: 1 });
  await page.getByRole('button', { name: 'Try again' }).click();
  await toast(page, 'Server Error!');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Close Account' })).toBeVisible();
  await expect(page.getByText('your place in the network is given up')).toBeVisible();
});

test('screens of a fingerprint and a mobile number to come open by their paths', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/biometric-security-page');
  await expect(page.getByRole('switch', { name: 'Use my fingerprint' })).not.toBeChecked();
  await look(page, 'fingerprint');
  await openPath(page, '/verify-mobile');
  await choose(page, 'Country', 'Nepal');
  await expect(page.getByText('+977')).toBeVisible();
  await look(page, 'verify-mobile');
  await page.getByRole('button', { name: 'Accept and continue' }).click();
  await expect(field(page, 'Enter OTP')).toBeVisible();
  await look(page, 'verify-otp');
  // Closing the code dialog leads back to the number, with the chosen country kept.
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('+977')).toBeVisible();
});
