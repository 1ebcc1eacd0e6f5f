import type { Locator } from '@playwright/test';
import { expect, type TestApp } from '../app';

/** From any tab to the dashboards; with a name, on to that one as soon as it is there. */
export async function openDashboard(app: TestApp, name?: string) {
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Dashboard' }).click();
  if (!name) return;
  const tab = app.front.getByRole('tab', { name, exact: true });
  await expect(tab).toBeEnabled({ timeout: 30_000 });
  if ((await tab.getAttribute('aria-selected')) !== 'true') await tab.click();
}

/** The figures of a chart by the names of its points, as a screen reader tells them. */
export async function figures(chart: Locator) {
  const points = chart.getByRole('listitem');
  await expect(points.first()).toBeAttached();
  const lines = (await points.allTextContents()).map(line => /^(.*?), .*?: ([\d,]+)/.exec(line.trim())!);
  return Object.fromEntries(lines.map(([, name, figure]) => [name, Number(figure.replaceAll(',', ''))]));
}

export const total = (parts: Record<string, number>) => Object.values(parts).reduce((sum, figure) => sum + figure);

/** The card of this name on the dashboard in front. */
export const card = (app: TestApp, name: string) =>
  app.front.locator('[id^=section_]', { has: app.page.getByRole('heading', { name, exact: true }) });

/** Opens the page of a card. */
export async function tapCard(app: TestApp, name: string) {
  await app.scrollTo(card(app, name));
  await card(app, name).getByRole('button', { name, exact: true }).click();
  await expect(app.front.locator('h1')).toHaveText(name);
}
