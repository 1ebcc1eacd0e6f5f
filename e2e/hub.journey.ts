/*
 * Drives the home page's news and to-do lists in a browser, against a sample server whose state
 * the tests read and change directly. A test usually fills the employee's feed, signs in, acts on
 * cards and then compares what is on the page with the server's own records or with the requests
 * it received. News items carry numbered names, so their order, gaps and doubles show up in a
 * plain list comparison. State is set before sign-in, or changed while the user is elsewhere and
 * picked up by leaving the home tab and returning. Faults, delays and held answers are put in
 * place before the step that triggers the request.
 */
import { appVersions } from '../sample-server/hub/home.routes';
import { hub } from '../sample-server/hub/hub.state';
import { knowTypes } from '../src/app/core/records/type-codes';
import { expect, type TestApp } from './app';
import { test } from './support/every-card';
import { answerAlert, tap } from './support/steps';

/**
 * Gives the server's own record, not a copy made for the test: later tests set `firstLogin`,
 * `localeName` or `accountExpired` on it and the app meets the change at its next request.
 */
const employee = ({ server }: TestApp) => server.world.byUsername('employee')!;

/** Plain news, the newest first, the older ones read. Nothing else is in the feed then. */
function fill(app: TestApp, count: number, unread = 0) {
  // The feed is emptied first because `readAll` expects a Growth number in each card it finds and
  // throws on one without.
  const { world } = app.server;
  const feed = hub(world);
  for (const { id } of feed.threadsOf(employee(app))) feed.close(employee(app), id);
  // The number is both the name and the age in hours, so Growth 1 is the newest. With a count of
  // 57 and 33 unread, Growth 1 to 33 are unread and 34 to 57 are read. A count of 0 just leaves
  // the feed empty.
  for (let number = count; number > 0; number--) tell(app, `Growth ${number}`, number, number <= unread);
}

/**
 * Ages count back from the server world's clock, so 0 hours puts an item in front of all that
 * `fill` made. Unlike in `fill`, an item is unread unless told otherwise.
 */
const tell = ({ server }: TestApp, programName: string, hoursAgo: number, isUnread = true) =>
  hub(server.world).tell([server.world.byUsername('employee')!], {
    type: knowTypes.PUBLISHED_SCORECARD_REVIEW,
    createdOn: server.world.now() - hoursAgo * 3_600_000,
    isUnread,
    actionList: ['LIKE', 'COMMENT', 'SHARE'],
    canComment: true,
    subEmployee: { displayName: 'Maren Oduya' },
    reference: { programName, startDate: '01-Jan-2026', endDate: '30-Jun-2026' },
  });

/**
 * The function runs inside the page, so the distance has to be handed over as an argument. Ionic
 * scrolls an inner element, which `getScrollElement` gives. The browser stops at the ends, so
 * -20,000 simply means the top, and the position returned is the one really reached.
 */
const scroll = ({ page }: TestApp, points: number) =>
  page.evaluate(async points => {
    const scroller = await document.querySelector<HTMLIonContentElement>('page-home ion-content')!.getScrollElement();
    scroller.scrollBy(0, points);
    return scroller.scrollTop;
  }, points);

/** Scrolls to the end as a thumb would. Gives what has come by, in order. */
async function readAll(app: TestApp): Promise<string[]> {
  const seen: string[] = [];
  // Ends after a run of rounds that bring no new name, not at a known height, since the list can
  // grow while it is scrolled. A new name sets the count back to 0 and the loop makes it 1, so 11
  // empty rounds in a row end it, each with a pause of 60 ms for the next rows.
  for (let still = 0; still < 12; still++) {
    // Found and read in one step: the lines of a card that leaves in between would run together.
    const texts = await app.page.evaluate(() =>
      [...document.querySelectorAll<HTMLElement>('thread-card article')].map(card => card.innerText),
    );
    // Names from earlier rounds are dropped, as a card stays in view over several scrolls. Two
    // cards with the same name in one round are both kept, so a doubled row breaks the comparison
    // with `growth`.
    const fresh = texts.map(text => /Growth \d+/.exec(text)![0]).filter(name => !seen.includes(name));
    if (fresh.length) still = 0;
    seen.push(...fresh);
    await scroll(app, 500);
    await app.page.waitForTimeout(60);
  }
  return seen;
}

