/*
 * Enters actuals for KPIs as an employee would and compares three things: the field, the list
 * behind it and the body of the last `updateKpiScore` request. Most tests begin with
 * `openBlankYear`, which changes the sample server's sheet before signing in and hands it back, so
 * that a test can alter it later or compare with it. The helpers for the modal look it up anew at
 * each use, so they work for whichever KPI was opened last. Other tests cover figures in several
 * locales, unsent drafts, documents, toasts and goals in words.
 */
import { scoreOf } from '../sample-server/goals/scores';
import { askForActuals, recordActual } from '../sample-server/goals/steps';
import type { TargetType } from '../src/app/core/records/scorecard';
import { reviews } from '../sample-server/reviews/reviews.state';
import { expect, test, type TestApp } from './app';
import { pdfFile, pickFiles } from './support/files';
import { kpiRow, sheetOf } from './support/goal-sheets';
import { chooseDay, typeInto } from './support/keys';
import { button, toast } from './support/steps';

const modal = (app: TestApp) => app.page.locator('update-performance-kpi-modal');
/**
 * Without `exact`, Playwright also finds longer labels that contain the word, in any case, and
 * more than one match makes the action fail.
 */
const field = (app: TestApp) => modal(app).getByLabel('Actual', { exact: true });
const open = (app: TestApp, name: string) => app.page.locator('kpi-list').getByRole('button', { name }).click();

/**
 * For a save that has to succeed, since it waits until the modal has gone. Where a refusal is
 * expected, the tests press the button themselves.
 */
async function save(app: TestApp) {
  await button(app, 'Save').click();
  await expect(modal(app)).toHaveCount(0);
}

/** Last year's sheet without its actuals, and back from its review: all of its months are open, whatever day it is. */
async function openBlankYear(app: TestApp) {
  const sheet = sheetOf(app, 'Jonas Felber', -1);
  // This happens before the sign-in, so the first list that the app reads is already empty. The
  // row with "(no update)" below confirms it.
  for (const { actuals } of sheet.kpis) actuals.clear();
  reviews(app.server.world).ofSheet(sheet)!.stage = 'self';
  askForActuals(app.server.world, sheet);
  await app.signIn('employee');
  await app.openTodo('UPDATE_PERFORMANCE', sheet.program.programName);
  await expect(kpiRow(app, 'Ideas tried')).toContainText('(no update)');
  const year = sheet.program.startDate.slice(0, 4);
  const choose = (month: string) => app.front.getByLabel('Period').selectOption({ label: `${month} ${year}` });
  return { sheet, year, choose };
}

