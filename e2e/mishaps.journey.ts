/*
 * Journeys through what goes wrong: double taps, refusals sent with status 200, lost answers,
 * nulls in answers and late or leftover data. `answer` replaces what the server would say for one
 * path, and `calls` counts the requests that reached it; both build the path with `start`. Several
 * tests begin with `openAlone`, which follows a link to a single card and hands back its locator.
 * Faults and stored data are put in place before the step that meets them, so the order within a
 * test matters.
 */
import { Conversation } from '../sample-server/hub/comments.state';
import { hub } from '../sample-server/hub/hub.state';
import { hubPaths } from '../src/app/core/clients/hub.paths';
import { sessionPaths } from '../src/app/core/server/session.paths';
import { profileFormPath } from '../src/app/features/account/edit-profile/edit-profile.paths';
import { settingsPaths } from '../src/app/features/account/settings/settings.paths';
import { commentsPaths } from '../src/app/features/hub/comments/comments.paths';
import { expect, type TestApp } from './app';
import { test } from './support/every-card';
import { followLink, loseAnswer, tapTwice } from './support/steps';

/**
 * Fires the event on `document` that stands for the device's back key, which a desktop browser
 * does not have.
 */
const backKey = ({ page }: TestApp) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
/**
 * Cuts a path at its first parameter, because real requests carry a value there: `/v1/x/:id`
 * becomes `/epms/v1/x/`, which still matches as a part of the address.
 */
const start = (path: string) => `/epms${path.split(':')[0]}`;
const answer = (app: TestApp, path: string, body: unknown) =>
  app.fault({ path: start(path), status: 200, body: JSON.stringify(body) });
const calls = async (app: TestApp, path: string) => (await app.received()).filter(call => call.includes(start(path))).length;

/**
 * Looks the thread up anew at each call, so a count read from it is the server's present one. The
 * employee must have such a thread; otherwise the lookup gives undefined.
 */
const review = ({ server: { world } }: TestApp) =>
  hub(world)
    .threadsOf(world.byUsername('employee')!)
    .find(({ type }) => type === 'PUBLISHED_SCORECARD_REVIEW')!;
const openAlone = async (app: TestApp) => {
  await followLink(app, `/epms/emailLink/threadLink?threadId=${review(app).id}`);
  return app.page.locator('new-info-page thread-card');
};