/**
 * Leaving the home tab and returning makes the app ask for page 0 of the hub again. Tests use it
 * as the refresh that fetches what changed on the server.
 */
const comeBack = async ({ page }: TestApp) => {
  await page.locator('#moreTab').click();
  await page.locator('#homeTab').click();
};

/**
 * Both ends are included: from 11 to 19 gives nine names.
 */
const growth = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => `Growth ${from + index}`);
const filter = async ({ page }: TestApp, name: string) => {
  await page.getByRole('button', { name: 'Select Filters' }).click();
  await page.getByRole('radio', { name }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  // The dialog has to be gone before the next step, or it would still cover the cards. This says
  // nothing about the list, which may still be waiting for its answer.
  await expect(page.locator('ion-alert')).toHaveCount(0);
};

/**
 * The text is matched as a part of the card's text and must fit a single card, since Playwright
 * refuses to click when several match. Growth 11 is unique among 31 items, while Growth 1 also
 * fits Growth 10 to 19. The entry is clicked twice, in the menu and then in the question that
 * follows, whose button has the same name.
 */
const choose = async ({ page }: TestApp, text: string, entry: string) => {
  const card = page.locator('thread-card article', { hasText: text });
  await card.getByRole('button', { name: 'More about this card' }).click();
  await page.locator('card-menu').getByRole('button', { name: entry }).click();
  await page.locator('ion-alert').getByRole('button', { name: entry }).click();
};

test('by ear one goes from card to card, and each control says to which it belongs', async ({ app }) => {
  fill(app, 3);
  await app.signIn();
  const headings = app.page.locator('thread-card').getByRole('heading', { level: 2 });
  await expect(headings).toHaveText([/Growth 1/, /Growth 2/, /Growth 3/]);
  // Each button's accessible name has to start with its action, then the person, then the
  // programme. A count of exactly one shows that the name tells this card's button from those of
  // its neighbours.
  for (const control of ['Like', 'Comments', 'Share', 'More about this card'])
    await expect(app.page.getByRole('button', { name: new RegExp(`^${control} Maren Oduya .*Growth 2`) })).toHaveCount(1);
  await app.page.locator('#hubTodoTab').click();
  await expect(
    app.page
      .locator('task-card')
      .getByRole('heading', { name: /^Unread/ })
      .first(),
  ).toBeVisible();
});

test('all news comes by once, in order, however long the list', async ({ app }) => {
  fill(app, 57, 33);
  await app.signIn();
  await app.look('hub');
  expect(await readAll(app)).toEqual(growth(1, 57));
  // What is far from the screen is not there.
  expect(await app.page.locator('thread-card').count()).toBeLessThan(20);
});

// Cards become read as they come into view, so the server's set of unread news shrinks while the
// list is still fetching it. Pages counted from the start of that shrinking set would skip some
// items.
test('the filter for unread news misses none, although they are read on the way', async ({ app }) => {
  fill(app, 57, 33);
  await app.signIn();
  await filter(app, 'Unread');
  const names = await readAll(app);
  // The first ones were on the screen before the filter was set.
  const first = Number(names[0].split(' ')[1]);
  expect(first).toBeLessThan(12);
  // The start depends on how many cards fitted on the screen, but from there on no number may be
  // missing. If the first is 11, 23 names up to Growth 33 have to follow.
  expect(names).toEqual(growth(first, 33));
  await filter(app, 'Pinned');
  await expect(app.page.locator('#homeToKnowNoDataCard')).toContainText('You have nothing pinned');
  await app.look('hub-nothing');
  const sent = await app.bodies('searchEmployeeThingsToKnowCard');
  expect(sent[0]).toEqual({ readCards: false, unReadCards: true, page: 0 });
  // Pinned asks for read and unread news alike and starts at page 0 again.
  expect(sent.at(-1)).toEqual({ readCards: true, unReadCards: true, pinned: true, page: 0 });
});

test('behind unread news that is removed comes the rest', async ({ app }) => {
  fill(app, 31, 31);
  await app.signIn();
  // The first ten are read by then.
  await filter(app, 'Unread');
  // Nine of the 21 unread items left go away, so the remaining twelve, Growth 20 to 31, have to
  // come without a gap although the rows before them have vanished.
  for (const name of growth(11, 19)) await choose(app, name, 'Delete');
  await expect(app.page.locator('thread-card').first()).toContainText('Growth 20');
  expect(await readAll(app)).toEqual(growth(20, 31));
});

test('a late answer does not undo a filter', async ({ app }) => {
  fill(app, 5);
  // Index 3 is Growth 4, the fourth newest. It is pinned on the server before sign-in, so no
  // request from the page is involved.
  hub(app.server.world).threadsOf(employee(app))[3].isPinned = true;
  await app.fault({ path: '/epms/v1/mobileApp/allInfos', delay: 2500 });
  await app.signIn();
  await filter(app, 'Pinned');
  const cards = app.page.locator('thread-card article');
  await expect(cards).toHaveCount(1);
  // The whole delay is waited out once more after the filter has taken effect. By then the held
  // answer with all five items has arrived, and the check that follows can show that it was
  // ignored.
  await app.page.waitForTimeout(2500);
  await expect(cards).toHaveText([/Growth 4/]);
});

test('a filter that the server does not answer leaves the list and the last choice', async ({ app }) => {
  fill(app, 5);
  await app.signIn();
  const cards = app.page.locator('thread-card article');
  await expect(cards).toHaveCount(5);
  await app.fault({ path: '/epms/v1/hub/searchEmployeeThingsToKnowCard', status: 500 });
  await filter(app, 'Pinned');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(cards).toHaveCount(5);
  await app.page.getByRole('button', { name: 'Select Filters' }).click();
  await expect(app.page.getByRole('radio', { name: 'All' })).toBeChecked();
});

test('whoever comes back finds the place again, and what is new in front', async ({ app }) => {
  const { page } = app;
  fill(app, 40);
  await app.signIn();
  const cards = page.locator('thread-card article');
  await expect(cards.first()).toBeVisible();
  // Small steps with pauses give the list time to make its rows, 3,600 points in all.
  for (let step = 0; step < 12; step++) await scroll(app, 300).then(() => page.waitForTimeout(60));
  const card = cards.filter({ hasText: /Growth 13/ });
  await card.scrollIntoViewIfNeeded();
  const place = (await card.boundingBox())!.y;
  await card.getByRole('button', { name: 'See the results' }).click();
  await expect.poll(() => app.opened()).toBeDefined();
  // Told while the results are open, so the new card goes in above the place to be found again.
  tell(app, 'Growth 0', 0);
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect.poll(() => app.opened()).toBeUndefined();
  // A precision of -1 allows a difference of less than 5 points. A card inserted above without
  // correction would push this one down by its full height.
  await expect.poll(async () => (await card.boundingBox())?.y).toBeCloseTo(place, -1);
  await scroll(app, -20_000);
  await expect(cards.first()).toContainText('Growth 0');
  await expect(cards.nth(1)).toContainText('Growth 1');
});

test('on the way back up cards are whole again, without asking the server twice', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  const praise = page.locator('kudos-panel', { hasText: 'nine days' });
  await expect(praise).toBeAttached();
  // The id is taken while the card is still there, because scrolling far away removes it from the
  // page. It is needed at the end to count the requests for this card's kudos.
  const id = await page.locator('thread-card', { has: praise }).getAttribute('id');
  for (let step = 0; step < 30; step++) await scroll(app, 400).then(() => page.waitForTimeout(60));
  await expect(praise).toHaveCount(0);
  await scroll(app, -20_000);
  await expect(praise).toBeAttached();
  expect(await app.bodies(`loadKudosByThreadId/${id}`)).toHaveLength(1);
});

