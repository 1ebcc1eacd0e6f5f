import { reviews, type Stage } from '../sample-server/reviews/reviews.state';
import { doTheirPart } from '../sample-server/reviews/sample-work';
import { expect, type TestApp } from './app';

export const reviewPaths = '/epms/v1/mobileApp/performanceReview';

export const button = (app: TestApp, name: string | RegExp) =>
  app.front.getByRole('button', { name, exact: typeof name === 'string' });

export const tab = (app: TestApp, name: string) => app.front.getByRole('tab', { name });

export const toast = (app: TestApp, text: string) => app.page.locator('ion-toast', { hasText: text });

/** Reads a message that waits to be read. */
export async function told(app: TestApp, text: string) {
  await toast(app, text).getByRole('button').click();
  await expect(toast(app, text)).toHaveCount(0);
}

/** Somebody's review of the round under way, moved on to a stage if it is not there yet. */
export function reviewOf(app: TestApp, name: string, stage?: Stage, program = 'Growth') {
  const { world } = app.server;
  const review = reviews(world)
    .of(world.who(name))
    .find(({ sheet }) => sheet.program.programName.startsWith(program))!;
  while (stage && review.stage !== stage) doTheirPart(world, review);
  return review;
}

/** From the hub through the queue of a to-do to one person's review in it. */
export async function openReviewOf(app: TestApp, type: string, name: string, program?: string) {
  await app.openTodo(type);
  const { programName } = reviewOf(app, name, undefined, program).sheet.program;
  await button(app, new RegExp(`^${programName}`)).click();
  await button(app, new RegExp(name)).click();
  await expect(app.front.locator('kpi-list li').first()).toBeVisible();
}

/** Opens the employee's own review. Cards do not name the program, so the one of this review is found by its id. */
export async function openOwnReview(app: TestApp, threadGroupId: number) {
  await app.page.locator('#hubTodoTab').click();
  const card = app.page.locator(`#submitscorecardReviewClick_${threadGroupId}`);
  await app.scrollTo(card);
  await card.click();
  await expect(app.front.locator('kpi-list li').first()).toBeVisible();
}

export async function openKpi(app: TestApp, name: string) {
  await app.front.locator('kpi-list').getByRole('button', { name }).click();
  await expect(app.front.getByRole('heading', { name })).toBeVisible();
}

export async function saveKpi(app: TestApp) {
  await button(app, 'Save').click();
  await expect(app.page.locator('ion-modal')).toHaveCount(0);
}

export async function attach(app: TestApp, name: string, within = app.front) {
  const chooser = app.page.waitForEvent('filechooser');
  await within.getByRole('button', { name: 'Attach a file' }).click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') });
}

export const closingComment = (app: TestApp) => app.page.locator('comment-form textarea');

/** Writes the comment that goes with a decision, sends it, and is back on the hub. */
export async function decide(app: TestApp, comment: string) {
  await closingComment(app).fill(comment);
  await app.page.locator('comment-form page-footer button').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
}
