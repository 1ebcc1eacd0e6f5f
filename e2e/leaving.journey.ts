import { tasksWhere } from '../sample-server/tasks/tasks.state';
import { kudosPaths } from '../src/app/core/clients/kudos.paths';
import { taskPaths } from '../src/app/features/tasks/task.paths';
import { expect, test, type TestApp } from './app';
import { openOwn, question } from './support/check-ins';
import { answerAlert, arrive, box, create, tap, tapNotification, toast, todosOfType } from './support/steps';

test.use({ platform: 'android', permissions: ['geolocation'], geolocation: { latitude: 53.5503, longitude: 9.9936 } });

const title = 'Book the rooms';
const taskTitle = ({ page }: TestApp) => page.locator('#taskTitle');
const alert = ({ page }: TestApp) => page.locator('ion-alert');

async function startTask(app: TestApp) {
  await app.page.locator('#tasksTab').click();
  await tap(app, 'New task');
  await tap(app, 'Normal task');
  await taskTitle(app).fill(title);
  await tap(app, 'Add employee');
  await box(app, 'Aiko Morita').check();
  await tap(app, 'Add');
}

async function openCoachIn(app: TestApp) {
  const [{ type, threadGroupId }] = todosOfType(app, 'employee', 'COACH_IN_TODO');
  await tapNotification(app, type, threadGroupId);
  await arrive(app, 'See details and answer');
}

async function writeKudos(app: TestApp) {
  await create(app, 'Give kudos');
  await tap(app, 'Next');
  await box(app, 'Aiko Morita').check();
  await tap(app, 'Next');
  await arrive(app, 'Who should see it?');
  await tap(app, 'Next');
  await app.front.getByRole('radio', { name: 'Fast learner' }).check();
  await tap(app, 'Next');
  await app.front.getByLabel('Message').fill('Well done');
}

test('the end of one flow leaves the other tabs as they were, also when it comes late', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await startTask(app);
  await page.locator('#homeTab').click();
  await create(app, 'Give kudos');
  await tap(app, 'Next');
  await tap(app, 'Cancel');
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();

  await writeKudos(app);
  await app.fault({ path: `/epms${kudosPaths.post}`, times: 1, delay: 1500 });
  await tap(app, 'Post');
  await page.locator('#tasksTab').click();
  await expect(toast(app, 'Your kudos have been posted')).toBeVisible();
  await expect(taskTitle(app)).toBeVisible();
  await expect(taskTitle(app)).toHaveValue(title);
  await expect(page.locator('kudos-post-page, choose-recipient-page')).toHaveCount(0);
});

test('an answer to a notification keeps what was being written', async ({ app }) => {
  await app.signIn();
  await openOwn(app);
  await question(app, 'What went well?').fill('The launch');
  await openCoachIn(app);
  await tap(app, 'Accept');
  await tap(app, 'Send');
  await expect(question(app, 'What went well?')).toHaveValue('The launch');
});

test('a page that has sent goes by itself, from below what has come meanwhile', async ({ app }) => {
  await app.signIn();
  await startTask(app);
  await app.fault({ path: `/epms${taskPaths.submitTaskDetails}`, times: 1, delay: 1000 });
  await tap(app, 'Create task');
  await openCoachIn(app);
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  await expect(taskTitle(app)).toHaveCount(0);
  await arrive(app, 'See details and answer');
  await app.phone!.goBack();
  await expect(app.front.locator('due-buckets')).toBeVisible();
  expect(tasksWhere(app.server.world, task => task.title === title)).toHaveLength(1);
});

test('Back waits for the answer, and a refusal finds the text', async ({ app }) => {
  await app.signIn();
  await startTask(app);
  await app.fault({ path: `/epms${taskPaths.submitTaskDetails}`, times: 1, delay: 1000, status: 500 });
  await tap(app, 'Create task');
  await app.phone!.goBack();
  await app.phone!.goBack();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await expect(alert(app)).toHaveCount(0);
  await expect(taskTitle(app)).toHaveValue(title);
});

test('the selected tab asks what Back asks, and Back closes the question below a message', async ({ app }) => {
  await app.signIn();
  await startTask(app);
  await app.page.locator('#tasksTab').click();
  await answerAlert(app, 'Cancel', 'Leave without saving');
  await expect(taskTitle(app)).toHaveValue(title);

  await app.phone!.goBack();
  await expect(alert(app)).toBeVisible();
  await app.page.context().setOffline(true);
  await expect(toast(app, 'now offline')).toBeVisible();
  await app.phone!.goBack();
  await expect(alert(app)).toHaveCount(0);
  await expect(taskTitle(app)).toHaveValue(title);
  await app.page.context().setOffline(false);
});
