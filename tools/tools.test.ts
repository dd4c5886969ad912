/*
 * Checks the build tools through their exported functions: reading settings, writing the start
 * page, measuring a built app and finding a browser. Tests that need files lay them out with
 * folderWith in a temporary folder and hand over that folder, or paths inside it, while the page
 * tests work on strings alone. Messages are matched by pattern, so a new wording or limit in a
 * tool has to be followed here.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, dirname, join } from 'node:path';
import { test, type TestContext } from 'node:test';
import { guarded, startPage } from './build.ts';
import { findChromium } from './chromium.ts';
import { readSettings } from './settings.ts';
import { measure } from './sizes.ts';

function folderWith(t: TestContext, files: Record<string, string>): string {
  const folder = mkdtempSync(join(tmpdir(), 'tools-'));
  // Tied to the test's context, so the folder goes away even when an assertion throws.
  t.after(() => rmSync(folder, { recursive: true }));
  for (const [name, text] of Object.entries(files)) {
    // Names may hold folders, as in 'a/google-chrome'; recursive also accepts a folder that
    // already exists.
    mkdirSync(dirname(join(folder, name)), { recursive: true });
    writeFileSync(join(folder, name), text);
  }
  return folder;
}

test('an environment is built only with what it needs', (t) => {
  const ids = { guestToken: 'guest', pushAppId: 'push', appStoreId: '165' };
  const good = { siteBase: 'https://site.example/', cipherKey: 'sixteen letters.', cipherVector: 'sixteen letters.', ...ids };
  // With the m flag, ^ finds a setting's own line inside a longer message. The last case wants
  // three faults in one error, in this order. 'fünfzehn Zeichen' has 16 characters but 17 bytes in
  // UTF-8, and is refused.
  const cases: [expected: RegExp | undefined, settings: object, secret?: object][] = [
    [undefined, good],
    [/^ {2}siteBase/m, { ...good, siteBase: 'http://site.example/' }],
    [/^ {2}siteBase/m, { ...good, siteBase: '/' }],
    [undefined, { ...good, cipherKey: '' }, { cipherKey: good.cipherKey }],
    [/^ {2}siteBase/m, { ...good, siteBase: '' }],
    [/^ {2}siteBase/m, { ...good, siteBase: 'https://site.example' }],
    [/^ {2}cipherKey/m, { ...good, cipherKey: 'fifteen letters' }],
    [/^ {2}cipherKey/m, { ...good, cipherKey: 'fünfzehn Zeichen' }],
    [/^ {2}cipherVector/m, { ...good, cipherVector: undefined }],
    [/^ {2}guestToken.*\n {2}pushAppId.*\n {2}appStoreId/m, { ...good, guestToken: '', pushAppId: '', appStoreId: '' }],
  ];
  for (const [expected, settings, secret = {}] of cases) {
    // JSON.stringify drops undefined, so that case tests a missing key, not an empty one.
    const folder = folderWith(t, { 'live.json': JSON.stringify(settings), 'live.secret.json': JSON.stringify(secret) });
    const read = () => readSettings('live', folder);
    if (expected) assert.throws(read, expected);
    else assert.deepEqual(read(), { ...settings, ...secret });
  }
  // What live refuses passes for uat: plain http, empty ids and no secret file.
  const trial = { ...good, siteBase: 'http://trial.example/', guestToken: '', pushAppId: '', appStoreId: '' };
  assert.deepEqual(readSettings('uat', folderWith(t, { 'uat.json': JSON.stringify(trial) })), trial);
  assert.throws(() => readSettings('moon'), /no environment "moon"/);
});

test('the page asks the server of its environment', () => {
  const page = startPage({ siteBase: 'https://site.example/shop/', cipherKey: '', cipherVector: '' });
  assert.match(page, /<script data-site="https:\/\/site\.example\/shop\/">/);
});

test('a built page runs its own scripts alone, and asks for the app first', () => {
  // The digest is what a browser names when it refuses this script.
  const page = guarded('<head><base href="/"><script data-site="/">alert(1)</script><script src="main.js" type="module"></script></head>');
  // The base comes before the preload link, since main.js is resolved against it.
  assert.match(page, /<base href="\/"><link rel="modulepreload" href="main\.js"><meta [^>]*content="script-src 'self' capacitor: 'sha256-bhHHL3z2vDgxUt0W3dWQOrprscmda2Y5pLsLg4GF\+pI='; /);
});

test('a built app is measured by what a load brings along', (t) => {
  // Letters drawn with a fixed rule: they compress to about three quarters.
  let seed = 1;
  // 64 different characters carry 6 bits in each 8-bit byte, hence three quarters. They run from #
  // to b, so the filler can contain neither a double quote nor the word import.
  const code = (kilobytes: number) => {
    const letter = () => String.fromCharCode(35 + ((seed = (seed * 48271) % 2147483647) % 64));
    return `/*${Array.from({ length: kilobytes * 1000 }, letter).join('')}*/`;
  };
  const app = (shared: number, screen: number) =>
    folderWith(t, {
      'index.html': '<link rel="stylesheet" href="styles.css"><script src="main.js" type="module"></script>',
      'styles.css': '',
      'main.js': 'import{a}from"./shared.js";import("./wallet-page-AbC_-123.js");',
      'shared.js': code(shared),
      'wallet-page-AbC_-123.js': 'import"./shared.js";import"./part.js";',
      'part.js': code(screen),
    });
  // 100 kB shrinks to about 75 and 40 to about 30. The screen imports shared.js too, but it
  // already came with the first load and isn't counted again.
  const small = measure(app(100, 40));
  assert.match(small.sizes, /first load 7\d kB, largest screen 3\d kB \(wallet-page\)/);
  assert.deepEqual(small.faults, []);
  assert.match(measure(app(340, 40)).faults.join(), /^First load: 2\d\d kB, at most 210$/);
  assert.match(measure(app(100, 110)).faults.join(), /^wallet-page: 8\d kB, at most 70$/);
});

test('the browser is the one that is named, else the first in the path', (t) => {
  const folder = folderWith(t, { 'a/google-chrome': '', 'b/chromium': '' });
  const PATH = ['none', 'a', 'b'].map((name) => join(folder, name)).join(delimiter);
  // No such file exists: a named browser is returned without a search.
  assert.equal(findChromium({ CHROME_BIN: '/my/chrome', PATH }), '/my/chrome');
  assert.equal(findChromium({ PATH }), join(folder, 'a/google-chrome'));
  assert.equal(findChromium({ PATH: join(folder, 'none') }), undefined);
});
