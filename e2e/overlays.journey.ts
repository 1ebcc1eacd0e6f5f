import type { Locator } from '@playwright/test';
import { hubPaths } from '../src/app/core/clients/hub.paths';
import { taskPaths } from '../src/app/features/tasks/task.paths';
import { expect, test, type TestApp } from './app';
import { answerAlert, arrive, back, button, create, tap, tapNotification, tapTwice, toast, todosOfType } from './support/steps';

const refuse = (app: TestApp, path: string, message: string) =>
  app.fault({ path: `/epms${path.split('/:')[0]}`, times: 1, status: 500, body: JSON.stringify({ message }) });

const box = (app: TestApp, text: string) => toast(app, text).locator('.toast-wrapper');

/** A toast stands on its ground, neither in it nor far above. */
const expectOn = (ground: Locator, upper: Locator) =>
  expect
    .poll(async () => {
      const [above, below] = [await upper.boundingBox(), await ground.boundingBox()];
      // A toast is in the document a moment before it has a place.
      return above && below && Math.round(below.y - above.y - above.height);
    })
    .toBe(10);

async function openCompletion(app: TestApp) {
  await app.page.locator('#tasksTab').click();
  await app.front.locator('task-list li', { hasText: 'Prepare the customer day' }).locator('.row').click();
  await app.front.getByRole('switch').click();
  await app.front.getByRole('textbox').fill('All set');
}

test('toasts stand above the foot of a page, with the keyboard too, and of a modal', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await create(app, 'Check in');
  await button(app, 'Send check-in').click();
  await expectOn(app.front.locator('page-footer'), box(app, 'every question marked'));
  await app.look('toast-page');
  await page.setViewportSize({ width: 390, height: 450 });
  await expectOn(app.front.locator('page-footer'), box(app, 'every question marked'));
  await app.look('toast-keyboard');
  await page.setViewportSize({ width: 390, height: 844 });
  await button(app, 'Send check-in').click();
  await expect(toast(app, 'every question marked')).toHaveCount(1);
  await app.front.getByRole('heading', { level: 1 }).click();
  await expect(toast(app, 'every question marked')).toHaveCount(0);
  await button(app, 'Back').click();

  await openCompletion(app);
  await refuse(app, taskPaths.taskComplete, 'Not today');
  await button(app, 'Complete task').click();
  await expectOn(app.front.locator('page-footer'), box(app, 'Not today'));
  await app.look('toast-modal');
});

test('several toasts stand on each other, above the tab bar or a sheet', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  const like = app.front.locator('thread-card').first().getByRole('button', { name: 'Like' });
  for (const message of ['Not today', 'Nor tomorrow']) {
    await refuse(app, hubPaths.like, message);
    await like.click();
  }
  await expectOn(box(app, 'Not today'), box(app, 'Nor tomorrow'));
  await expectOn(page.locator('tabs-page nav'), box(app, 'Not today'));
  await app.look('toasts-tab');
  await page.locator('#createTab').click();
  await expectOn(page.locator('ion-modal .ion-page'), box(app, 'Not today'));
  await app.look('toasts-sheet');
});

for (const [width, height] of [
  [768, 1024],
  [1024, 768],
])
  test(`at ${width} × ${height} a tap beside a modal closes a sheet, and leaves a form with what was typed`, async ({
    app,
  }) => {
    const { page } = app;
    await page.setViewportSize({ width, height });
    await app.signIn();
    await page.locator('#createTab').click();
    await expect(page.locator('post-menu')).toBeVisible();
    await page.locator('ion-modal ion-backdrop').click({ position: { x: 20, y: 20 } });
    await expect(page.locator('post-menu')).toHaveCount(0);

    await openCompletion(app);
    await app.look(`modal-${width}`);
    await page.mouse.click(20, 20);
    await expect(app.front.getByRole('textbox')).toHaveValue('All set');
    await button(app, 'Complete task').click();
    await expect(app.front.locator('[id^=taskViewRemarks_]')).toHaveText('All set');
  });

test('what a notification brings lies above a form, and leads back to what was typed there', async ({ app }) => {
  await app.signIn();
  await openCompletion(app);
  const [{ type, threadGroupId }] = todosOfType(app, 'employee', 'COACH_IN_TODO');
  for (const leave of [() => back(app), () => tap(app, 'Accept').then(() => tap(app, 'Send'))]) {
    await tapNotification(app, type, threadGroupId);
    await arrive(app, 'See details and answer');
    await app.look('notification-over-form');
    await leave();
    await expect(app.front.getByRole('textbox')).toHaveValue('All set');
  }
  await button(app, 'Complete task').click();
  await expect(app.front.locator('[id^=taskViewRemarks_]')).toHaveText('All set');
});

test('a menu opened by a tap bears the name of its button, and has the focus until that gets it back', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  const more = app.front.locator('thread-card').first().getByRole('button', { name: 'More about this card' });
  await more.click();
  const menu = page.getByRole('dialog', { name: 'More about this card' });
  await expect(menu.getByRole('button').first()).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toHaveCount(0);
  await expect(more).toBeFocused();
});

test('two quick taps ask one question', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await app.openMoreMenu();
  await tapTwice(page.locator('#moreMenuLogBtn'));
  await answerAlert(app, 'Cancel');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await page.locator('#moreMenuSettingsBtn').click();
  await page.locator('#aboutYouEntry').click();
  await tapTwice(app.front.locator('[name=Tap_Browse]'));
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Cancel' }).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
});

test('the notice of a lost connection goes when the connection is back', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await page.locator('#createTab').click();
  await expect(page.locator('post-menu')).toBeVisible();
  await page.context().setOffline(true);
  const notice = toast(app, 'now offline');
  const fate = await notice.evaluateHandle((shown: HTMLIonToastElement) => ({ dismissed: shown.onDidDismiss() }));
  await page.context().setOffline(false);
  expect(await fate.evaluate(async ({ dismissed }) => (await dismissed).role)).not.toBe('timeout');
});
