import { execFileSync, spawnSync } from 'node:child_process';

/** The shell without a window comes first: journeys take a third less time in it. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export const browserOnPath = () =>
  names.map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()).find(Boolean);

/** Chromium from the PATH, else from the system's packages where this user may install them. */
export function findBrowser() {
  if (!browserOnPath() && process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    console.log('Installing Chromium ...');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    const apt = (...args) => execFileSync('apt-get', ['-qq', ...args], { stdio: ['ignore', 'ignore', 'inherit'], env });
    apt('update');
    apt('install', '-y', '--no-install-recommends', names[0]);
  }
  const browser = browserOnPath();
  if (browser) return browser;
  console.error('The journeys need Chromium. Please install it, so that "chromium" is on the PATH.');
  process.exit(1);
}