test('two quick taps open a page or a modal once, and the back key goes step by step', async ({ app }) => {
  const { page } = app;
  const card = await openAlone(app);
  // Two quick taps must not stack two modals. The count of one is checked further on, when the
  // modal is already at its second step.
  await tapTwice(card.locator('[name=Share_Widget]'));
  await page.getByRole('checkbox', { name: 'Aiko Morita' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.locator('share-modal')).toHaveCount(1);
  // The refusal keeps the modal open at its second step, which the back key needs: the first press
  // returns to the choice of people, the second closes the modal.
  await answer(app, '/v1/mobileApp/scd/shareWidget', { success: false, message: 'Not today' });
  await page.locator('[name=Submit_Share]').click();
  await expect(page.getByText('Not today')).toBeVisible();
  await backKey(app);
  await expect(page.getByRole('button', { name: 'Next' })).toBeVisible();
  await backKey(app);
  await expect(page.locator('share-modal')).toHaveCount(0);

  await tapTwice(card.locator('[name=Comment_Widget]'));
  await page.getByLabel('Write a comment').fill('Well done');
  await page.locator('#commentsSendIcon').click();
  await expect(page.locator('comments')).toHaveCount(1);
  await expect(page.locator('comments')).toContainText('Well done');
  await backKey(app);
  await expect(card.locator('.counts')).toContainText(`${review(app).commentsCount}\u00a0comment`);
});

test('what the server has refused with a status of 200 stays as it was', async ({ app }) => {
  const { page } = app;
  const { world } = app.server;
  const jonas = world.byUsername('employee')!;
  // The announcement and its comment are made before signing in, so they are there when the hub
  // first loads. `tell` gives back what the card's element ids are built from.
  const thread = hub(world).tell([jonas], {
    type: 'ANNOUNCEMENT_NOTIFICATION',
    reference: { contentData: { text: 'We move on Friday' } },
    actionList: ['COMMENT'],
    canComment: true,
  });
  new Conversation(hub(world), world, thread).add({ author: jonas, comment: 'At last', commentedOn: world.now() });
  await app.signIn();

  const card = page.locator('thread-card article', { hasText: 'We move on Friday' });
  // The entry's name is tapped twice, first in the card's menu and then in the alert that asks for
  // confirmation.
  const choose = async (entry: string) => {
    await card.getByRole('button', { name: 'More about this card' }).click();
    await page.locator('card-menu').getByRole('button', { name: entry }).click();
    await page.locator('ion-alert').getByRole('button', { name: entry }).click();
  };
  // The status says success and the body says no, so the page has to go by `success`. The card
  // must outlive the refused deletion, as the pinning below needs it.
  await answer(app, hubPaths.closeThread, { success: false, message: 'Not to be deleted' });
  await choose('Delete');
  await expect(page.getByText('Not to be deleted')).toBeVisible();
  await answer(app, hubPaths.pinThread, { success: false, message: 'Not to be pinned' });
  await choose('Pin');
  await expect(page.getByText('Not to be pinned')).toBeVisible();
  await expect(card).toBeVisible();

  await page.locator(`#commentBttn_${thread}`).click();
  await answer(app, commentsPaths.deleteComment, { success: false, message: 'Not to be removed' });
  await page.locator('#deleteCommentButton').click();
  await expect(page.getByText('Not to be removed')).toBeVisible();
  await expect(page.locator('#commentsMsg_0')).toHaveText('At last');
  // Showing the refusal is not enough: the message of success must not appear beside it.
  await expect(page.getByText('The comment has been deleted')).toHaveCount(0);
});

test('whoever sends what got no answer hears that it may be there already', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await (await openAlone(app)).locator('[name=Comment_Widget]').click();
  // The comments have to be loaded first, because from here on the call that reads them is to lose
  // its answer as well.
  await expect(page.locator('#commentsMsg_0')).toBeVisible();
  await page.getByLabel('Write a comment').fill('Well done');
  // Nor can the app look whether it is there.
  await loseAnswer(app, commentsPaths.postComment);
  await loseAnswer(app, commentsPaths.getAllComments);
  await page.locator('#commentsSendIcon').click();
  await expect(page.getByText('may have been saved already')).toBeVisible();
  // The text stays in the field for another try, while the list already shows the comment as its
  // last entry.
  await expect(page.getByLabel('Write a comment')).toHaveValue('Well done');
  await expect(page.locator('[id^=commentsMsg_]').last()).toHaveText('Well done');
  await app.look('no-answer');
});

test('in a modal with pages of its own the back key takes one step at a time', async ({ app }) => {
  const title = app.front.getByRole('heading', { level: 1 });
  await app.signIn('manager');
  await app.page.locator('#tasksTab').click();
  await app.front.getByRole('button', { name: 'More for tasks' }).click();
  const history = app.page.locator('task-actions').getByRole('button', { name: 'Task history' });
  await history.click();
  await expect(title).toHaveText('Task history');
  // The entry is hidden by the inner page, not gone with the modal: the first back key brings it
  // back and the second closes the modal.
  await expect(history).toBeHidden();
  await backKey(app);
  await expect(history).toBeVisible();
  await backKey(app);
  await expect(app.page.locator('ion-modal')).toHaveCount(0);
  await expect(app.front.getByRole('button', { name: 'More for tasks' })).toBeVisible();
});

