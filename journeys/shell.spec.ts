/*
 * Tests what surrounds the single screens: the start, the end of a login, the lost connection, the
 * back key, screens loaded late, language and currency. Most tests follow one pattern: bring the
 * app to a known state, set a fault on the simulated back office or hold a request, act, and check
 * what the user sees. Order matters in them, because a fault or a hold meets the next matching
 * request and a wait has to begin before the step that fulfils it. Where a choice or a login
 * should last or be gone, a reload proves it.
 */
import type { Page } from '@playwright/test';
import { languages } from '../backoffice/world/company.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { button, demoMember, expect, hold, look, openPath, openWallet, scrollToEnd, signIn, test, toast } from './fixtures.ts';

/**
 * Runs inside the browser, so it may use nothing from this module but its argument. An ion-content
 * scrolls in an inner element that it hands out through a promise; its own scrollTop would tell
 * nothing.
 */
const scrolledTo = (content: Element) => (content as unknown as { getScrollElement(): Promise<Element> }).getScrollElement().then((area) => area.scrollTop);

/**
 * Stands for the phone's back key, which reaches the app as a backbutton event on the document. It
 * is passed to page.evaluate and runs in the page.
 */
const pressBack = () => document.dispatchEvent(new Event('backbutton'));

/** Waits for the menu too: a fault that is set next meets the next start, not this one. */
async function enterHub(page: Page, member?: string): Promise<void> {
  // Begun before the sign-in, since the answer can arrive while that is still running and a later
  // wait would miss it.
  const menu = page.waitForResponse(/GetMemberMenu/);
  await signIn(page, member);
  await menu;
}

/**
 * Ways in which an answer can be useless, from none at all to a body that is no JSON. None has a
 * times, so the fault lasts over several tries until office.mend. Each entry yields two tests
 * below, one for the start and one for the hub.
 */
const answers: [string, object][] = [
  ['no answer', { drop: true }],
  ['an empty answer', { body: '' }],
  ['nonsense', { body: '<html>Bad Gateway</html>' }],
  ['400', { status: 400, body: { errors: { server_error: ['No'] } } }],
  ['500', { status: 500, body: 'Oops' }],
];

for (const [name, fault] of answers) {
  test(`start with ${name} ends on the maintenance screen, not in the dark`, async ({ page, office }) => {
    office.fault('GetAppLoadInformation', fault);
    await page.goto('/');
    await expect(page.getByRole('heading', { name: 'The service cannot be reached' })).toBeVisible();
  });

  test(`the hub with ${name} offers another try`, async ({ page, office }) => {
    await enterHub(page);
    office.fault('GetMemberMenu', fault);
    const retry = page.getByRole('button', { name: 'Try again' });
    // The same failure is met twice, first by a reload and then by the button, so a retry that
    // fails must offer another one. The request is held in each round because the loading text
    // would otherwise be gone too quickly to be seen.
    for (const load of [() => page.reload(), () => retry.click()]) {
      const release = await hold(page, /\/GetMemberMenu/);
      await load();
      await expect(page.getByText('Setting up environment...')).toBeVisible();
      release();
      await expect(retry).toBeVisible();
    }
    office.mend();
    await retry.click();
    await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  });
}

/** Every question for the app-load information. */
function starts(page: Page): string[] {
  const asked: string[] = [];
  page.on('request', (request) => void (request.url().endsWith('/GetAppLoadInformation') && asked.push(request.url())));
  // The array is handed out while still empty and goes on filling. Call this before the page is
  // opened, and read the length at the end.
  return asked;
}

test('a slow server is asked once, before the app is there, and waited for', async ({ page, office }) => {
  const asked = starts(page);
  office.fault('GetAppLoadInformation', { delay: 1500 });
  office.fault('GetLabels', { delay: 500 });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible({ timeout: 10_000 });
  // An answer that takes 1.5 seconds must not provoke a second question.
  expect(asked).toHaveLength(1);
});

