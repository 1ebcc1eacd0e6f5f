import { emptyForm } from '../sample-server/goals/kpi-forms';
import { expect, test, type TestApp } from './app';
import { kpiRow, sheetOf } from './support/goal-sheets';
import { chooseDay, typeInto } from './support/keys';
import { beginKpi, createKpi, field, nameKpi } from './support/kpi-form';
import { answerAlert, button, toast } from './support/steps';

const server = '/epms/v1/mobileApp/goalSetting';

const level = (app: TestApp, index: number) => app.front.locator(`#createKPIScaleTxt_${index}`);
const periods = (app: TestApp) => app.front.locator('[id^=createKPITargetSplit_]');

async function openEmptySheet(app: TestApp) {
  await app.signIn('employee');
  await app.openTodo('UPDATE_SCORECARD');
  return sheetOf(app, 'Jonas Felber');
}

test('a KPI goes through three steps, and stays whole on the way back and after a refusal', async ({ app }) => {
  const sheet = await openEmptySheet(app);
  await app.fault({ path: `${server}/getKpiSkeleton`, status: 500, times: 1 });
  await button(app, 'New KPI').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('kpi-step1-failed');
  await app.front.getByRole('alert').getByRole('button').click();

  await button(app, 'Next').click();
  await expect(toast(app, 'give the KPI a name')).toBeVisible();
  await field(app, 'KPI name').fill('Interviews <b>R&D</b>');
  await typeInto(field(app, /Weightage/), '70..5');
  await button(app, 'Next').click();
  await expect(field(app, /Weightage/)).toBeFocused();
  await expect(app.front.getByRole('alert')).toHaveText('This is not a number.');
  await app.look('kpi-no-number');
  await typeInto(field(app, /Weightage/), '70,48');
  await app.front.getByRole('switch').click();
  await expect(app.front.getByRole('status')).toContainText('your supervisor only');
  await app.look('kpi-step1');
  await button(app, 'Next').click();
  await expect(app.page.locator('ion-alert')).toContainText('between 5 and 60');
  await answerAlert(app, 'Next');

  await app.fault({ path: `${server}/getGroupKpis`, status: 500, times: 1 });
  await field(app, 'Primary perspective').selectOption({ label: 'Customers' });
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await expect(field(app, 'Primary perspective').locator(':checked')).toHaveText('Customers');
  await button(app, 'Supporting perspectives').click();
  await app.front.getByLabel('Learning').check();
  await button(app, 'Select').click();
  await button(app, 'Next').click();
  await expect(toast(app, 'valid target')).toBeVisible();
  await field(app, /^\s*Target/).fill('100');
  await expect(level(app, 0)).toHaveValue('80.00');
  await app.look('kpi-step2');
  await level(app, 0).fill('95');
  await button(app, 'Next').click();
  await expect(toast(app, 'order of their scale')).toBeVisible();
  await level(app, 0).fill('75');
  await app.look('kpi-step2-ruler');
  await button(app, 'Next').click();
  await expect(toast(app, 'order of their scale')).toHaveCount(0);

  await field(app, 'add up').check();
  await expect(periods(app).first()).toHaveValue('8.33');
  await expect(periods(app).last()).toHaveValue('8.37');
  await app.look('kpi-step3');
  await app.fault({ path: `${server}/getApplicablePeriods`, status: 500, times: 1 });
  await field(app, 'How often').selectOption('HALF_YEARLY');
  await expect(field(app, 'How often')).toHaveValue('MONTHLY');
  await field(app, 'How often').selectOption('QUARTERLY');
  await expect(periods(app)).toHaveCount(4);
  await typeInto(periods(app).first(), '12x');
  await button(app, 'Create, add more').click();
  await expect(periods(app).first(), 'Nothing is sent without a figure that was meant').toBeFocused();
  await typeInto(periods(app).first(), '12.5');

  await button(app, 'Back').click();
  await expect(level(app, 0)).toHaveValue('75');
  await button(app, 'Back').click();
  await field(app, /Weightage/).fill('30');
  await button(app, 'Next').click();
  await expect(level(app, 0)).toHaveValue('75');
  await button(app, 'Next').click();
  await expect(periods(app).first()).toHaveValue('12.5');
  await button(app, 'Create KPI').click();
  await expect(toast(app, 'add up to 87.5 instead of 100')).toBeVisible();

  await periods(app).last().fill('37.5');
  await app.fault({ path: `${server}/createKpi`, delay: 200 });
  await button(app, 'Create KPI').dblclick();
  await expect(kpiRow(app, 'Interviews <b>R&D</b>')).toContainText('30');
  expect(sheet.kpis).toMatchObject([
    {
      weightage: 30,
      privateKpi: true,
      strategyId: 12,
      secStrategyList: [15],
      target: '100.00',
      targetDataList: ['12.5', '25.00', '25.00', '37.5'].map(target => ({ target })),
      scaleData: ['75', '90.00', '100.00', '110.00', '120.00'].map(value => ({ value })),
    },
  ]);
});

