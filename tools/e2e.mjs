// The journeys, through what the sources are now: `npm run e2e hub.journey.ts`. What follows goes to Playwright.
import { findBrowser } from './browser.mjs';
import { build, install, run } from './setup.mjs';

install();
process.env.CHROMIUM = findBrowser();
build();
run('npx', 'playwright', 'test', ...process.argv.slice(2));
