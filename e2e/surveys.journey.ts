import { invitations } from '../sample-server/surveys/surveys.state';
import { expect, test, type TestApp } from './app';
import { answerAlert, box, button, toast } from './support/steps';

const radio = (app: TestApp, name: string) => app.front.getByRole('radio', { name });
const submitted = ({ server: { world } }: TestApp) => invitations(world).filter(({ isSubmitted }) => isSubmitted);

test('a survey is kept as a draft, found again as it was, and handed in', async ({ app }) => {
  const change = () => app.front.getByRole('textbox', { name: 'one thing' });
  await app.signIn();
  await app.openTodo('SUVEY_FEEDBACK');
  await button(app, 'Save').click();
  await toast(app, 'Please answer all questions').getByRole('button').click();
  await app.look('survey-empty');

  await radio(app, 'Mostly').check();
  await radio(app, 'At home').check();
  await box(app, 'Short, regular meetings').check();
  await box(app, 'The hub').check();
  await app.front.getByRole('combobox').selectOption('Longer');
  await button(app, 'Choose Employee').click();
  await app.page.locator('ion-modal').getByRole('searchbox').fill('Priya');
  await app.page.locator('#searchEmployeeName_0', { hasText: 'Priya Raman' }).click();
  await change().fill('Fewer tools');
  await app.front.getByLabel('Comment').fill('Thanks for asking');
  await button(app, 'Save').click();
  await expect(app.page.locator('survey-feedback-details')).toHaveCount(0);

  await app.openTodo('SUVEY_FEEDBACK');
  for (const ticked of [radio(app, 'Mostly'), radio(app, 'At home'), box(app, 'Short, regular meetings'), box(app, 'The hub')])
    await expect(ticked).toBeChecked();
  await expect(app.front.locator('option:checked')).toHaveText('Longer');
  await expect(button(app, 'Priya Raman')).toBeVisible();
  await expect(change()).toHaveValue('Fewer tools');
  await expect(app.front.getByLabel('Comment')).toHaveValue('Thanks for asking');

  await button(app, 'Remove Priya Raman').click();
  await change().scrollIntoViewIfNeeded();
  await app.look('survey-full');
  await button(app, 'Send').click();
  await answerAlert(app, 'Send');
  await expect(app.page.locator('task-card[data-type="POLL_FEEDBACK"]')).toBeVisible();
  await expect(app.page.locator('task-card[data-type="SUVEY_FEEDBACK"]')).toHaveCount(0);
  const [{ answers }] = submitted(app);
  expect(answers[0].ratingNum).toBe(4);
  expect(answers[2].questionOptionValue).toBe('Short, regular meetings,The hub');
  expect(answers[4].reasonDescription).toBeUndefined();
});

test('a poll that does not load or is not taken says so and keeps the answer', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: '/epms/v1/mobileApp/survey/getSurveyQuestionnaire', times: 1, status: 500 });
  await app.openTodo('POLL_FEEDBACK');
  await expect(app.page.locator('#surveyFbTitle')).toHaveText('Poll');
  await app.look('survey-failed');
  await app.front.getByRole('alert').getByRole('button').click();
  await radio(app, 'On the boat').check();

  await app.fault({ path: '/epms/v1/mobileApp/survey/submitSurveyResponse', times: 1, status: 200, body: '{"success":false}' });
  await button(app, 'Send').click();
  await answerAlert(app, 'Send');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(radio(app, 'On the boat')).toBeChecked();
  await expect(app.page.locator('ion-alert')).toHaveCount(0);
  await button(app, 'Send').click();
  await answerAlert(app, 'Send');
  await expect.poll(() => submitted(app).map(({ survey }) => survey.isPoll)).toEqual([true]);
});

test('the hub reads itself once after a poll was sent', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await app.openTodo('POLL_FEEDBACK');
  await radio(app, 'On the boat').check();
  const read: string[] = [];
  app.page.on('request', request => request.method() === 'GET' && read.push(request.url().replace(/.*\/(epms|wellness)/, '')));
  await button(app, 'Send').click();
  await answerAlert(app, 'Send');
  await expect(app.page.locator('task-card[data-type="POLL_FEEDBACK"]')).toHaveCount(0);
  await app.page.waitForLoadState('networkidle');
  // The badge is counted once more when cards were seen.
  const lists = read.filter(url => !url.endsWith('/unreadTaskInfoCount'));
  expect(lists.filter(url => url.includes('allInfos'))).toHaveLength(1);
  expect(lists).toEqual([...new Set(lists)]);
});

test('a question of a type that the app does not know is answered by its options, and not skipped', async ({ app }) => {
  const { survey } = invitations(app.server.world).find(one => one.survey.isPoll)!;
  survey.questions[0].type = 'NEW_TYPE' as never;
  await app.signIn();
  await app.openTodo('POLL_FEEDBACK');
  await button(app, 'Send').click();
  await toast(app, 'Please answer all questions').getByRole('button').click();
  await radio(app, 'On the boat').check();
  await button(app, 'Send').click();
  await answerAlert(app, 'Send');
  await expect.poll(() => submitted(app).length).toBe(1);
});
