import type { Locator } from '@playwright/test';
import { careerPaths } from '../../src/app/core/clients/profileinfo.paths';
import { expect, type TestApp } from '../app';

export const button = (app: TestApp, name: string | RegExp, within = app.front) =>
  within.getByRole('button', { name, exact: true });
/** A count behind the name does not matter. */
export const tab = (app: TestApp, name: string | RegExp) =>
  app.front.getByRole('tab', { name: typeof name === 'string' ? new RegExp(`^${name}[\\s\\d()]*$`) : name });
export const box = (app: TestApp, name: string) => app.front.getByRole('checkbox', { name });
/** Its player, or on an iPhone the picture that opens it outside. */
export const videoOf = ({ page }: TestApp, id: string) =>
  page.locator(`video-frame :is([src$="/embed/${id}"], [style*="/${id}/"])`);
export const toast = (app: TestApp, text: string) => app.page.locator('ion-toast', { hasText: text });

export const tap = (app: TestApp, name: string | RegExp) => button(app, name).click();
/** The second tap comes before anything could happen; neither counts on a button that is still disabled. */
export async function tapTwice(on: Locator) {
  await on.click({ trial: true });
  await on.evaluate((element: HTMLElement) => [element.click(), element.click()]);
}
export const back = (app: TestApp) => tap(app, 'Back');

/** Waits until the page of this title is in front, and a tap cannot land on the one before. */
export const arrive = (app: TestApp, title: string) => expect(app.front.getByRole('heading', { level: 1 })).toHaveText(title);

/** Taps a button of the alert, which may have to say something, and waits until that alert has gone. */
export async function answerAlert(app: TestApp, name: string, saying?: string) {
  const answer = app.page.locator('ion-alert', { hasText: saying }).getByRole('button', { name, exact: true });
  const tapped = await answer.elementHandle();
  await answer.click();
  await expect.poll(() => tapped!.evaluate(element => element.isConnected).catch(() => false)).toBe(false);
}

/** The server does what it is asked next on this path, and its answer gets lost. A path that takes a query ends with "*". Needs a browser. */
export async function loseAnswer(app: TestApp, path: string) {
  let isLost = false;
  // It stays: where a route is taken away, a request of that moment can be left hanging.
  await app.page.route(`**${path.replace(/:\w+/g, '*')}`, async route => {
    if (isLost) return route.fallback();
    isLost = true;
    await route.fetch();
    await route.abort('connectionreset');
  });
}

/** The app is open when the next day begins. */
export const passMidnight = (app: TestApp) =>
  app.page.evaluate(() => {
    const { now } = Date;
    const midnight = new Date().setHours(24);
    Date.now = () => midnight;
    document.dispatchEvent(new Event('visibilitychange'));
    Date.now = now;
  });

export async function create(app: TestApp, entry: string | RegExp) {
  await app.page.locator('#createTab').click();
  await app.page.locator('post-menu').getByRole('button', { name: entry }).click();
}

/** Follows a link from a mail without being signed in. */
export async function followLink(app: TestApp, link: string, username = 'employee') {
  await app.open(link);
  await app.fillIn(username);
}

export function tapNotification({ page, phone }: TestApp, pushType: string, id: number | undefined) {
  const push = { pushType, referenceId: String(id) };
  if (phone) return phone.tapNotification(push);
  return page.evaluate(detail => dispatchEvent(new CustomEvent('push', { detail })), { ...push, wasTapped: true });
}

/** The card with this text in the hub of whoever has the phone. */
export async function hubCard(app: TestApp, text: string) {
  const card = app.page.locator('page-home thread-card', { hasText: text }).first();
  await expect(app.page.locator('page-home:visible')).toHaveCount(1);
  // A hub that is made anew stands beside the old one for a moment.
  await expect(app.page.locator('page-home')).toHaveCount(1);
  await app.scrollTo(card);
  return card;
}

export const todosOfType = (app: TestApp, username: string, type: string) =>
  app.todosOf(username).filter(todo => todo.type === type);

export const careerPath = (operation: string) => careerPaths.operation.replace(':operation', operation);
