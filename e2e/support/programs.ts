/*
 * Opens and fills the program pages, and plays through a request whose answer gets lost. Opening
 * follows a path of cards, one page further with each name, and the lookup by name shows what the
 * server kept.
 */
import dayjs from 'dayjs';
import { keptPrograms } from '../../sample-server/programs/plans.state';
import { programPaths } from '../../src/app/features/programs/program.paths';
import { expect, type TestApp } from '../app';
import { arrive, button, loseAnswer, tap, toast } from './steps';

export const api = '/epms/v1/mobileApp/programManagement';
/**
 * Taken once when the module loads, so dates built from it agree with each other through a run.
 */
export const now = dayjs();

export const card = (app: TestApp, name: string) => app.front.locator('button.card', { hasText: name });
/**
 * The assertion checks nothing at run time: an unknown name gives undefined.
 */
export const kept = (app: TestApp, name: string) => keptPrograms(app.server.world).find(program => program.name === name)!;

/** Toasts lie over the title bar. */
export const tapInHeader = (app: TestApp, name: string) => button(app, name).dispatchEvent('click');

export async function open(app: TestApp, ...names: string[]) {
  for (const name of names) {
    await card(app, name).click();
    await arrive(app, name);
  }
}

export async function openPrograms(app: TestApp, username: string) {
  await app.signIn(username);
  await app.page.locator('#moreTab').click();
  await tap(app, 'Programs');
  await arrive(app, 'Programs');
}

export async function fill(app: TestApp, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values)) await app.front.getByRole('textbox', { name: label }).fill(value);
}

/** The server does what is asked, and nobody hears of it. */
export async function unanswered(app: TestApp, operation: keyof typeof programPaths, ask: () => Promise<unknown>) {
  // The loss has to be arranged before the request goes out, so this comes before asking.
  await loseAnswer(app, programPaths[operation]);
  await ask();
  const message = toast(app, 'may have been saved already');
  // It would take the next tap.
  await message.locator('.toast-wrapper').click();
  await expect(message).toHaveCount(0);
}