test('the logo shows until the app is there, which asks again when the line broke in the meantime', async ({ page, expected }) => {
  expected.push(/ERR_FAILED/);
  const asked = starts(page);
  await page.route('**/GetAppLoadInformation', (route) => route.abort(), { times: 1 });
  // Holding the main script keeps the app from starting, while the page has already sent the first
  // question for the app-load information. That one is aborted, once, so the failure lies before
  // the app's start.
  const release = await hold(page, /\/main-.{8}\.js$/);
  const failed = page.waitForEvent('requestfailed');
  // The load event would wait for the script held above, so this goes on as soon as the page
  // begins to arrive.
  await page.goto('/', { waitUntil: 'commit' });
  await failed;
  await expect(page.locator('app-root')).toHaveCSS('background-image', /svg/);
  // Kept for the comparison below: the waiting screen of the app must have the same ground, or the
  // change from page to app would flash.
  const ground = await page.locator('app-root').evaluate((root) => getComputedStyle(root).backgroundColor);
  // From here on a request for the logo fails. The picture on the sign-in screen must show
  // nevertheless; a naturalWidth of 0 would mean a broken image.
  await page.route('**/logo.svg', (route) => route.abort());
  // Set before the script is released, because the app asks for its texts as soon as it runs.
  // While they are held, the waiting screen stays long enough to be measured.
  const texts = await hold(page, '**/GetLabels');
  release();
  await expect(page.locator('app-sign-in').getByRole('status')).toHaveCSS('background-color', ground);
  texts();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByAltText('Velmora')).not.toHaveJSProperty('naturalWidth', 0);
  await expect(page.locator('app-root')).toHaveCSS('background-image', 'none');
  // The aborted question and the one the app asked itself.
  expect(asked).toHaveLength(2);
});

test('the server announces maintenance', async ({ page, office }) => {
  // No failure but a regular answer with ServiceStatus false, so the server's own message and time
  // appear instead of the text for an unreachable service.
  office.fault('GetAppLoadInformation', { body: { ServiceStatus: false, ServiceDownMessage: 'We are moving house', ServiceUpDateTime: 'Back at 6 pm' } });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'We are moving house' })).toBeVisible();
  await expect(page.getByText('Back at 6 pm')).toBeVisible();
  await look(page, 'service-down');
});

// 401 leads to sign-in without a word being expected, 403 and 410 show the server's reason first.
// The $& in it has a meaning for String.replace, the matched text, so it would come out changed if
// the message were used as a replacement pattern.
for (const [status, says] of [
  [401, undefined],
  [403, 'Your account was blocked ($&)'],
  [410, 'Your account was blocked ($&)'],
] as const) {
  test(`a login that the server ends with ${status} leads to sign-in`, async ({ page, office }) => {
    await enterHub(page);
    office.fault('GetMemberMenu', { status, body: { errors: { LoginError: ['Your account was blocked ($&)'] } }, times: 1 });
    await page.reload();
    if (says) await expect(page.getByRole('alertdialog')).toContainText(says);
    else await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
    await look(page, `login-ended-${status}`);
    // The fault is used up by now, so a login still kept on the device would open the hub here
    // instead of the sign-in screen.
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  });
}

test('after an account is closed the menu names the language that is spoken then, and its dialog marks it', async ({ page, office }) => {
  await enterHub(page, specialMembers.french.number);
  // The member's language is French, yet the sign-in screen, the menu and the marked choice below
  // are English: the closed account's language must not linger in any of the three.
  office.fault('GetMemberMenu', { status: 410, times: 1 });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await openPath(page, '/home');
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByRole('button', { name: 'Language English' }).click();
  await expect(page.getByRole('radio', { name: 'English' })).toBeChecked();
});

