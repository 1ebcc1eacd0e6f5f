import { remarksOn } from '../sample-server/reviews/reviews.state';
import { fillIn } from '../sample-server/reviews/sample-work';
import { expect, test } from './app';
import { kpiRow } from './support/goal-sheets';
import {
  cardOf,
  closingComment,
  decide,
  kpiOf,
  openKpi,
  openOwnReview,
  openReviewOf,
  reviewOf,
  reviewPaths,
  saveKpi,
  stars,
  told,
} from './support/reviews';
import { button, tab, toast } from './support/steps';

test('goals in words get a status and a comment from the employee and from the supervisor', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', undefined, 'Personal development');
  test.skip(!review, 'In January the round looks back on a year without such goals');
  const [workshop, writing] = ['Lead a workshop with customers', 'Write more clearly'];
  fillIn(app.server.world, review);
  review.remarks.delete(kpiOf(review, workshop).id);

  await app.signIn('employee');
  await openOwnReview(app, cardOf(app, review).threadGroupId);
  await button(app, 'Send').click();
  await told(app, `Please comment on “${workshop}”`);
  await openKpi(app, workshop);
  await app.front.getByLabel('Actual').fill('Two workshops.');
  await button(app, 'Save').click();
  await expect(toast(app, 'Please choose a status')).toBeVisible();
  await app.front.getByLabel('Status').selectOption('Reached');
  await app.front.getByLabel('Your comment').fill('The second went better.');
  await saveKpi(app);
  await expect(kpiRow(app, workshop)).toContainText('Reached');
  await button(app, 'Send').click();
  await decide(app, 'Done.');

  // The supervisor is asked nothing, and has a set of answers all the same.
  const answers = { getPerformanceReviewCommentsInfo: '{"feedbackId":9}', submitPerformanceReviewComments: '99' };
  for (const [path, body] of Object.entries(answers)) await app.fault({ path: `${reviewPaths}/${path}`, body });
  await app.become('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber', 'Personal development');
  for (const name of [workshop, writing]) {
    await button(app, 'Approve').click();
    await told(app, `Please comment on “${name}”`);
    await openKpi(app, name);
    await app.front.getByLabel('Supervisor’s actual').fill('As I saw it.');
    await app.front.getByLabel('Supervisor’s status').selectOption('On the way');
    await app.front.getByLabel('Your comment').fill('Keep going.');
    await app.look('review-words-kpi');
    await saveKpi(app);
    await expect(kpiRow(app, name)).toContainText('On the way');
  }
  await app.look('review-words');
  await button(app, 'Approve').click();
  await decide(app, 'Agreed.');
  expect((await app.bodies('approveOrDecline')).at(-1)).toMatchObject({ scorecardReviewId: 99 });

  const kpi = kpiOf(review, workshop);
  expect([...kpi.actuals.values()].map(({ value }) => value)).toEqual(['Two workshops.']);
  expect(remarksOn(review, kpi)).toMatchObject({
    comments: 'The second went better.',
    employeeQualitativeStatus: 'Reached',
    supervisorQualitativeStatus: 'On the way',
  });
});

test('HR keeps its answers as a draft, reads the 360 results and takes the report', async ({ app }) => {
  const review = reviewOf(app, 'Arjun Mehta');
  await app.signIn('hr');
  await openReviewOf(app, 'HR_VERIFY_SCORECARD_REVIEW', 'Arjun Mehta');
  await tab(app, 'Review').click();
  await app.front.getByLabel('Against people in like roles').selectOption('In line');
  await app.look('review-hr');
  await button(app, 'Save').click();
  await expect.poll(() => review.answerSheets.find(({ asked }) => asked === 'hr')?.answers.get(532)?.optionId).toBe(5321);

  await tab(app, '360°').click();
  await expect(app.front.locator('results-360')).toBeVisible();
  await app.look('review-360');
  const downloaded = async (name: string) => {
    const download = app.page.waitForEvent('download');
    await button(app, name).click();
    await app.page.getByRole('button', { name: /Excel/ }).click();
    return (await download).suggestedFilename();
  };
  const results = await downloaded('Download the 360° report');
  await tab(app, 'Scorecard').click();
  const report = await downloaded('Download the review');
  expect(report).toMatch(/review Growth \d+\.xlsx$/);
  expect(results).toMatch(/\.xlsx$/);
  expect(results).not.toBe(report);
});

