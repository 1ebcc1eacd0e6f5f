import { hub } from '../sample-server/hub/hub.state';
import type { HubThread } from '../src/app/core/records/hub';
import { todoTypes } from '../src/app/core/records/type-codes';
import { expect, type TestApp } from './app';
import { test } from './support/every-card';
import { videoOf } from './support/steps';

const news = {
  own: [
    ...['MISSION_INVITATION_INFO', 'MISSION_MEMBERS_INFO', 'MISSION_OWNERS_INFO', 'MISSION_APPLICATION_DECLINED'],
    'EMPLOYEE_KPI_REVIEW_FEEDBACK',
  ],
  both: [
    ...['ANNOUNCEMENT_NOTIFICATION', 'MEETING_LOGS_NOTIFICATION', 'CALL_LOGS_NOTIFICATION', 'SCORECARD_PUBLISHED'],
    ...['APPROVE_SCORECARD_EMPINFO', 'VERIFY_SCORECARD_EMPINFO', 'APPROVE_REVIEW_EMPINFO', 'VERIFY_REVIEW_EMPINFO'],
  ],
};
const allNews = [...news.own, ...news.both.flatMap(type => [type, `${type}_SHARE`])];
const allTasks = Object.values(todoTypes).filter(type => !type.startsWith('INSIGHT'));

/** What somebody has in the hub, of the news only those about work. */
const feedOf = ({ server }: TestApp, username: string) => {
  const person = server.world.byUsername(username)!;
  const threads = hub(server.world).threadsOf(person);
  return { threads: threads.filter(({ type }) => allNews.includes(type)), tasks: hub(server.world).tasksOf(person), person };
};

/** Signs in with both lists whole, however long they are. Gives what the app complained of. */
async function openHub(app: TestApp, username = 'employee', isUnrolled = true) {
  app.needsBrowser();
  const complaints: string[] = [];
  app.page.on('console', message => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load')) complaints.push(message.text());
  });
  await app.page.route(/allInfos\?/, route => route.fulfill({ json: wholeList(feedOf(app, username).threads) }));
  await app.page.route(/allTasks\?/, route => route.fulfill({ json: wholeList(feedOf(app, username).tasks) }));
  await app.signIn(username);
  if (isUnrolled) await app.unroll();
  return complaints;
}

const wholeList = (tasks: unknown[]) => ({ tasks, hasNextPage: false, totalCount: tasks.length });

const newsCard = (app: TestApp, { id }: HubThread) => app.page.locator(`thread-card[id="${id}"]`);
const taskCard = (app: TestApp, index: number) => app.page.locator('task-card').nth(index);
const showTasks = (app: TestApp) => app.page.locator('#hubTodoTab').click();
const back = (app: TestApp) => app.page.getByRole('button', { name: 'Back', exact: true }).click();

