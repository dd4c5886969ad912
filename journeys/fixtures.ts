import { expect, test as base, type Locator, type Page } from '@playwright/test';
import axe from 'axe-core';
import texts from '../backoffice/labels/texts.json' with { type: 'json' };
import { startBackOffice, type BackOffice } from '../backoffice/back-office.ts';
import type { Member } from '../backoffice/world/members.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { phone, type Call, type System } from './phone.ts';

interface Fixtures {
  /** Runs the journey on a simulated phone in place of a browser. */
  system: System | undefined;
  /** What the app has asked of the phone. */
  calls: Call[];
  /** The server behind the app; its world starts afresh for each test. */
  office: BackOffice;
  /** A test adds a pattern for each mistake that it means to cause; any other fails it. Faults of the office are in it already. */
  expected: RegExp[];
}

export const test = base.extend<Fixtures, { standIn: BackOffice }>({
  standIn: [
    async ({}, use) => {
      const standIn = await startBackOffice({ port: 0, settings, site: 'dist' });
      await use(standIn);
      await standIn.stop();
    },
    { scope: 'worker' },
  ],
  office: async ({ standIn, expected }, use) => {
    standIn.reset();
    const fault: BackOffice['fault'] = (action, how) => {
      expected.push(new RegExp(`^Console: Failed to load resource.*/${action}\\b`));
      standIn.fault(action, how);
    };
    await use(Object.create(standIn, { fault: { value: fault } }) as BackOffice);
  },
  baseURL: ({ standIn }, use) => use(standIn.url),
  expected: ({}, use) => use([]),
  system: [undefined, { option: true }],
  calls: ({}, use) => use([]),
  page: async ({ page, office, expected, system, calls }, use) => {
    const mistakes = new Set<string>();
    page.on('pageerror', (error) => mistakes.add(`Error: ${error.stack ?? error.message}`));
    page.on('console', (message) => {
      if (message.type() === 'error') mistakes.add(`Console: ${message.text()} ${message.location().url}`);
    });
    await page.exposeFunction('noteLabelKey', (key: string) => void mistakes.add(`Label key shown: ${key}`));
    await page.addInitScript(watchForLabelKeys, labelKeys);
    if (system) await phone(page, system, calls);
    await page.addLocatorHandler(page.locator(changing).first(), () => Promise.resolve());
    await use(page);
    office.reports.forEach((report) => mistakes.add(`Server: ${report}`));
    expect([...mistakes].filter((mistake) => !expected.some((pattern) => pattern.test(mistake)))).toEqual([]);
  },
});

export { expect };

/** Keys that cannot be mistaken for a text; ordinary words such as "Direct" are both. */
const spoken = new Set(Object.values(texts).flatMap(({ en, fr }) => [en.toLowerCase(), fr.toLowerCase()]));
const labelKeys = Object.keys(texts)
  .filter((key) => !/^[A-Z][a-z]+( [a-z]+)*$/.test(key))
  .map((key) => key.trim().toLowerCase())
  .filter((key) => !spoken.has(key));

/** Runs in the page, before the app. */
function watchForLabelKeys(labelKeys: string[]): void {
  const known = new Set(labelKeys);
  const dotted = /^(?!www\.)[a-z][\w-]*(\.[a-z][\w-]*){2,}$/;
  const { noteLabelKey } = window as unknown as { noteLabelKey: (key: string) => void };
  const read = (text: string | null) => {
    const word = text?.trim().toLowerCase();
    if (word && (known.has(word) || dotted.test(word))) noteLabelKey(word);
  };
  const scan = (node: Node) => {
    if (node instanceof Text) return read(node.data);
    if (node instanceof Element) ['aria-label', 'placeholder'].forEach((name) => read(node.getAttribute(name)));
    if (!(node instanceof HTMLStyleElement || node instanceof HTMLScriptElement)) node.childNodes.forEach(scan);
  };
  const watch = (root: Node) =>
    new MutationObserver((records) => {
      for (const { target, addedNodes, attributeName } of records) {
        if (attributeName) read((target as Element).getAttribute(attributeName));
        else (target instanceof Text ? [target] : addedNodes).forEach(scan);
      }
    }).observe(root, { subtree: true, childList: true, characterData: true, attributeFilter: ['aria-label', 'placeholder'] });

  watch(document);
  const attachShadow = Element.prototype.attachShadow;
  Element.prototype.attachShadow = function (init) {
    const root = attachShadow.call(this, init);
    watch(root);
    return root;
  };
}

