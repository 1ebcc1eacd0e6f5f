import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { expect, test, type TestApp } from './app';
import { typeInto } from './support/keys';
import { open } from './support/programs';
import { answerAlert, arrive, tab, tap } from './support/steps';

type Texts = Record<string, string>;

interface Form {
  username: string;
  /** Fills in all but the figure, and gives its field. */
  open: (app: TestApp, t: Texts) => Promise<Locator>;
  figure: number;
  /** Text key of the button that sends it, and how often that asks back. */
  save: string;
  questions?: number;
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
    questions: 2,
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
      const [name, least, most] = await app.front.locator('rewards-field input').all();
      await name.fill('Points');
      await least.fill('5');
      return most;
    },
    figure: 1250,
    save: 'publish',
    operation: '/v1/missions',
    sent: max => ({ rewards: [{ max: String(max) }] }),
  },
  'the salary of a job': {
    username: 'hr',
    async open(app, t) {
      await app.open('/my-jobs');
      await tab(app, t['MyPostedJobs']).click();
      await tap(app, t['createJob']);
      for (const id of ['jobDescription', 'jobTitle', 'companyName', 'location'])
        await app.front.locator(`#${id}`).fill('Pilot');
      await app.front.locator('#jobType').selectOption('Gig');
      return app.front.getByLabel(t['mostSalary']);
    },
    figure: 402400.5,
    save: 'saveAsDraft',
    operation: 'postingJob',
    sent: max => ({ salary: { max } }),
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
  for (const [name, { username, figure, save, questions = 0, operation, ...form }] of Object.entries(forms))
    test(`${name} arrives as people type it in ${locale}`, async ({ app }) => {
      app.server.world.byUsername(username)!.localeName = locale;
      await app.signIn(username);
      const field = await form.open(app, t);
      await typeInto(field, '12x');
      await tap(app, t[save]);
      await expect(field).toBeFocused();
      await expect(app.front.getByText(t['notANumber'])).toBeVisible();

      await typeInto(field, new Intl.NumberFormat(phone).format(figure));
      await field.press('Tab');
      await expect(field).toHaveValue(String(figure).replace('.', decimal));
      await app.look(`figures-${locale}-${name}`);
      await tap(app, t[save]);
      for (let asked = 0; asked < questions; asked++) await answerAlert(app, t['yes']);
      await expect.poll(async () => (await app.bodies(operation)).find(Boolean)).toMatchObject(form.sent(figure));
    });
}