test('after the end of a login the app is a guest\'s, and the right password opens it again', async ({ page, office, expected }) => {
  expected.push(/This login has ended/, /status of 401/);
  await openWallet(page, office, '/wallet-account-statement');
  const rows = page.locator('app-report article');
  await expect(rows.first()).toBeVisible();
  // Ends the login on the server alone; the app learns of it when scrolling makes the report ask
  // for more rows and the answer is a 401.
  office.world.logins.clear();
  await scrollToEnd(page);
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  // The former member's rows must have left the page, not just be covered by the sign-in screen.
  await expect(rows).toHaveCount(0);
  // There is no way back into the report: the key asks about leaving the app, and a second press
  // withdraws that question.
  await page.evaluate(pressBack);
  await expect(page.getByRole('alertdialog')).toContainText('leave the app');
  await page.evaluate(pressBack);
  // Just the password is typed, so the username has to be in its field still.
  await page.getByLabel('Password', { exact: true }).fill(settings.demoMember.password);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
});

// A plain text as the body is shown as it is; a page of HTML is replaced by the general message.
for (const [body, says] of [
  ['Compte bloqué', 'Compte bloqué'],
  ['<html>Forbidden</html>', 'Server Error!'],
]) {
  test(`the end of a login is told where the device has no text of its own for it: ${says}`, async ({ page, office }) => {
    await enterHub(page, specialMembers.french.number);
    office.fault('GetMemberMenu', { status: 403, body, times: 1 });
    await page.reload();
    await expect(page.getByRole('alertdialog')).toContainText(says);
  });
}

test('a lost connection covers a half-filled form and its open dialog, and leaves both as they were', { tag: '@browser' }, async ({ page, context, expected }) => {
  test.slow();
  expected.push(/ERR_INTERNET_DISCONNECTED/);
  await signIn(page);
  await openPath(page, '/my-address');
  await page.getByRole('button', { name: 'Edit address' }).last().click();
  const form = page.locator('app-add-address');
  const notice = page.getByRole('heading', { name: 'No Internet Access' });
  // Waits for the notice, so that the steps after it really happen while the form is covered.
  const loseLine = async () => {
    await context.setOffline(true);
    await expect(notice).toBeVisible();
  };
  await form.getByLabel('First name').fill('Amara');
  await form.getByRole('checkbox').click();
  await form.getByLabel('Country').click();
  const search = page.locator('app-search-select input');
  await search.fill('Sing');
  // Read with the choice dialog open above the form. It has to be greater than 0, as checked
  // further down, because a form thrown back to its top would otherwise pass the comparison too.
  const place = await form.locator('ion-content').evaluate(scrolledTo);
  // Collects from here until the line is back. Empty at the end, it shows that neither losing nor
  // regaining the connection reloads or asks for anything.
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));

  await loseLine();
  await expect(page.getByRole('dialog', { name: 'No Internet Access' })).toBeFocused();
  await look(page, 'connection-lost');
  // Neither key may reach what lies below: Tab would move the focus out of the notice, Escape
  // would close the choice dialog. The focus and the text found in the search field afterwards
  // prove both.
  for (const key of ['Tab', 'Tab', 'Tab', 'Escape']) await page.keyboard.press(key);
  // While the notice is up, back does not close the covered dialog but asks about leaving; the
  // next press takes the question away.
  await page.evaluate(pressBack);
  await expect(page.getByRole('alertdialog')).toContainText('leave the app');
  await page.evaluate(pressBack);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await context.setOffline(false);
  await expect(notice).toHaveCount(0);
  await expect(search).toBeFocused();
  await expect(search).toHaveValue('Sing');
  expect(asked).toEqual([]);
  expect(place).toBeGreaterThan(0);
  expect(await form.locator('ion-content').evaluate(scrolledTo)).toBe(place);
  // With the line restored, back means the choice dialog again, and the form below still has its
  // name and its tick.
  await page.evaluate(pressBack);
  await expect(search).toHaveCount(0);
  await expect(form.getByLabel('First name')).toHaveValue('Amara');
  await expect(form.getByRole('checkbox')).toBeChecked();

  // The save is under way when the line goes, and the request is let go only after that, so it
  // fails behind the notice.
  const answer = await hold(page, '**/AddressEdit');
  await form.getByRole('button', { name: 'Save' }).click();
  await loseLine();
  answer();
  // A trial click does the checks of a click without clicking, among them that the element itself
  // would be hit. It passes only if the toast lies above the notice.
  await page.locator('ion-toast', { hasText: 'Something went wrong' }).getByText('Something').click({ trial: true });
  await look(page, 'connection-lost-told');
  await context.setOffline(false);
  await expect(notice).toHaveCount(0);
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form).toHaveCount(0);
});