test.describe('on an iPhone', () => {
  test.use({ platform: 'ios' });
  test('what is read stays under the eyes on the way back up, whatever comes in above', async ({ app }) => {
    const { page } = app;
    await app.signIn();
    await expect(page.locator('thread-card').first()).toBeVisible();
    // Rows that come by faster than they can be made have no height yet.
    await expect.poll(() => scroll(app, 3000), { intervals: [300], timeout: 30_000 }).toBeGreaterThan(6000);
    // On a slow machine those on the screen are still being filled.
    const places = () =>
      page.locator('page-home thread-card').evaluateAll(cards => cards.map(card => card.getBoundingClientRect().top));
    // Repeats until all cards have the same tops one second apart, so that late content is not
    // taken for a jump in the measurements below.
    await expect(async () => {
      const before = await places();
      await page.waitForTimeout(1000);
      expect(await places()).toEqual(before);
    }).toPass();
    const jumps: number[] = [];
    // The steps add up to 3,600 points, less than the 6,000 scrolled down before. At the top the
    // scroller would stop short and the sums below would no longer hold.
    for (let step = 0; step < 30; step++) {
      // While the list draws other rows there may be none.
      const read = await page.waitForFunction(() =>
        [...document.querySelectorAll('page-home thread-card')].find(card => card.getBoundingClientRect().bottom > 300),
      );
      // The handle stays with one element, so both measurements are of the same card even when
      // rows above it are added or taken away.
      const place = () => read.evaluate(card => card!.getBoundingClientRect().top);
      const before = await place();
      await scroll(app, -120);
      await page.waitForTimeout(100);
      // Scrolling up by 120 should move the card down by 120. From 40 to 160 gives 160 - 40 - 120
      // = 0. A row above that grew by 35 without correction would give 35. Up to 2 points are let
      // through for rounding.
      jumps.push(Math.round((await place()) - before - 120));
    }
    expect(jumps.filter(jump => Math.abs(jump) > 2)).toEqual([]);

    // A card above has its picture in the very frame in which the list looks which rows are near.
    const jump = await page.evaluate(async () => {
      const cards = [...document.querySelectorAll<HTMLElement>('page-home thread-card')];
      const content = cards[0].closest<HTMLElement & { getScrollElement(): Promise<HTMLElement> }>('ion-content')!;
      const scroller = await content.getScrollElement();
      const read = cards.find(card => card.getBoundingClientRect().bottom > 300)!;
      const before = read.getBoundingClientRect().top;
      // The first card grows by 100 points and the scroll event follows at once, before the
      // browser has drawn the change. Without correction the card being read would end up about
      // 100 points lower.
      cards[0].style.paddingTop = '100px';
      scroller.dispatchEvent(new Event('scroll'));
      await new Promise(done => setTimeout(done, 300));
      return read.getBoundingClientRect().top - before;
    });
    expect(Math.abs(jump)).toBeLessThan(3);
  });
});

