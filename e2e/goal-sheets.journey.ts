import { goals } from '../sample-server/goals/goals.state';
import { sheetCards } from '../sample-server/goals/steps';
import { goalSettingPaths } from '../src/app/features/goals/goal-setting.paths';
import { expect, test, type TestApp } from './app';
import { decide, kpiRow, sheetOf } from './support/goal-sheets';
import { createKpi, field } from './support/kpi-form';
import { newsOf } from './support/reviews';
import { answerAlert, button, loseAnswer, toast } from './support/steps';

const server = '/epms/v1/mobileApp/goalSetting';

async function openSheetOf(app: TestApp, type: string, name: string) {
  await app.openTodo(type);
  await app.front.locator('subordinate-list').getByRole('button', { name }).click();
  await expect(app.front.locator('kpi-list li').first()).toBeVisible();
}

test('goals go from an empty sheet through supervisor and verifier, and are published', async ({ app }) => {
  test.slow();
  const sheet = sheetOf(app, 'Jonas Felber');
  await app.signIn('employee');
  await app.openTodo('UPDATE_SCORECARD');
  await expect(app.front).toContainText('No KPIs yet');
  await app.look('goals-empty');
  await createKpi(app, { name: 'Prototypes tested', weightage: 60, target: 18, perspective: 'Customers' });
  await createKpi(app, { name: 'Screens in the kit', weightage: 40, target: 50, perspective: 'Core KPIs' });
  await expect(app.front.locator('status-card')).toContainText('100 / 100%');
  await button(app, 'Next').click();
  await button(app, 'Add Data analysis').click();
  await expect(button(app, 'Remove Data analysis')).toBeVisible();
  await button(app, 'Submit scorecard').click();
  await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
  await expect(toast(app, 'have been sent')).toBeVisible();

  await app.become('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', 'Jonas Felber');
  await expect(kpiRow(app, 'Prototypes tested')).toContainText('W: 60% | TGT: 18');
  await button(app, 'Next').click();
  await decide(app, 'Approve all', 'Good plan');
  await expect(toast(app, 'You have approved the goals of Jonas Felber.')).toBeVisible();
  await app.look('goals-approved');

  await app.become('hr');
  await openSheetOf(app, 'VERIFY_SCORECARD', 'Jonas Felber');
  await button(app, 'Next').click();
  await decide(app, 'Verify all', 'Checked');
  await expect(toast(app, 'You have verified the goals of Jonas Felber.')).toBeVisible();

  await app.become('employee');
  await app.scrollTo(
    app.page.locator('thread-card', { hasText: 'Helena Brandt verified the goals that Maren Oduya approved' }),
  );
  expect(sheet.stage).toBe('published');
  expect(sheetCards(app.server.world).openAbout(sheet)).toEqual([]);
});

test('a sheet that breaks its limits stays with its owner, who is told why', async ({ app }) => {
  const sheet = sheetOf(app, 'Helena Brandt');
  await app.signIn('hr');
  await app.openTodo('HR_REVERT_UPDATE_SCORECARD');
  await expect(app.front.locator('sent-back-notice')).toContainText('The budget has changed');
  await app.look('goals-own');
  await app.front.getByRole('button', { name: 'Scorecard status' }).click();
  const total = app.page.locator(`#updateKPIScorecardTotalWeightage_${sheet.id}`);
  await expect(total).toHaveText('100');
  await app.look('goals-status');
  await expect(button(app, 'Delete Company revenue against plan')).toHaveCount(0);
  await button(app, 'Add a KPI to this group').click();
  await expect(toast(app, 'already add up to 100%')).toBeVisible();
  await app.look('goals-own-group');

  // More KPIs than the program allows: the page warns, and the server has the last word.
  for (const kpiName of ['Ninth', 'Tenth', 'Eleventh'])
    goals(app.server.world).addKpi(sheet, { kpiName, kpiType: 'MEASURE', weightage: 0 });
  const parentKpiId = sheet.kpis.find(({ kpiName }) => kpiName === 'Security certificate')!.id;
  const taken = sheetOf(app, 'Omar Khalil').kpis.slice(0, 2);
  for (const kpi of taken) Object.assign(kpi, { parentKpiId, cascadeType: 'Supporting' });
  await button(app, 'Delete Security certificate').click();
  await expect(app.page.locator('ion-alert')).toContainText('2 KPIs in your team');
  await answerAlert(app, 'No');
  await kpiRow(app, 'Security certificate').getByRole('button').first().click();
  await expect(app.page.locator('#aboutKpiKpiWeightageTxt')).toHaveText('10');
  await button(app, 'Back').click();
  await app.scrollTo(kpiRow(app, 'Eleventh'));
  await button(app, 'Next').click();
  await button(app, 'Submit scorecard').click();
  await expect(app.page.locator('ion-alert')).toContainText('more than 10 KPIs');
  await answerAlert(app, 'OK');
  await expect(app.page.locator('confirm-submit')).toContainText('Less than 10% comes from');
  await app.look('goals-confirm');
  await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
  await expect(toast(app, 'can have up to 10 KPIs')).toBeVisible();
  await expect(button(app, 'Submit scorecard')).toBeEnabled();

  // Weightages that do not add up leave no way on.
  await app.page.locator('#createScorecard').click();
  await button(app, 'Delete Security certificate').click();
  await answerAlert(app, 'Yes');
  await expect(total).toHaveText('90');
  expect(taken.map(({ cascadeType }) => cascadeType)).toEqual(['Individual', 'Individual']);
  await button(app, 'Next').click();
  await button(app, 'Submit scorecard').click();
  await expect(app.page.locator('confirm-submit')).toContainText('add up to 90% instead of 100%');
  await expect(app.page.locator('confirm-submit').getByRole('button')).toHaveText(['Back']);
  await app.look('goals-confirm-errors');
  expect(sheet.stage).toBe('sentBack');
});

