import { hub } from '../sample-server/hub/hub.state';
import { type Review, reviews } from '../sample-server/reviews/reviews.state';
import { sharePaths } from '../src/app/features/hub/share/share.paths';
import { expect, test, type TestApp } from './app';
import { attach, button, openKpi, openReviewOf, reviewOf, reviewPaths, tab, toast, told } from './reviews';

const [ideas, handovers, launch] = ['Ideas tried with users', 'Handovers on the promised day', 'Launch the new onboarding'];

const rows = (app: TestApp) => app.front.locator('kpi-list li');
const onHub = (app: TestApp) => expect(app.front.locator('#hubTodoTab')).toBeVisible();

async function openNews(app: TestApp, tile: string) {
  const card = app.page.locator(tile);
  await app.scrollTo(card);
  await card.click();
}

function newsOf(app: TestApp, username: string, type: string) {
  const { world } = app.server;
  return hub(world)
    .threadsOf(world.byUsername(username)!)
    .filter(thread => thread.type === type)
    .sort((a, b) => b.createdOn - a.createdOn);
}

async function downloaded(app: TestApp, name: string) {
  const download = app.page.waitForEvent('download');
  await button(app, `Download ${name}`).click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();
  return (await download).suggestedFilename();
}

async function openProgram(app: TestApp) {
  await app.front.locator('scorecard-options button').click();
  await app.front.getByText('Program details').click();
}

test('the employee reads the published review: another period, stars, answers, 360 results and the report', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', 'acknowledgement');
  await app.signIn('employee');
  await app.fault({ path: `${reviewPaths}/getPerformanceReviewInformation`, times: 1, status: 500 });
  await openNews(app, `thread-card:has(#publishedScorecardReviewMsg_${review.threadId}) .tile`);
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(app.front.locator('review-frame header').first()).toContainText(
    /Waiting to be acknowledged.*\d+.*Overall score/s,
  );
  await app.look('published-review');

  const period = app.page.waitForResponse(/periodKey\/-1/);
  await app.front.locator('#approveScoreCardPeriodSlct').selectOption('-1');
  expect((await period).ok()).toBe(true);
  await button(app, 'Next').click();
  await expect(app.front.getByRole('group', { name: 'Supervisor’s rating' }).first()).toContainText(/[345]\/5/);
  await expect(app.front.getByRole('slider')).toHaveCount(0);
  await button(app, 'Next').click();
  await tab(app, 'Maren Oduya').click();
  await expect(app.front.locator('#approveScoreCardReviewSwitch')).toContainText('Steady all year');
  await app.look('published-answers');
  await button(app, 'Next').click();
  await expect(app.front.locator('results-360')).toBeVisible();
  await expect(app.front.locator('page-footer button')).toHaveText(['Previous']);

  const download = app.page.waitForEvent('download');
  await app.front.locator('page-header').getByRole('button', { name: 'Download' }).click();
  await app.page.locator('ion-action-sheet').getByRole('button', { name: /PDF/ }).click();
  expect((await download).suggestedFilename()).toMatch(/review Growth \d+\.pdf$/);
  await tab(app, 'Scorecard').click();
  await rows(app).getByRole('button', { name: ideas }).click();
  await expect(app.front.locator('review-frame')).toHaveCount(0);
  await expect(app.front).toContainText(ideas);
});

test('a link opens a published review without the reviewers’ answers', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', 'acknowledgement');
  await app.signIn('employee');
  await app.open(`/publishedscorecardreview?threadId=${review.threadId}`);
  await expect(app.front.locator('review-frame').getByRole('tab')).toHaveText(['Scorecard', 'Competency', '360°'], {
    timeout: 20_000,
  });
});

test('news of published goals opens them, with last year beside them and the chosen skills', async ({ app }) => {
  const { sheet } = reviewOf(app, 'Jonas Felber');
  await app.signIn('employee');
  await openNews(app, `thread-card:has(#updatePerformanceTxt_${sheet.threadId}) .tile`);
  await expect(rows(app).filter({ hasText: ideas })).toContainText(/Wtg: \d+%.*Tgt : \d+.*LY ACH : \d+/s);
  await app.look('published-scorecard');

  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/getCompetencyCategory', times: 1, status: 500 });
  await tab(app, 'Competency').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await tab(app, 'Competency').click();
  const chosen = sheet.skills.filter(({ applicable }) => applicable);
  await expect(app.front.locator('scorecard-competency-toKnow li')).toHaveCount(chosen.length);
  await app.look('published-skills');
});

