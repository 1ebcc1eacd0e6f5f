import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { expect, test, type TestApp } from './app';
import { kpiRow } from './support/goal-sheets';
import { typeInto } from './support/keys';
import { open } from './support/programs';
import { cardOf, ideas, openOwnReview, openReviewOf, reviewOf } from './support/reviews';
import { answerAlert, arrive, create, tab, tap } from './support/steps';

type Texts = Record<string, string>;

interface Form {
  username: string;
  /** Fills in all but the figure, and gives its field. */
  open: (app: TestApp, t: Texts) => Promise<Locator>;
  figure: number;
  /** Text key of the button that sends it or goes on, and what there is to do behind it. */
  save: string;
  finish?: (app: TestApp, t: Texts) => Promise<unknown>;
  /** The request, and where the figure stands in it. */
  operation: string;
  sent: (figure: number) => Record<string, unknown> | unknown[];
}

async function openMore(app: TestApp, t: Texts, title: string) {
  await app.page.locator('#moreTab').click();
  await tap(app, t[title]);
  await arrive(app, t[title]);
}

async function openInitiative(app: TestApp, t: Texts) {
  await openMore(app, t, 'programManagement');
  await open(app, 'Customer self-service', 'Customer portal');
}

async function beginJob(app: TestApp, t: Texts) {
  await app.open('/my-jobs');
  await tab(app, t['MyPostedJobs']).click();
  await tap(app, t['createJob']);
  for (const id of ['jobDescription', 'jobTitle', 'companyName', 'location']) await app.front.locator(`#${id}`).fill('Pilot');
  await app.front.locator('#jobType').selectOption('Gig');
}

const actual: Pick<Form, 'figure' | 'save' | 'operation' | 'sent'> = {
  figure: 64.5,
  save: 'save',
  operation: 'performanceReviewSaveScore',
  sent: score => ({ mobileKpiScoreHolder: { score } }),
};

async function openActual(app: TestApp) {
  await kpiRow(app, 'Customers who come back').getByRole('button').click();
  await app.front.locator('#kpiComment').fill('Counted twice.');
  return app.front.locator('kpi-value input');
}