test('skills are chosen within their limits before a sheet goes', async ({ app }) => {
  const sheet = sheetOf(app, 'Helena Brandt');
  for (const skill of sheet.skills) skill.applicable = !skill.canDelete;
  await app.signIn('hr');
  await app.openTodo('HR_REVERT_UPDATE_SCORECARD');
  await button(app, 'Next').click();
  await button(app, 'Submit scorecard').click();
  await toast(app, 'at least 1 of the behavioural skills').getByRole('button').click();

  for (const name of ['Data analysis', 'Giving feedback']) {
    await button(app, `Add ${name}`).click();
    await expect(button(app, `Remove ${name}`)).toBeVisible();
  }
  await app.look('goals-skills');
  await button(app, 'Add Taking ownership').click();
  await toast(app, 'up to 2 behavioural skills').getByRole('button').click();
  await expect(button(app, 'Remove Customer focus')).toHaveCount(0);
  await button(app, 'About Customer focus').click();
  await expect(app.front).toContainText('Counts for everybody');
  await app.look('goals-skill');
  await button(app, 'Close').click();

  await button(app, 'Submit scorecard').click();
  await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
  await expect(app.page.locator('#hubTodoTab')).toBeVisible();
  await expect(app.page.locator('task-card[data-type="HR_REVERT_UPDATE_SCORECARD"]')).toHaveCount(0);
  expect(sheet.stage).toBe('submitted');
  expect(sheet.skills.filter(({ applicable }) => applicable)).toHaveLength(3);
});

test('a supervisor accepts one KPI and sends back another, and its owner reads why', async ({ app }) => {
  const sheet = sheetOf(app, 'Tomasz Wilk');
  for (const kpi of sheet.kpis) kpi.decision = undefined;
  await app.signIn('manager');
  await app.openTodo('APPROVE_SCORECARD');
  await expect(app.front.locator('person-row')).toHaveCount(2);
  await app.look('goals-waiting');
  await app.front.getByRole('searchbox').fill('toma');
  await expect(app.front.locator('person-row')).toHaveCount(1);
  await app.front.locator('person-row').click();

  const [ideas, customers] = [kpiRow(app, 'Ideas tried with users'), kpiRow(app, 'Customers who come back')];
  await ideas.getByRole('button', { name: 'Accept' }).click();
  await expect(ideas).toContainText('Accepted');
  await customers.getByRole('button', { name: 'Send back' }).click();
  const send = app.page.locator('comment-form').getByRole('button', { name: 'Send back' });
  await send.click();
  await app.page.getByLabel('Your comment').fill('Too easy <b>by far</b>');
  await app.fault({ path: `${server}/rejectKpi`, status: 500, times: 1 });
  await send.click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await app.look('goals-decline');
  await button(app, 'Close').click();
  await customers.getByRole('button', { name: 'Send back' }).click();
  await expect(app.page.getByLabel('Your comment')).toHaveValue('');
  await app.page.getByLabel('Your comment').fill('Too easy <b>by far</b>');
  await send.click();
  await expect(customers.locator('.chip.bad')).toHaveText('Sent back');

  // A refused Accept leaves the earlier decision standing.
  await app.fault({
    path: `${server}/approveScorecardKpi`,
    status: 200,
    body: '{"success":false,"errorMessage":"Locked by HR"}',
    times: 1,
  });
  await customers.getByRole('button', { name: 'Accept' }).click();
  await expect(toast(app, 'Locked by HR')).toBeVisible();
  await expect(customers.getByRole('button', { name: 'Send back', pressed: true })).toBeVisible();
  await app.look('goals-approve');
  await button(app, 'Edited').click();
  await expect(app.page.locator('ion-alert')).toContainText('Tomasz Wilk changed the name');
  await answerAlert(app, 'OK');

  await button(app, 'Next').click();
  await expect(button(app, 'Send back all')).toBeVisible();
  await expect(button(app, 'Approve all')).toHaveCount(0);
  await decide(app, 'Send back all', 'One more round, please');
  await expect(toast(app, 'The goals have been sent back to Tomasz Wilk.')).toBeVisible();
  await expect(app.page.locator('task-card[data-type="APPROVE_SCORECARD"]')).not.toContainText('1 other');

  await app.become('tomasz.wilk');
  await app.openTodo('UPDATE_REJECTED_SCORECARD');
  await expect(app.front.locator('sent-back-notice')).toContainText(/Maren Oduya.*One more round, please/);
  await customers.getByRole('button', { name: 'Sent back' }).click();
  await expect(app.page.locator('ion-alert')).toContainText('Too easy <b>by far</b>');
});

