import { goals } from '../../sample-server/goals/goals.state';
import { thisYear } from '../../sample-server/shared/programs';
import type { TestApp } from '../app';
import { button } from './steps';

/** Somebody's sheet as the server has it: next year's, unless another is named by its distance from this one. */
export function sheetOf(app: TestApp, name: string, yearsOn = 1, program = 'Growth') {
  const { world } = app.server;
  const programName = `${program} ${thisYear(world) + yearsOn}`;
  return goals(world)
    .sheetsOf(world.who(name))
    .find(sheet => sheet.program.programName === programName)!;
}

export const kpiRow = (app: TestApp, name: string) => app.front.locator('kpi-list li', { hasText: name });

/** Takes a decision with its comment. The button has the same name on the page and below the comment. */
export async function decide(app: TestApp, decision: string, comment: string) {
  await button(app, decision).click();
  await app.page.getByLabel('Your comment').fill(comment);
  await app.page.locator('comment-form').getByRole('button', { name: decision }).click();
  await app.page.locator('comment-form').waitFor({ state: 'detached' });
}
