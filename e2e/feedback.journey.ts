import type { Locator } from '@playwright/test';
import { networks } from '../sample-server/feedback/feedback.state';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';

const path = (operation: string) => `/epms/v1/mobileApp/competency/op/${operation}`;
const failOnce = (app: TestApp, operation: string) => app.fault({ path: path(operation), status: 500, times: 1 });

const button = (within: Locator, name: string) => within.getByRole('button', { name, exact: true });
const tap = (app: TestApp, name: string) => button(app.front, name).click();
const tab = (app: TestApp, name: string) => app.front.getByRole('tab', { name, exact: true }).click();
const row = (app: TestApp, name: string) => app.front.locator('person-row', { hasText: name });

/** Reads a message and takes it away, so that it covers nothing. */
async function told({ page }: TestApp, text: string) {
  const toast = page.locator('ion-toast', { hasText: text }).first();
  await expect(toast).toBeVisible();
  await toast.evaluate(element => (element as unknown as { dismiss(): Promise<boolean> }).dismiss());
}

const networkOf = (app: TestApp, name: string, program: string) =>
  networks(app.server.world).findLast(
    ({ owner, round }) => owner.displayName === name && round.programName.startsWith(program),
  )!;

const statusesOf = (app: TestApp, name: string, program: string) =>
  Object.fromEntries(
    networkOf(app, name, program).invitations.map(one => [one.reviewer?.displayName ?? one.outsider!.externalName, one.status]),
  );

const typesToDo = (app: TestApp, username: string) => app.todosOf(username).map(({ type }) => type);

const notify = ({ page }: TestApp, pushType: string, id: number | undefined) =>
  page.evaluate(detail => dispatchEvent(new CustomEvent('push', { detail })), {
    pushType,
    referenceId: String(id),
    wasTapped: true,
  });

async function choose(app: TestApp, verb: 'Invite' | 'Suggest', name: string) {
  await tap(app, `${verb} ${name}`);
  await expect(row(app, name)).toContainText(verb === 'Invite' ? 'Pending' : 'Suggested');
}

async function question(app: TestApp, heading: string) {
  const card = app.front.locator('question-card', { hasText: heading });
  const head = card.getByRole('button').first();
  if ((await head.getAttribute('aria-expanded')) === 'false') await head.click();
  return (name: string) => card.locator('answer-row', { hasText: name });
}

async function answerAll(app: TestApp, name: string) {
  for (const heading of ['Listens before', 'Explains things', 'Learns from'])
    await (await question(app, heading))(name).getByRole('radio', { name: 'Always', exact: true }).check();
  for (const heading of ['Helps others', 'Disagrees openly'])
    await (await question(app, heading))(name).locator('#starBar_3').click();
  await (await question(app, 'Disagrees openly'))(name).getByLabel('Give an example').fill('Questioned the road map.');
  await (await question(app, 'Delivers what'))(name).getByRole('textbox').fill('4.25');
}

async function openQuestionnaire(app: TestApp) {
  await app.signIn();
  await app.openTodo('PROVIDE_FEEDBACK');
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
}