test('a single KPI that was sent back can be corrected, although the sheet is still with its supervisor', async ({ app }) => {
  const sheet = sheetOf(app, 'Jonas Felber', 1, 'Personal development');
  const [other, sentBack] = sheet.kpis;
  other.decision = undefined;
  sheet.reviewState = 'SUBMITTED';
  await app.signIn('employee');
  const news = app.page.locator('thread-card', { hasText: 'sent back your goals' });
  await app.scrollTo(news);
  await news.locator('.tile').click();
  await expect(app.front).toContainText('Waiting for approval');
  await expect(button(app, /^Edit /)).toHaveCount(1);
  await app.look('goals-kpi-sent-back');
  await button(app, 'Back').click();

  await app.openTodo('UPDATE_REJECTED_SCORECARD');
  await button(app, `Edit ${sentBack.kpiName}`).click();
  await field(app, 'Description').fill('Ask two colleagues to read along.');
  other.decision = 'APPROVED';
  await button(app, 'Save').click();
  await expect(kpiRow(app, sentBack.kpiName)).toContainText('Edited');
  await expect(kpiRow(app, other.kpiName)).toContainText('Approved');
  await button(app, 'Submit scorecard').click();
  await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
  await expect(toast(app, 'have been sent')).toBeVisible();
  expect(sheet.stage).toBe('submitted');
  expect(sentBack.description).toBe('Ask two colleagues to read along.');
});

test('a KPI that goes back once more, with other words, is not told as sent back when those never arrive', async ({ app }) => {
  app.needsBrowser();
  const [kpi] = sheetOf(app, 'Priya Raman').kpis;
  Object.assign(kpi, { decision: 'REJECTED', rejection: 'Too easy' });
  await app.signIn('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', 'Priya Raman');
  await kpiRow(app, kpi.kpiName).getByRole('button', { name: 'Send back' }).click();
  await app.page.getByLabel('Your comment').fill('Too hard');
  await app.page.route('**/rejectKpi/**', route => route.abort('connectionreset'));
  await app.page.locator('comment-form').getByRole('button', { name: 'Send back' }).click();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(app.page.getByLabel('Your comment')).toHaveValue('Too hard');
});

test('a supervisor changes a KPI of a sheet that waits, and reads its skills anew at a second tap', async ({ app }) => {
  const sheet = sheetOf(app, 'Priya Raman');
  const [kpi] = sheet.kpis;
  await app.signIn('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', 'Priya Raman');
  await kpiRow(app, kpi.kpiName).locator('.name').click();
  await field(app, /^\s*Target/).fill('48');
  await expect(field(app, 'Type')).toHaveCount(0);
  await button(app, 'Save').click();
  await expect(kpiRow(app, kpi.kpiName)).toContainText('TGT: 48');
  expect(kpi.target).toBe('48.00');

  const tab = app.front.getByRole('tab', { name: 'Competency' });
  await app.fault({ path: `${server}/getCompetencyCategory`, status: 500, times: 1 });
  await tab.click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await expect(button(app, 'Approve all')).toBeDisabled();
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(app.front).toContainText('Customer focus');
  await expect(button(app, 'Approve all')).toBeEnabled();
  sheet.skills[0].competencyName = 'Reading figures';
  await tab.click();
  await expect(app.front).toContainText('Reading figures');

  await button(app, 'More about this scorecard').click();
  await app.page.locator('scorecard-info-popover').getByText('Program details').click();
  await expect(app.front).toContainText(sheet.program.programName);
  await app.look('goals-program');
});

