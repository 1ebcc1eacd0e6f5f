import { sharePaths } from '../src/app/features/hub/share/share.paths';
import { expect, test } from './app';
import { pdfFile, pickFiles, source } from './support/files';
import { downloaded, ideas, newsOf, onHub, openNews, openReviewOf, reviewOf, reviewPaths, rows } from './support/reviews';
import { button, tab } from './support/steps';

test('the employee reads the published review: another period, stars, answers, 360 results and the report', async ({ app }) => {
  app.needsBrowser();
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
  await expect(app.front.locator('page-footer button')).toHaveText(['Back']);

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

  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/loadCompetencyInPushKpi', times: 1, status: 500 });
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
    await app.front
      .locator('active-scorecard-profile', { hasText: programName })
      .getByRole('button', { name: 'More about this scorecard' })
      .click();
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

test('a review that was shared opens for a colleague, who sees no more of it than its owner', async ({ app }) => {
  app.needsBrowser();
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
  await expect(app.front.getByRole('group', { name: 'Employee’s rating' }).first()).toBeVisible();
  await expect(stars, 'Not told yet').toHaveCount(0);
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

  await share(review.sheet.threadId!);
  await tab(app, 'Competency').click();
  await expect(app.front.locator('scorecard-competency-toKnow')).toContainText('Customer focus');
  expect(failures).toEqual([]);
});

test('the employee says how the appraisal was, and the verifier reads it', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber', 'verification');
  await app.signIn('employee');
  await app.openTodo('APPRAISAL_SATISFACTION', review.sheet.program.programName);
  await app.front.getByLabel('Your comment').fill('Fair, but short.');
  await button(app, 'Send').click();
  await expect(app.front.getByRole('alert')).toContainText('one to five stars');
  await app.look('satisfaction-missing');
  await app.front.locator('#starBar_2').click();
  await button(app, 'Attach file').click();
  await pickFiles(source(app, 'documents'), pdfFile('My notes.pdf', Buffer.from('My notes')));
  await expect(app.front.getByText('My notes.pdf')).toBeVisible();
  await expect(button(app, 'Attach file')).toHaveCount(0);
  await app.look('satisfaction-give');
  await button(app, 'Send').click();
  await onHub(app);

  await app.become('hr');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Jonas Felber');
  await button(app, 'Employee’s view').click();
  await expect(app.front).toContainText(/Fair, but short.*My notes.pdf/s);
  await expect(app.front.locator('star-bar .filled')).toHaveCount(3);
  await app.look('satisfaction-read');
  expect(await downloaded(app, 'My notes.pdf')).toMatch(/^My.notes\.pdf$/);
});