test('an employee chooses reviewers, inside the company and outside, and they are asked', async ({ app }) => {
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_SELF');
  await expect(button(app.front, 'Send invitations')).toBeDisabled();
  await choose(app, 'Invite', 'Maren Oduya');
  await choose(app, 'Invite', 'Ruth Adler');
  await app.look('feedback-recent');
  await tap(app, 'Send invitations');
  await told(app, 'at least 1 senior and 2 peers');

  await tab(app, 'Work circle');
  await choose(app, 'Invite', 'Aiko Morita');
  await app.look('feedback-circle');
  await button(app.front.locator('peers-team'), 'View more').click();
  await choose(app, 'Invite', 'Tomasz Wilk');
  await tap(app, 'Remove Tomasz Wilk');
  await expect(button(app.front, 'Invite Tomasz Wilk')).toBeVisible();

  await tab(app, 'Company');
  await app.front.getByRole('searchbox').fill('zanele');
  await expect(app.front.locator('invitee-row')).toHaveCount(1);
  await tap(app, 'Invite Zanele Dube');
  await told(app, 'cannot be invited');
  await app.front.getByRole('searchbox').fill('omar');
  await choose(app, 'Invite', 'Omar Khalil');

  await tab(app, 'External');
  await tab(app, 'Add');
  await app.front.getByLabel('Name').fill('Theo Marsh');
  await app.front.getByLabel('Type').selectOption({ label: 'Business partner' });
  for (const [address, message] of [
    ['', 'Please fill in'],
    ['theo@oak', 'Invalid email format'],
    ['theo@oaktide.com', 'Invitee added Successfully'],
  ]) {
    await app.front.getByLabel('E-mail').fill(address);
    await app.look('feedback-outsider');
    await tap(app, 'Add');
    await told(app, message);
  }
  await expect(app.front.getByLabel('Name')).toHaveValue('');
  await tab(app, 'Recent');

  await tap(app, 'Send invitations');
  await expect(row(app, 'Theo Marsh')).toContainText('Invited');
  await expect(button(app.front, 'Send invitations')).toBeHidden();
  expect(typesToDo(app, 'employee')).not.toContain('INVITE_FEEDBACK_SELF');
  expect(app.server.world.mails.at(-1)?.to).toBe('theo@oaktide.com');

  await app.become('manager');
  await app.openTodo('PROVIDE_FEEDBACK', '360 feedback');
  await expect(button(app.front, 'Accept Jonas Felber')).toBeVisible();
});

test('suggestions go to the supervisor once, who takes them up, regroups and withdraws', async ({ app }) => {
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_PARTIAL');
  for (const name of ['Priya Raman', 'Tomasz Wilk', 'Ruth Adler']) await choose(app, 'Suggest', name);
  await tap(app, 'Send suggestions');
  await button(app.page.locator('ion-alert'), 'OK').click();
  await expect(row(app, 'Priya Raman')).toContainText('Under consideration');
  await expect(button(app.front, 'Send suggestions')).toBeHidden();
  await expect(app.front.locator('invitee-row button')).toHaveCount(0);
  expect(statusesOf(app, 'Jonas Felber', 'Team')['Ruth Adler']).toBe('INVITATION_CONSIDERING');

  await app.become('manager');
  await app.openTodo('INVITE_FEEDBACK');
  await expect(row(app, 'Jonas Felber')).toContainText('Too few asked');
  await expect(row(app, 'Kofi Mensah')).toContainText('In progress');
  await expect(row(app, 'Nurul Hassan')).toContainText('Completed');
  await app.look('feedback-team');
  await app.front.getByRole('searchbox').fill('jon');
  await row(app, 'Jonas Felber').click();
  await expect(row(app, 'Priya Raman')).toContainText('Under consideration');
  await app.look('feedback-considered');
  for (const name of ['Priya Raman', 'Tomasz Wilk', 'Aiko Morita']) await choose(app, 'Invite', name);
  await tab(app, 'Company');
  await app.front.getByRole('searchbox').fill('rafael');
  await choose(app, 'Invite', 'Rafael Costa');

  await tap(app, 'Modify');
  await app.front.getByLabel('Group of Rafael Costa').selectOption('SI');
  await app.look('feedback-cohorts');
  await app.front.getByRole('searchbox').fill('priya');
  await expect(app.front.locator('person-row')).toHaveCount(1);
  await failOnce(app, 'saveInviteeCohort');
  await tap(app, 'Save');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await told(app, '');
  await tap(app, 'Save');
  await tap(app, 'Send invitations');
  await told(app, 'on their way');

  await tap(app, 'Summary');
  const total = app.front.locator('group-tally', { hasText: 'Total' });
  await expect(total).toHaveText(/\(3 Min - 10 Max\)\s*4/);
  await app.look('feedback-summary');
  await tap(app, 'View details');
  await expect(row(app, 'Rafael Costa')).toContainText('Invited');
  await app.look('feedback-details');
  await tap(app, 'Remove Aiko Morita');
  await expect(row(app, 'Aiko Morita')).toBeHidden();
  await tap(app, 'Close');
  await expect(button(app.front, 'View details')).toBeVisible();
  await expect(total).toHaveText(/Max\)\s*3/);
  expect(statusesOf(app, 'Jonas Felber', 'Team')).toEqual({
    'Priya Raman': 'INVITATION_SENT',
    'Tomasz Wilk': 'INVITATION_SENT',
    'Rafael Costa': 'INVITATION_SENT',
    'Aiko Morita': 'INVITATION_CANCELLED',
    'Ruth Adler': 'INVITATION_CONSIDERING',
  });
});

