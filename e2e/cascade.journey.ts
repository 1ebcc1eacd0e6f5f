import { cascaded, cascadeFormOf } from '../sample-server/goals/cascade';
import { goals } from '../sample-server/goals/goals.state';
import { reopen } from '../sample-server/goals/steps';
import { goalSettingPaths } from '../src/app/features/goals/goal-setting.paths';
import { expect, test, type TestApp } from './app';
import { kpiRow, sheetOf } from './support/goal-sheets';
import { field } from './support/kpi-form';
import { answerAlert, button, loseAnswer, toast } from './support/steps';

const server = '/epms/v1/mobileApp/goalSetting';
const ideas = 'Ideas tried with users';

async function beginPush(app: TestApp, name: string) {
  await app.signIn('manager');
  await app.openTodo('PUSH_KPI_WIDGET');
  await expect(button(app, `Push ${name}`)).toBeVisible();
  await expect(app.front.getByRole('heading', { name: 'Our way of working' })).toBeVisible();
  await app.look('push-list');
  await button(app, `Push ${name}`).click();
}

/** The manager's first KPI is on this person's sheet already. */
function share(app: TestApp, name: string) {
  const { world } = app.server;
  const [sheet, original] = [sheetOf(app, name), sheetOf(app, 'Maren Oduya').kpis[0]];
  return goals(world).addKpi(
    sheet,
    cascaded(world, sheet, original.id, 'SHARE', cascadeFormOf(world, sheet, original, 'SHARE')).fields,
  );
}

test('a KPI is pushed to several at once, and stands on their sheets', async ({ app }) => {
  await beginPush(app, ideas);
  await expect(button(app, 'Next')).toBeDisabled();
  await app.look('push-one-empty');
  await button(app, 'Add').click();
  await app.front.getByLabel('Select all').check();
  await app.look('push-recipients');
  await button(app, 'Add').click();
  await expect(app.front.locator('person-row')).toHaveCount(3);
  await button(app, 'View all').click();
  await app.front.getByRole('button', { name: /Remove Nurul/ }).click();
  await field(app, 'Cascade type').selectOption('SHARE');
  await app.look('push-one');
  await button(app, 'Back').click();
  await answerAlert(app, 'No');
  await button(app, 'Next').click();

  await expect(field(app, 'KPI name')).toBeDisabled();
  await field(app, /^\s*Target/).fill('6');
  await field(app, /Weightage/).fill('15');
  await app.look('push-two');
  await app.fault({ path: `${server}/pushKpi`, body: '{"success":false,"errorMessage":"Not today"}', times: 1 });
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'Not today')).toBeVisible();
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'has been pushed')).toBeVisible();
  await app.front.getByRole('tab', { name: 'Competency' }).click();
  await expect(app.front).toContainText('Customer focus');

  const pushedTo = (name: string) => sheetOf(app, name).kpis.filter(({ isPushed, kpiName }) => isPushed && kpiName === ideas);
  for (const name of ['Jonas Felber', 'Sanna Virtanen', 'Kofi Mensah'])
    expect(pushedTo(name)).toMatchObject([{ cascadeType: 'Shared', weightage: 15, target: '6.00' }]);
  expect(pushedTo('Nurul Hassan')).toEqual([]);
  await app.become('employee');
  await app.openTodo('UPDATE_SCORECARD');
  await expect(kpiRow(app, ideas)).toContainText('Shared');
});

test('who has a KPI already can only support it; one at a time, each gets what they may', async ({ app }) => {
  share(app, 'Jonas Felber');
  await beginPush(app, ideas);
  await field(app, 'Cascade type').selectOption('SHARE');
  await button(app, 'Add').click();
  await app.front.getByLabel('Jonas Felber').check();
  await button(app, 'Add').click();
  await button(app, 'Next').click();
  await expect(field(app, 'KPI name')).toBeEnabled();
  await toast(app, 'so converted to Support').getByRole('button').click();
  await button(app, 'Cancel').click();

  await field(app, 'Choose recipients').selectOption('single');
  await button(app, 'Push to Nurul Hassan').click();
  await expect(app.front.getByRole('radio')).toHaveCount(2);
  await expect(app.front.getByLabel('Share')).toBeChecked();
  await app.look('push-single');
  await button(app, 'Next').click();
  await field(app, /Weightage/).fill('61');
  await button(app, 'Push KPI').click();
  await expect(toast(app, 'valid weightage')).toBeVisible();
  await field(app, /Weightage/).fill('60');
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(button(app, `Push ${ideas}`)).toBeVisible();
  expect(sheetOf(app, 'Nurul Hassan').kpis).toMatchObject([{ cascadeType: 'Shared', weightage: 60 }]);
});

