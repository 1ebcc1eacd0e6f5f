/*
 * Drives the check-in form through its page and looks up the outcome in the sample server's state,
 * so a test can compare what was tapped with what was kept.
 */
import { checkIns } from '../../sample-server/check-ins/check-ins.state';
import { expect, type TestApp } from '../app';
import { button, create, toast } from './steps';

export const server = '/epms/v1/mobileApp/checkIn';

export const question = (app: TestApp, title: string) => app.front.getByLabel(title);
const stars = (app: TestApp, heading: string) => app.front.locator('rating-card', { hasText: heading });
/**
 * Star ids count from zero: a count of 4 taps #starBar_3.
 */
export const rate = (app: TestApp, heading: string, count: number) =>
  stars(app, heading)
    .locator(`#starBar_${count - 1}`)
    .click();
/**
 * Drafts are passed over, and the last match in the server's list wins.
 */
export const lastOf = (app: TestApp, name: string) =>
  checkIns(app.server.world).findLast(({ owner, state }) => owner.displayName === name && state !== 'DRAFT')!;

export async function openOwn(app: TestApp) {
  await create(app, 'Check in');
  await expect(app.front.locator('#checkInToDoDetailsTitle')).toBeVisible();
}

/** Taps a button that has to be refused, in these words. */
export async function refused(app: TestApp, name: string, words: string) {
  await button(app, name).click();
  await toast(app, words).getByRole('button', { name: 'OK' }).click();
  // Waits until the message is gone, or a later check for the same words could match this one.
  await expect(toast(app, words)).toHaveCount(0);
}

export async function answerTheLeast(app: TestApp, wentWell: string) {
  await question(app, 'What went well?').fill(wentWell);
  await question(app, 'About right').check();
}