for (const username of ['employee', 'manager', 'hr'])
  test(`${username} sees all kinds of news and of work`, async ({ app }) => {
    const complaints = await openHub(app, username);
    const { threads, tasks } = feedOf(app, username);
    const unfinished = (selector: string, body: string) =>
      app.page
        .locator(selector)
        .evaluateAll(
          (cards, body) =>
            cards
              .filter(
                card =>
                  !card.querySelector('[role=heading]') ||
                  !card.querySelector(body) ||
                  /undefined|null|NaN|\{\{|<\w/.test(card.textContent),
              )
              .map(card => card.textContent),
          body,
        );

    expect(new Set(threads.map(({ type }) => type))).toEqual(new Set(allNews));
    await expect(app.page.locator('thread-card')).toHaveCount(threads.length);
    await expect.poll(() => unfinished('thread-card', 'card-tile, announcement-body, log-body')).toEqual([]);

    await showTasks(app);
    expect(new Set(tasks.map(({ type }) => type))).toEqual(new Set(allTasks));
    await expect(app.page.locator('task-card')).toHaveCount(tasks.length);
    expect(await unfinished('task-card', '.tile img')).toEqual([]);
    expect(complaints).toEqual([]);
  });

test('a tap on news opens its page', async ({ app }) => {
  await openHub(app);
  const { threads } = feedOf(app, 'employee');
  const find = (type: string) => threads.find(thread => thread.type === type)!;
  const cases: [HubThread, (thread: HubThread) => Record<string, unknown>][] = [
    [find('APPROVE_REVIEW_EMPINFO_SHARE'), ({ id, employee }) => ({ page: 'hub', threadId: id, from: 'APPROVE', employee })],
    [find('EMPLOYEE_KPI_REVIEW_FEEDBACK'), ({ id }) => ({ ThingsToKnow: true, threadData: { id } })],
    [find('MISSION_INVITATION_INFO'), ({ reference }) => ({ missionId: reference!['missionId'], comingFrom: 'HubPage' })],
  ];
  for (const [thread, params] of cases) {
    await newsCard(app, thread).locator('card-tile button').click();
    await expect.poll(() => app.opened(), thread.type).toMatchObject(params(thread));
    await back(app);
    await expect.poll(() => app.opened()).toBeUndefined();
  }
  await expect(newsCard(app, find('MISSION_APPLICATION_DECLINED')).locator('card-tile button')).toBeDisabled();
});

test('a tap on a task opens its page, without a connection only some', async ({ app }) => {
  await openHub(app);
  await showTasks(app);
  const { tasks, person } = feedOf(app, 'employee');
  const open = async (type: string) => {
    const index = tasks.findIndex(task => task.type === type);
    await taskCard(app, index).locator('.tile').click();
    return tasks[index];
  };

  const { threadGroupId } = await open('SCORECARD_ACKNOWLEDGEMENT');
  const emp = { employeeId: person.id, threadId: threadGroupId };
  await expect.poll(() => app.opened()).toMatchObject({ emp, threadGroupType: 'SCORECARD_ACKNOWLEDGEMENT' });
  await back(app);
  await expect(app.page.locator('task-card', { hasText: 'Your team rates itself 4.2' })).toBeVisible();
  await open('CHECKINS_REVIEW');
  await expect.poll(async () => JSON.stringify(await app.opened())).toMatch(/"teamSelfRating":"?4\.2\b/);
  await back(app);
  await expect.poll(() => app.opened()).toBeUndefined();

  // A phone has all pages with it, a browser only those that it has shown.
  await open('VERIFY_SCORECARD');
  await expect.poll(() => app.opened()).toBeDefined();
  await back(app);
  await expect.poll(() => app.opened()).toBeUndefined();

  await app.page.context().setOffline(true);
  await open('UPDATE_PERFORMANCE');
  await expect(app.page.locator('ion-toast', { hasText: /offline|internet|connection/i })).toBeVisible();
  expect(await app.opened()).toBeUndefined();
  const sheet = await open('VERIFY_SCORECARD');
  await expect.poll(() => app.opened()).toEqual({ threadGroupId: sheet.threadGroupId, page: 'Verify_Scorecard' });
});

test('the server learns what was seen: some things when they arrive, some when they are looked at or opened', async ({
  app,
}) => {
  const read: unknown[] = [];
  app.page.on('request', request => {
    if (request.url().includes('updateThreadGroupStatus')) read.push(request.postDataJSON());
    const thread = /updateThreadStatus\/(\d+)/.exec(request.url());
    if (thread) read.push(Number(thread[1]));
  });
  const { threads, tasks } = structuredClone({ ...feedOf(app, 'employee'), person: undefined });
  await openHub(app, 'employee', false);
  const last = (type: string) => threads.findLast(thread => thread.type === type && thread.isUnread)!;
  const [call, meeting] = [last('CALL_LOGS_NOTIFICATION'), last('MEETING_LOGS_NOTIFICATION')];
  await expect(app.page.locator('thread-card').first()).toBeVisible();
  await expect.poll(() => read).toContain(call.id);
  expect(read).not.toContain(meeting.id);
  await app.unroll();
  await expect.poll(() => read).toContain(meeting.id);
  await expect(newsCard(app, meeting).locator('article')).not.toHaveClass(/newCard/);
  expect(read.filter(id => id === call.id)).toHaveLength(1);

  await showTasks(app);
  const mark = (type: string) => {
    const { threadGroupId, unread } = tasks.find(task => task.type === type)!;
    return { unread, threadGroupId };
  };
  await expect.poll(() => read).toContainEqual(mark('SUBMIT_SCORECARD_REVIEW'));
  for (const [type, isRead] of [
    ['TASK_ASSIGNED', false],
    ['SUVEY_FEEDBACK', true],
  ] as const) {
    expect(read).not.toContainEqual(mark(type));
    await taskCard(
      app,
      tasks.findIndex(task => task.type === type),
    )
      .locator('.tile')
      .click();
    await expect.poll(() => app.opened()).toBeDefined();
    if (isRead) await expect.poll(() => read).toContainEqual(mark(type));
    else expect(read).not.toContainEqual(mark(type));
    await back(app);
    await expect.poll(() => app.opened()).toBeUndefined();
  }
});

test('items that lack everything or hold a script leave the others alone', async ({ app }) => {
  const { person, threads, tasks } = feedOf(app, 'employee');
  const feed = hub(app.server.world);
  const script = '<img src="x" onerror="window.ran = true"><script>window.ran = true</script><b>Hello</b>';
  const link = 'javascript:window.ran = true';
  const someone = { displayName: script };
  const texts = {
    ...{
      createdBy: script,
      title: script,
      missionName: script,
      clientName: script,
      contactName: script,
      contactNumber: script,
    },
    contentData: { text: script, linkURL: [link], videoURL: [link], imageURL: [link, null] },
  };
  for (const type of allNews) {
    feed.tell([person], { type });
    feed.tell([person], { type, description: script, employee: someone, subEmployee: someone, reference: texts });
  }
  for (const type of allTasks) {
    feed.ask([person], { type });
    const names = { programName: script, taskName: script, missionName: script, hrName: script, description: script };
    feed.ask([person], {
      type,
      employee: someone,
      subEmployee: someone,
      userInfoList: [someone, {}],
      programCount: 2,
      ...names,
    });
  }
  await openHub(app);
  await expect(app.page.locator('thread-card:has(article)')).toHaveCount(threads.length + 2 * allNews.length);
  await expect(app.page.locator('thread-card', { hasText: 'Our best quarter so far' }).locator('picture-grid img')).toHaveCount(
    3,
  );
  await showTasks(app);
  await expect(app.page.locator('task-card:has(.tile)')).toHaveCount(tasks.length + 2 * allTasks.length);
  await expect(app.page.locator('task-card', { hasText: 'gave you a task: Prepare the customer day' })).toBeVisible();
  expect(await app.page.evaluate(() => (window as { ran?: boolean }).ran)).toBeUndefined();
});

test('attachments can be left again, and a video is there for whoever stops at it', async ({ app }) => {
  const { page } = app;
  await page.route('https://www.youtube.com/**', route => route.fulfill({ contentType: 'text/html', body: 'Player' }));
  await openHub(app, 'employee', false);
  await page.getByRole('button', { name: '2 attachments' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  const video = videoOf(app, 'harbourVale');
  await app.unroll();
  await expect(video).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(video).toHaveCount(0);
});

test('a read mark that did not get through goes with the next tap', async ({ app }) => {
  app.needsBrowser();
  const { tasks } = feedOf(app, 'employee');
  const index = tasks.findIndex(({ type }) => type === 'UPDATE_PERFORMANCE');
  tasks[index].unread = true;
  await app.fault({ path: '/epms/v1/mobileApp/updateThreadGroupStatus', status: 500 });
  await openHub(app);
  await showTasks(app);
  const refused = app.page.waitForResponse(
    answer => !!answer.request().postData()?.includes(String(tasks[index].threadGroupId)),
  );
  await taskCard(app, index).locator('.tile').click();
  await expect.poll(() => app.opened()).toEqual({ threadGroupId: tasks[index].threadGroupId });
  await refused;
  await app.control('faults/clear');
  await back(app);
  await taskCard(app, index).locator('.tile').click();
  await expect.poll(() => tasks[index].unread).toBe(false);
});

test('a survey can be pinned, and started', async ({ app }) => {
  const survey = feedOf(app, 'employee').tasks.find(({ type }) => type === 'SUVEY_FEEDBACK')!;
  await openHub(app);
  await showTasks(app);
  await expect(app.page.locator('task-card').getByText('Pinned', { exact: true })).toHaveCount(0);
  await app.page
    .locator('task-card', { hasText: 'Start the survey' })
    .getByRole('button', { name: 'More about this card' })
    .click();
  await app.page.locator('card-menu').getByRole('button', { name: 'Pin' }).click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'Pin' }).click();
  await expect(taskCard(app, 0)).toContainText('Pinned');
  await expect(taskCard(app, 0)).toContainText('Start the survey');
  expect(survey.isPinned).toBe(true);
  await taskCard(app, 0).locator('.tile').click();
  await expect.poll(() => app.opened()).toMatchObject({ taskData: { threadGroupId: survey.threadGroupId } });
});

test('the faces on a to-do lead to everybody whom its words leave out', async ({ app }) => {
  await openHub(app);
  await showTasks(app);
  const { tasks } = feedOf(app, 'employee');
  for (const [type, named] of [
    ['INVITE_FEEDBACK', 0],
    ['VERIFY_SCORECARD', 1],
  ] as const) {
    const index = tasks.findIndex(task => task.type === type);
    await taskCard(app, index).getByRole('button', { name: 'Show everybody' }).click();
    const names = tasks[index].userInfoList!.slice(named).map(({ displayName }) => displayName!);
    await expect(app.page.locator('employee-list person-row')).toHaveText(names.map(name => new RegExp(name)));
    await app.page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
    await expect(app.page.locator('ion-modal')).toHaveCount(0);
  }
});
