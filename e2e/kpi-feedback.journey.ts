import { askColleagues } from '../sample-server/reviews/kpi-feedback';
import { expect, test } from './app';
import {
  attach,
  downloaded,
  handovers,
  ideas,
  kpiOf,
  launch,
  newsOf,
  onHub,
  openKpi,
  openNews,
  openReviewOf,
  reviewOf,
  reviewPaths,
  rows,
  told,
} from './support/reviews';
import { button, tab, toast } from './support/steps';

test('a supervisor asks colleagues about KPIs, one answers, and employee and supervisor read it', async ({ app }) => {
  test.setTimeout(180_000);
  const review = reviewOf(app, 'Jonas Felber', 'review');
  const { world } = app.server;
  await app.signIn('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber');
  await tab(app, 'Review').click();
  await app.front.getByLabel('What went well?').fill('Not to be lost.');
  await tab(app, 'Scorecard').click();
  await button(app, 'Ask colleagues').click();
  for (const name of [ideas, launch]) await app.front.getByRole('checkbox', { name }).check();
  await button(app, 'Choose colleagues').click();
  await button(app, 'Ask for feedback').click();
  await told(app, 'Please tick at least one colleague');
  for (const name of ['Sanna', 'Kofi']) {
    await app.front.getByRole('searchbox').fill(name);
    await expect(app.front.getByRole('checkbox')).toHaveCount(1);
    await app.front.getByRole('checkbox', { name }).check();
  }
  await app.look('feedback-reviewers');
  await app.fault({ path: `${reviewPaths}/sendKpiFeedback`, times: 1, status: 403, body: '{"message":"Not now"}' });
  await button(app, 'Ask for feedback').click();
  await expect(toast(app, 'Not now')).toBeVisible();
  await button(app, 'Ask for feedback').click();
  await onHub(app);
  expect(review.answerSheets.at(-1)!.answers.get(521)?.comments).toBe('Not to be lost.');
  const isAsked = (name: string) => app.todosOf(world.who(name).username).some(({ type }) => type === 'KPI_REVIEW_FEEDBACK');
  expect(['Sanna Virtanen', 'Kofi Mensah'].map(isAsked)).toEqual([true, true]);

  await app.become(world.who('Sanna Virtanen').username);
  await app.openTodo('KPI_REVIEW_FEEDBACK');
  await expect(app.front.locator('#hubTodoTab')).toHaveCount(0);
  await expect(button(app, /Jonas Felber/)).toBeVisible();
  await app.look('feedback-queue');
  await button(app, /Jonas Felber/).click();
  await expect(rows(app)).toHaveCount(2);
  await app.look('feedback-kpis');
  const send = async () => {
    await button(app, 'Send').click();
    await expect(app.page.locator('ion-modal')).toHaveCount(0);
  };
  await rows(app).getByRole('button', { name: ideas }).click();
  await button(app, 'Send').click();
  await expect(toast(app, 'one to five stars')).toBeVisible();
  await app.front.locator('#starBar_3').click();
  await app.front.getByLabel('The actual, as you see it').fill('14');
  await app.front.getByLabel('Your comment').fill('More than <b>he</b> counts.');
  await attach(app, 'Sessions.pdf');
  await expect(button(app, 'Attach file')).toHaveCount(0);
  await app.look('feedback-give');
  await app.fault({ path: `${reviewPaths}/saveKpiFeedback`, times: 1, body: '{"success":false,"message":"Try later"}' });
  await button(app, 'Send').click();
  await expect(toast(app, 'Try later')).toBeVisible();
  await send();
  await expect(rows(app)).toHaveText([new RegExp(launch)]);
  await rows(app).getByRole('button', { name: launch }).click();
  await expect(app.front.locator('input[type=date]')).toHaveAttribute('min', review.sheet.program.startDate);
  await app.front.locator('#starBar_1').click();
  await send();
  await expect(app.front).toContainText('No reviews are waiting for you.');
  expect(['Sanna Virtanen', 'Kofi Mensah'].map(isAsked)).toEqual([false, true]);

  await app.become('employee');
  const news = newsOf(app, 'employee', 'EMPLOYEE_KPI_REVIEW_FEEDBACK').find(
    one => one.referenceId === review.kpiFeedback[0].id,
  )!;
  await openNews(app, `#scorecardReviewInfoClick_${news.id}`);
  await rows(app).getByRole('button', { name: ideas }).click();
  await expect(app.front).toContainText(/4\/5.*14.*More than <b>he<\/b> counts/s);
  await app.look('feedback-read');
  expect(await downloaded(app, 'Sessions.pdf')).toBe('Sessions.pdf');

  await app.become('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber');
  await openKpi(app, ideas);
  await expect(app.front).toContainText(/Sanna Virtanen.*More than <b>he<\/b> counts/s);
});