const languages = {
  en_US: {
    weightage: '12,5',
    target: '1,250.5',
    level: '1,000',
    period: '99.5',
    shown: ['12.5', '1250.5', '1000.40'],
    later: '30',
  },
  id_ID: {
    weightage: '12.5',
    target: '1.250,5',
    level: '1.000',
    period: '99,5',
    shown: ['12,5', '1250,5', '1000,40'],
    later: '30',
  },
  ar_AE: {
    weightage: '١٢٫٥',
    target: '١٬٢٥٠٫٥',
    level: '١٠٠٠',
    period: '٩٩٫٥',
    shown: ['12.5', '1250.5', '1000.40'],
    later: '٣٠',
  },
};
for (const [locale, typed] of Object.entries(languages))
  test(`the figures of a KPI arrive as people type them in ${locale}`, async ({ app }) => {
    app.server.world.byUsername('employee')!.localeName = locale;
    const sheet = await openEmptySheet(app);
    const [weightage, target, firstLevel] = typed.shown;
    await app.front.locator('kpi-sources .line button').first().click();
    await typeInto(app.front.locator('#createKpiName'), 'Prototypes');
    await typeInto(app.front.locator('#createKpiWeightage'), typed.weightage);
    await app.page.keyboard.press('Tab');
    await expect(app.front.locator('#createKpiWeightage')).toHaveValue(weightage);
    await app.front.locator('[name=Complete_My_KPI_Step_1]').click();

    const targetField = app.front.locator('#Individual_KPI_target');
    await typeInto(targetField, typed.target);
    await app.page.keyboard.press('Tab');
    await expect(targetField).toHaveValue(target);
    await expect(level(app, 0)).toHaveValue(firstLevel);
    await typeInto(level(app, 0), typed.level);
    await app.look(`kpi-figures-${locale}`);
    await app.front.locator('[name=Complete_My_KPI_Step_2]').click();
    await typeInto(periods(app).first(), typed.period);
    await app.front.locator('[name=Create_KPI]').click();

    await expect(kpiRow(app, 'Prototypes')).toBeVisible();
    await expect(app.front.locator('status-card .chip')).toHaveText(`${weightage} / 100%`);
    const [kpi] = sheet.kpis;
    const measured = {
      target: '1250.50',
      scaleData: ['1000', '1125.45', '1250.50', '1375.55', '1500.60'].map(value => ({ value })),
      targetDataList: ['99.5', ...Array<string>(11).fill('1250.50')].map(target => ({ target })),
    };
    expect(kpi).toMatchObject({ weightage: 12.5, ...measured });
    await app.front.locator(`#updateKPICommentsIcon_${kpi.id}`).click();
    await typeInto(app.front.locator('#updateKpiWeightage'), typed.later);
    await app.front.locator('page-footer button').last().click();
    await expect(kpiRow(app, 'Prototypes')).toContainText('30');
    expect(kpi).toMatchObject({ weightage: 30, ...measured });
  });

