import { missions } from '../sample-server/missions/missions.state';
import { expect, type TestApp } from './app';

export const missionOf = (app: TestApp, name = 'Paperless office') =>
  missions(app.server.world).find(one => one.name === name)!;

export const button = (app: TestApp, name: string | RegExp) => app.front.getByRole('button', { name, exact: true });
export const field = (app: TestApp, label: string) => app.front.getByLabel(label);
export const segment = (app: TestApp, name: string) => app.front.getByRole('tab', { name });
export const card = (app: TestApp, text: string) => app.front.locator('button.card', { hasText: text });
export const toast = (app: TestApp, text: string) => app.page.locator('ion-toast', { hasText: text });

export async function answer(app: TestApp, name: string) {
  await app.page.locator('ion-alert').getByRole('button', { name }).click();
  await expect(app.page.locator('ion-alert')).toHaveCount(0);
}

/** Waits until the page of this title is in front, and a tap cannot land on the one before. */
export const arrive = (app: TestApp, title: string) => expect(app.front.getByRole('heading', { level: 1 })).toHaveText(title);

export async function openBoard(app: TestApp) {
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Mission board' }).click();
  await arrive(app, 'Mission board');
}

export async function openMission(app: TestApp, name = 'Paperless office') {
  await openBoard(app);
  await card(app, name).click();
  await expect(segment(app, 'Activity')).toBeVisible();
}

export async function openDetails(app: TestApp) {
  await app.front.locator('.summary').click();
  await arrive(app, 'Mission details');
}

export async function attach(app: TestApp, name: string) {
  await button(app, 'Attach a file').click();
  const chooser = app.page.waitForEvent('filechooser');
  await app.page.locator('ion-action-sheet button').nth(2).click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from(`%PDF ${name}`) });
  await expect(app.front.locator('attachment-field')).toContainText(name);
}
