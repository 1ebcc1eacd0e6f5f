/*
 * Follows the ways into a thread or a form: the create menu, a link and a tapped notification.
 * Expected ids come from the sample server's hub for the user employee, and app.opened() tells
 * which page with which parameters was opened, or undefined when there is none. Since opened()
 * answers for one moment only, it is polled wherever the app still has to react. The notification
 * tests run the same steps for a running app and for one started by the tap.
 */
import type { Page } from '@playwright/test';
import { hub } from '../sample-server/hub/hub.state';
import { expect, type TestApp } from './app';
import { test } from './support/every-card';
import { followLink, tapNotification } from './support/steps';

/**
 * The exact name is needed because a plain one also matches any longer label that contains it.
 */
const entry = (page: Page, name: string) => page.locator('post-menu').getByRole('button', { name, exact: true });

test('the create menu offers what an employee may start', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  const create = page.locator('#createTab');
  await create.click();
  // Given a list, toHaveText checks the number and the order too, so an extra entry for an
  // employee fails here.
  await expect(page.locator('post-menu .row')).toHaveText([
    'Log a call',
    'Log a meeting',
    'Record a coach-in',
    'Check in',
    'Flexible pay',
    'Join a mission',
    'Give kudos',
  ]);
  await app.look('create-employee');

  await app.fault({ path: '/epms/v1/mobileApp/template/callLog', status: 500, times: 1 });
  await entry(page, 'Log a call').click();
  // The failed template leaves the menu open: the next step uses the same entry without pressing
  // the create tab again.
  await expect(page.locator('ion-toast')).toBeVisible();
  await entry(page, 'Log a call').dblclick();
  await expect.poll(() => app.opened()).toHaveProperty('callLogData');
  await expect(page.locator('post-menu')).toHaveCount(0);
  // One page, however often the row was tapped.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // A single Back must be enough. Had the double click opened two pages, one would still be open
  // here.
  await expect.poll(() => app.opened()).toBeUndefined();

  for (const [name, params] of [
    ['Give kudos', { kudosType: 'BOTH', competencyFlag: true, reasonFlag: true }],
    ['Record a coach-in', { selectedDetails: { selectedCCDetails: [], selectedEmployeeDetails: [] } }],
    ['Check in', { openCheckin: true }],
  ] as const) {
    await create.click();
    await entry(page, name).click();
    // The name is passed as the message, so a failure tells which entry of the loop it was.
    // toMatchObject lets the page receive more parameters than those listed.
    await expect.poll(() => app.opened(), name).toMatchObject(params);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    // Each round has to end with nothing open, or the next one could start while the old page
    // still covers the create tab.
    await expect.poll(() => app.opened()).toBeUndefined();
  }
});

test('the create menu lets HR make announcements', async ({ app }) => {
  await app.signIn('hr');
  await app.page.locator('#createTab').click();
  await expect(entry(app.page, 'Make an announcement')).toBeVisible();
  await app.look('create-hr');
});

/**
 * Gives the first thread of a type as the server holds it now, not as the page shows it. The
 * closing exclamation mark only quiets the type checker: without a match the result is undefined,
 * which the removal test allows for.
 */
const find = (app: TestApp, type: string) => {
  const { world } = app.server;
  return hub(world)
    .threadsOf(world.byUsername('employee')!)
    .find(thread => thread.type === type)!;
};
const tasks = ({ server: { world } }: TestApp) => hub(world).tasksOf(world.byUsername('employee')!);
const linkTo = (threadId: number) => `/epms/emailLink/threadLink?threadId=${threadId}`;

test('a link opens one thread', async ({ app }) => {
  const { page } = app;
  const { id } = find(app, 'PUBLISHED_SCORECARD_REVIEW');
  const single = page.locator('new-info-page');

  // Whoever has to sign in first still gets there.
  await followLink(app, linkTo(id));
  // The id is matched as an attribute because thread ids are numbers, and a CSS # selector cannot
  // begin with a digit.
  await expect(single.locator(`thread-card[id="${id}"]`)).toBeVisible();
  await expect(single.getByRole('heading', { name: 'Published results' })).toBeVisible();
  await app.look('thread-review');
  await single.getByRole('button', { name: 'See the results' }).click();
  await expect.poll(() => app.opened()).toEqual({ page: 'hub', threadId: id, from: 'PUBLISH' });

  const announcement = find(app, 'ANNOUNCEMENT_NOTIFICATION').id;
  // Set before the link is opened, so the first lookup fails and the retry, being the second,
  // succeeds.
  await app.fault({ path: '/epms/v1/mobileApp/pushMessage/threadId/deepLink', status: 500, times: 1 });
  await app.open(linkTo(announcement));
  await expect(single.getByRole('button', { name: 'Try again' })).toBeVisible();
  await app.look('thread-failed');
  await single.getByRole('button', { name: 'Try again' }).click();
  await expect(single.locator(`thread-card[id="${announcement}"]`)).toBeVisible();
  await app.look('thread-announcement');

  await app.open(linkTo(1));
  await expect(single).toContainText('This is no longer in your hub.');
  await app.look('thread-gone');

  // A link is used up.
  await app.open();
  // The home page has to show its cards first, since a count of zero would also hold before
  // anything is drawn.
  await expect(page.locator('page-home thread-card').first()).toBeVisible();
  await expect(single).toHaveCount(0);
});