test('a group of KPIs and one in words are given feedback, and the page ends with the last', async ({ app }) => {
  const { world } = app.server;
  const review = reviewOf(app, 'Jonas Felber', 'review');
  const [group, certificate] = [kpiOf(review, 'Reliable handovers'), kpiOf(review, 'Security certificate')];
  askColleagues(world, review, world.signIns.manager, [group, certificate], [world.who('Sanna Virtanen')]);
  await app.signIn(world.who('Sanna Virtanen').username);
  await app.openTodo('KPI_REVIEW_FEEDBACK');
  // Not the card, which names him too.
  await app.front
    .locator('review-queue')
    .getByRole('button', { name: /Jonas Felber/ })
    .click();
  await expect(rows(app)).toHaveCount(2);
  await rows(app).getByRole('button', { name: group.kpiName }).click();
  await expect(rows(app)).toHaveText([new RegExp(group.kpiName), new RegExp(handovers), /Days until/]);
  await app.look('feedback-group');
  await app.front.locator('#starBar_3').click();
  await button(app, 'Send').click();
  await expect(rows(app)).toHaveText([new RegExp(certificate.kpiName)]);
  await rows(app).getByRole('button', { name: certificate.kpiName }).click();
  await app.front.getByLabel('The actual, as you see it').fill('Passed, I was there');
  await app.front.locator('#starBar_4').click();
  await button(app, 'Send').click();
  await expect(app.front).toContainText('No reviews are waiting for you.');
  expect((await app.bodies('saveKpiFeedback')).at(-1)).toEqual({
    actual: 'Passed, I was there',
    attachment: null,
    kpiId: certificate.id,
    employeeId: review.sheet.owner.id,
    starRating: 5,
    comments: null,
  });
});

test('the server takes feedback only from who is asked, and shows it only to those concerned', async ({ app }) => {
  const { world, address } = app.server;
  const login = await app.page.request.post(`${address}/epms/login`, { data: { username: 'employee', password: 'secret' } });
  const headers = { 'x-auth-token': login.headers()['x-auth-token'] };
  const status = async (path: string, data?: object) =>
    (
      await app.page.request.fetch(`${address}${reviewPaths}/${path}`, { headers, data, method: data ? 'POST' : 'GET' })
    ).status();
  const review = reviewOf(app, 'Tomasz Wilk');
  const idOf = (name: string) => review.sheet.kpis.find(({ kpiName }) => kpiName === name)!.id;
  const request = { reviewHistoryId: review.id, kpiIdList: [idOf(handovers)], employeeIdList: [world.signIns.employee.id] };
  const hrQueue = app.todosOf('hr').find(({ type }) => type === 'HR_VERIFY_SCORECARD_REVIEW')!.threadGroupId;

  expect(await status('sendKpiFeedback', request)).toBe(403);
  expect(await status('saveKpiFeedback', { kpiId: idOf(handovers), starRating: 5 })).toBe(403);
  expect(await status(`sumittedKpiReview/referenceId/${review.kpiFeedback[0].id}`)).toBe(403);
  expect(await status(`submitHrReviewScorecard/threadGroupId/${hrQueue}`, {})).toBeGreaterThanOrEqual(400);
  expect(await status('saveKpiFeedback', { kpiId: idOf(ideas), starRating: 6 })).toBe(400);
  expect(await status('saveKpiFeedback', { kpiId: idOf(ideas), starRating: 5 })).toBe(200);
  expect(await status('saveKpiFeedback', { kpiId: idOf(ideas), starRating: 1 })).toBe(403);

  reviewOf(app, 'Tomasz Wilk', 'acknowledgement');
  expect(await status('saveKpiFeedback', { kpiId: idOf(launch), starRating: 5 })).toBe(403);
});