test('a bad server costs nothing: stars go back, a late period loses, a failed review is tried again', async ({ app }) => {
  app.needsBrowser();
  const review = reviewOf(app, 'Lena Okafor');
  await app.signIn('manager');
  await app.openTodo('APPROVE_SCORECARD_REVIEW');
  // The overdue review has a whole year of periods, whatever month it is.
  await button(app, `Growth ${Math.floor(review.month / 100) - 1} 1`).click();
  await app.look('review-queue');
  await app.fault({ path: `${reviewPaths}/getPerformanceReviewInformation`, times: 1, status: 500 });
  await button(app, /Lena Okafor/).click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('review-failed');
  await app.front.getByRole('alert').getByRole('button').click();

  const [period, count] = [app.front.getByLabel('Period'), kpiRow(app, 'Ideas tried with users').locator('.meta')];
  await expect(count).toContainText(/Act:\s\d\d/);
  await app.fault({ path: `${reviewPaths}/performanceReviewGetApplicableKpiList`, times: 1, delay: 1000 });
  const late = app.page.waitForResponse(/periodKey\/\d{4}11/);
  await period.selectOption({ index: 11 });
  await period.selectOption({ index: 1 });
  await (await late).finished();
  await expect(app.page.locator('ion-loading')).toHaveCount(0);
  await expect(count).toContainText(/Act:\s\d(?!\d)/);
  await app.fault({ path: `${reviewPaths}/performanceReviewGetApplicableKpiList`, times: 1, status: 500 });
  await period.selectOption({ index: 5 });
  await expect(period).toHaveValue(/01$/);

  await tab(app, 'Competency').click();
  await app.fault({ path: `${reviewPaths}/updateRating`, times: 1, status: 403, body: '{"message":"Not now"}' });
  const bar = stars(app, 'Supervisor’s rating').first();
  await bar.locator('#starBar_2').click();
  await expect(toast(app, 'Not now')).toBeVisible();
  await expect(bar.getByRole('slider')).toHaveAttribute('aria-valuenow', '0');
  await app.fault({ path: `${reviewPaths}/updateRating`, times: 1, delay: 1000 });
  for (const star of [1, 4]) await bar.locator(`#starBar_${star}`).click();
  await expect.poll(() => app.bodies('updateRating')).toMatchObject([{ rating: 2 }, { rating: 5 }]);
});

test('a self-review with holes shows what it has, figures also where they are text', async ({ app }) => {
  app.needsBrowser();
  await app.signIn('employee');
  const kpiList = [
    { kpiId: 1, kpiName: 'Calls', currAchievement: 'DNA', percentage: 0 },
    { kpiId: 2, kpiName: 'Visits', currAchievement: null },
    ...Array.from({ length: 8 }, (_, index) => ({ kpiId: index + 10, kpiName: `Region ${index}` })),
    { kpiId: 3, kpiName: 'Trips', groupKpi: true, childKpis: [{ kpiId: 4, kpiName: 'Abroad', canEnterActual: true }] },
  ];
  const perspectiveList = [{ id: 1, name: 'Sales', score: '80.5', kpiList, themeList: null }];
  const holes = { scorecardId: 5, snapshotId: 6, reviewHistoryId: 7, competencyEnabled: true, perspectiveList };
  const path = `${reviewPaths}/getSubmitScorecardInfo`;
  await app.fault({ path, body: JSON.stringify(holes) });
  await app.fault({ path, body: '{"success":false,"message":"Not open yet"}', times: 1 });
  const competencies = app.page.waitForRequest(/getCompetencyRatingDetails/);
  await app.openTodo('SUBMIT_SCORECARD_REVIEW');
  await button(app, 'Try again').click();
  await expect(app.front.locator('kpi-list header')).toHaveText(/Sales\s*80.5/);
  await expect(app.front).not.toContainText(/undefined|null|NaN/);
  expect((await competencies).url()).toContain(`employeeId=${app.server.world.signIns.employee.id}`);

  await button(app, 'Trips').click();
  await expect(kpiRow(app, 'Abroad')).toHaveCount(0);
  await button(app, 'Next').click();
  // The group opens, and the message does not cover what it speaks of.
  const mark = kpiRow(app, 'Abroad').getByText('Actual missing');
  const message = app.page.locator('ion-toast .toast-wrapper');
  await expect(message).toBeInViewport();
  await app.look('review-own-group');
  const [above, below] = [await mark.boundingBox(), await message.boundingBox()];
  expect(above!.y + above!.height).toBeLessThan(below!.y);
});