const forms: Record<string, Form> = {
  'an amount spent': {
    username: 'hr',
    async open(app, t) {
      await openInitiative(app, t);
      await tab(app, t['budget']).click();
      await app.front
        .locator('fold-row button', { hasText: /\d[.,]\d{3}/ })
        .first()
        .click();
      return app.front.locator('budget-panel input').first();
    },
    figure: 28500,
    save: 'update',
    async finish(app, t) {
      await answerAlert(app, t['yes']);
      await answerAlert(app, t['yes']);
    },
    operation: 'updateBudgetOfInitiative',
    sent: spentAmount => ({ budgetPeriodBreakdowns: expect.arrayContaining([expect.objectContaining({ spentAmount })]) }),
  },
  'the weightage of a milestone': {
    username: 'hr',
    async open(app, t) {
      await openInitiative(app, t);
      await tap(app, t['newMilestone']);
      await arrive(app, t['newMilestone']);
      await app.front.getByLabel(t['milestoneName']).fill('Panels');
      await app.front.getByLabel(t['milestoneDesc']).fill('Forty of them.');
      await typeInto(app.front.locator('period-fields input').last(), '１００');
      return app.front.getByLabel(t['weightage']);
    },
    figure: 10,
    save: 'createMilestone',
    operation: 'createMilestone',
    sent: weightage => ({ weightage, milestoneProgress: [{ monthlyProgresses: [{ planned: 100 }] }] }),
  },
  'the reward of a mission': {
    username: 'hr',
    async open(app, t) {
      await openMore(app, t, 'missionBoard');
      await tap(app, t['createMission']);
      await app.front.getByLabel(t['missionName']).fill('Cycle to work');
      await app.front.getByLabel(t['missionDesc']).fill('A dry place for every bicycle.');
      await tap(app, t['next']);
      await tap(app, t['selectOwner']);
      await app.front.getByRole('checkbox', { name: 'Wei Zhang' }).check();
      await tap(app, t['add']);
      await tap(app, t['addReward']);
      const inputs = app.front.locator('rewards-field input');
      await inputs.nth(0).fill('Points');
      await inputs.nth(1).fill('5');
      return inputs.nth(2);
    },
    figure: 1250,
    save: 'publish',
    operation: '/v1/missions',
    sent: max => ({ rewards: [{ max: String(max) }] }),
  },
  'the salary of a job': {
    username: 'hr',
    async open(app, t) {
      await beginJob(app, t);
      return app.front.getByLabel(t['mostSalary']);
    },
    figure: 402400.5,
    save: 'saveAsDraft',
    operation: 'postingJob',
    sent: max => ({ salary: { max } }),
  },
  'the experience for a job': {
    username: 'hr',
    async open(app, t) {
      await beginJob(app, t);
      return app.front.getByLabel(t['mostExperience']);
    },
    figure: 2.5,
    save: 'saveAsDraft',
    operation: 'postingJob',
    sent: max => ({ yearsOfExperience: { max } }),
  },
  'the budget of a program': {
    username: 'hr',
    async open(app, t) {
      await openMore(app, t, 'programManagement');
      await tap(app, t['newProgram']);
      for (const title of ['progName', 'progDesc', 'strategicObjectives']) await app.front.getByLabel(t[title]).fill('Solar');
      await tap(app, t['addBudget']);
      await app.front.getByLabel(t['budgetName']).fill('Panels');
      return app.front.locator('period-fields input').first();
    },
    figure: 402400,
    save: 'next',
    async finish(app, t) {
      await tap(app, t['addDeliverables']);
      await app.front.locator('deliverable-fields input').fill('Own power');
      await tap(app, t['owners']);
      await app.front.getByRole('checkbox').first().check();
      await tap(app, t['select']);
      await tap(app, t['createProgram']);
    },
    operation: 'createProgram',
    sent: amount => ({ budgetBreakdown: { budgets: [{ budgetPeriods: [{ budgetedAmount: String(amount) }] }] } }),
  },
  'the interval of an announcement': {
    username: 'hr',
    async open(app, t) {
      await create(app, t['makeAnnoucementUpdate']);
      await app.front.locator('#announcementTitle').fill('Stand-up');
      await app.front.locator('rich-text-editor').getByRole('textbox').first().fill('In the kitchen');
      await tap(app, t['post']);
      await app.front.locator('#selectAllBtn').click();
      await tap(app, t['schedule']);
      await tab(app, t['scheduled.DAILY']).click();
      await app.front.getByRole('radio', { name: t['repeat.custom'] }).check();
      return app.front.locator('#scheduleRecurrence');
    },
    figure: 12,
    save: 'schedule',
    operation: '/mobileApp/announcement',
    sent: recurrence => ({ recurrence }),
  },
  'the target of a pushed KPI': {
    username: 'manager',
    async open(app, t) {
      await app.openTodo('PUSH_KPI_WIDGET');
      await app.front.locator('kpi-list li', { hasText: ideas }).locator('.icon-button').click();
      await tap(app, t['add']);
      await app.front.getByLabel('Jonas Felber').check();
      await tap(app, t['add']);
      await app.front.locator('#pushType').selectOption('SHARE');
      await tap(app, t['next']);
      await typeInto(app.front.locator('#pushKpiWeightage'), '１２，５');
      return app.front.locator('#Individual_KPI_target');
    },
    figure: 1250.5,
    save: 'pushKPI',
    finish: (app, t) => answerAlert(app, t['yes']),
    operation: '/pushKpi',
    sent: target => ({ updatedKpiData: { weightage: '12.5', target: target.toFixed(2) } }),
  },
  'the weightage of a group of KPIs': {
    username: 'employee',
    async open(app, t) {
      await app.openTodo('UPDATE_SCORECARD');
      await tap(app, t['newGroupKpi']);
      await app.front.locator('#groupKpiName').fill('Q&A');
      return app.front.locator('#groupKpiWeightage');
    },
    figure: 12.5,
    save: 'save',
    operation: '/saveGroupKpi',
    sent: weightage => ({ weightage: String(weightage) }),
  },
  'an actual in one’s own review': {
    username: 'employee',
    async open(app) {
      await openOwnReview(app, cardOf(app, reviewOf(app, 'Jonas Felber')).threadGroupId);
      return openActual(app);
    },
    ...actual,
  },
  'an actual in the review of somebody else': {
    username: 'manager',
    async open(app) {
      await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Priya Raman');
      return openActual(app);
    },
    ...actual,
  },
  'an actual in a verification': {
    username: 'hr',
    async open(app) {
      await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Mateo Ruiz');
      return openActual(app);
    },
    ...actual,
  },
  'the effort of a task': {
    username: 'employee',
    async open(app, t) {
      await app.page.locator('#tasksTab').click();
      await tap(app, t['createTaskLabel']);
      await tap(app, t['normalTask']);
      await app.page.locator('#taskTitle').fill('Order badges');
      await app.front.getByLabel(t['assignToMe']).check();
      return app.front.locator('input[id^=createTaskNumberOfDays]');
    },
    figure: 12,
    save: 'createTask',
    operation: 'submitTaskDetails',
    sent: effortEstimate => ({ effortEstimate }),
  },
  'a score for a colleague': {
    username: 'employee',
    async open(app, t) {
      await app.openTodo('PROVIDE_FEEDBACK');
      await app.front.locator('person-row', { hasText: 'Aiko Morita' }).click();
      await tap(app, t['next']);
      const question = app.front.locator('question-card', { hasText: 'Delivers what' });
      await question.getByRole('button').first().click();
      return question.getByRole('textbox');
    },
    figure: 4.25,
    save: 'saveAsDraft',
    operation: 'saveFeedbackResponse',
    sent: marks => [{ responseAnswerList: expect.arrayContaining([expect.objectContaining({ marks: String(marks) })]) }],
  },
  'the readiness of a successor': {
    username: 'manager',
    async open(app) {
      await app.openTodo('SP_INVITE');
      await app.front.getByRole('button', { name: 'Head of Product' }).click();
      await app.front.locator('nominee-list:visible nominee-row', { hasText: 'Sanna Virtanen' }).click();
      await app.front.locator('#period').selectOption('Month(s)');
      return app.front.locator('#readiness');
    },
    figure: 18,
    save: 'nominateSuccessor',
    operation: 'saveNomination',
    sent: readiness => ({ readiness }),
  },
};