export const demoMember = ({ world }: BackOffice): Member => world.members.find(({ number }) => number === settings.demoMember.number)!;

export async function signIn(page: Page, member?: string): Promise<void> {
  await page.goto('/');
  await signInHere(page, member);
}

/** On the page that is open: one that loads anew no longer knows what went on. */
export async function signInHere(page: Page, member = settings.demoMember.number): Promise<void> {
  await page.getByLabel('Username').fill(member);
  await page.getByLabel('Password', { exact: true }).fill(settings.demoMember.password);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/recharge-home');
}

/** Goes to a screen as a link inside the app does: nothing loads again, the login stays. */
export async function openPath(page: Page, path: string): Promise<void> {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}

/** The server no longer knows the login, which the app hears on the next screen. */
export async function endLogin(page: Page, { world }: BackOffice): Promise<void> {
  world.logins.clear();
  await openPath(page, '/my-address');
  await page.waitForURL('**/sign-in');
}

/** The payment page, which opens once the member has read the warning. */
export async function openPayment(page: Page): Promise<Page> {
  const opened = page.waitForEvent('popup');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  return opened;
}

/** From the payment page on to a bank's own site, which the app can neither read nor close. */
export async function goToBank(payment: Page): Promise<void> {
  await payment.evaluate(() => location.assign(`http://localhost:${location.port}/assets/logo.svg`));
  await payment.waitForURL(/localhost/);
}

const shown = '.ion-page:not(.ion-page-hidden, .ion-page-invisible)';
/** While one screen follows another, both are there: taps and expectations wait until that is over. */
const changing = `ion-router-outlet > .ion-page-invisible:not(.ion-page-hidden), ion-router-outlet > ${shown} ~ ${shown}`;
/** The screen on top; dialogs are beside it. There is none while one screen follows another. */
export const open = (page: Page): Locator => page.locator(`ion-router-outlet:not(:has(> ${shown} ~ ${shown})) > ${shown}`);
export const button = (page: Page, name: string | RegExp): Locator => open(page).getByRole('button', { name, exact: true });
export const toast = (page: Page, text: string | RegExp): Promise<void> => expect(page.locator('ion-toast').filter({ hasText: text })).toBeVisible();

/** Keeps the requests to an address waiting until the answer is called, all or the next few. */
export async function hold(page: Page, address: string | RegExp, times?: number): Promise<() => void> {
  let release!: () => void;
  const released = new Promise<void>((done) => (release = done));
  await page.route(address, async (route) => {
    await released;
    await route.continue();
  }, { times });
  return release;
}

/** For tests that are not about the gate: the member has a wallet password, and enters it on the first wallet screen. */
export async function openWallet(page: Page, office: BackOffice, path: string): Promise<void> {
  demoMember(office).walletPassword = '1234';
  await signIn(page);
  await openPath(page, path);
  await enterPassword(page, '1234');
}

/** For tests that are not about the gate of the e-pins. The member has a wallet password, too, to pay with. */
export async function openEpins(page: Page, office: BackOffice, path: string): Promise<void> {
  Object.assign(demoMember(office), { pinPassword: '1234', walletPassword: '4321' });
  await signIn(page);
  await openPath(page, path);
  await enterPassword(page, '1234');
}

/** On the card of a gate. A dialog that is closing would take the keys. */
export async function enterPassword(page: Page, password: string): Promise<void> {
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByLabel('Enter your password').fill(password);
  await page.getByLabel('Enter your password').press('Enter');
}

