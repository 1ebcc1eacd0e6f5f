import dayjs from 'dayjs';
import { expect, test, type TestApp } from './app';
import {
  attach,
  cardOf,
  decide,
  ideas,
  kpiOf,
  launch,
  onHub,
  openKpi,
  openOwnReview,
  openReviewOf,
  reviewOf,
  reviewPaths,
  saveKpi,
} from './support/reviews';
import { fillIn } from '../sample-server/reviews/sample-work';
import { periodAt } from '../sample-server/goals/scores';
import { kpiRow } from './support/goal-sheets';
import { typeInto } from './support/keys';
import { button, tab } from './support/steps';

const [returning, certificate] = ['Customers who come back', 'Security certificate'];

const asRead = (day: string) => dayjs(day).format('DD MMM YYYY');

type Figures = Record<string, string>;

const field = (app: TestApp, label: string) => app.front.locator('kpi-value').getByLabel(label, { exact: true });

async function enter(app: TestApp, label: string, name: string, value: string, more?: () => Promise<unknown>) {
  await openKpi(app, name);
  const control = field(app, label);
  if (await control.evaluate(element => element.tagName === 'SELECT')) await control.selectOption(value);
  else await control.fill(value);
  await more?.();
  await saveKpi(app);
}

/** What the employee has said of each KPI, and what stands in the reader's own field. */
async function expectFigures(app: TestApp, label: string, figures: Record<string, [said: string, own: string]>) {
  for (const [name, [said, own]] of Object.entries(figures)) {
    await openKpi(app, name);
    const words = app.front.locator('.field', { hasText: 'Employee’s actual' }).locator('p');
    await expect(words, `${name}: the employee`).toHaveText(said);
    await expect(field(app, label), `${name}: ${label}`).toHaveValue(own);
    await app.look(`figures-${label === 'Actual' ? 'verifier' : 'supervisor'}-${name.split(' ')[0]}`);
    await button(app, 'Close').click();
    await expect(app.page.locator('ion-modal')).toHaveCount(0);
  }
}

test('numbers, words, days and "-" reach everybody who reads a review, also after it was sent back', async ({ app }) => {
  test.setTimeout(300_000);
  const { world } = app.server;
  const review = reviewOf(app, 'Jonas Felber');
  review.plan = { ...review.plan, steps: ['review', 'hr', 'verification', 'acknowledgement'] };
  const { startDate } = review.sheet.program;
  const [first, second] = [startDate, startDate.replace('-01-01', '-01-02')];
  for (const name of [launch, certificate]) kpiOf(review, name).actuals.clear();
  fillIn(world, review);
  for (const name of [launch, certificate]) kpiOf(review, name).actuals.clear();

  const own: Figures = { [ideas]: '77', [returning]: '-', [certificate]: 'Passed', [launch]: first };
  await app.signIn('employee');
  await openOwnReview(app, cardOf(app, review).threadGroupId);
  for (const [name, value] of Object.entries(own))
    await enter(app, 'Actual', name, value, async () => name === launch && (await attach(app, 'Launch.pdf')));
  await app.look('figures-own');
  await tab(app, 'Review').click();
  await button(app, 'Send').click();
  await decide(app, 'All <in>.');

  await app.become('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber');
  await expectFigures(app, 'Supervisor’s actual', {
    [ideas]: ['77', '77'],
    [returning]: ['(no update)', '-'],
    [certificate]: ['Passed', 'Passed'],
    [launch]: [asRead(first), first],
  });
  await enter(app, 'Supervisor’s actual', ideas, '70', () => app.front.getByLabel('Your comment').fill('Seven were drafts.'));
  await enter(app, 'Supervisor’s actual', launch, second, async () => {
    await app.front.getByLabel('Quality rating').selectOption('Exemplary');
    await app.front.getByLabel('Your comment').fill('A day later.');
  });
  await button(app, 'Send back').click();
  await app.look('figures-send-back');
  await decide(app, 'Returning customers < last year? Please look again.');

  await app.become('employee');
  await app.openTodo('REJECT_SCORECARD_REVIEW');
  await expect(app.front.locator('sent-back-notice')).toContainText(/Maren Oduya.*customers < last year\? Please/);
  await app.look('figures-sent-back');
  await enter(app, 'Actual', returning, '64.5');
  await enter(app, 'Actual', launch, second);
  await tab(app, 'Review').click();
  await button(app, 'Send').click();
  await decide(app, 'Corrected.');

  await app.become('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber');
  await expectFigures(app, 'Supervisor’s actual', {
    [ideas]: ['77', '70'],
    [returning]: ['64.5', '64.5'],
    [launch]: [asRead(second), second],
  });
  await openKpi(app, launch);
  await expect(app.front.getByLabel('Quality rating')).toHaveValue('3');
  await button(app, 'Close').click();
  fillIn(world, review);
  await tab(app, 'Review').click();
  await button(app, 'Approve').click();
  await decide(app, 'Good.');

  await app.become('hr');
  await openReviewOf(app, 'HR_VERIFY_SCORECARD_REVIEW', 'Jonas Felber');
  await expectFigures(app, 'Supervisor’s actual', { [ideas]: ['77', '70'], [certificate]: ['Passed', 'Passed'] });
  await enter(app, 'Supervisor’s actual', certificate, 'Passed with merit', () =>
    app.front.getByLabel('Your comment').fill('The letter says so.'),
  );
  await button(app, 'Send to next level').click();
  await app.front.getByRole('checkbox', { name: review.sheet.program.programName }).check();
  await button(app, /^Send/).click();
  await onHub(app);

  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Jonas Felber');
  await expectFigures(app, 'Actual', {
    [ideas]: ['77', '70'],
    [returning]: ['64.5', '64.5'],
    [certificate]: ['Passed', 'Passed with merit'],
    [launch]: [asRead(second), second],
  });
  await enter(app, 'Actual', ideas, '72', () => app.front.getByLabel('Verifier’s comment').fill('Two count.'));
  await expect(app.front.locator('kpi-list li', { hasText: ideas })).toContainText('Act: 72');
  await app.look('figures-verified');
});