test('a day and words need two steps, and one KPI can follow another', async ({ app }) => {
  const sheet = await openEmptySheet(app);
  const year = sheet.program.startDate.slice(0, 4);
  await beginKpi(app, 'Launch the design system', '20');
  await field(app, 'Unit').selectOption('Date');
  await expect(button(app, 'Next')).toHaveCount(0);
  await chooseDay(field(app, /^\s*Target/), `${year}-01-21`);
  await expect(app.front.locator('#createKPIScaleDateTime_0')).toHaveValue(`${year}-01-25`);
  await app.front.locator('#createKPIScaleDateTime_4').scrollIntoViewIfNeeded();
  await app.look('kpi-date');
  await button(app, 'Create, add more').click();

  await expect(toast(app, 'has been saved')).toBeVisible();
  await expect(field(app, 'KPI name')).toHaveValue('');
  await nameKpi(app, 'Accessibility audit', '10');
  await field(app, 'Unit').selectOption('Text');
  await field(app, /^\s*Target/).fill('Passed');
  await button(app, 'Create KPI').click();
  await expect(toast(app, 'should be Unique')).toBeVisible();
  for (const [index, word] of Object.entries({ 0: 'Failed', 1: 'Nearly', 3: 'Good', 4: 'Flawless' }))
    await level(app, +index).fill(word);
  await app.look('kpi-text');
  await button(app, 'Create KPI').click();

  await expect(kpiRow(app, 'Accessibility audit')).toContainText('Passed');
  await createKpi(app, { name: 'Prototypes tested', weightage: 25, target: 12 });
  expect(sheet.kpis).toMatchObject([
    { kpiType: 'INITIATIVE', target: `${year}-01-21`, frequencyKey: 'ONCE' },
    { isTextKpi: true, textTarget: 'Passed', frequencyKey: 'ONCE' },
    { target: '12.00', frequencyKey: 'MONTHLY' },
  ]);
});

test('the first unit on offer brings its rules, and what the server hides is not there', async ({ app }) => {
  const sheet = await openEmptySheet(app);
  const form = emptyForm(sheet);
  const uomList = form.uomList!.toSorted((one, other) => Number(other.name === 'Text') - Number(one.name === 'Text'));
  const hiddenFields = ['PRIMARY_STRATEGY', 'BASIS_OF_SCORING', 'FREQUENCY'];
  await app.fault({ path: `${server}/getKpiSkeleton`, body: JSON.stringify({ ...form, uomList, hiddenFields }) });
  await beginKpi(app, 'Accessibility audit', '10');
  await expect(field(app, 'Unit').locator(':checked')).toHaveText('Text');
  await expect(field(app, 'Primary perspective')).toHaveCount(0);
  await expect(field(app, 'Basis of scoring')).toHaveCount(0);
  await expect(button(app, 'Next'), 'There is nothing on a third step').toHaveCount(0);
  await field(app, /^\s*Target/).fill('Passed');
  for (const [index, word] of Object.entries({
    0: 'Failed',
    1: 'Nearly',
    3: 'Good',
    4: 'Flawless, and shown to every other team',
  }))
    await level(app, +index).fill(word);
  await level(app, 4).scrollIntoViewIfNeeded();
  await app.look('kpi-text-first');
  await button(app, 'Create KPI').click();
  await expect(kpiRow(app, 'Accessibility audit')).toContainText('Passed');
  expect((await app.bodies('/createKpi')).at(-1)).toMatchObject({
    frequencyKey: 'ONCE',
    isTextKpi: true,
    scaleData: ['1', '2', '3', '4', '5'].map(value => ({ value })),
  });
});

