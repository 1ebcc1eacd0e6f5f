import type { Page } from '@playwright/test';
import { hub } from '../sample-server/hub/hub.state';
import type { HubThread } from '../src/app/core/records/hub';
import { expect, type TestApp } from './app';
import { test } from './support/every-card';

const kinds = {
  both: [
    'PUBLISHED_SCORECARD_REVIEW',
    'PUBLISHED_COMPETENCY',
    'CHECKINS_REVIEW_PUBLISHED',
    'REVIEW_PDF_THREAD_INFO',
    'COACHIN_NOTIFICATION',
    'KUDOS_INFO',
  ],
  own: [
    'COACH_IN_RESPONSE',
    'MISSION_GLOBAL_INFO',
    'SCORECARD_REJECTED_INFO',
    'SCORECARD_ACKNOWLEDGED_INFO',
    'THIRD_LEVEL_REVIEW_EMPINFO',
    'COMPETENCY_FEEDBACK_PROVIDED',
    'CAREER_SKILLS_INFO',
    'CAREER_MATCHMAKER_INFO',
    'CAREER_MATCHMAKER_APPLIED_INFO',
    'CAREER_MATCHMAKER_OWNER_INFO',
    'JOB_STATUS_UPDATE',
  ],
};
const allKinds = [...kinds.both.flatMap(kind => [kind, `${kind}_SHARE`]), ...kinds.own];

const threadsOf = ({ server }: TestApp, username: string) => hub(server.world).threadsOf(server.world.byUsername(username)!);
const card = (page: Page, thread: HubThread) => page.locator(`thread-card[id="${thread.id}"]`);

/** Signs in and shows the threads that are asked for, all at once. Gives what cards complained of. */
async function openFeed(app: TestApp, username: string, threads: HubThread[]) {
  app.needsBrowser();
  const person = app.server.world.byUsername(username)!;
  for (const thread of threadsOf(app, username)) if (!threads.includes(thread)) hub(app.server.world).close(person, thread.id);
  const complaints: string[] = [];
  app.page.on('console', message => message.text().startsWith('Card ') && complaints.push(message.text()));
  await app.page.route('**/allInfos?*', route =>
    route.continue({
      url: route
        .request()
        .url()
        .replace(/pageSize=\d+/, 'pageSize=100'),
    }),
  );
  await app.signIn(username);
  await app.unroll();
  await expect(app.page.locator('thread-card').last()).toBeAttached();
  return complaints;
}

