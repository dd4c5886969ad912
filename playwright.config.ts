import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import type { System } from './journeys/phone.ts';
import { findChromium } from './tools/chromium.ts';

const everywhere = process.env.PHONE as System | undefined;

export default defineConfig<{ system: System | undefined }>({
  testDir: 'journeys',
  outputDir: 'test-results/journeys',
  fullyParallel: true,
  // By itself it counts the machine's processors, also those that it may not use.
  workers: Math.ceil(availableParallelism() / 2),
  forbidOnly: !!process.env.CI,
  // A busy machine may keep a page waiting too long; what fails twice is a fault.
  retries: 1,
  reporter: [['list'], ['junit', { outputFile: 'test-results/journeys.xml' }]],
  // PHONE=android or PHONE=ios takes all of them to a simulated phone. What is about browsers stays out.
  projects: everywhere
    ? [{ name: everywhere, grepInvert: /@browser/, use: { system: everywhere } }]
    : [
        { name: 'browser', testIgnore: 'phone.spec.ts' },
        { name: 'android', grep: /@phone/, use: { system: 'android' } },
        { name: 'ios', grep: /@phone/, use: { system: 'ios' } },
      ],
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
});