test('actuals go in month by month, and the score follows', async ({ app }) => {
  const { sheet, year, choose } = await openBlankYear(app);
  await choose('January');
  await open(app, 'Ideas tried');
  await button(app, 'Save').click();
  await expect(modal(app).getByRole('alert')).toHaveText('Please enter the actual.');
  // What is no number stays in the field as it was typed, so that it can be corrected. It is
  // neither emptied nor cut down to the digits.
  await typeInto(field(app), '1x.246');
  await button(app, 'Save').click();
  await expect(modal(app).getByRole('alert')).toHaveText('This is not a number.');
  await expect(field(app)).toHaveValue('1x.246');
  await app.look('actuals-no-number');
  await typeInto(field(app), '1.246');
  await button(app, 'Close').click();

  // What was typed for January waits there, and only there.
  await choose('February');
  await open(app, 'Ideas tried');
  await expect(field(app)).toHaveValue('');
  await button(app, 'Close').click();
  await choose('January');
  await open(app, 'Ideas tried');
  // The draft of 1.246 comes back rounded to two decimals, as 1.25.
  await expect(field(app)).toHaveValue('1.25');
  await field(app).fill('1.1');
  // An answer of `null` does not count as saved: an error is shown and the modal stays. The fault
  // holds for one request, so the next save goes through with the same figure.
  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/updateKpiScore', body: 'null', times: 1 });
  await button(app, 'Save').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await save(app);
  await expect(toast(app, 'The actual has been saved: Ideas tried')).toBeVisible();
  await expect(app.page.locator('#scorecardScore')).toHaveText('55');

  await choose('February');
  await open(app, 'Ideas tried');
  await expect(modal(app)).toContainText('Before this period it was 1.1');
  await field(app).fill('3.3');
  await app.look('actuals-number');
  await save(app);
  await expect(kpiRow(app, 'Ideas tried')).toContainText('Act: 3.3');
  // The field takes the figure reached so far in the year, while the request carries only
  // February's part: 3.3 less January's 1.1 is 2.2. Floating point alone would give
  // 2.1999999999999997 and fail here, so the difference has to be rounded. The period is the year
  // followed by the month in two digits.
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({
    periodId: Number(`${year}02`),
    score: 2.2,
    isDna: false,
  });

  await open(app, 'Customers who come back');
  // A dash stands for DNA. It is sent as the score -99999 together with `isDna`, and the list
  // shows DNA instead of a number.
  await field(app).fill('-');
  await modal(app).getByLabel('Target type').selectOption('Average achievement');
  // Looking at the KPI's description and coming back must leave the dash and the chosen target
  // type in the modal, since the save follows without entering them again.
  await button(app, 'About this KPI').click();
  await expect(app.page.locator('#aboutKpiPersonNameTxt')).toHaveText('Customers');
  await button(app, 'Back').click();
  await save(app);
  await expect(kpiRow(app, 'Customers who come back').locator('kpi-score')).toHaveText('DNA');
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({
    score: -99999,
    isDna: true,
    kpiYTDActualType: 'AVERAGE_ACHIEVEMENT',
  });

  await open(app, 'Security certificate');
  await pickFiles(modal(app).getByRole('button', { name: /attach/i }), pdfFile('Proof.pdf', Buffer.from('%PDF')));
  await button(app, 'Save').click();
  await expect(modal(app).getByRole('alert'), '"No update" is sent only when it is chosen').toHaveText(
    'Please enter the actual.',
  );
  // This KPI takes one of several given answers. The words themselves are sent as the score, and
  // `dateScore` stays null.
  await field(app).selectOption('Passed with merit');
  await save(app);
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({
    score: 'Passed with merit',
    dateScore: null,
    isDna: false,
  });
  await expect(kpiRow(app, 'Security certificate').locator('kpi-score')).toHaveText('110');
  // The total on the page is compared with what the server's own `scoreOf` makes of the same
  // sheet, so the two calculations cannot drift apart unnoticed.
  await expect(app.page.locator('#scorecardScore')).toHaveText(String(scoreOf(sheet)));
});

/**
 * For each locale, what is typed and what the field holds once it is left. In en_US a comma before
 * three digits groups them, so 402,400 becomes 402400, but 3,7 is taken as 3.7. In id_ID the two
 * signs change places, yet 3.7 is still understood and becomes 3,7. Longer fractions are rounded
 * to two decimals, and digits of other scripts turn into 0 to 9.
 */
const figures = {
  en_US: { '402,400': '402400', '3,7': '3.7', '66.66666': '66.67', '٣٫٥': '3.5', '３．５': '3.5' },
  id_ID: { '402.400': '402400', '3.7': '3,7', '66,66666': '66,67' },
  ar_AE: { '٤٠٢٬٤٠٠': '402400', '٣٫٥': '3.5', '3,7': '3.7' },
};
// Each locale becomes a test of its own, so one that fails does not hide the others.
for (const [locale, typed] of Object.entries(figures))
  test(`a figure is understood as people type it in ${locale}`, async ({ app }) => {
    // The locale belongs to the user on the server, so it has to be set before the sign-in.
    app.server.world.byUsername('employee')!.localeName = locale;
    await app.signIn('employee');
    await app.openTodo('UPDATE_PERFORMANCE', 'Growth');
    await open(app, 'Customers who come back');
    const figure = app.page.locator('#kpiActual');
    for (const [text, understood] of Object.entries(typed)) {
      // `\D` in JavaScript matches everything but 0 to 9. Figures that begin with an Arabic or a
      // full-width digit are therefore typed as composed text, the others key by key.
      await typeInto(figure, text, { composed: /^\D/.test(text) });
      await expect(figure, 'Nothing moves while it is typed').toHaveValue(text);
      // The figure is rewritten only when the field loses the focus. Doing it earlier would move
      // the cursor under the typing hand.
      await figure.press('Tab');
      await expect(figure).toHaveValue(understood);
    }

    // Digits put before an existing figure join it: 25 in front of 100.00 is 25100.00. The two
    // zeros behind the separator stay, and in id_ID the separator becomes a comma.
    await typeInto(figure, '100.00');
    await typeInto(figure, '25', { at: 0 });
    await figure.press('Tab');
    await expect(figure).toHaveValue(locale === 'id_ID' ? '25100,00' : '25100.00');
    // A dash that is already there gives way to a figure, wherever the digits are typed. Otherwise
    // 77 would become 77- when typed before it, or -77 behind it.
    for (const where of [{ at: 0 }, { at: 'end' }, { at: 'end', composed: true }] as const) {
      await typeInto(figure, '-');
      await figure.press('Tab');
      await typeInto(figure, '77', where);
      await expect(figure).toHaveValue('77');
    }
    await modal(app).locator('page-footer button').click();
    await expect(modal(app)).toHaveCount(0);
    // Whatever the locale shows, the request carries a plain number.
    expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({ score: 77, isDna: false });
  });