test("an employee takes a supervisor's KPI", async ({ app }) => {
  share(app, 'Nurul Hassan');
  sheetOf(app, 'Maren Oduya').kpis[1].privateKpi = true;
  await app.signIn('employee');
  await app.openTodo('UPDATE_SCORECARD');
  await button(app, 'Take KPIs from your supervisor').click();
  await expect(app.front.locator('person-row')).toContainText(['Maren Oduya', 'Rafael Costa']);
  await app.look('take-supervisors');
  await app.front.getByRole('button', { name: 'Maren Oduya' }).click();

  await expect(field(app, 'Select KPI Scale').locator('option:not([hidden])')).toHaveText([
    'More is better',
    'Less is better',
    'From a start of your own',
  ]);
  await expect(kpiRow(app, ideas).locator('.chip')).toHaveText('Shared');
  await expect(kpiRow(app, 'Customers who come back')).toHaveCount(0);
  await kpiRow(app, 'Launch the new onboarding').getByRole('button').click();
  await expect(kpiRow(app, 'Launch the new onboarding').locator('.button')).toHaveText(['Support']);
  await kpiRow(app, ideas).getByRole('button').click();
  await expect(kpiRow(app, ideas).locator('.button')).toHaveText(['Share', 'Support']);
  await expect(app.front.locator('.bg-light')).toContainText(ideas);
  await app.look('take-items');
  await button(app, 'Share').click();

  await expect(field(app, 'How often')).toBeDisabled();
  await field(app, /^\s*Target/).fill('12');
  await field(app, /Weightage/).fill('');
  await button(app, 'Save').click();
  await expect(toast(app, 'enter a weightage')).toBeVisible();
  await field(app, /Weightage/).fill('20');
  await button(app, 'Save').click();
  await expect(button(app, `Edit ${ideas}`)).toBeVisible();
  const parentKpiId = sheetOf(app, 'Maren Oduya').kpis[0].id;
  expect(sheetOf(app, 'Jonas Felber').kpis).toMatchObject([
    { parentKpiId, cascadeType: 'Shared', target: '12.00', weightage: 20 },
  ]);
});

test('a changed KPI takes along those that others took from it, once its owner says so', async ({ app }) => {
  const taken = [share(app, 'Jonas Felber'), share(app, 'Nurul Hassan')];
  reopen(app.server.world, sheetOf(app, 'Maren Oduya'));
  await app.signIn('manager');
  await app.openTodo('UPDATE_SCORECARD', 'Growth');
  await button(app, `Edit ${ideas}`).click();
  await field(app, /^\s*Target/).fill('36');
  await button(app, 'Save').click();
  await expect(app.front).toContainText('2 KPIs of subordinates');
  await app.look('kpi-reset');
  await button(app, 'Cancel').click();
  await expect(field(app, /^\s*Target/)).toHaveValue('36');
  expect(taken[0].target).toBe('24.00');
  await button(app, 'Save').click();
  await button(app, 'Update').click();
  await expect(kpiRow(app, ideas)).toContainText('36');
  expect(taken.map(({ target }) => target)).toEqual(['36.00', '36.00']);

  await app.become('employee');
  await app.openTodo('UPDATE_SCORECARD');
  await button(app, `Edit ${ideas}`).click();
  await expect(app.front.getByRole('status')).toContainText('has changed this KPI');
  await app.look('kpi-reset-warning');
});