test('pinned news comes first, removed news stays away', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  fill(app, 12);
  const important = hub(app.server.world).tell([employee(app)], {
    type: knowTypes.ANNOUNCEMENT_NOTIFICATION,
    createdOn: app.server.world.now() - 2.5 * 3_600_000,
    employee: { displayName: 'Astrid Nakamura' },
    reference: { contentData: { text: 'We move on Friday' } },
  });
  await app.signIn();
  const cards = page.locator('thread-card article');
  await choose(app, 'We move on Friday', 'Pin');
  await expect(cards.first()).toContainText('We move on Friday');
  expect(hub(app.server.world).threadsOf(employee(app))[0].id).toBe(important);
  await choose(app, 'We move on Friday', 'Unpin');
  await expect(cards.nth(2)).toContainText('We move on Friday');
  // A card leaves the screen before the list is read and stored again. The new one shows when it has been read.
  tell(app, 'Growth 0', 0);
  await choose(app, 'Growth 1 ', 'Delete');
  await expect(cards.first()).toContainText('Growth 0');
  await expect(cards.nth(1)).toContainText('Growth 2');

  // The next request waits for the stored copy, and so for whatever was being stored.
  await app.fault({ path: '/epms/v1/mobileApp/allInfos', hang: true });
  // The wait for the request is set up before the tab change, so the request cannot be missed. As
  // its answer hangs, the cards seen after the reload come from the copy stored on the device,
  // without Growth 1.
  await Promise.all([page.waitForRequest(/allInfos\?page=0/), comeBack(app)]);
  await page.reload();
  await expect(cards.first()).toContainText('Growth 0');
  await expect(cards.nth(1)).toContainText('Growth 2');
});