test('a saved actual stays when the page cannot be read again, and one from elsewhere is not written over', async ({ app }) => {
  const { sheet, year } = await openBlankYear(app);
  const [name, list] = ['Customers who come back', '/epms/v1/mobileApp/goalSetting/getApplicableKpiList'];
  const kpi = sheet.kpis.find(({ kpiName }) => kpiName === name)!;
  // The list was read before this actual was recorded, yet the field has to open with 61 and not
  // with the empty value that the list still had.
  recordActual(app.server.world, sheet, kpi, Number(`${year}12`), { value: 61 });
  await open(app, name);
  await expect(field(app)).toHaveValue('61');
  await typeInto(field(app), '7', { at: 'end' });
  await typeInto(field(app), '77');

  // Counts the requests for the list that the server has received, so the test can tell one
  // reading from the next.
  const reads = async () => (await app.received()).filter(call => call.includes('getApplicableKpiList')).length;
  const before = await reads();
  // The order matters here. The delay holds the update back for two seconds, and in that time one
  // reading of the list arrives. Only then is the failure set up, so it meets the reading that
  // follows the save. Set up before the press, it would meet the earlier one.
  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/updateKpiScore', delay: 2000, times: 1 });
  await button(app, 'Save').click();
  await expect.poll(reads).toBe(before + 1);
  await app.fault({ path: list, status: 500, times: 1 });
  await expect(modal(app)).toHaveCount(0);
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  // The reading after the save failed, so 77 can only come from what the app has just sent.
  await expect(kpiRow(app, name)).toContainText('Act: 77');

  await open(app, name);
  await pickFiles(modal(app).getByRole('button', { name: /attach/i }), pdfFile('Proof.pdf', Buffer.from('%PDF')));
  await save(app);
  // Only a document was added this time. The request must still carry 77, or attaching a file
  // would wipe out the actual.
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({ score: 77, isDna: false, docName: 'Proof.pdf' });
});

test('a figure that was typed outlives the app behind the choice of a document, and goes with the page', async ({ app }) => {
  const { sheet, year, choose } = await openBlankYear(app);
  const reopen = () => app.openTodo('UPDATE_PERFORMANCE', sheet.program.programName);
  await choose('January');
  await open(app, 'Ideas tried');
  await typeInto(field(app), '12');
  // The app ends with 12 typed and not saved. The draft has to be stored already while typing,
  // since nothing was closed or confirmed before.
  await app.endInBackground();
  await reopen();
  await choose('January');
  await open(app, 'Ideas tried');
  await expect(field(app)).toHaveValue('12');
  await expect(modal(app)).toContainText('It has not been sent yet');
  await app.look('actuals-unsent');
  await button(app, 'Close').click();
  await open(app, 'Ideas tried');
  await expect(field(app)).toHaveValue('12');
  await button(app, 'Close').click();
  // Closing the modal keeps the draft, but leaving the page for good drops it. After the next
  // opening January is empty again.
  await button(app, 'Back').click();
  await reopen();
  await choose('January');
  await open(app, 'Ideas tried');
  await expect(field(app)).toHaveValue('');

  await typeInto(field(app), '13');
  await app.endInBackground();
  const kpi = sheet.kpis.find(({ kpiName }) => kpiName.startsWith('Ideas tried'))!;
  // The draft of 13 is older than this 14. Putting it back would offer an outdated figure for
  // saving.
  recordActual(app.server.world, sheet, kpi, Number(`${year}01`), { value: 14 });
  await reopen();
  await choose('January');
  await open(app, 'Ideas tried');
  // It would come a moment after the field.
  await app.page.waitForTimeout(1000);
  await expect(field(app), 'What was saved elsewhere since then is newer').toHaveValue('14');
});