/** How phones in each language write figures, and the decimal sign of the app. */
const languages = { id_ID: { phone: 'id', decimal: ',' }, ar_AE: { phone: 'ar-EG', decimal: '.' } };

for (const [locale, { phone, decimal }] of Object.entries(languages)) {
  const t: Texts = JSON.parse(readFileSync(new URL(`../src/texts/${locale}.json`, import.meta.url), 'utf8'));
  for (const [name, { username, figure, save, operation, ...form }] of Object.entries(forms))
    test(`${name} arrives as people type it in ${locale}`, async ({ app }) => {
      app.server.world.byUsername(username)!.localeName = locale;
      await app.signIn(username);
      const field = await form.open(app, t);
      await typeInto(field, '12x');
      await tap(app, t[save]);
      await expect(field).toBeFocused();
      await expect(app.front.getByText(t['notANumber'])).toBeVisible();

      const written = new Intl.NumberFormat(phone).format(figure);
      await typeInto(field, written[0] + written.slice(2));
      await typeInto(field, written[1], { at: 1 });
      await field.press('Tab');
      await expect(field).toHaveValue(String(figure).replace('.', decimal));
      await app.look(`figures-${locale}-${name}`);
      await tap(app, t[save]);
      await form.finish?.(app, t);
      await expect.poll(async () => (await app.bodies(operation)).find(Boolean)).toMatchObject(form.sent(figure));
    });
}
