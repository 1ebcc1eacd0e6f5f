import type { Locator } from '@playwright/test';
import { skillRemarks } from '../sample-server/reviews/reviews.state';
import { ratedSkills } from '../sample-server/reviews/views';
import { expect, test, type TestApp } from './app';
import { openOwn } from './support/check-ins';
import { cardOf, ideas, openKpi, openOwnReview, openReviewOf, reviewOf, saveKpi } from './support/reviews';
import { arrive, back, box, create, tab, tap, toast } from './support/steps';

const message = (app: TestApp) => app.front.getByLabel('Message');

async function thank(app: TestApp, name: string) {
  await create(app, 'Give kudos');
  await expect(app.front).toContainText('Thank a colleague');
  await tap(app, 'Next');
  await box(app, name).check();
  await tap(app, 'Next');
  await arrive(app, 'Who should see it?');
  await tap(app, 'Next');
  await app.front.getByRole('radio', { name: 'Fast learner' }).check();
  await tap(app, 'Next');
}

test('kudos keep their words until they are given or given up', async ({ app }) => {
  await app.signIn('manager');
  await thank(app, 'Jonas Felber');
  await message(app).fill('Two languages in a month!');
  await back(app);
  await app.front.getByRole('radio', { name: 'Background 3' }).check();
  await tap(app, 'Next');
  await expect(message(app)).toHaveValue('Two languages in a month!');

  await app.endInBackground();
  await thank(app, 'Jonas Felber');
  await expect(message(app)).toHaveValue('Two languages in a month!');
  await tap(app, 'Post');
  await expect(toast(app, 'Your kudos have been posted')).toBeVisible();

  await thank(app, 'Aiko Morita');
  await expect(message(app)).toHaveValue('');
  await message(app).fill('Never mind');
  await tap(app, 'Cancel');
  await thank(app, 'Aiko Morita');
  await expect(message(app)).toHaveValue('');
});

test('the next user of the phone finds nothing of the one before', async ({ app }) => {
  await app.signIn('manager');
  await thank(app, 'Jonas Felber');
  await message(app).fill('Between the two of us');
  await app.endInBackground();
  await app.signOut();
  await app.signIn('hr');
  await thank(app, 'Jonas Felber');
  await expect(message(app)).toHaveValue('');
});

test('a self-review keeps the answers, and a newer one from another device', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber');
  const { threadGroupId } = cardOf(app, review);
  const [proud, learn] = ['What are you proud of?', 'What do you want to learn next?'].map(
    label => () => app.front.getByLabel(label),
  );
  await app.signIn('employee');
  await openOwnReview(app, threadGroupId);
  await tab(app, 'Review').click();
  await proud().fill('The new onboarding.');
  await learn().fill('Writing.');
  await app.front.locator('page-header .back').click();
  await openOwnReview(app, threadGroupId);
  await tab(app, 'Review').click();
  await expect(proud()).toHaveValue('The new onboarding.');

  await app.endInBackground();
  review.answerSheets[0].answers.set(511, { comments: 'The summer.' });
  await openOwnReview(app, threadGroupId);
  await tab(app, 'Review').click();
  await expect(learn()).toHaveValue('Writing.');
  await expect(proud()).toHaveValue('The summer.');
});

test('the comment on a competency comes back, unless a newer one was sent from another device', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber');
  const { threadGroupId } = cardOf(app, review);
  const comment = () => app.front.locator('competency-comment').first();
  const openCompetencies = async () => {
    await openOwnReview(app, threadGroupId);
    await tab(app, 'Competency').click();
  };
  await app.signIn('employee');
  await openCompetencies();
  await comment().getByRole('textbox').fill('Every week.');
  await app.endInBackground();
  await openCompetencies();
  await expect(comment().getByRole('textbox')).toHaveValue('Every week.');

  await app.endInBackground();
  for (const { employeeCompetencyId } of ratedSkills(review.sheet))
    skillRemarks(review, employeeCompetencyId).userComments = 'Every day.';
  await openCompetencies();
  await expect(comment()).toContainText('Every day.');
  await expect(comment().getByRole('textbox')).toHaveCount(0);
});