test('an initiative is saved only with its document', async ({ app }) => {
  const { sheet, year } = await openBlankYear(app);
  const attach = async (name: string) => {
    await pickFiles(modal(app).getByRole('button', { name: /attach/i }), pdfFile(name, Buffer.from('%PDF')));
  };
  // Closes the message and waits until it is gone. Otherwise the next call could find the old
  // toast and pass although no new one came.
  const refused = async () => {
    await button(app, 'Save').click();
    await toast(app, 'Please attach a document').getByRole('button').click();
    await expect(toast(app, 'Please attach a document')).toHaveCount(0);
  };
  await open(app, 'Launch the new onboarding');
  await chooseDay(field(app), `${year}-10-05`);
  await refused();
  await attach('notes.txt');
  await expect(toast(app, 'Supported formats: doc, docx, pdf, xls, xlsx')).toBeVisible();
  // A document that was picked and taken away again before saving counts as none, so the next save
  // is refused like the first.
  await attach('Draft.pdf');
  await button(app, 'Remove Draft.pdf').click();
  await refused();
  await attach('Launch.PDF');
  await app.look('actuals-initiative');
  await save(app);
  await expect(kpiRow(app, 'Launch the new onboarding').locator('kpi-score')).toHaveText('90');

  await open(app, 'Launch the new onboarding');
  const download = app.page.waitForEvent('download');
  await button(app, 'Open Launch.PDF').click();
  expect((await download).suggestedFilename()).toBe('Launch.PDF');

  // What was picked by mistake takes nothing with it.
  await attach('Wrong.pdf');
  await button(app, 'Remove Wrong.pdf').click();
  await expect(button(app, 'Open Launch.PDF')).toBeVisible();
  await save(app);
  // The server's own record tells the id of the document that was saved with the first actual.
  const { id: docId } = [...sheet.kpis.find(({ kpiType }) => kpiType === 'INITIATIVE')!.actuals.values()][0].document!;
  const sent = (await app.bodies('updateKpiScore')).at(-1);
  // An unchanged document is named by its id alone. `docName` goes along with a newly picked file,
  // as in the test above, and here it would announce one that does not exist.
  expect(sent).toMatchObject({ docId, dateScore: `${year}-10-05`, score: null });
  expect(sent).not.toHaveProperty('docName');

  await open(app, 'Launch the new onboarding');
  // Removing the saved document takes effect with the next save. Picking another file and dropping
  // it must not bring the old one back, so the initiative has no document and is refused.
  await button(app, 'Remove Launch.PDF').click();
  await expect(modal(app)).toContainText('removed when you save');
  await attach('Wrong.pdf');
  await button(app, 'Remove Wrong.pdf').click();
  await refused();
  // The two requests are those of the saves that succeeded. The refusals were decided in the app
  // and sent nothing.
  expect(await app.bodies('updateKpiScore')).toHaveLength(2);
});

test('a KPI keeps the target type that is offered no more, and a period without a key is none', async ({ app }) => {
  const { choose, year } = await openBlankYear(app);
  const sheet = sheetOf(app, 'Jonas Felber', -1);
  // The cast is needed because `TargetType` does not know this value. The app has to show it as it
  // is and send it back unchanged, instead of falling to one of the types on offer.
  sheet.kpis.find(({ kpiName }) => kpiName === 'Customers who come back')!.targetType = 'MEDIAN' as TargetType;
  await choose('February');
  await open(app, 'Customers who come back');
  await expect(modal(app).getByLabel('Target type').locator(':checked')).toHaveText('MEDIAN');
  await field(app).fill('80');
  await save(app);
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({ score: 80, kpiYTDActualType: 'MEDIAN' });

  await button(app, 'Back').click();
  // The first month is marked as chosen but has no key, so there is nothing to send as its period.
  // It is left out, and March is the only option.
  const months = [
    { value: 'Some month', checked: true },
    { key: `${year}03`, value: 'March' },
  ];
  // `decimalPref` sets how many decimals a figure keeps. With 1, the 1.26 typed below becomes 1.3.
  const body = JSON.stringify({ scorecardId: sheet.id, decimalPref: '1', months });
  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/getUpdatePerformanceInfo', body });
  await app.openTodo('UPDATE_PERFORMANCE', sheet.program.programName);
  await expect(app.front.getByLabel('Period').locator('option')).toHaveText(['March']);
  await open(app, 'Ideas tried');
  await typeInto(field(app), '1.26');
  await field(app).press('Tab');
  await expect(field(app)).toHaveValue('1.3');
  await button(app, 'Close').click();

  // One perspective with nothing in it, then one whose own list is null and whose theme has a KPI
  // with hardly more than an id. The list must still show that KPI, and its modal must open
  // without the missing values appearing as words.
  const holes = { perspectiveMobileList: [{}, { kpiList: null, themeList: [{ kpiList: [{ kpiId: 1, isTextKpi: true }] }] }] };
  await app.fault({ path: '/epms/v1/mobileApp/goalSetting/getApplicableKpiList', body: JSON.stringify(holes) });
  await button(app, 'Back').click();
  await app.openTodo('UPDATE_PERFORMANCE', sheet.program.programName);
  await app.front.locator('kpi-list li button').click();
  await expect(modal(app)).not.toContainText(/undefined|null|NaN/);
});