test('a like stays that is given while the hub is being read', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  fill(app, 1);
  await app.signIn();
  const like = page.getByRole('button', { name: /^Like .*Growth 1/ });
  await expect(like).toBeVisible();
  tell(app, 'Growth 0', 0);
  let [isRead, isLiked] = [false, false];
  // The answer is fetched before the like and held back until after it, so it reaches the page
  // with the like missing. The two flags keep the order: `isRead` lets the test click, `isLiked`
  // lets the answer go.
  await page.route(/allInfos\?page=0/, async route => {
    const response = await route.fetch();
    isRead = true;
    await expect.poll(() => isLiked).toBe(true);
    await route.fulfill({ response });
  });
  await comeBack(app);
  await expect.poll(() => isRead).toBe(true);
  await like.click();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  isLiked = true;
  // Growth 0 is in the held answer and nowhere else, so its appearance proves that the outdated
  // answer has been taken in. Checking the like earlier would prove nothing.
  await expect(page.locator('thread-card article').first()).toContainText('Growth 0');
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  await expect(page.locator('thread-card', { has: like })).toContainText(/1\s+like/);
});

test('the question before a card goes names it as it reads', async ({ app }) => {
  const { page } = app;
  fill(app, 0);
  // The name is stored with an HTML entity, and the question has to show the plain character.
  tell(app, 'R&amp;D', 0);
  await app.signIn();
  await page.getByRole('button', { name: 'More about this card' }).click();
  await page.locator('card-menu').getByRole('button', { name: 'Delete' }).click();
  await expect(page.locator('ion-alert')).toContainText('R&D');
  await app.look('hub-delete');
});

test('a card far down the list counts the comment and the share that were just made', async ({ app }) => {
  const { page } = app;
  fill(app, 15);
  await app.signIn();
  await readAll(app);
  // A locator is looked up anew at each use, so it still finds the card after the comments page
  // has been opened and left.
  const card = page.locator('thread-card', { hasText: 'Growth 15' });
  await card.getByRole('button', { name: /^Comment/ }).click();
  await page.getByLabel('Write a comment').fill('Well done');
  await page.locator('#commentsSendIcon').click();
  await expect(page.locator('#commentsMsg_0')).toHaveText('Well done');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(card).toContainText(/1\s+comment/);

  await card.getByRole('button', { name: /^Share/ }).click();
  const modal = page.locator('share-modal');
  await modal.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await modal.getByRole('button', { name: 'Next' }).click();
  await modal.getByRole('button', { name: 'Share', exact: true }).click();
  await expect(card).toContainText(/1\s+share/);
});