test('the profile leads to the competencies of a scorecard: as chosen, and later as rated', async ({ app }) => {
  const { programName, startDate } = reviewOf(app, 'Jonas Felber').sheet.program;
  const openCompetencies = async () => {
    await app.become('employee');
    await app.page.locator('#profileTab').click();
    await button(app, 'Select Year').click();
    await app.page.getByRole('radio', { name: startDate.slice(0, 4) }).click();
    await app.page.locator('ion-alert').getByRole('button', { name: 'Apply' }).click();
    await app.front.locator('active-scorecard-profile', { hasText: programName }).locator('.actions button').last().click();
    await app.page.locator('ion-popover').getByText('Competency').click();
  };
  await openCompetencies();
  await expect(app.front.locator('scorecard-competency-toKnow')).toContainText('Customer focus');
  await expect(app.front.locator('star-bar')).toHaveCount(0);
  await app.look('competencies-chosen');

  reviewOf(app, 'Jonas Felber', 'done');
  await openCompetencies();
  await expect(app.front.locator('li', { hasText: 'Customer focus' })).toContainText(
    /Supervisor’s rating.*\/5.*Employee’s rating.*\/5/s,
  );
  await app.look('competencies-rated');
});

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
  await expect(button(app, 'Attach a file')).toHaveCount(0);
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
  await expect(app.front).toContainText('No review waits for you here');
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

test('a review that was shared opens for a colleague, who sees no more of it than its owner', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', 'verification');
  const { world, address } = app.server;
  const colleague = world.who('Priya Raman');
  const failures: string[] = [];
  const login = await app.page.request.post(`${address}/epms/login`, { data: { username: 'employee', password: 'secret' } });
  const share = async (threadId: number) => {
    const nobodyElse = { groupIds: [], excludeEmployeeIds: [], excludeGroupIds: [] };
    const data = { ...nobodyElse, threadId, comment: 'Have a look.', employeeIds: [colleague.id] };
    await app.page.request.post(`${address}/epms${sharePaths.shareThread}`, {
      headers: { 'x-auth-token': login.headers()['x-auth-token'] },
      data,
    });
    await app.become(colleague.username);
    await openNews(app, 'thread-card:has-text("Have a look.") .tile >> nth=0');
  };
  const stars = app.front.getByRole('group', { name: 'Supervisor’s rating' }).first();
  app.page.on(
    'response',
    response => response.status() >= 403 && response.url().includes('/v1/') && failures.push(response.url()),
  );

  await share(newsOf(app, 'employee', 'APPROVE_REVIEW_EMPINFO')[0].id);
  await expect(app.front.locator('review-frame').getByRole('tab')).toHaveText(['Scorecard', 'Competency', 'Review']);
  await tab(app, 'Competency').click();
  await expect(stars).toContainText('0/5');
  await tab(app, 'Review').click();
  await expect(app.front.locator('review-questions').getByRole('tab')).toHaveText([/Jonas Felber/]);

  await share(reviewOf(app, 'Jonas Felber', 'acknowledgement').threadId!);
  const period = app.page.waitForResponse(/periodKey\/-1/);
  await app.front.locator('#approveScoreCardPeriodSlct').selectOption('-1');
  await period;
  await tab(app, 'Competency').click();
  await expect(stars).toContainText(/[345]\/5/);
  await app.look('published-shared');
  const download = app.page.waitForEvent('download');
  await app.front.locator('page-header').getByRole('button', { name: 'Download' }).click();
  await app.page.locator('ion-action-sheet').getByRole('button', { name: /PDF/ }).click();
  expect((await download).suggestedFilename()).toContain(review.sheet.program.programName);
  await tab(app, 'Scorecard').click();
  const details = app.page.waitForResponse(/getKpiInfo/);
  await rows(app).getByRole('button', { name: ideas }).click();
  await details;
  expect(failures).toEqual([]);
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

test('the employee says how the appraisal was, and the verifier reads it', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', 'verification');
  const open = () => app.openTodo('APPRAISAL_SATISFACTION', review.sheet.program.programName);
  await app.signIn('employee');
  await open();
  await app.front.getByLabel('Your comment').fill('Fair, but short.');
  await button(app, 'Send').click();
  await expect(app.front.getByRole('alert')).toContainText('one to five stars');
  await app.look('satisfaction-missing');
  await button(app, 'Back').click();
  await open();
  await expect(app.front.getByLabel('Your comment')).toHaveValue('Fair, but short.');
  await app.front.locator('#starBar_2').click();
  for (const name of ['My notes.pdf', 'Agenda.pdf']) {
    const chooser = app.page.waitForEvent('filechooser');
    await button(app, 'Attach a file').click();
    await app.page.locator('ion-action-sheet button').nth(2).click();
    await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) });
    await expect(app.front.getByText(name)).toBeVisible();
  }
  await app.look('satisfaction-give');
  await button(app, 'Send').click();
  await onHub(app);

  await app.become('hr');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Jonas Felber');
  await button(app, 'Employee’s view').click();
  await expect(app.front).toContainText(/Fair, but short.*My notes.pdf.*Agenda.pdf/s);
  await expect(app.front.locator('star-bar .filled')).toHaveCount(3);
  await app.look('satisfaction-read');
  expect(await downloaded(app, 'My notes.pdf')).toMatch(/^My.notes\.pdf$/);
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