test('a complaint goes with the next tap; a second toast stands above the first, and moves down when that one goes', async ({
  app,
}) => {
  const { year } = await openBlankYear(app);
  // The wrapper is the box that one sees. The `ion-toast` element around it covers the whole page,
  // so its position would tell nothing.
  const [first, second] = ['Not today', 'Please attach a document'].map(text => toast(app, text).locator('.toast-wrapper'));
  const topOfSecond = async () => (await second.boundingBox())?.y;
  // None goes by itself.
  await app.page.evaluate(() =>
    document.addEventListener('ionToastWillPresent', ({ target }) => Object.assign(target!, { duration: 0 })),
  );
  await open(app, 'Launch the new onboarding');
  await chooseDay(field(app), `${year}-10-05`);
  const attach = (name: string) =>
    pickFiles(modal(app).getByRole('button', { name: /attach/i }), pdfFile(name, Buffer.from('%PDF')));
  await attach('notes.txt');
  await expect(toast(app, 'Supported formats')).toBeVisible();
  // A tap while it is still coming up does not count.
  await expect(async () => {
    await app.front.getByRole('heading', { level: 1 }).click();
    await expect(toast(app, 'Supported formats')).toHaveCount(0, { timeout: 1000 });
  }).toPass();
  await attach('Launch.pdf');
  await app.fault({
    path: '/epms/v1/mobileApp/goalSetting/updateKpiScore',
    status: 500,
    body: '{"message":"Not today"}',
    times: 1,
  });
  await button(app, 'Save').click();
  await expect(first).toBeInViewport({ ratio: 1 });
  // The server's message has to outlast this tap and the next, unlike the complaint about the file
  // type. Without its document the initiative is then refused, which brings up the second toast.
  await button(app, 'Remove Launch.pdf').click();
  await button(app, 'Save').click();
  await expect(second).toBeInViewport({ ratio: 1 });
  // `y` grows downwards. If the first toast begins at 700 and is 50 high, the second has to begin
  // above 675 while both are there, and below 675 once the first has gone. Polling leaves time for
  // the movement.
  const { y, height } = (await first.boundingBox())!;
  await expect.poll(topOfSecond).toBeLessThan(y - height / 2);
  await app.look('two-toasts');
  await toast(app, 'Not today').evaluate((one: HTMLElement & { dismiss(): unknown }) => one.dismiss());
  await expect.poll(topOfSecond).toBeGreaterThan(y - height / 2);
});

test('goals in words take words, and the to-do ends with the last of them', async ({ app }) => {
  await app.signIn('employee');
  await app.openTodo('UPDATE_PERFORMANCE', 'Growth');
  // This KPI opens its description instead of the modal, so there is no actual to enter here.
  await open(app, 'Company revenue');
  await expect(app.page.locator('#aboutKpiHeader')).toBeVisible();
  await button(app, 'Back').click();
  await app.look('actuals-list');
  await button(app, 'Back').click();

  await app.openTodo('UPDATE_PERFORMANCE', 'Personal development');
  await open(app, 'Lead a workshop');
  // A dash is no answer to a goal in words. The text is then added behind it, and the score that
  // is sent begins with the text, so the dash has to go by itself.
  await field(app).fill('-');
  await button(app, 'Save').click();
  await expect(modal(app).getByRole('alert')).toContainText('needs a value');
  await app.look('actuals-words');
  await typeInto(field(app), 'Two of them, with Kim & Co', { at: 'end' });
  await save(app);
  expect((await app.bodies('updateKpiScore')).at(-1)).toMatchObject({ score: 'Two of them, with Kim & Co', dateScore: null });
  await expect(kpiRow(app, 'Lead a workshop')).toContainText('Act: Two of them, with Kim & Co');
  await open(app, 'Write more clearly');
  await field(app).fill('Mostly');
  await save(app);
  await expect(kpiRow(app, 'Write more clearly')).toContainText('Act: Mostly');
  // Both goals of this sheet now have their words and its to-do is gone. One of the same type is
  // left, so finishing one sheet does not clear the others.
  expect(app.todosOf('employee').filter(({ type }) => type === 'UPDATE_PERFORMANCE')).toHaveLength(1);
});