test('a group is saved with its first KPI, and changed later', async ({ app }) => {
  const sheet = await openEmptySheet(app);
  await button(app, 'New group').click();
  await field(app, 'KPI name').fill('Q&A');
  await field(app, 'Primary perspective').selectOption({ label: 'Learning' });
  await button(app, 'Save').click();
  await expect(toast(app, 'enter a weightage')).toBeVisible();
  await field(app, /Weightage/).fill('40');
  await app.look('kpi-group');
  await app.fault({ path: `${server}/saveGroupKpi`, body: '{"success":false,"errorMessage":"Not today"}', times: 1 });
  await button(app, 'Save, add a KPI').click();
  await expect(toast(app, 'Not today')).toBeVisible();
  await button(app, 'Save, add a KPI').click();

  await expect(app.front.getByRole('heading', { name: 'Child KPI' })).toBeVisible();
  await nameKpi(app, 'Questions answered', '50');
  await expect(field(app, 'Group KPI').locator(':checked')).toHaveText('Q&A');
  await expect(field(app, 'Primary perspective').locator(':checked')).toHaveText('Learning');
  await field(app, /^\s*Target/).fill('40');
  await button(app, 'Create KPI').click();
  await expect(kpiRow(app, 'Questions answered')).toBeVisible();

  // Begun in the group, a KPI stays there while the group stands in the perspective that is chosen.
  await button(app, 'Add a KPI to this group').click();
  await nameKpi(app, 'Answers within a day', '50');
  await app.fault({ path: `${server}/getGroupKpis`, status: 500, times: 1 });
  await field(app, 'Primary perspective').selectOption({ label: 'Learning' });
  await expect(toast(app, 'went wrong')).toBeVisible();
  await expect(field(app, 'Primary perspective').locator(':checked')).toHaveText('Select');
  await expect(field(app, 'Group KPI').locator(':checked')).toHaveText('Q&A');
  await field(app, 'Primary perspective').selectOption({ label: 'Learning' });
  await expect(field(app, 'Group KPI').locator(':checked')).toHaveText('Q&A');
  await field(app, /^\s*Target/).fill('90');
  await button(app, 'Create KPI').click();
  await expect(kpiRow(app, 'Answers within a day')).toBeVisible();
  const group = { groupId: sheet.kpis[0].id, strategyId: 15 };
  expect((await app.bodies('/createKpi')).at(-1)).toMatchObject({ ...group, perspectiveId: 3, themeId: 32 });

  await button(app, 'Edit Q&A').click();
  await expect(field(app, 'KPI name')).toHaveValue('Q&A');
  await field(app, /Weightage/).fill('70');
  sheet.kpis.push({ ...sheet.kpis[0], id: 1 });
  await button(app, 'Save, add a KPI').click();
  await answerAlert(app, 'OK');
  await expect(app.front.getByRole('heading', { name: 'Child KPI' })).toBeVisible();
  await nameKpi(app, 'Questions asked', '50');
  await expect(field(app, 'Group KPI'), 'not the other group of that name').toHaveValue(String(group.groupId));
  sheet.kpis.pop();
  await button(app, 'Back').click();
  await button(app, 'Back').click();
  await expect(kpiRow(app, 'Q&A')).toContainText('70');
  expect(sheet.kpis).toMatchObject([{ weightage: 70 }, group, group]);
});

test('a qualitative goal is made and changed on one page', async ({ app }) => {
  const sheet = sheetOf(app, 'Maren Oduya', 1, 'Personal development');
  await app.signIn('manager');
  await app.openTodo('UPDATE_SCORECARD');
  await button(app, 'New KPI').click();
  await field(app, 'KPI name').fill('Run further');
  await field(app, /Weightage/).fill('150');
  await field(app, 'Unit').selectOption('No Unit');
  await field(app, /^\s*Target/).fill('12 km');
  await button(app, 'Create, add more').click();
  await expect(toast(app, 'valid target')).toBeVisible();
  await field(app, /^\s*Target/).fill('12,5');
  await app.look('kpi-goal');
  await button(app, 'Create, add more').click();
  await expect(toast(app, 'more than 100')).toBeVisible();
  await field(app, /Weightage/).fill('50');
  await button(app, 'Create, add more').click();
  await expect(field(app, 'KPI name')).toHaveValue('');
  await expect(field(app, 'Unit')).toHaveValue('%');

  await button(app, 'Back').click();
  await button(app, 'Edit Run further').click();
  await field(app, /Weightage/).fill('100');
  await button(app, 'Save').click();
  await expect(kpiRow(app, 'Run further')).toContainText('100');
  expect(sheet.kpis).toMatchObject([{ kpiType: 'QUALITATIVE', weightage: 100, target: '12,5' }]);
});

