import { defineConfig, devices } from '@playwright/test';

const { findChromium } = require('./scripts/chromium');

export default defineConfig({
  testDir: 'e2e',
  timeout: 60_000,
  // Several browsers at once make a machine slow, not the app wrong.
  expect: { timeout: 15_000 },
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // A browser that draws without a graphics card keeps about three cores busy.
  workers: process.env.CI ? 2 : undefined,
  reporter: [['list']],
  use: {
    ...devices['Pixel 7'],
    viewport: process.env.SMALL_PHONE ? { width: 320, height: 568 } : { width: 390, height: 844 },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium() },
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