test('a reviewer accepts, declines and answers for two; the supervisor reads it, the colleague gets averages', async ({
  app,
}) => {
  test.slow();
  await app.signIn();
  await app.openTodo('PROVIDE_FEEDBACK');
  await tap(app, 'Next');
  await told(app, 'at least one colleague');
  await tap(app, 'Accept Priya Raman');
  await told(app, 'Accepted');
  await tap(app, 'Decline Lena Okafor');
  await app.front.getByRole('textbox').fill('We have hardly worked together.');
  await tap(app, 'Decline invitation');
  await expect(row(app, 'Lena Okafor')).toContainText('Declined');
  await app.front.getByLabel('Select all').check();
  await app.look('feedback-invitations');
  await tap(app, 'Next');

  for (const name of ['Priya Raman', 'Aiko Morita']) await answerAll(app, name);
  await app.look('feedback-range');
  await (await question(app, 'Helps others'))('Aiko Morita').getByLabel('Does not apply').check();
  await (await question(app, 'never stop'))('Priya Raman').getByRole('textbox').fill('Keeping <b>scope</b> small');
  await tap(app, 'Next');

  const block = (name: string) => app.front.locator('section', { hasText: name });
  await button(block('Priya Raman'), 'Send').click();
  await told(app, 'marked with *');
  await block('Priya Raman').getByLabel('Strengths').fill('Decides quickly.');
  await block('Priya Raman').getByLabel('What to try next').fill('Delegate more.');
  await button(block('Priya Raman'), 'Save as draft').click();
  await told(app, 'saved');
  await app.look('feedback-comments');
  await tap(app, 'Back');
  await tap(app, 'Next');
  await expect(block('Priya Raman').getByLabel('What to try next')).toHaveValue('Delegate more.');
  await button(block('Priya Raman'), 'Send').click();
  await expect(block('Priya Raman')).toBeHidden();
  await block('Aiko Morita').getByLabel('Strengths').fill('Finds the right word.');
  await failOnce(app, 'submitFeedback');
  await tap(app, 'Send');
  await told(app, 'try again');
  await tap(app, 'Send');
  await expect.poll(() => app.opened()).toBeUndefined();
  await expect(app.page.locator('task-card[data-type="PROVIDE_FEEDBACK"]')).toContainText('Tomasz Wilk');

  await app.become('manager');
  await notify(app, 'COMPETENCY_FEEDBACK_PROVIDED', networkOf(app, 'Priya Raman', '360').answersThread);
  await expect(row(app, 'Jonas Felber')).toBeVisible();
  await app.look('feedback-answered');
  await row(app, 'Jonas Felber').click();
  const score = (await question(app, 'Delivers what'))('Priya Raman').getByRole('textbox');
  await expect(score).toHaveValue('4.25');
  await expect(score).not.toBeEditable();
  await expect(app.front).toContainText('Decides quickly.');
  await app.look('feedback-read-only');

  await app.become('priya.raman');
  await notify(app, 'PUBLISHED_COMPETENCY', networkOf(app, 'Priya Raman', '360').resultsThread);
  const stars = networkOf(app, 'Priya Raman', '360').invitations.flatMap(({ answers }) =>
    answers.slice(2, 4).map(({ questionOptionId }) => (questionOptionId! % 10) + 1),
  );
  const teamwork = app.front.getByRole('button', { name: /Teamwork/ });
  await expect(teamwork).toContainText(String(Math.round((10 * stars.reduce((sum, one) => sum + one)) / stars.length) / 10));
  await teamwork.click();
  await tap(app, 'What colleagues wrote');
  await expect(app.front).toContainText('Keeping <b>scope</b> small');
  await expect(app.front).not.toContainText('Jonas');
  await app.look('feedback-wrote');
});

