import { defineConfig, devices } from '@playwright/test';

const { findChromium } = require('./scripts/chromium');

export default defineConfig({
  testDir: 'e2e',
  timeout: 60_000,
  // Several browsers at once slow the machine down: a late screen is no fault of the app.
  expect: { timeout: 15_000 },
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  use: {
    ...devices['Pixel 7'],
    // Without a graphics card each pixel costs time, and only pictures gain from more of them.
    deviceScaleFactor: process.env.LOOK ? 2 : 1,
    viewport: process.env.SMALL_PHONE ? { width: 320, height: 568 } : { width: 390, height: 844 },
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findChromium(),
      // A journey is too short for threads that compile ahead to pay off.
      args: [
        '--js-flags=--single-threaded',
        '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
      ],
    },
  },
  projects: [
    { name: 'journeys', testIgnore: 'screens/**' },
    // These tests examine each screen at rest, so animations are reduced.
    {
      name: 'screens',
      testMatch: 'screens/**',
      use: { contextOptions: { reducedMotion: 'reduce' } },
    },
  ],
});
