import { defineConfig } from '@playwright/test';
import { findBrowser } from './tools/browser.mjs';

// The sample server runs in the tests' own process, and has to be on the same day as the browser.
const timezoneId = (process.env['TZ'] = 'Europe/Berlin');

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  workers: 4,
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/journeys.json' }]],
  use: {
    actionTimeout: 20_000,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 1,
    hasTouch: true,
    isMobile: true,
    contextOptions: { reducedMotion: 'reduce' },
    locale: 'en-US',
    timezoneId,
    // Check-ins and coach-ins ask where the phone is, and say so when they may not know.
    permissions: ['geolocation'],
    geolocation: { latitude: 53.5441, longitude: 9.9689 },
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findBrowser(),
      args: [
        '--disable-gpu',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
  },
});
