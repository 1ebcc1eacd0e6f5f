import { questionnaireOf } from '../sample-server/feedback/answering.operations';
import { end } from '../sample-server/feedback/steps';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { answerAll, choose, failOnce, networkOf, path, question, row, statusesOf, told } from './support/feedback';
import { answerAlert, arrive, button, loseAnswer, tap, tapNotification } from './support/steps';

async function openQuestionnaire(app: TestApp) {
  await app.signIn();
  await app.openTodo('PROVIDE_FEEDBACK');
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
}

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
  await button(app, 'Send', block('Priya Raman')).click();
  await told(app, 'marked with *');
  await block('Priya Raman').getByLabel('Strengths').fill('Decides quickly.');
  await block('Priya Raman').getByLabel('What to try next').fill('Delegate more.');
  await button(app, 'Save as draft', block('Priya Raman')).click();
  await told(app, 'saved');
  await app.look('feedback-comments');
  await tap(app, 'Back');
  // The page that leaves has one for each colleague.
  await expect(button(app, 'Save as draft').first()).toBeDisabled();
  await tap(app, 'Next');
  await expect(block('Priya Raman').getByLabel('What to try next')).toHaveValue('Delegate more.');
  await button(app, 'Send', block('Priya Raman')).click();
  await expect(block('Priya Raman')).toBeHidden();
  await block('Aiko Morita').getByLabel('Strengths').fill('Finds the right word.');
  await tap(app, 'Back');
  await answerAlert(app, 'Cancel', 'Leave without saving');
  await app.endInBackground();
  await app.openTodo('PROVIDE_FEEDBACK');
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
  await expect(app.front.locator('question-card').first()).toBeVisible();
  await tap(app, 'Next');
  await expect(app.front.getByLabel('Strengths')).toHaveValue('Finds the right word.');
  await failOnce(app, 'submitFeedback');
  await tap(app, 'Send');
  await told(app, 'try again');
  await tap(app, 'Send');
  await expect.poll(() => app.opened()).toBeUndefined();
  await expect(app.page.locator('task-card[data-type="PROVIDE_FEEDBACK"]')).toContainText('Tomasz Wilk');

  await app.become('manager');
  await tapNotification(app, 'COMPETENCY_FEEDBACK_PROVIDED', networkOf(app, 'Priya Raman', '360').answersThread);
  await expect(row(app, 'Jonas Felber')).toBeVisible();
  await app.look('feedback-answered');
  await row(app, 'Jonas Felber').click();
  const score = (await question(app, 'Delivers what'))('Priya Raman').getByRole('textbox');
  await expect(score).toHaveValue('4.25');
  await expect(score).not.toBeEditable();
  await expect(app.front).toContainText('Decides quickly.');
  await app.look('feedback-read-only');

  await app.become('priya.raman');
  await tapNotification(app, 'PUBLISHED_COMPETENCY', networkOf(app, 'Priya Raman', '360').resultsThread);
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

test('an invitation is answered although the answer got lost, and one withdrawn meanwhile is gone', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await app.openTodo('PROVIDE_FEEDBACK');
  await loseAnswer(app, path('acceptInvitation'));
  await tap(app, 'Accept Priya Raman');
  await told(app, 'Accepted');
  await loseAnswer(app, path('declineInvitation'));
  await tap(app, 'Decline Lena Okafor');
  await app.front.getByRole('textbox').fill('We have hardly worked together.');
  await tap(app, 'Decline invitation');
  await arrive(app, 'Give feedback');
  await expect(row(app, 'Lena Okafor')).toBeHidden();
  expect(statusesOf(app, 'Lena Okafor', '360')['Jonas Felber']).toBe('INVITATION_REJECTED');

  for (const name of ['Priya Raman', 'Aiko Morita']) await row(app, name).click();
  await tap(app, 'Next');
  await expect(app.front.locator('question-card').first()).toBeVisible();
  const { invitations } = networkOf(app, 'Aiko Morita', '360');
  end(
    app.server.world,
    invitations.find(({ reviewer }) => reviewer?.displayName === 'Jonas Felber')!,
    'INVITATION_CANCELLED',
  );
  await tap(app, 'Back');
  await expect(row(app, 'Aiko Morita')).toBeHidden();
  await tap(app, 'Next');
  await expect(app.front.locator('answer-row')).toHaveCount(1);
});