test('what somebody else stores meanwhile stays, to the digit: in an accepted KPI and in a changed one', async ({ app }) => {
  const sheet = sheetOf(app, 'Priya Raman');
  const [kpi] = sheet.kpis;
  Object.assign(kpi, { target: '12.50', targetAddsUp: false });
  for (const places of ['tdp', 'wdp'] as const) delete sheet.program[places];
  await app.signIn('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', 'Priya Raman');
  kpi.target = '14.50';
  await app.fault({ path: `${server}/getApproveScorecardDetails`, status: 500, times: 1 });
  await kpiRow(app, kpi.kpiName).getByRole('button', { name: 'Accept' }).click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  expect(await app.bodies('approveScorecardKpi')).toEqual([]);
  await kpiRow(app, kpi.kpiName).getByRole('button', { name: 'Accept' }).click();
  await expect(kpiRow(app, kpi.kpiName)).toContainText('Accepted');
  expect(await app.bodies('approveScorecardKpi')).toMatchObject([{ kpiId: kpi.id, target: '14.5', state: 'APPROVED' }]);

  await kpiRow(app, kpi.kpiName).locator('.name').click();
  await expect(field(app, /^\s*Target/)).toHaveValue('14.50');
  Object.assign(kpi, { target: '16.25', description: 'With users.' });
  await field(app, /Weightage/).fill('12.5');
  await button(app, 'Save').click();
  await expect(kpiRow(app, kpi.kpiName)).toContainText('W: 12.5% | TGT: 16.25');
  expect(kpi).toMatchObject({ weightage: 12.5, target: '16.25', description: 'With users.' });
});

test('a supervisor who has a sheet open while somebody else takes over reads why it is gone', async ({ app }) => {
  const { world } = app.server;
  const owner = world.who('Priya Raman');
  await app.signIn('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', owner.displayName);
  await app.front.locator('kpi-list .name').first().click();
  await expect(button(app, 'Save')).toBeVisible();
  owner.supervisorId = world.who('Helena Brandt').id;
  await button(app, 'Back').click();
  await expect(app.front.getByRole('alert')).toContainText('This is only for the people concerned');
  await expect(app.front.locator('kpi-list li')).toHaveCount(0);
  await app.look('goals-taken-over');
});

test('a sheet is not sent again where neither an answer nor a look has told that it was submitted, or approved', async ({
  app,
}) => {
  app.needsBrowser();
  const failToLook = (path: string) => app.fault({ path: `/epms${path.split('/:')[0]}`, status: 500, times: 1 });
  const sheet = sheetOf(app, 'Helena Brandt');
  await app.signIn('hr');
  await app.openTodo('HR_REVERT_UPDATE_SCORECARD');
  await button(app, 'Next').click();
  await button(app, 'Submit scorecard').click();
  await loseAnswer(app, goalSettingPaths.submit);
  await failToLook(goalSettingPaths.scorecard);
  await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
  await expect(button(app, 'Submit scorecard')).toHaveCount(0);
  expect(sheet.stage).toBe('submitted');
  await button(app, 'Back', app.front.locator('page-footer')).click();
  await expect(app.front).toContainText('Waiting for approval');
  await expect(button(app, /^(New KPI|Edit .*|Delete .*)$/)).toHaveCount(0);
  await app.look('goals-submitted');

  await app.become('manager');
  await openSheetOf(app, 'APPROVE_SCORECARD', 'Priya Raman');
  await button(app, 'Next').click();
  await button(app, 'Approve all').click();
  await app.page.getByLabel('Your comment').fill('Good plan');
  await loseAnswer(app, goalSettingPaths.approve);
  await failToLook(goalSettingPaths.scorecardToApprove);
  await app.page.locator('comment-form').getByRole('button', { name: 'Approve all' }).click();
  await expect(toast(app, 'not waiting for you')).toBeVisible();
  await button(app, 'Close').click();
  await expect(app.page.locator('#hubTodoTab')).toBeVisible();
  expect(sheetOf(app, 'Priya Raman').stage).toBe('approved');
});

