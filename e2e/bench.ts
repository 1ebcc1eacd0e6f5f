// Figures of the app on a slow phone: the processor slowed four times. Run by `npm run bench`.
import { chromium, type CDPSession, type Page } from '@playwright/test';
import { startSampleServer } from '../sample-server/server';

const rounds = 5;
const slowdown = 4;

const app = new URL('../dist/app', import.meta.url).pathname;
const server = await startSampleServer({ port: 0, app, withControls: true });
const browser = await chromium.launch({
  executablePath: process.env['CHROMIUM'],
  args: ['--disable-background-networking', '--no-first-run', '--enable-precise-memory-info'],
});
const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });

interface Watched {
  longTasks: number[];
}
await context.addInitScript(() => {
  const watched = globalThis as unknown as Watched;
  watched.longTasks = [];
  new PerformanceObserver(list => watched.longTasks.push(...list.getEntries().map(entry => entry.duration))).observe({
    type: 'longtask',
    buffered: true,
  });
});

const longest = (page: Page) =>
  page.evaluate(() => {
    const watched = globalThis as unknown as Watched;
    return Math.round(Math.max(0, ...watched.longTasks.splice(0)));
  });
const middle = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
const print = (name: string, value: string) => console.log(`${name.padEnd(52)}${value}`);

async function signIn(page: Page) {
  await page.goto(server.address);
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.locator('#username').fill('employee');
  await page.locator('input#password').fill('secret');
  await page.locator('login-page').getByRole('button', { name: 'Sign in', exact: true }).click();
  await page.locator('thread-card article').first().waitFor();
  await page.waitForTimeout(1000);
}

async function slow(page: Page): Promise<CDPSession> {
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  return session;
}

const first = await context.newPage();
await signIn(first);
// Only one window at a time holds the database.
await first.close();

const starts: number[] = [];
const tasks: number[] = [];
let carried = 0;
for (let round = 0; round < rounds; round++) {
  const next = await context.newPage();
  const session = await slow(next);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  // The answer comes too late to help: what shows is what was stored.
  await next.request.post(`${server.address}/control/fault`, { data: { path: '/epms/v1', delay: 5000 } });
  const scripts = new Set<string>();
  next.on('response', response => response.url().endsWith('.js') && scripts.add(response.url()));
  const started = Date.now();
  await next.goto(server.address, { waitUntil: 'commit' });
  await next.locator('thread-card article').first().waitFor();
  starts.push(Date.now() - started);
  carried = scripts.size;
  tasks.push(await longest(next));
  await next.close();
}
print('Open, signed in, to the first stored card', `${middle(starts)} ms`);
print('Longest task until then', `${middle(tasks)} ms`);
print('Scripts loaded until then (their weight: npm run build)', `${carried}`);

await browser.close();
await server.close();