test('a card that is news again is read again', async ({ app }) => {
  const feed = hub(app.server.world);
  fill(app, 0);
  const thread = feed.thread(employee(app), feed.tell([employee(app)], { type: knowTypes.ANNOUNCEMENT_NOTIFICATION }));
  await app.signIn();
  // The first reading has to be finished before the thread is brought back, or it could be
  // mistaken for the second. `thread` is the server's object, so the poll sees what the server
  // recorded.
  await expect.poll(() => thread.isUnread).toBe(false);
  await expect(app.page.locator('thread-card article')).not.toHaveClass(/newCard/);
  feed.bring(employee(app), thread);
  await comeBack(app);
  await expect.poll(() => thread.isUnread).toBe(false);
});

test('what a card could not read comes with the next refresh', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await app.fault({ path: '/epms/v1/mobileApp/kudos/loadKudosByThreadId', status: 500 });
  // Listening starts before sign-in, because the refused answer may come while `signIn` is still
  // running.
  const refused = page.waitForResponse(/loadKudosByThreadId/);
  await app.signIn();
  await refused;
  const kudos = page.locator('thread-card', { hasText: 'gave kudos to you' });
  await expect(kudos.locator('kudos-panel')).toHaveCount(0);
  await app.control('faults/clear');
  await comeBack(app);
  await expect(kudos.locator('kudos-panel')).toContainText('nine days');
});

/**
 * Each row holds a name for the title, the fields of the fault and the text expected in the toast.
 * A message in the server's error is shown as it is; a body that is no valid JSON leads to the
 * general one.
 */
const badDays = [
  ['an error', { status: 500, body: '{"message":"The hub is being painted"}' }, 'The hub is being painted'],
  ['a web page', { body: '<!doctype html><title>Hotel</title>' }, 'The server does not answer'],
  ['half an answer', { body: '{"tasks":[{"id":1,"ty' }, 'The server does not answer'],
] as const;

for (const [name, answer, message] of badDays)
  test(`with ${name} from the server what was stored stays, and the rest can be tried again`, async ({ app }) => {
    const { page } = app;
    fill(app, 5);
    // Just the first request fails, so trying again succeeds and the five cards get stored for the
    // second half of the test.
    await app.fault({ path: '/epms/v1/mobileApp/allInfos', times: 1, ...answer });
    await app.signIn();
    await page.getByRole('button', { name: 'Try again' }).click();
    const cards = page.locator('thread-card article');
    await expect(cards).toHaveCount(5);

    // Now the whole API fails and goes on failing. Cards and profile have to come from the store,
    // and the many failed requests may raise no more than one toast.
    await app.fault({ path: '/epms/v1', ...answer });
    await page.reload();
    await expect(cards).toHaveCount(5);
    await expect(page.locator('ion-toast')).toHaveCount(1);
    await expect(page.locator('ion-toast')).toContainText(message);
    await expect(page.locator('profile-details')).toContainText('Jonas Felber');
  });

test('without a connection the stored list is there, once, and the new one when it comes back', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  fill(app, 25);
  await app.signIn();
  expect(await readAll(app)).toEqual(growth(1, 25));

  // Runs before the app's own scripts on the next load, so the app starts out offline. Without
  // `configurable` the property could not be redefined further down, and the attempt would throw.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { configurable: true, value: false }));
  await page.route('**/epms/**', route => route.abort());
  await page.reload();
  await expect(page.getByText('You are offline')).toBeVisible();
  await expect(page.locator('ion-toast')).toContainText('Internet connection is now offline');
  await app.look('hub-offline');
  await filter(app, 'Unread');
  // All 25 items were made as read, yet they remain under the Unread filter: offline, the stored
  // list is shown whole, and each item once.
  expect(await readAll(app)).toEqual(growth(1, 25));

  tell(app, 'Growth 0', 0);
  await page.unroute('**/epms/**');
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'onLine', { configurable: true, value: true });
    dispatchEvent(new Event('online'));
  });
  await expect(page.getByText('You are offline')).toHaveCount(0);
  await scroll(app, -20_000);
  await expect(page.locator('thread-card article').first()).toContainText('Growth 0');
});