test('gaps are shown, a bad score stays on the phone, and a draft comes back whole', async ({ app }) => {
  await openQuestionnaire(app);
  await expect(button(app.front, 'Save as draft')).toBeDisabled();
  await (await question(app, 'Listens before'))('Aiko').getByRole('radio', { name: 'Often' }).check();
  await app.look('feedback-questions');
  await tap(app, 'Next');
  await told(app, 'Please answer all the questions');
  await expect(app.front.locator('question-card', { hasText: 'Explains things' }).getByRole('alert')).toBeInViewport();

  const delivers = (await question(app, 'Delivers what'))('Aiko');
  await delivers.getByRole('textbox').fill('');
  await delivers.getByRole('textbox').fill('7');
  await tap(app, 'Save as draft');
  await told(app, 'Score not in the Range');
  await app.look('feedback-bad-score');
  await expect(delivers.getByRole('textbox')).toHaveValue('');
  expect(await app.bodies('saveFeedbackResponse')).toEqual([]);

  await delivers.getByRole('radio', { name: 'Solid' }).check();
  await expect(delivers.getByRole('textbox')).toHaveValue('3');
  await (await question(app, 'Helps others'))('Aiko').getByLabel('Does not apply').check();
  await (await question(app, 'never stop'))('Aiko').getByRole('textbox').fill('Asking why.');
  await failOnce(app, 'saveFeedbackResponse');
  await tap(app, 'Save as draft');
  await told(app, 'could not be saved');
  await tap(app, 'Save as draft');
  await expect(button(app.front, 'Save as draft')).toBeDisabled();

  await app.open();
  await app.openTodo('PROVIDE_FEEDBACK');
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
  await tap(app, 'Show questions');
  await app.page.locator('ion-alert').getByRole('checkbox', { name: 'Yet to answer' }).click();
  await button(app.page.locator('ion-alert'), 'Apply').click();
  await expect(app.front.locator('question-card')).toHaveCount(4);
  await expect((await question(app, 'Listens before'))('Aiko').getByRole('radio', { name: 'Often' })).toBeChecked();
  await expect((await question(app, 'Helps others'))('Aiko').getByLabel('Does not apply')).toBeChecked();
  await expect((await question(app, 'Delivers what'))('Aiko').getByRole('textbox')).toHaveValue('3');
  await expect((await question(app, 'never stop'))('Aiko').getByRole('textbox')).toHaveValue('Asking why.');
});

test('results open from their card, with chart and report; scores alone lead nowhere', async ({ app }) => {
  await app.signIn();
  const card = app.page.locator('thread-card', { hasText: 'skills results for Working together' }).first();
  await app.scrollTo(card);
  await card.locator('[id^=competencySCHubViewCompetencySC_]').click();
  await tap(app, 'Download');
  const download = app.page.waitForEvent('download');
  await app.page.locator('ion-action-sheet').getByRole('button', { name: /PDF/ }).click();
  expect((await download).suggestedFilename()).toBe('Working together - Jonas Felber.pdf');
  await app.look('feedback-results');

  await failOnce(app, 'getFeedbackCommentsInfo');
  await app.front.getByRole('button', { name: /Communication/ }).click();
  await expect(app.front.locator('chart-view').getByRole('listitem').first()).toContainText('Listens');
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(button(app.front, 'What colleagues wrote')).toBeVisible();
  await app.look('feedback-chart');

  await notify(app, 'PUBLISHED_COMPETENCY', networkOf(app, 'Jonas Felber', 'Skills pulse').resultsThread);
  await expect(app.front.getByRole('button', { name: /Communication/ })).toBeDisabled();
});