test('a verifier sends a sheet back to its approver, who finds it with the reason and its history', async ({ app }) => {
  await app.signIn('hr');
  await openSheetOf(app, 'VERIFY_SCORECARD', 'Mateo Ruiz');
  await app.look('goals-verify');
  await kpiRow(app, 'Ideas tried with users').getByRole('button').click();
  await expect(app.page.locator('#aboutKpiTargetTxt_11')).toHaveText('2.00');
  await expect(app.page.locator('#aboutKpiSummationTxt')).toHaveText('Summation');
  await expect(button(app, 'Edit KPI')).toHaveCount(0);
  await app.look('goals-about');
  await app.page.locator('#aboutKpiScaleColor_4 button').click();
  await app.page.locator('scoreDesc-Popover').getByText('Far above').click();
  await app.page.locator('#aboutKpiTargetTxt_11').scrollIntoViewIfNeeded();
  await app.look('goals-about-periods');
  await button(app, 'Back').click();

  await button(app, 'Next').click();
  await expect(app.front.locator('scorecard-competency-toKnow li')).toHaveCount(2);
  await button(app, 'Send back all').click();
  await expect(app.page.getByRole('radio', { name: 'Mateo Ruiz' })).toBeChecked();
  await app.page.getByRole('radio', { name: 'Maren Oduya' }).check();
  await app.page.getByLabel('Your comment').fill('Is the launch date real?');
  await app.look('goals-send-back');
  await app.page.locator('comment-form').getByRole('button', { name: 'Send back all' }).click();
  await expect(app.page.locator('#hubTodoTab')).toBeVisible();
  await expect(toast(app, 'The goals have been sent back to Maren Oduya.')).toBeVisible();
  expect(newsOf(app, app.server.world.who('Mateo Ruiz').username, 'APPROVE_SCORECARD_EMPINFO')).toEqual([]);

  await app.become('manager');
  await openSheetOf(app, 'VERIFIER_REJECTED_TO_APPROVER', 'Mateo Ruiz');
  await expect(app.front.locator('sent-back-notice')).toContainText(/Helena Brandt.*Is the launch date real\?/);
  await button(app, 'More about this scorecard').click();
  await expect(app.page.locator('menu-entries button')).toHaveText(['Program details', 'Scorecard history']);
  await button(app, 'Scorecard history').click();
  await expect(app.page.locator('page-scorecard-history li')).toContainText(['Sent back', 'Approved', 'Submitted', 'Created']);
  await app.look('goals-history');
});

test('every seeded goal card opens its own sheet', async ({ app }) => {
  await app.signIn('manager');
  for (const [type, name] of [
    ['HR_REVERT_APPROVE_SCORECARD', 'Lena Okafor'],
    ['VERIFIER_REJECTED_TO_APPROVER', 'Aiko Morita'],
    ['HR_REVERT_VERIFY_SCORECARD', 'Marko Jović'],
    ['VERIFY_SCORECARD', 'Ines Moreau'],
  ]) {
    await openSheetOf(app, type, name);
    await expect(app.front.getByRole('heading', { level: 1 })).toHaveText(name);
    await button(app, 'Back').click();
    await expect(app.front.locator('subordinate-list')).toBeVisible();
    await button(app, 'Back').click();
  }

  await app.become('employee');
  const news = app.page.locator('thread-card', { hasText: 'sent back your goals' });
  await app.scrollTo(news);
  await news.locator('.tile').click();
  const goal = kpiRow(app, 'Lead a workshop');
  await goal.getByRole('button', { name: 'Tgt :' }).click();
  await expect(goal.locator('kpi-facts p')).toContainText('to the summary for the team');
  await app.look('goals-qualitative');
});

test('a sheet that does not come can be asked for again, and one with holes shows what it has', async ({ app }) => {
  await app.signIn('employee');
  await app.fault({ path: `${server}/getScorecard/`, status: 500, times: 1 });
  await app.openTodo('UPDATE_SCORECARD');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('goals-failed');

  const kpi = { kpiId: 1, kpiName: '<img src=x onerror="throw 1">Odd', weightage: null, target: null, childKpiList: null };
  const holes = { scorecardId: 1, minMaxKpi: null, perspectiveList: [{ name: null, kpiList: [kpi], themeList: null }, {}] };
  await app.fault({ path: `${server}/getScorecard/`, status: 200, body: JSON.stringify(holes), times: 1 });
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(kpiRow(app, 'Odd')).toBeVisible();
  await app.front.getByRole('button', { name: 'Scorecard status' }).click();
  await expect(app.front).not.toContainText(/undefined|null|NaN/);
});