test('feedback is handed in once, although the answer got lost', async ({ app }) => {
  app.needsBrowser();
  await openQuestionnaire(app);
  await answerAll(app, 'Aiko');
  await tap(app, 'Next');
  await app.front.getByLabel('Strengths').fill('Finds the right word.');
  await loseAnswer(app, path('submitFeedback'));
  await tap(app, 'Send');
  await expect.poll(() => app.opened()).toBeUndefined();
  expect(statusesOf(app, 'Aiko Morita', '360')['Jonas Felber']).toBe('RESPONSE_SUBMITTED');
  expect(await app.bodies('submitFeedback')).toHaveLength(1);
});

test('gaps are shown, a bad score stays on the phone, and a draft comes back whole', async ({ app }) => {
  await openQuestionnaire(app);
  await expect(button(app, 'Save as draft')).toBeDisabled();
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
  await expect(button(app, 'Save as draft')).toBeDisabled();

  await app.open();
  await app.openTodo('PROVIDE_FEEDBACK');
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
  await tap(app, 'Show questions');
  await app.page.locator('ion-alert').getByRole('checkbox', { name: 'Yet to answer' }).click();
  await answerAlert(app, 'Apply');
  await expect(app.front.locator('question-card')).toHaveCount(4);
  await expect((await question(app, 'Listens before'))('Aiko').getByRole('radio', { name: 'Often' })).toBeChecked();
  await expect((await question(app, 'Helps others'))('Aiko').getByLabel('Does not apply')).toBeChecked();
  await expect((await question(app, 'Delivers what'))('Aiko').getByRole('textbox')).toHaveValue('3');
  await expect((await question(app, 'never stop'))('Aiko').getByRole('textbox')).toHaveValue('Asking why.');
});

test('questions of types that the app does not know are answered by their options, and hold up nobody without', async ({
  app,
}) => {
  await app.signIn();
  await app.openTodo('PROVIDE_FEEDBACK');
  const asked = networkOf(app, 'Aiko Morita', '360').invitations.filter(one => one.reviewer?.displayName === 'Jonas Felber');
  const read = questionnaireOf(asked);
  const [first, second] = read.questionCategoryUiData.map(one => ({ ...one, type: 'NEW_TYPE' }));
  const questionCategoryUiData = [first, { ...second, questionOptionCat: { questionOption: [] } }];
  await app.fault({ path: path('getFeedbackQuestionnaire'), body: JSON.stringify({ ...read, questionCategoryUiData }) });
  await row(app, 'Aiko Morita').click();
  await tap(app, 'Next');
  await expect(app.front.locator('question-card')).toHaveCount(2);
  await tap(app, 'Next');
  await told(app, 'Please answer all the questions');
  await (await question(app, 'Listens before'))('Aiko').getByRole('radio', { name: 'Often' }).check();
  await tap(app, 'Next');
  await expect(app.front.getByLabel('Strengths')).toBeVisible();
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
  await expect(app.front.locator('chart-view').getByRole('listitem').first()).toContainText(/Listens.*Outside Division/);
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(button(app, 'What colleagues wrote')).toBeVisible();
  await app.look('feedback-chart');

  await tapNotification(app, 'PUBLISHED_COMPETENCY', networkOf(app, 'Jonas Felber', 'Skills pulse').resultsThread);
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
      await tapNotification(app, type, id);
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
  await expect(button(app, 'Send')).toBeHidden();
  await retry();
  await expect(button(app, 'Send')).toBeVisible();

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
  await answerAlert(app, 'OK', 'Thank you for your response');
  await expect.poll(() => app.opened()).toBeUndefined();
  expect(statusesOf(app, 'Aiko Morita', '360')['Jonas Felber']).toBe('RESPONSE_SUBMITTED');
});
