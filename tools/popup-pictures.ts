/*
 * Lays out one HTML page for each row of a table and saves a screenshot of it as a JPEG under
 * src/assets/popup/. The rows share one browser page whose content is replaced each time, so they
 * have to be drawn one after another. The icons are read from the installed ionicons package, so
 * node_modules must be there.
 */
import { chromium } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { findChromium } from './chromium.ts';

// Draws the pictures that tell newcomers about the business. Run it again when a text changes.
const pictures: [file: string, icon: string, title: string, text: string][] = [
  ['slide1', 'people', 'Welcome to Velmora', 'A network of people who buy well, help each other and earn together.'],
  ['slide11', 'person-add', 'Bring somebody in', 'Whoever joins through you stands in your network, left or right.'],
  ['slide12', 'git-network', 'See your network', 'The tree shows who stands where, and which place is free.'],
  ['slide13', 'cart', 'Shop for less', 'What you need every day, at members’ prices.'],
  ['slide14', 'phone-portrait', 'Airtime and bills', 'Top up a phone, buy electricity and pay bills from the home screen.'],
  ['slide15', 'cash', 'A payout every two weeks', 'The commission ledger tells what you earned, and why.'],
  ['slide16', 'wallet', 'Your e-wallet', 'Your money, behind a password of its own.'],
  ['slide17', 'trophy', 'Awards and ranks', 'Grow both legs and reach the next one.'],
  ['slide18', 'school', 'Learn at your own pace', 'Training, events and news are in the menu.'],
  ['slide19', 'chatbubbles', 'We are there for you', 'Write to your sponsor or to us whenever you are stuck.'],
];

/**
 * Without a path, Playwright would start the browser it has downloaded itself.
 */
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: 540, height: 800 } });
for (const [file, icon, title, text] of pictures) {
  // The SVG stands in the page itself, because the styles for its size and colour would not reach
  // into an img. Title and text go in as markup, so a "<" or "&" in them needs escaping.
  await page.setContent(`<style>
    body { margin: 0; height: 100vh; display: flex; flex-direction: column; justify-content: center; gap: 32px; padding: 0 48px; box-sizing: border-box;
      background: linear-gradient(160deg, #003049, #0068a1); color: #fff; font: 26px/1.4 system-ui, sans-serif; text-align: center; }
    svg { width: 190px; height: 190px; margin: 0 auto; padding: 44px; border-radius: 50%; background: #ffb703; color: #1f1400; fill: currentColor; }
    h1 { margin: 0; font-size: 42px; line-height: 1.2; }
    p { margin: 0; }
  </style>${readFileSync(`node_modules/ionicons/dist/svg/${icon}.svg`, 'utf8')}<h1>${title}</h1><p>${text}</p>`);
  // Replaces the picture of the same name; that of a removed row stays in the folder.
  await page.screenshot({ path: `src/assets/popup/${file}.jpg`, type: 'jpeg', quality: 72 });
}
await browser.close();
