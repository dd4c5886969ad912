/*
 * Looks for a Chromium on this machine and, where there is none but apt-get is there and the user
 * is root, installs it.
 */
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser of the journeys: the one that CHROME_BIN names, else the first in the path. */
export function findChromium({ CHROME_BIN, PATH = '' } = process.env): string | undefined {
  // An empty CHROME_BIN counts as unset, and each folder is tried for all four names before the
  // next.
  return CHROME_BIN || PATH.split(delimiter).flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync);
}

export async function provideChromium(): Promise<void> {
  if (findChromium()) return;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium...');
    const { ok, output } = await run('apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends chromium');
    if (!ok) console.error(output);
  }
  // This search decides alone: a failed installation is only printed above.
  if (!findChromium()) throw new Error('The journeys need Chromium: install it, or set CHROME_BIN to the path of a Chromium or Chrome.');
}
