// The slow phone on which all figures are taken.
import { fileURLToPath } from 'node:url';
import { type CDPSession, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../../tools/browser.mjs';
import { seedEveryCard } from '../specimens/every-card';
import { answerForSpecimens } from '../specimens/specimens';

export const rounds = 5;
export const slowdown = 4;

export const app = process.env['APPDIR'] ?? fileURLToPath(new URL('../../dist/app', import.meta.url));
/** For a server whose hub has one card of every type. */
export const specimens = { seeds: [seedEveryCard], beforeRoutes: answerForSpecimens };

export async function openPhone() {
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-background-networking', '--no-first-run', '--enable-precise-memory-info'],
  });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
  return { browser, context };
}

export async function signIn(page: Page, address: string, username: string) {
  await page.goto(address);
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.locator('#username').fill(username);
  await page.locator('input#password').fill('secret');
  await page.locator('login-page').getByRole('button', { name: 'Sign in', exact: true }).click();
  await page.locator('thread-card article').first().waitFor();
  await page.waitForTimeout(1000);
}

export async function slow(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  return session;
}

export const middle = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
export const print = (name: string, value: string) => console.log(`${name.padEnd(58)}${value}`);

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
  args?: { name?: string; chrome_mojo_event_info?: { mojo_interface_tag?: string } };
}

/**
 * How long each task of the page's main thread took, the longest first. The page itself only hears of those over 50 ms. Those
 * in which it answers the bench do not count.
 */
export async function tasksDuring(page: Page, work: () => Promise<unknown>) {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['toplevel', 'v8'] });
  await work();
  const events: TraceEvent[] = JSON.parse(String(await browser.stopTracing())).traceEvents;
  const mains = events.filter(({ name, args }) => name === 'thread_name' && args?.name === 'CrRendererMain');
  const named = (...names: string[]) =>
    events.filter(({ name, pid, tid }) => names.includes(name) && mains.some(main => main.pid === pid && main.tid === tid));
  const collections = named('MinorGC', 'MajorGC');
  const questions = named('Receive mojo message').filter(
    ({ args }) => args?.chrome_mojo_event_info?.mojo_interface_tag === 'blink.mojom.DevToolsSession',
  );
  return named('ThreadControllerImpl::RunTask')
    .filter(({ pid, ts, dur = 0 }) => !questions.some(one => one.pid === pid && one.ts >= ts && one.ts < ts + dur))
    .map(({ pid, ts, dur = 0, tdur = 0 }) => {
      const within = collections.filter(one => one.pid === pid && one.ts >= ts && one.ts < ts + dur);
      return { time: dur / 1000, cpu: tdur / 1000, collecting: within.reduce((sum, { dur = 0 }) => sum + dur, 0) / 1000 };
    })
    .sort((a, b) => b.time - a.time);
}