test('a push follows the program that is chosen, and is done only when the server says so', async ({ app }) => {
  const [jonas, nurul] = [sheetOf(app, 'Jonas Felber'), sheetOf(app, 'Nurul Hassan')];
  const programOf = ({ id, owner }: typeof jonas, programId: number, programName: string, canOwn: boolean) => ({
    ...{ programId, programName, masterScaleId: 1 },
    subordinateDetails: [{ employeeId: owner.id, employeeName: owner.displayName, scorecardId: id, canOwn }],
  });
  const programs = [programOf(jonas, 1, 'Office', false), programOf(nurul, 2, 'Field', true)];
  await app.fault({ path: `${server}/loadSubordinateDetails`, body: JSON.stringify(programs) });
  const choose = async (name: string) => {
    await button(app, 'Add').click();
    await app.front.getByLabel(name).check();
    await button(app, 'Add').click();
    await expect(button(app, 'Next')).toBeEnabled();
  };
  await beginPush(app, ideas);
  await choose('Jonas Felber');
  await expect(field(app, 'Cascade type').locator('option')).toHaveText(['Support']);
  await field(app, 'Program').selectOption({ label: 'Field' });
  await expect(button(app, 'Next')).toBeDisabled();
  await choose('Nurul Hassan');
  await field(app, 'Cascade type').selectOption('OWN');
  await field(app, 'Program').selectOption({ label: 'Office' });
  await expect(field(app, 'Cascade type')).toHaveValue('SUPPORT');
  await field(app, 'Program').selectOption({ label: 'Field' });
  await choose('Nurul Hassan');
  await field(app, 'Cascade type').selectOption('OWN');
  await button(app, 'Next').click();

  await expect(field(app, /^\s*Target/)).toBeDisabled();
  await app.fault({ path: `${server}/pushKpi`, body: 'null', times: 1 });
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(button(app, `Push ${ideas}`)).toBeVisible();
  expect((await app.bodies('/pushKpi')).at(-1)).toMatchObject({ programId: 2, scorecardIds: [nurul.id], type: 'OWN' });
  expect(nurul.kpis).toMatchObject([{ cascadeType: 'Owned', target: '24.00' }]);
  expect(jonas.kpis).toEqual([]);
});

test('a KPI that was handed down is not offered again, although the answer got lost', async ({ app }) => {
  app.needsBrowser();
  const lost = toast(app, 'may have been saved already');
  await app.signIn('employee');
  await app.openTodo('UPDATE_SCORECARD');
  await button(app, 'Take KPIs from your supervisor').click();
  await app.front.getByRole('button', { name: 'Maren Oduya' }).click();
  await kpiRow(app, ideas).getByRole('button').click();
  await button(app, 'Share').click();
  await field(app, /Weightage/).fill('20');
  await loseAnswer(app, goalSettingPaths.cascadeKpi);
  await button(app, 'Save').click();
  await expect(button(app, `Edit ${ideas}`)).toBeVisible();
  await expect(lost).toHaveCount(0);
  await button(app, 'Take KPIs from your supervisor').click();
  await app.front.getByRole('button', { name: 'Maren Oduya' }).click();
  await kpiRow(app, ideas).getByRole('button').click();
  await expect(kpiRow(app, ideas).locator('.button')).toHaveText(['Support']);

  await app.become('manager');
  await app.openTodo('PUSH_KPI_WIDGET');
  await button(app, `Push ${ideas}`).click();
  await button(app, 'Add').click();
  await app.front.getByLabel('Nurul Hassan').check();
  await button(app, 'Add').click();
  await field(app, 'Cascade type').selectOption('SHARE');
  await button(app, 'Next').click();
  await field(app, /Weightage/).fill('20');
  await loseAnswer(app, goalSettingPaths.pushKpi);
  await button(app, 'Push KPI').click();
  await answerAlert(app, 'Yes');
  await expect(lost).toBeVisible();
  await button(app, 'Cancel').click();
  await expect(app.front.locator('person-row')).toContainText('Nurul Hassan');
  await button(app, 'Next').click();
  await expect(toast(app, 'so converted to Support')).toBeVisible();
});