for (const username of ['employee', 'manager', 'hr'])
  test(`${username} sees news of every kind about people`, async ({ app }) => {
    const threads = allKinds.map(kind => threadsOf(app, username).find(({ type }) => type === kind)!);
    const complaints = await openFeed(app, username, threads);
    const ids = threads.map(({ id }) => id);
    const unfinished = () =>
      app.page.evaluate(
        shown =>
          shown.filter(id => {
            const card = document.getElementById(String(id));
            const isWhole = card?.querySelector('card-tile, kudos-panel, coach-in-notes');
            return !isWhole || /undefined|null|\{\{|<\w/.test(card!.textContent);
          }),
        ids,
      );
    await expect.poll(async () => (await unfinished()).map(id => allKinds[ids.indexOf(id)])).toEqual([]);
    expect(complaints).toEqual([]);
    await app.look(`people-cards-${username}`);
  });

test('a tap on a card opens its page', async ({ app }) => {
  const { page } = app;
  const threads = threadsOf(app, 'employee');
  const find = (kind: string, test: (thread: HubThread) => unknown = () => true) =>
    threads.find(thread => thread.type === kind && test(thread))!;
  const review = find('PUBLISHED_SCORECARD_REVIEW_SHARE');
  const praise = find('KUDOS_INFO', ({ reference }) => reference?.['missionId']);
  const job = find('CAREER_MATCHMAKER_INFO');
  const cases: [HubThread, Record<string, unknown>][] = [
    [review, { page: 'hub', threadId: review.id, from: 'PUBLISH' }],
    [praise, { id: praise.reference!['missionId'], comingFrom: 'HubPage' }],
    [job, { type: 'fromComponent', jobDetails: { jobTitle: 'Lead Product Designer' } }],
  ];
  await openFeed(app, 'employee', [review, praise, job]);
  for (const [thread, params] of cases) {
    // Whoever taps twice still gets one page.
    await card(page, thread).locator('card-tile button').dblclick();
    await expect.poll(() => app.opened(), thread.type).toMatchObject(params);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await expect.poll(() => app.opened()).toBeUndefined();
  }
});

test('kudos show who got them, and can be kept', async ({ app }) => {
  const { page } = app;
  await openFeed(
    app,
    'employee',
    threadsOf(app, 'employee').filter(({ type }) => type === 'KUDOS_INFO'),
  );
  const kudos = page.locator('thread-card', { hasText: 'gave kudos to you' });
  const [file] = await Promise.all([page.waitForEvent('download'), kudos.getByRole('button', { name: 'Download' }).click()]);
  expect(file.suggestedFilename()).toMatch(/^Jonas.Felber_Team.player\.png$/);

  await kudos.getByRole('button', { name: '2 more' }).click();
  const modal = page.locator('ion-modal');
  await expect(modal).toBeVisible();
  const names = await modal.evaluate(element => {
    const { params } = (element as unknown as { componentProps: { params: { empMap: { displayName: string }[] } } })
      .componentProps;
    return params.empMap.map(({ displayName }) => displayName);
  });
  expect(names).toEqual(['Jonas Felber', 'Aiko Morita', 'Kofi Mensah']);
});

test('a shared coaching talk shows who was there', async ({ app }) => {
  const share = threadsOf(app, 'employee').find(({ type }) => type === 'COACHIN_NOTIFICATION_SHARE')!;
  await openFeed(app, 'employee', [share]);
  await card(app.page, share).locator('.source').getByRole('button', { name: '1 more' }).click();
  await expect(app.page.locator('employee-list person-row')).toHaveText([/Priya Raman/, /Aiko Morita/, /Kofi Mensah/]);
});

test('opens the document of a review', async ({ app }) => {
  const { page } = app;
  await openFeed(
    app,
    'employee',
    threadsOf(app, 'employee').filter(({ type }) => type === 'REVIEW_PDF_THREAD_INFO'),
  );
  const row = page.locator('review-document').getByRole('button');
  await app.fault({ path: '/epms/v1/hub/reviewDocument', status: 500, times: 1 });
  await row.click();
  await expect(page.locator('ion-toast')).toBeVisible();
  const [file] = await Promise.all([page.waitForEvent('download'), row.click()]);
  expect(file.suggestedFilename()).toBe('Growth 2025 review.pdf');
});

test('a thread that lacks everything or holds a script leaves the others alone', async ({ app }) => {
  const { page } = app;
  const jonas = app.server.world.byUsername('employee')!;
  const feed = hub(app.server.world);
  const good = threadsOf(app, 'employee').find(({ type }) => type === 'PUBLISHED_SCORECARD_REVIEW')!;
  const script = '<img src="x" onerror="window.ran = true"><script>window.ran = true</script><b>Hello</b>';
  const bare = allKinds.map(type => feed.tell([jonas], { type }));
  const evil = allKinds.map(type =>
    feed.tell([jonas], {
      type,
      description: script,
      employee: { displayName: script },
      subEmployee: { displayName: script },
      actions: [{ actionType: 'COMMENT', displayName: script }],
      actionList: ['LIKE'],
      reference: { programName: script, createdBy: script, missionName: script, missionImage: 'javascript:window.ran = true' },
    }),
  );
  await app.fault({ path: '/epms/v1/mobileApp/kudos', status: 500 });
  const made = threadsOf(app, 'employee').filter(({ id }) => [good.id, ...bare, ...evil].includes(id));
  await openFeed(app, 'employee', made);
  const drawn = () => page.locator('thread-card:has(article)').evaluateAll(cards => cards.map(({ id }) => Number(id)));
  await expect.poll(drawn).toEqual(expect.arrayContaining([...bare, ...evil]));
  await expect(card(page, good)).toContainText('See the results');
  expect(await page.evaluate(() => (window as { ran?: boolean }).ran)).toBeUndefined();
});