/** Draws the open screen down with a finger, as one does to see what is new. A dialog that is closing would take the touch. */
export async function pullDown(page: Page): Promise<void> {
  await expect(page.locator('ion-modal')).toHaveCount(0);
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 200, y: 250 });
  for (let y = 270; y <= 550; y += 20) await touch('touchMove', { x: 200, y });
  await touch('touchEnd');
  // What was drawn too short goes back for half a second; leaving the screen meanwhile breaks that.
  await page.waitForTimeout(600);
}

/** Moves a finger from the left edge of the screen to the right: it brings the menu, or leads back on an iPhone. */
export async function swipeFromEdge(page: Page): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  for (const x of [5, 80, 160, 240, 320]) await finger.send('Input.dispatchTouchEvent', { type: x === 5 ? 'touchStart' : 'touchMove', touchPoints: [{ x, y: 400 }] });
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** In a choice field, whose options come in an alert or in a sheet. */
export async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.getByLabel(field, { exact: true }).filter({ visible: true }).last().click();
  const alert = page.locator('ion-alert');
  const sheet = page.locator('ion-action-sheet');
  await alert.getByRole('radio', { name: option, exact: true }).or(sheet.getByRole('button', { name: option, exact: true })).click();
  if (await alert.count()) await alert.getByRole('button', { name: 'OK' }).click();
  await expect(alert.or(sheet)).toHaveCount(0);
}

/** In a field that opens a list to search in: countries, states and cities. */
export async function choosePlace(page: Page, field: string, name: string): Promise<void> {
  await open(page).getByRole('textbox', { name: field, exact: true }).click();
  await page.locator('app-search-select').getByRole('button', { name, exact: true }).click();
  await expect(page.locator('app-search-select')).toHaveCount(0);
}

/** Chooses a day of this month in a date field. */
export async function chooseDay(page: Page, field: string, day: number): Promise<void> {
  await page.getByLabel(field, { exact: true }).click();
  await page.getByRole('button', { name: new RegExp(`, \\w+ ${day}$`) }).click();
  await expect(page.locator('ion-datetime')).toHaveCount(0);
}

/** As far down as the open report, or another screen, goes by now; more rows may follow. */
export const scrollToEnd = (page: Page, screen = page.locator('app-report')): Promise<void> =>
  screen.locator('ion-content').evaluate((content) => (content as unknown as { scrollToBottom(): Promise<void> }).scrollToBottom());

/** Everybody can use the screen, in light and in dark. With LOOK=1 keeps a picture of it, to be looked at by people. */
export async function look(page: Page, name: string): Promise<void> {
  test.setTimeout(test.info().timeout + 10_000);
  expect.soft(await barriers(page), `${name} has no barriers`).toEqual([]);
  await page.emulateMedia({ colorScheme: 'dark' });
  expect.soft(await barriers(page, ['color-contrast']), `${name} is clear in the dark`).toEqual([]);
  await page.emulateMedia({ colorScheme: null });
  if (!process.env.LOOK) return;
  await page.waitForLoadState('networkidle');
  // Sheets and dialogs come in first; a picture that stops their animations would leave them outside.
  await page.waitForTimeout(500);
  await page.screenshot({ path: `looks/${name}.png` });
}

/** What the accessibility engine finds on the open screen. What it finds only while screens change does not count. */
async function barriers(page: Page, rules?: string[]): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  if (!(await brokenRules(page, rules)).length) return [];
  await page.waitForTimeout(1000);
  return brokenRules(page, rules);
}

/** Each with the element that breaks it. */
const brokenRules = (page: Page, rules?: string[]): Promise<string[]> =>
  page.evaluate(async (rules) => {
    // Colours would change element by element, from the outside in. What has a style of its own takes a few frames all the same.
    const still = document.head.appendChild(document.createElement('style'));
    still.textContent = '*, ::before, ::after { transition: none !important }';
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    const { axe } = window as unknown as { axe: typeof import('axe-core') };
    const { violations } = await axe.run({ exclude: ['.ion-page-hidden', '.ion-page-invisible'] }, rules ? { runOnly: rules } : {});
    still.remove();
    return violations.flatMap(({ id, help, nodes }) => nodes.map(({ target, html }) => `${id} (${help}): ${target.flat().join(' ')} ${html}`));
  }, rules);
