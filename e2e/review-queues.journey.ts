import { type Review, reviews } from '../sample-server/reviews/reviews.state';
import { expect, test, type TestApp } from './app';
import { onHub, openReviewOf, reviewOf, reviewPaths } from './support/reviews';
import { button, tab, toast } from './support/steps';

async function openProgram(app: TestApp) {
  await app.front.locator('scorecard-options button').click();
  await app.front.getByText('Program details').click();
}

test('HR sends one program on, nothing after a failure, and then the rest of the queue', async ({ app }) => {
  const { world } = app.server;
  const queue = reviews(world).all.filter(({ stage }) => stage === 'hr');
  const stages = () => Object.fromEntries(queue.map(({ sheet, stage }) => [sheet.owner.displayName, stage]));
  const { programName, programId } = reviewOf(app, 'Arjun Mehta').sheet.program;
  await app.signIn('hr');
  await app.openTodo('HR_VERIFY_SCORECARD_REVIEW');
  await button(app, 'Search').click();
  await app.front.getByRole('searchbox').fill('arjun');
  await app.look('queue-search');
  await button(app, /Arjun Mehta/).click();
  await openProgram(app);
  await app.look('queue-program');
  await button(app, 'Bulk submit to L+1').click();
  const submit = button(app, /^Send/);
  await expect(submit).toBeDisabled();
  await app.front.getByRole('checkbox', { name: 'Select all' }).check();
  await app.front.getByRole('checkbox', { name: new RegExp(`Growth (?!${programName.slice(-4)})`) }).uncheck();
  await expect(app.front.getByRole('checkbox', { name: 'Select all' })).not.toBeChecked();
  await expect(submit).toHaveText('Send (2)');
  await app.look('queue-bulk');
  await app.front.getByRole('searchbox').fill('no such program');

  await app.fault({ path: `${reviewPaths}/bulkSubmission`, times: 1, status: 500, body: '{"message":"Not now"}' });
  await submit.click();
  await expect(toast(app, 'Not now')).toBeVisible();
  expect(new Set(Object.values(stages()))).toEqual(new Set(['hr']));
  await submit.click();
  await onHub(app);
  expect(await app.bodies('bulkSubmission')).toContainEqual([programId]);
  expect(stages()).toEqual({ 'Arjun Mehta': 'lastWord', 'Fatima Zahra': 'lastWord', 'Bruno Keller': 'hr' });

  await app.openTodo('HR_VERIFY_SCORECARD_REVIEW');
  await button(app, /^Growth/).click();
  await button(app, /Bruno Keller/).click();
  await openProgram(app);
  await button(app, 'Send all programs on now').click();
  await onHub(app);
  expect(stages()['Bruno Keller']).toBe('lastWord');
  await expect(app.page.locator('task-card[data-type="HR_VERIFY_SCORECARD_REVIEW"]')).toHaveCount(0);
});

test('HR sends a queue on from a review, and what it has typed there goes with it', async ({ app }) => {
  const answerIn = (review: Review) => review.answerSheets.find(({ asked }) => asked === 'hr')?.answers.get(531)?.comments;
  const write = async (text: string) => {
    await tab(app, 'Review').click();
    await app.front.getByLabel('Remarks for the next level').fill(text);
  };
  const [first, second] = reviews(app.server.world).all.filter(
    ({ stage, sheet }) => stage === 'hr' && /Arjun|Bruno/.test(sheet.owner.displayName),
  );
  const open = async ({ sheet }: Review) => {
    await app.openTodo('HR_VERIFY_SCORECARD_REVIEW');
    await button(app, new RegExp(`^${sheet.program.programName}`)).click();
    await button(app, new RegExp(sheet.owner.displayName)).click();
  };
  await app.signIn('hr');
  await open(first);
  await write('From the foot of the page.');
  await button(app, 'Send to next level').click();
  await app.front.getByRole('checkbox', { name: first.sheet.program.programName }).check();
  await button(app, /^Send/).click();
  await onHub(app);
  expect([first.stage, answerIn(first), second.stage]).toEqual(['lastWord', 'From the foot of the page.', 'hr']);

  await open(second);
  await write('From the program.');
  await openProgram(app);
  await app.fault({
    path: `${reviewPaths}/submitPerformanceReviewComments`,
    times: 1,
    status: 500,
    body: '{"message":"Not now"}',
  });
  await button(app, 'Send all programs on now').click();
  await expect(toast(app, 'Not now')).toBeVisible();
  expect(second.stage).toBe('hr');
  await button(app, 'Send all programs on now').click();
  await onHub(app);
  expect([second.stage, answerIn(second)]).toEqual(['lastWord', 'From the program.']);
});

test('a supervisor’s bulk submission names the unfinished reviews, and moves none', async ({ app }) => {
  const finished = reviewOf(app, 'Tomasz Wilk');
  await app.signIn('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
  await openProgram(app);
  await button(app, 'Bulk submit to HR').click();
  await app.front.getByRole('checkbox', { name: 'Select all' }).check();
  await button(app, /^Send/).click();
  await expect(toast(app, 'Please finish these reviews first')).toContainText('Priya Raman');
  expect(finished.stage).toBe('review');
});