test('nobody learns who said what about them, and results are not for colleagues', async ({ app }) => {
  const { address } = app.server;
  const login = await app.page.request.post(`${address}/epms/login`, { data: { username: 'employee', password: 'secret' } });
  const headers = { 'x-auth-token': login.headers()['x-auth-token'] };
  const statusOf = async (operation: string, data: object) =>
    (await app.page.request.post(address + path(operation), { headers, data })).status();
  const [own, other] = ['Jonas Felber', 'Priya Raman'].map(name => networkOf(app, name, 'Working together'));
  const employeeId = own.invitations[0].reviewer!.id;

  expect(await statusOf('getFeedbackCommentsInfo', { scorecardId: own.id })).toBe(200);
  expect(await statusOf('getFeedbackCommentsInfo', { scorecardId: other.id })).toBe(403);
  expect(await statusOf('getFeedbackQuestionnaireInfo', { threadId: own.answersThread, employeeId })).toBe(404);
  expect(await statusOf('getFeedbackQuestionnaireInfo', { threadId: own.resultsThread, employeeId })).toBe(403);
});

for (const username of ['employee', 'manager', 'hr'])
  test(`every feedback card of the ${username} opens its record from a notification`, async ({ app }) => {
    const { world } = app.server;
    const news = hub(world).threadsOf(world.byUsername(username)!);
    const cards = [...app.todosOf(username).map(({ type, threadGroupId }) => ({ type, id: threadGroupId })), ...news].filter(
      ({ type }) => /^(INVITE_FEEDBACK|PROVIDE_FEEDBACK|PUBLISHED_COMPETENCY|COMPETENCY_FEEDBACK)/.test(type),
    );
    expect(cards.length).toBeGreaterThan(5);
    await app.signIn(username);
    for (const { type, id } of cards) {
      await notify(app, type, id);
      await expect.poll(() => app.opened(), type).toBeDefined();
      await expect(app.front.locator('person-row, category-scores button').first(), type).toBeVisible();
      await tap(app, 'Back');
      await expect.poll(() => app.opened()).toBeUndefined();
    }
  });

test('what fails to load can be asked for again, and nothing is handed in without its comments', async ({ app }) => {
  const retry = () => app.front.locator('list-state').getByRole('button').click();
  for (const operation of ['getCompetency', 'getFeedbackQuestionnaire', 'getComments', 'acceptInvitation'])
    await failOnce(app, operation);
  await openQuestionnaire(app);
  await retry();
  await answerAll(app, 'Aiko');
  await tap(app, 'Next');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await expect(button(app.front, 'Send')).toBeHidden();
  await retry();
  await expect(button(app.front, 'Send')).toBeVisible();

  await app.open();
  await app.openTodo('PROVIDE_FEEDBACK');
  await tap(app, 'Accept Priya Raman');
  await told(app, 'could not be accepted');
  await tap(app, 'Back');
  await app.openTodo('INVITE_FEEDBACK_SELF');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('feedback-failed');
  await retry();
  await choose(app, 'Invite', 'Maren Oduya');
});

test('other editions have one label for all comments, and thank the reviewer', async ({ app }) => {
  await app.page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'Pylon', translation: 'Kvt' } }));
  await openQuestionnaire(app);
  await answerAll(app, 'Aiko');
  await expect(app.front.locator('answer-row')).not.toContainText('UX Writer');
  await tap(app, 'Next');
  const comments = app.front.getByLabel('Overall comments');
  await expect(comments).toHaveCount(2);
  await comments.first().fill('Finds the right word.');
  await tap(app, 'Send');
  await button(app.page.locator('ion-alert', { hasText: 'Thank you for your response' }), 'OK').click();
  await expect.poll(() => app.opened()).toBeUndefined();
  expect(statusesOf(app, 'Aiko Morita', '360')['Jonas Felber']).toBe('RESPONSE_SUBMITTED');
});
