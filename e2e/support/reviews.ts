/*
 * Brings reviews to the stage a test needs, opens them from the hub, and works on their KPIs,
 * comments and files. Moving a review on happens in the server's state, without the page, while
 * opening, saving and deciding go through taps. Threads, cards and KPIs can be looked up in that
 * same state, so a test can compare both sides.
 */
import { hub } from '../../sample-server/hub/hub.state';
import { type Review, reviews, type Stage } from '../../sample-server/reviews/reviews.state';
import { doTheirPart } from '../../sample-server/reviews/sample-work';
import { reviewCards } from '../../sample-server/reviews/steps';
import { expect, type TestApp } from '../app';
import { pdfFile, pickFiles } from './files';
import { button, toast } from './steps';

export const reviewPaths = '/epms/v1/mobileApp/performanceReview';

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
  // One part after another is done until the stage is equal, so ask for a stage that still lies
  // ahead. Without one, the review is returned as it stands.
  while (stage && review.stage !== stage) doTheirPart(world, review);
  return review;
}

/** From the hub through the queue of a to-do to one person's review in it. */
export async function openReviewOf(app: TestApp, type: string, name: string, program?: string) {
  await app.openTodo(type);
  const { programName } = reviewOf(app, name, undefined, program).sheet.program;
  // The caret ties the match to the start of the button's name, so a button that mentions the
  // program only further on is not taken for its queue.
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
  // Waits for the dialog to close, so that the next tap does not land on it.
  await expect(app.page.locator('ion-modal')).toHaveCount(0);
}

export async function attach(app: TestApp, name: string, within = app.front) {
  // The content is fixed, so files attached here differ only in name.
  await pickFiles(within.getByRole('button', { name: 'Attach file' }), pdfFile(name, Buffer.from('%PDF')));
}

export const closingComment = (app: TestApp) => app.page.locator('comment-form textarea');

/** Writes the comment that goes with a decision, sends it, and is back on the hub. */
export async function decide(app: TestApp, comment: string) {
  await closingComment(app).fill(comment);
  await app.page.locator('comment-form page-footer button').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
}

export const [ideas, handovers, launch] = [
  'Ideas tried with users',
  'Handovers on the promised day',
  'Launch the new onboarding',
];

export const rows = (app: TestApp) => app.front.locator('kpi-list li');
/**
 * Returns the expectation as a promise, so callers have to await it.
 */
export const onHub = (app: TestApp) => expect(app.front.locator('#hubTodoTab')).toBeVisible();

export async function openNews(app: TestApp, tile: string) {
  const card = app.page.locator(tile);
  await app.scrollTo(card);
  await card.click();
}

/**
 * Newest first, so the first entry is the latest thread of that type.
 */
export function newsOf(app: TestApp, username: string, type: string) {
  const { world } = app.server;
  return hub(world)
    .threadsOf(world.byUsername(username)!)
    .filter(thread => thread.type === type)
    .sort((a, b) => b.createdOn - a.createdOn);
}

export async function downloaded(app: TestApp, name: string) {
  // The wait begins before the taps, or a quick download could be missed. It is awaited only after
  // the alert has been confirmed.
  const download = app.page.waitForEvent('download');
  await button(app, `Download ${name}`).click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();
  return (await download).suggestedFilename();
}

export const kpiOf = ({ sheet }: Review, name: string) => sheet.kpis.find(({ kpiName }) => kpiName === name)!;
export const stars = (app: TestApp, label: string) => app.front.getByRole('group', { name: label });

/**
 * A satisfaction card may be open about the same review, and is passed over.
 */
export const cardOf = (app: TestApp, review: Review) =>
  reviewCards(app.server.world)
    .openAbout(review)
    .find(({ type }) => type !== 'APPRAISAL_SATISFACTION')!;
