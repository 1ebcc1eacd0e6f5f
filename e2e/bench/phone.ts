// The slow phone on which all figures are taken.
import { type CDPSession, chromium, type Page } from '@playwright/test';
import { seedEveryCard } from '../specimens/every-card';
import { answerForSpecimens } from '../specimens/specimens';

export const rounds = 5;
const slowdown = 4;

export const app = new URL('../../dist/app', import.meta.url).pathname;
/** For a server whose hub has one card of every type. */
export const specimens = { seeds: [seedEveryCard], beforeRoutes: answerForSpecimens };

export async function openPhone() {
  const browser = await chromium.launch({
    executablePath: process.env['CHROMIUM'],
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