test('the comment on a KPI goes as its form is closed, and stays where the system closes it', async ({ app }) => {
  const { threadGroupId } = cardOf(app, reviewOf(app, 'Jonas Felber'));
  const comment = () => app.front.getByLabel('Your comment');
  await app.signIn('employee');
  await openOwnReview(app, threadGroupId);
  await openKpi(app, ideas);
  const before = await comment().inputValue();
  await comment().fill('Two of them failed.');
  await app.endInBackground();
  await openOwnReview(app, threadGroupId);
  await openKpi(app, ideas);
  await expect(comment()).toHaveValue('Two of them failed.');
  await tap(app, 'Close');
  await openKpi(app, ideas);
  await expect(comment()).toHaveValue(before);
});

test('a reviewer finds the comment on a KPI again', async ({ app }) => {
  reviewOf(app, 'Tomasz Wilk', 'review');
  await app.signIn('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
  await openKpi(app, ideas);
  await app.front.getByLabel('Your comment').fill('Brave ones.');
  await tap(app, 'Close');
  await openKpi(app, ideas);
  await expect(app.front.getByLabel('Your comment')).toHaveValue('Brave ones.');
  await saveKpi(app);
});

test('the comment on a completed task waits until it is sent', async ({ app }) => {
  const comment = app.page.locator('task-completion textarea');
  await app.signIn('employee');
  const openTask = async () => {
    await app.openTodo('TASK_ASSIGNED');
    await app.front.getByRole('switch').click();
  };
  await openTask();
  await comment.fill('They arrive on Monday');
  await tap(app, 'Close');
  await app.front.getByRole('switch').click();
  await expect(comment).toHaveValue('They arrive on Monday');
  await app.endInBackground();
  await openTask();
  await expect(comment).toHaveValue('They arrive on Monday');
  await tap(app, 'Complete task');
  await expect(app.front.locator('[id^=taskViewRemarks_]')).toHaveText('They arrive on Monday');
});

test.describe('on Android', () => {
  test.use({ platform: 'android', permissions: ['geolocation'], geolocation: { latitude: 53.5441, longitude: 9.9689 } });

  test('a photo behind which the app was ended comes back to its form, and to nobody else', async ({ app }) => {
    const phone = app.phone!;
    const takePhoto = async () => {
      await openOwn(app);
      phone.native['Camera.getPhoto'] = () => new Promise(() => undefined);
      await tap(app, 'Attach file');
      await app.page.locator('ion-action-sheet').getByRole('button', { name: 'Take a photo' }).click();
      await expect.poll(() => phone.calls.some(({ methodName }) => methodName === 'getPhoto')).toBe(true);
      const dataUrl = `data:image/png;base64,${(await app.page.screenshot()).toString('base64')}`;
      await app.endInBackground();
      const photo = { pluginId: 'Camera', methodName: 'getPhoto', success: true, data: { format: 'jpeg', dataUrl } };
      await phone.tell('App.appRestoredResult', photo, true);
    };
    const photos = app.front.locator('attachment-rows li');
    await app.signIn();
    await takePhoto();
    await openOwn(app);
    await expect(photos).toHaveCount(1);
    await app.look('photo-restored');
    await back(app);

    await takePhoto();
    expect(phone.preferences.has('photoFor')).toBe(true);
    await app.signOut();
    expect(phone.preferences.has('photoFor')).toBe(false);
  });
});

test('a survey stays half answered after Back; a task and an announcement, when the phone has ended the app', async ({
  app,
}) => {
  await app.signIn();
  const why = () => app.front.getByRole('textbox', { name: 'one thing' });
  await app.openTodo('SUVEY_FEEDBACK');
  await app.front.getByRole('radio', { name: 'Mostly' }).check();
  await why().fill('Fewer tools');
  await back(app);
  await app.openTodo('SUVEY_FEEDBACK');
  await expect(why()).toHaveValue('Fewer tools');
  await expect(app.front.getByRole('radio', { name: 'Mostly' })).toBeChecked();

  await app.become('manager');
  const forms: [() => Promise<void>, () => Locator][] = [
    [() => create(app, 'Make an announcement'), () => app.front.getByLabel('Title')],
    [
      async () => {
        await app.page.locator('#tasksTab').click();
        await tap(app, 'New task');
        await tap(app, 'Normal task');
      },
      () => app.page.locator('#taskTitle'),
    ],
  ];
  for (const [open, title] of forms) {
    await open();
    await title().fill('Summer party');
    await app.endInBackground();
    await open();
    await expect(title()).toHaveValue('Summer party');
  }
});