test('what was saved, here or elsewhere, stands when it could not be read again and only a comment is added', async ({
  app,
}) => {
  app.needsBrowser();
  const review = reviewOf(app, 'Jonas Felber');
  review.plan = { ...review.plan, settings: { ...review.plan.settings, decimalPref: 0 } };
  const kpi = kpiOf(review, returning);
  const setActual = (value: number | null) => kpi.actuals.set(periodAt(review.sheet, kpi, review.month), { id: 1, value });
  setActual(null);
  await app.signIn('employee');
  await openOwnReview(app, cardOf(app, review).threadGroupId);

  await openKpi(app, returning);
  await expect(field(app, 'Actual')).toHaveValue('-');
  await field(app, 'Actual').click();
  await app.page.keyboard.type('63.7');
  await app.fault({ path: `${reviewPaths}/performanceReviewSaveScore`, times: 1, delay: 1000 });
  const sending = app.page.waitForRequest(/performanceReviewSaveScore/);
  const saved = saveKpi(app);
  await sending;
  for (const path of ['getSubmitScorecardInfo', 'performanceReviewGetApplicableKpiList'])
    await app.fault({ path: `${reviewPaths}/${path}`, times: 1, status: 500 });
  await saved;
  await expect(kpiRow(app, returning)).toContainText('Act: 64');

  const comment = app.front.getByLabel('Your comment');
  await app.fault({ path: `${reviewPaths}/performanceReviewGetApplicableKpiList`, times: 2, status: 500 });
  await openKpi(app, returning);
  await expect(field(app, 'Actual')).toHaveValue('64');
  await typeInto(comment, 'Most of them in spring.');
  const unread = app.page.waitForResponse(/performanceReviewGetApplicableKpiList/);
  await button(app, 'Save').click();
  await unread;
  await expect(app.page.locator('ion-loading')).toHaveCount(0);
  expect(await app.bodies('performanceReviewSaveScore')).toHaveLength(1);
  await expect(comment).toHaveValue('Most of them in spring.');
  // Meanwhile, on the employee's other device.
  setActual(66);
  await saveKpi(app);
  await expect(kpiRow(app, returning)).toContainText('Act: 66');
  expect((await app.bodies('performanceReviewSaveScore')).at(-1)).toMatchObject({
    mobileKpiScoreHolder: { score: 66, isDna: false, comments: 'Most of them in spring.' },
  });

  await tab(app, 'Review').click();
  await typeInto(app.front.getByLabel('What do you want to learn next?'), 'To say no.');
  review.answerSheets.at(-1)!.answers.set(511, { comments: 'Written on the other device.' });
  await button(app, 'Save').click();
  await expect(app.front.getByLabel('What are you proud of?')).toHaveValue('Written on the other device.');
  expect([511, 513].map(id => review.answerSheets.at(-1)!.answers.get(id)?.comments)).toEqual([
    'Written on the other device.',
    'To say no.',
  ]);
});