test('pages get along with answers full of null', async ({ app }) => {
  const { page } = app;
  // These answers are set before the pages that ask for them are opened. They mix null entries,
  // null properties and null in place of whole lists, with a usable entry beside them where one is
  // to be shown.
  await answer(app, commentsPaths.getAllComments, { dataList: [null, { id: 1, comment: 'Hi', commentedBy: null }] });
  await answer(app, settingsPaths.notifications, { fields: [null, { name: null, value: 'a' }, { name: 'Kudos', value: 'b' }] });
  await answer(app, settingsPaths.passwordPolicy, { data: { enableChangePassword: true, rules: [null, { key: null }] } });
  await answer(app, profileFormPath, { fields: null, data: null });
  await (await openAlone(app)).locator('[name=Comment_Widget]').click();
  await expect(page.locator('#commentsMsg_0')).toHaveText('Hi');

  await app.openMoreMenu();
  await page.locator('#moreMenuSettingsBtn').click();
  const back = () => app.front.getByRole('button', { name: 'Back' }).click();
  await page.locator('#notificationSettingsEntry').click();
  await expect(page.getByRole('switch', { name: 'Kudos' })).toBeVisible();
  await back();
  await page.locator('#changePasswordEntry').click();
  await expect(page.getByText('New password', { exact: true })).toBeVisible();
  await back();
  await page.locator('#aboutYouEntry').click();
  await page.getByRole('button', { name: /Edit.*profile/i }).click();
  // Without fields the page has to show its plain notice. A notice with the role alert would not
  // match, so an error does not pass for an empty form.
  await expect(page.locator('edit-profile-page list-state .notice:not([role=alert])')).toBeVisible();
});

test('the page of a link waits for the menu', async ({ app }) => {
  app.needsBrowser();
  // The menu comes 1.5 seconds late. If the page of the link did not wait, the card could be
  // visible while the stored menu was still missing.
  await app.fault({ path: start(sessionPaths.menuList), delay: 1500 });
  await expect(await openAlone(app)).toBeVisible();
  expect(await app.page.evaluate(() => localStorage.getItem('CapacitorStorage.profileMenuList'))).toContain('operation');
});

test('a start without a sign-in clears what the last user has left', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  // Runs before the page's own scripts, so the leftover entry is already there when the app
  // starts. Added after `open`, it would come too late.
  await page.addInitScript(() => localStorage.setItem('CapacitorStorage.empInfo', '"Jonas"'));
  await app.open();
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('CapacitorStorage.empInfo'))).toBeNull();
});

test('to-dos without a group stay apart, and those far down count as read on arrival', async ({ app }) => {
  // Thirty tasks without a `threadGroupId`. Were the missing id taken for a group of its own, they
  // would be folded into one.
  const loose = [...Array(30).keys()].map(taskId => ({ type: 'TASK_ASSIGNED', taskId, taskName: `Task ${taskId}` }));
  // The one unread entry with a group comes after the thirty others, far down the list, and must
  // be reported as read without scrolling there.
  const last = { type: 'SUBMIT_SCORECARD_REVIEW', threadGroupId: 77, unread: true };
  await answer(app, hubPaths.allTasks, { tasks: [...loose, last], hasNextPage: false });
  await app.signIn();
  await app.page.locator('#hubTodoTab').click();
  // "Task 1" also matches 10 to 19, hence the first.
  await expect(app.page.locator('task-card').filter({ hasText: 'Task 1' }).first()).toBeVisible();
  await expect.poll(() => calls(app, hubPaths.groupRead)).toBe(1);
});

test('a toast goes with a tap', async ({ app }) => {
  const card = await openAlone(app);
  await expect(card).toBeVisible();
  // Set once the card is visible, because it covers the calls under `/epms` that loading needs
  // too. The failing Like then brings up the toast.
  await app.fault({ path: '/epms', status: 500 });
  await card.getByRole('button', { name: 'Like' }).click();
  const toast = app.page.locator('ion-toast');
  // Listening for the dismissal and tapping start together, since the first promise settles only
  // when the toast goes. Ionic gives the role `timeout` to a toast that ran out by itself, so
  // another role shows that the tap closed it.
  const [{ role }] = await Promise.all([
    toast.evaluate((shown: HTMLIonToastElement) => shown.onDidDismiss()),
    toast.locator('.toast-message').click(),
  ]);
  expect(role).not.toBe('timeout');
});