test('work that is done leaves the list, and the badge knows', async ({ app }) => {
  const { page } = app;
  const feed = hub(app.server.world);
  const { threadGroupId } = feed.tasksOf(employee(app))[0];
  await app.signIn();
  const tab = page.locator('#hubTodoTab');
  // A function and not a value, so that each use counts the server's tasks afresh.
  const unread = () => String(feed.tasksOf(employee(app)).filter(task => task.unread).length);
  await expect(tab.locator('.badge')).toHaveText(unread());
  await tab.click();
  // Means whichever card is first at the moment of the check, so at the end it can be another task
  // than the one opened here.
  const first = page.locator('task-card').first();
  await expect(first).toContainText('Write your self-review');
  await expect.poll(() => tab.locator('.badge').textContent()).toBe(unread());
  await first.locator('.tile').click();
  await expect.poll(() => app.opened()).toBeDefined();
  feed.done(employee(app), threadGroupId);
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(first).not.toContainText('Write your self-review');
});

test('the wellness score is asked for again when one comes back', async ({ app }) => {
  app.needsBrowser();
  await app.fault({ path: '/epms/v1/hub/vimo', status: 500, times: 1 });
  const refused = app.page.waitForResponse(/hub\/vimo/);
  await app.signIn();
  await refused;
  const score = app.page.locator('wellness-score button');
  await expect(score).toBeDisabled();
  await comeBack(app);
  await expect(score).toHaveText(/\d\.\d/);
});

test('an app that is too old says so, and insists when the server does', async ({ app }) => {
  const { page } = app;
  // Far above the app's own version. A higher `newest` brings a question that can be cancelled, a
  // higher `least` one that stays.
  appVersions(app.server.world).newest = '99.0.0';
  await app.signIn();
  const alert = page.locator('ion-alert');
  await expect(alert).toContainText('App update is recommended');
  await alert.getByRole('button', { name: 'Cancel' }).click();
  await expect(alert).toHaveCount(0);

  appVersions(app.server.world).least = '99.0.0';
  await page.reload();
  await expect(alert).toContainText('Please update the app');
  await app.look('hub-update');
  const [store] = await Promise.all([page.waitForEvent('popup'), alert.getByRole('button', { name: 'Update' }).click()]);
  await store.close();
  // A click beside the alert must not close it, and neither may the visit to the store.
  await page.mouse.click(10, 10);
  await expect(alert).toContainText('Please update the app');
});

test('greets whoever is new, once, and follows their language', async ({ app }) => {
  const { page } = app;
  employee(app).firstLogin = true;
  await page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'PYLON' } }));
  await app.signIn();
  await page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();
  await expect.poll(() => employee(app).firstLogin).toBe(false);

  employee(app).localeName = 'ar_AE';
  await page.reload();
  // The text direction is checked first because it shows that the profile has been read. On a page
  // still loading, the absence of an alert would mean nothing.
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('greets the next one who is new on the same phone, too', async ({ app }) => {
  const newcomers = [app.server.world.signIns.employee, app.server.world.signIns.manager];
  await app.page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'PYLON' } }));
  await app.open();
  await tap(app, 'Get started');
  // Both accounts use the same page with nothing cleared in between, so a greeting remembered per
  // device instead of per account would leave out the second. The start button is tapped once,
  // before the loop, as signing out leads back to the login form.
  for (const newcomer of newcomers) {
    newcomer.firstLogin = true;
    await app.fillIn(newcomer.username);
    await answerAlert(app, 'OK');
    await expect.poll(() => newcomer.firstLogin).toBe(false);
    await app.signOut();
  }
});

test('an expired account is signed out', async ({ app }) => {
  employee(app).accountExpired = true;
  await app.open();
  await app.page.getByRole('button', { name: 'Get started' }).click();
  await app.fillIn('employee');
  await expect(app.page.locator('ion-toast')).toContainText('Your account has expired');
  await expect(app.page.locator('#username')).toBeVisible();
  await expect(app.page.locator('#homeTab')).toHaveCount(0);
});