test('back closes a question first, then leaves one screen, and asks before it ends the app', async ({ page }) => {
  await signIn(page);
  await openPath(page, '/inbox');
  await page.locator('app-message-row').first().getByRole('button').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.evaluate(pressBack);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // The list is still hidden, so the first press took just the question and left the message open.
  await expect(page.locator('app-message-row').first()).toBeHidden();
  await page.evaluate(pressBack);
  await expect(page.locator('app-message-row').first()).toBeVisible();
  await page.evaluate(pressBack);
  await expect(page.getByRole('alertdialog')).toContainText('leave the app');
  // A press on the question about leaving means no: it closes, and the inbox stays.
  await page.evaluate(pressBack);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page.locator('app-message-row').first()).toBeVisible();
});

test('back closes what lies on top: the menu, a choice above its dialog, the dialog', async ({ page, office }) => {
  await openWallet(page, office, '/wallet-account-statement');
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
  await page.evaluate(pressBack);
  await expect(page.getByRole('navigation')).toBeHidden();
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Transaction type').click();
  await expect(page.getByRole('radio').first()).toBeVisible();
  // One press, one layer: the choice goes and the dialog below it stays until the next.
  await page.evaluate(pressBack);
  await expect(page.getByRole('radio')).toHaveCount(0);
  await expect(page.locator('ion-modal')).toBeVisible();
  await page.evaluate(pressBack);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a screen or a dialog whose file does not arrive says so, and opens at the next tap', async ({ page, expected }) => {
  expected.push(/ERR_FAILED/);
  await signIn(page);
  const menu = page.getByRole('navigation');
  const missing = page.locator('ion-toast', { hasText: 'could not be loaded' });
  for (const [row, opened] of [
    ['Close account', page.getByRole('heading', { name: 'Close Account' })],
    ['Language English', page.getByRole('radio', { name: 'English' })],
  ] as const) {
    // Scripts already loaded go on working; what fails is the one fetched when the menu entry is
    // tapped.
    await page.route(/\.js$/, (route) => route.abort());
    await page.getByRole('button', { name: 'Menu' }).click();
    await menu.getByRole('button', { name: row }).click();
    await expect(missing).toBeVisible();
    // The message must be gone before the next round, which would otherwise take the old one for
    // its own.
    await expect(missing).toHaveCount(0, { timeout: 10_000 });
    await page.unroute(/\.js$/);
    await page.getByRole('button', { name: 'Menu' }).click();
    await menu.getByRole('button', { name: row }).click();
    await expect(opened).toBeVisible();
  }
});

test('once a new release has taken the files away, members are asked to load it', { tag: '@browser' }, async ({ page, expected }) => {
  expected.push(/close-account-page/);
  // An older iPhone has none.
  await page.addInitScript(() => Reflect.deleteProperty(AbortSignal, 'timeout'));
  await signIn(page);
  const closeAccount = async () => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('navigation').getByRole('button', { name: 'Close account' }).click();
  };
  await page.route(/close-account-page/, (route) => route.fulfill({ status: 404 }));
  // Answers one request for the start page with a main script of another name, which is how the
  // app can tell a new release from a mere failure. Set after the sign-in, so that the app's own
  // check uses it up and the reload gets the real page.
  await page.route(/\/$/, (route) => route.fulfill({ body: '<script src="main-NEXT.js" type="module"></script>' }), { times: 1 });
  await closeAccount();
  await expect(page.getByRole('alertdialog')).toContainText('a new version');
  await Promise.all([page.waitForEvent('load'), page.getByRole('button', { name: 'OK' }).click()]);
  // The screen is still missing after the reload, but the start page now names the running script.
  // So the plain message comes, not the question again, which would send members round in a
  // circle.
  await closeAccount();
  await toast(page, 'could not be loaded');
});