test('a KPI is changed, and linked to one of the supervisor', async ({ app }) => {
  const kpi = sheetOf(app, 'Helena Brandt').kpis[0];
  await app.signIn('hr');
  await app.openTodo('HR_REVERT_UPDATE_SCORECARD');
  const edits = app.front.getByRole('button', { name: /^Edit / });
  await expect(edits.nth(1)).toBeVisible();
  await edits.evaluateAll((buttons: HTMLElement[]) => buttons.slice(0, 2).forEach(one => one.click()));
  await expect(field(app, 'Description'), 'Of two KPIs that are tapped at once, the first one opens').toBeVisible();
  await button(app, 'Cancel').click();
  await button(app, 'Edit Positions filled').click();
  await expect(field(app, 'Description')).toHaveValue('Counted at the end of each month.');
  await app.look('kpi-update');
  await field(app, 'Unit').selectOption('Date');
  await expect(periods(app)).toHaveCount(0);
  await field(app, 'Unit').selectOption('Number');
  await expect(field(app, /^\s*Target/)).toHaveValue('12.00');
  await typeInto(periods(app).first(), '1x');
  await typeInto(field(app, /^\s*Target/), '');
  await button(app, 'Save').click();
  await expect(toast(app, 'valid target'), 'What is locked stands in nobody’s way').toBeVisible();
  await field(app, /^\s*Target/).fill('24');
  await field(app, 'Select KPI Scale').selectOption({ label: 'Less is better' });
  await expect(level(app, 0)).toHaveValue('28.80');

  await field(app, 'Type').selectOption('supporting');
  await button(app, 'Save').click();
  await expect(toast(app, 'choose a supervisor’s scorecard')).toBeVisible();
  await field(app, 'Supervisor’s scorecard').selectOption({ index: 1 });
  await field(app, 'Supervisor’s KPI').selectOption({ label: 'New customers' });
  await periods(app).first().scrollIntoViewIfNeeded();
  await app.look('kpi-update-link');
  await button(app, 'Save').click();
  await expect(kpiRow(app, 'Positions filled')).toContainText('Supporting');
  expect(kpi).toMatchObject({ target: '24.00', masterScaleId: 2, parentKpiId: sheetOf(app, 'Astrid Nakamura').kpis[0].id });
  expect(kpi.targetDataList!.map(({ target }) => target)).toEqual(Array(12).fill('2.00'));
});

test('levels with a value of their own stay when the target changes, and the page of the KPI follows', async ({ app }) => {
  await openEmptySheet(app);
  await beginKpi(app, 'Rating in the store', '20');
  await field(app, 'Select KPI Scale').selectOption({ label: 'Stars from 1 to 5' });
  await expect(level(app, 4)).toHaveValue('5');
  await field(app, /^\s*Target/).fill('3');
  await button(app, 'Create KPI').click();

  await kpiRow(app, 'Rating in the store').locator('.name').click();
  await app.fault({ path: `${server}/updateSkeletonKpi`, body: 'null', times: 1 });
  await button(app, 'Edit KPI').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await button(app, 'Edit KPI').click();
  await field(app, /^\s*Target/).fill('3.5');
  await button(app, 'Save').click();
  const levels = app.front.locator('li:has(scale-badge) bdi');
  await expect(levels).toHaveText(['1', '2', '3.50', '4', '5']);

  await button(app, 'Edit KPI').click();
  await field(app, 'Select KPI Scale').selectOption({ label: 'From a start of your own' });
  await expect(level(app, 4)).toHaveValue('4.20');
  await level(app, 0).fill('2.5');
  await button(app, 'Save').click();
  await expect(levels).toHaveText(['2.5', '3.15', '3.50', '3.85', '4.20']);
  await button(app, 'Edit KPI').click();
  await field(app, /^\s*Target/).fill('4');
  await button(app, 'Save').click();
  await expect(levels, 'What was typed does not follow the target').toHaveText(['2.5', '3.60', '4.00', '4.40', '4.80']);
});