test('a supervisor ticks the KPIs on which colleagues are to be asked', async ({ app }) => {
  const review = reviewOf(app, 'Priya Raman');
  const names = ['Ideas tried with users', 'Handovers on the promised day'];
  await app.signIn('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Priya Raman');
  await button(app, 'Ask colleagues').click();
  await button(app, 'Choose colleagues').click();
  await expect(toast(app, 'Tick the KPIs')).toBeVisible();
  for (const name of names) await app.front.getByRole('checkbox', { name }).check();
  await app.look('review-ask');
  const colleagues = [{ id: 1, displayName: 'Ann &lt;b&gt;Lee&lt;/b&gt;' }];
  await app.fault({ path: `${reviewPaths}/getReviewers`, body: JSON.stringify(JSON.stringify(colleagues)) });
  await button(app, 'Choose colleagues').click();
  await expect(app.front.getByRole('checkbox', { name: 'Ann Lee' })).toBeVisible();
  await expect
    .poll(() => app.opened())
    .toEqual({ kpiIds: names.map(name => kpiOf(review, name).id), reviewHistoryId: review.id });
});

test('the other templates are answered by place, and read without a meeting date', async ({ app }) => {
  const review = reviewOf(app, 'Omar Khalil');
  await app.signIn('hr');
  // Only an approval asks for comments on the competencies.
  await app.fault({ path: `${reviewPaths}/getCompetencyRatingDetails`, status: 500 });
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Omar Khalil');
  await tab(app, 'Review').click();
  const summary = app.front.getByLabel('The year in a few sentences');
  await summary.fill('A full');
  await button(app, 'Save').click();
  await expect
    .poll(() => review.answerSheets.find(({ asked }) => asked === 'reviewer')?.answers.get(541)?.comments)
    .toBe('A full');
  await summary.fill('A full year.');
  await expect(app.front.locator('question-set dl')).toContainText('Company average');
  await app.look('review-by-place');
  await button(app, 'Send back').click();
  await expect(closingComment(app)).toBeVisible();
  await button(app, 'Close').click();
  await button(app, 'Approve').click();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await app.control('faults/clear');
  await button(app, 'Approve').click();
  await told(app, 'Please comment on the behavioural competency “Customer focus”');
  const [sent, unsent] = await app.front.locator('details').all();
  for (const competency of [sent, unsent]) await competency.getByRole('textbox').fill('Seen often.');
  await sent.getByRole('button', { name: 'Send' }).click();
  await expect(sent.getByRole('button', { name: 'Edit your comment' })).toBeVisible();
  await app.look('review-competency-comments');
  await button(app, 'Next').click();
  await button(app, 'Approve').click();
  await button(app, 'Close').click();
  const comments = () => [...review.skills.values()].map(skill => skill.primaryVisorComments);
  expect(comments().filter(Boolean)).toEqual(['Seen often.']);
  await button(app, 'Approve').click();
  await decide(app, 'Agreed.');
  expect(comments()).toEqual(['Seen often.', 'Seen often.']);
  expect(review.stage).toBe('verification');

  await app.become('manager');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Ines Moreau');
  await tab(app, 'Review').click();
  await expect(app.front.locator('review-questions')).toContainText('Ines Moreau answered');
  await expect(app.front.locator('review-questions')).not.toContainText('Meeting date');
});
