import { spawnSync } from 'node:child_process';
import { run, succeeds } from './setup.mjs';

/** The shell without a window comes first: journeys take a third less time in it. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Chromium from the PATH. Where that has none, Playwright takes its own. */
export const findBrowser = () =>
  process.env.CHROMIUM ?? names.map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()).find(Boolean);

/** From Debian's packages where this user may install them, else Playwright's own. */
export function installBrowser() {
  if (findBrowser()) return;
  if (process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    console.log('Installing Chromium ...');
    const apt = 'DEBIAN_FRONTEND=noninteractive apt-get -qq';
    succeeds(`${apt} update && ${apt} install -y --no-install-recommends ${names[0]} >/dev/null`);
  }
  if (!findBrowser()) run('npx playwright install --only-shell chromium');
}