test('a browser that keeps nothing lets a member in all the same', async ({ page }) => {
  await page.addInitScript(() => {
    // Replaces the method on the prototype before any script of the page runs, so localStorage and
    // sessionStorage both refuse to write.
    Storage.prototype.setItem = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  });
  await signIn(page);
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
});

test('without the server\'s menu a member has the app\'s own, and the way out', async ({ page, office }) => {
  office.fault('GetMemberMenu', { status: 500 });
  await signIn(page);
  // The fault has no end, so the hub stays without its content. Focus on the retry and a changed
  // page title show that the sign-in has been left all the same.
  await expect(page.locator('app-try-again')).toBeFocused();
  await expect(page).not.toHaveTitle(/Sign in/);
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.getByRole('navigation');
  await expect(menu.getByText('Dashboard')).toBeVisible();
  await look(page, 'menu-without-server');
  await menu.getByText('Sign out').click();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
});

test('a screen opened in place of the hub leads back to it, by its arrow, by the browser and by the phone', async ({ page }) => {
  await signIn(page);
  const hub = page.locator('app-recharge-home');
  // Each way back starts from a hub that is gone from the document, not merely hidden, so it has
  // to be built anew every time.
  for (const back of [() => button(page, 'Back').click(), () => page.goBack(), () => page.evaluate(pressBack)]) {
    await hub.getByRole('button', { name: 'Airtime' }).click();
    await expect(hub).toHaveCount(0);
    await back();
    await expect(hub).toBeVisible();
  }
});

test('a double tap opens a screen in place of the hub, not on top of it', async ({ page }) => {
  await signIn(page);
  await page.getByRole('button', { name: 'Airtime' }).dblclick();
  await expect(page.locator('ion-segment')).toBeVisible();
  // Zero hubs in the document means the second tap has not left one lying under the new screen.
  await expect(page.locator('app-recharge-home')).toHaveCount(0);
});

test('a member changes language and currency; open screens, the menu and the next start follow', async ({ page, office }) => {
  await signIn(page);
  const menu = page.getByRole('navigation');
  const openMenu = () => page.getByRole('button', { name: 'Menu' }).click();
  await openMenu();
  await menu.getByText('Dashboard').click();
  await expect(page.getByRole('heading', { name: 'Dashboard' })).toBeVisible();

  await openMenu();
  await menu.getByRole('button', { name: 'Language English' }).click();
  await page.getByRole('radio', { name: 'Français' }).click();
  await look(page, 'select-language');
  // The first save is refused and the dialog stays open with its choice, so Save can be pressed
  // again. The second is slow, and the dialog is closed before its answer: the language must
  // change nevertheless, on the open dashboard too.
  office.fault('UpdateMemberAppSetting', { status: 400, body: { errors: { server_error: ['Not now'] } }, times: 1 });
  await page.getByRole('button', { name: 'Save' }).click();
  await toast(page, 'Not now');
  office.fault('UpdateMemberAppSetting', { delay: 500 });
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: 'Tableau de bord' })).toBeVisible();

  await openMenu();
  await expect(menu.getByText('Mon réseau')).toBeVisible();
  await menu.getByRole('button', { name: 'Devise Indian rupee' }).click();
  await page.getByRole('radio', { name: 'US dollar' }).click();
  await look(page, 'select-currency');
  await page.getByRole('button', { name: 'Enregistrer' }).click();
  await expect(page.getByText(/^\$[\d,.]+$/).first()).toBeVisible();

  // Both choices must outlast the reload, the language on the hub and the currency in the menu.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Crédit téléphonique' })).toBeVisible();
  await openMenu();
  await expect(menu.getByRole('button', { name: 'Devise US dollar' })).toBeVisible();
});

