import { chromium } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { findChromium } from './chromium.ts';

// Draws the icons and splash pictures of both phone projects. Run it again when the logo changes.
const logo = `data:image/svg+xml,${encodeURIComponent(readFileSync('src/assets/logo.svg', 'utf8'))}`;
const navy = '#003049';
const android = 'android/app/src/main/res';
const ios = 'ios/App/App/Assets.xcassets';

/** The logo's share of the width leaves room for the shapes that Android cuts its pictures into. */
const pictures: [file: string, size: number, logoShare: number, ground: string, corners?: string][] = [
  [`${android}/mipmap-xxxhdpi/ic_launcher.png`, 192, 0.92, 'none'],
  [`${android}/mipmap-xxxhdpi/ic_launcher_round.png`, 192, 0.8, navy, '50%'],
  [`${android}/mipmap-xxxhdpi/ic_launcher_foreground.png`, 432, 0.68, 'none'],
  [`${android}/drawable-xxxhdpi/splash.png`, 1152, 0.5, 'none'],
  [`${ios}/AppIcon.appiconset/AppIcon.png`, 1024, 1, navy],
  [`${ios}/Splash.imageset/splash.png`, 2732, 0.16, 'white'],
];

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
for (const [path, size, logoShare, ground, corners = '0'] of pictures) {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<style>
    body { margin: 0; height: 100vh; display: grid; place-items: center; }
    div { width: 100%; height: 100%; display: grid; place-items: center; background: ${ground}; border-radius: ${corners}; }
  </style><div><img src="${logo}" width="${size * logoShare}"></div>`);
  await page.screenshot({ path, omitBackground: ground === 'none' || corners !== '0' });
}
await browser.close();
