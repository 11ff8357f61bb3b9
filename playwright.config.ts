import { defineConfig, devices } from '@playwright/test';

const { findChromium } = require('./scripts/chromium');

export default defineConfig({
  testDir: 'e2e',
  timeout: 60_000,
  // Several browsers at once make a machine slow, not the app wrong.
  expect: { timeout: 15_000 },
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  use: {
    ...devices['Pixel 7'],
    // Only pictures show more dots, and each of them is painted without a graphics card.
    deviceScaleFactor: process.env.LOOK ? 2 : 1,
    viewport: process.env.SMALL_PHONE ? { width: 320, height: 568 } : { width: 390, height: 844 },
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findChromium(),
      // Threads that compile ahead pay off on pages that live longer than a journey.
      args: [
        '--js-flags=--single-threaded',
        '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
      ],
    },
  },
  projects: [
    { name: 'journeys', testIgnore: 'screens/**' },
    // The screens are looked at in still pictures.
    {
      name: 'screens',
      testMatch: 'screens/**',
      use: { contextOptions: { reducedMotion: 'reduce' } },
    },
  ],
});