test('a thread can be removed where it is shown alone', async ({ app }) => {
  const { page } = app;
  const { id } = find(app, 'PUBLISHED_SCORECARD_REVIEW');
  await app.signIn();
  await app.open(linkTo(id));
  const card = page.locator(`new-info-page thread-card[id="${id}"]`);
  await card.getByRole('button', { name: 'More about this card' }).click();
  // Two buttons are called Delete, one in the card's menu and one in the question that follows, so
  // each is looked up inside its own overlay.
  await page.locator('ion-popover').getByRole('button', { name: 'Delete' }).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Delete' }).click();
  await expect.poll(() => app.opened()).toBeUndefined();
  // Passes when the type has no thread left, as undefined is not the id, and also when another
  // thread of the type has become the first.
  expect(find(app, 'PUBLISHED_SCORECARD_REVIEW')?.id).not.toBe(id);
});

/**
 * The reference is text and its meaning depends on the type: a thread's id for reviews and
 * announcements, the threadGroupId for tasks.
 */
interface Push {
  pushType: string;
  referenceId: string;
}

/** A notification is tapped: while the app runs, or to start it. */
const taps = {
  'while the app runs': (app: TestApp, { pushType, referenceId }: Push) => tapNotification(app, pushType, +referenceId),
  'to start the app': async ({ page, phone, server }: TestApp, push: Push) => {
    // With a phone, the app is closed, the notification tapped and only then the app started, so
    // that it begins with the tap waiting. Without one, the page is loaded with the push as
    // encoded JSON in its address.
    await phone?.close();
    await phone?.tapNotification(push);
    await (phone?.start() ?? page.goto(`${server.address}/?push=${encodeURIComponent(JSON.stringify(push))}`));
    // Either page will do, as the user may or may not be signed in. Being attached is enough, even
    // if something covers it.
    await page.locator('page-home, get-started-page').first().waitFor({ state: 'attached' });
  },
};

// Makes one test per way of tapping, with the key as part of its title.
for (const [when, tap] of Object.entries(taps))
  test(`a notification tapped ${when} opens what its card would`, async ({ app }) => {
    const { page } = app;
    await app.signIn();

    const review = find(app, 'PUBLISHED_SCORECARD_REVIEW');
    await tap(app, { pushType: review.type, referenceId: String(review.id) });
    // The same target as by link, but with isPush added. toEqual makes that difference count.
    await expect.poll(() => app.opened()).toEqual({ page: 'hub', threadId: review.id, from: 'PUBLISH', isPush: true });

    // Far down the list.
    const task = tasks(app).findLast(({ type }) => type === 'UPDATE_PERFORMANCE')!;
    const { threadGroupId } = task;
    await tap(app, { pushType: task.type, referenceId: String(threadGroupId) });
    // A task is opened by its group and type, so neither a threadId nor a from may appear here.
    await expect.poll(() => app.opened()).toEqual({ threadGroupId, threadType: task.type, isPush: true });

    const announcement = find(app, 'ANNOUNCEMENT_NOTIFICATION');
    await tap(app, { pushType: announcement.type, referenceId: String(announcement.id) });
    await expect(page.locator(`new-info-page thread-card[id="${announcement.id}"]`)).toBeVisible();

    // A type that the app does not know yet: the server knows what it is about.
    await tap(app, { pushType: 'SOMETHING_NEW', referenceId: String(review.id) });
    await expect.poll(() => app.opened()).toMatchObject({ threadId: review.id, from: 'PUBLISH' });

    // No thread or task is expected under reference 1, so a known thread type, a task type and an
    // unknown type must all end in the same message.
    for (const pushType of [review.type, task.type, 'SOMETHING_NEW']) {
      await tap(app, { pushType, referenceId: '1' });
      await expect(page.locator('ion-toast').last()).toContainText('This is no longer in your hub.');
      // The old message has to be gone before the next tap, or last() would find it again and the
      // next round would pass without a message of its own.
      await page.locator('ion-toast').last().waitFor({ state: 'detached' });
    }
    // The spaces become hyphens, giving for example notification-over-while-the-app-runs, so the
    // two tests use different names.
    await app.look(`notification-over-${when.replaceAll(' ', '-')}`);
  });

test('a notification tapped while nobody is signed in opens nothing', async ({ app }) => {
  const { id, type } = find(app, 'PUBLISHED_SCORECARD_REVIEW');
  await taps['to start the app'](app, { pushType: type, referenceId: String(id) });
  await app.page.getByRole('button', { name: 'Get started' }).click();
  await app.fillIn('employee');
  await expect(app.page.locator('thread-card').first()).toBeVisible();
  // Read once and not polled: undefined is also the state before anything opens, so a poll would
  // pass at once. The visible card above shows that the sign-in is through.
  expect(await app.opened()).toBeUndefined();
});