test('screen readers hear the language that is spoken, and the app again once all dialogs have gone', async ({ page, office }) => {
  const member = office.world.members.find(({ number }) => number === settings.demoMember.number)!;
  // Changed in the back office before the sign-in, so the app learns the language from the
  // member's login rather than from a choice on the device.
  Object.assign(member, { language: languages[1], walletPassword: '1234' });
  await signIn(page);
  await expect(page.locator('html')).toHaveAttribute('lang', 'fr');
  await openPath(page, '/wallet-account-statement');
  await page.locator('ion-input input').fill('1234');
  await page.locator('ion-button[type="submit"]').click();
  await page.getByRole('button', { name: 'Filtrer' }).click();
  await page.locator('app-date-field ion-input').first().click();
  await expect(page.locator('ion-datetime')).toContainText(new Intl.DateTimeFormat('fr', { month: 'long' }).format());
  await expect(page.getByRole('button', { name: 'Mois précédent' })).toBeVisible();
  await look(page, 'calendar');
  // With a dialog open, the screens below are hidden from screen readers. The next step changes
  // the screen while the filter and the calendar are both open; if the mark stayed when they go,
  // the app would be silent from then on.
  await expect(page.locator('ion-router-outlet')).toHaveAttribute('aria-hidden', 'true');
  await openPath(page, '/dashboard');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.locator('ion-router-outlet')).not.toHaveAttribute('aria-hidden');
});

test('a currency whose answer is lost is settled with the server before anything else, also at the next start', async ({ page, office }) => {
  const member = demoMember(office);
  await enterHub(page);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Currency Indian rupee' }).click();
  await page.getByRole('radio', { name: 'US dollar' }).click();
  // Here the change reaches the server and just the answer is lost: the member has US dollars
  // there, as checked below, while the app cannot know it.
  office.fault('UpdateMemberCurrency', { drop: 'late' });
  await page.getByRole('button', { name: 'Save' }).click();
  const question = page.getByRole('alertdialog').filter({ hasText: 'not certain in which currency' });
  await expect(question).toBeVisible();
  await look(page, 'currency-unknown');
  expect(member.currency.name).toBe('US dollar');

  // The doubt must survive a restart. The fault is still on, so the question returns before the
  // hub can be used.
  await page.reload();
  await expect(question).toBeVisible();
  office.mend();
  await question.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  // Trying again settles on the former currency: the server goes from US dollar back to Indian
  // rupee.
  expect(member.currency.name).toBe('Indian rupee');
});

test('a guest changes language and currency, and finds them again at the next start', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  await openPath(page, '/recharge-home');
  const menu = page.getByRole('navigation');
  // The currency comes first because the controls are found by their English names; after the
  // change to French neither its menu entry nor Save would be found.
  for (const [control, choice] of [
    ['Currency Indian rupee', 'US dollar'],
    ['Language English', 'Français'],
  ]) {
    await page.getByRole('button', { name: 'Menu' }).click();
    await menu.getByRole('button', { name: control }).click();
    await page.getByRole('radio', { name: choice }).click();
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(page.getByRole('radio')).toHaveCount(0);
  }
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(menu.getByText('Accueil')).toBeVisible();
  // A guest has no login to restore, so the start shows the sign-in screen, in French already; the
  // currency is looked up in the menu afterwards.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Se connecter' })).toBeVisible();
  await openPath(page, '/recharge-home');
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(menu.getByRole('button', { name: 'Devise US dollar' })).toBeVisible();
});

test('a script that got into the page does not run', async ({ page, expected }) => {
  expected.push(/Content Security Policy/);
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeVisible();
  const refused = page.waitForEvent('console', (message) => message.text().includes('Content Security Policy'));
  // A script element inserted this way would not run in any case, so an event handler is used: the
  // picture fails to load, and its handler would write a title if the policy let it.
  await page.evaluate(() => document.body.insertAdjacentHTML('beforeend', '<img src="none" alt="" onerror="this.title = localStorage.length">'));
  // Without waiting for the refusal, the missing title might only mean that the picture had not
  // failed yet.
  await refused;
  await expect(page.locator('img[src="none"]')).not.toHaveAttribute('title');
});
