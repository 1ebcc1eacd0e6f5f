/*
 * Finds its way around the mission board and a mission's pages, waiting after each move until the
 * new page is there. The lookup in the server's state and the one on the board default to the same
 * mission, so both mean the same one when no name is given.
 */
import { missions } from '../../sample-server/missions/missions.state';
import { expect, type TestApp } from '../app';
import { pdfFile, pickFiles, source } from './files';
import { arrive, button, tab } from './steps';

export const missionOf = (app: TestApp, name = 'Paperless office') =>
  missions(app.server.world).find(one => one.name === name)!;

export const field = (app: TestApp, label: string) => app.front.getByLabel(label);
export const card = (app: TestApp, text: string) => app.front.locator('button.card', { hasText: text });

export async function openBoard(app: TestApp) {
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Mission board' }).click();
  await arrive(app, 'Mission board');
}

export async function openMission(app: TestApp, name = 'Paperless office') {
  await openBoard(app);
  await card(app, name).click();
  await expect(tab(app, 'Activity')).toBeVisible();
}

export async function openDetails(app: TestApp) {
  await app.front.locator('.summary').click();
  await arrive(app, 'Mission details');
}

export async function attach(app: TestApp, name: string) {
  await button(app, 'Attach file').click();
  await pickFiles(source(app, 'documents'), pdfFile(name));
  // The file counts as attached once the field shows its name; without this wait, the next step
  // could run ahead of it.
  await expect(app.front.locator('attachment-field')).toContainText(name);
}

/**
 * The type is given without its prefix: 'X' looks for MISSION_X.
 */
export const item = (app: TestApp, type: string) => app.front.locator(`feed-card[data-type="MISSION_${type}"]`);
export const people = (app: TestApp, heading: string) =>
  app.front.locator('people-card', { has: app.page.getByRole('heading', { name: heading }) });
