import type { Locator } from '@playwright/test';
import { add } from '../sample-server/feedback/steps';
import { tasksWhere } from '../sample-server/tasks/tasks.state';
import { expect, test, type TestApp } from './app';
import { openDashboard } from './support/analytics';
import { answerAll, networkOf, row, statusesOf } from './support/feedback';
import { beginKpi, field as kpiField } from './support/kpi-form';
import { card, field, missionOf, openBoard, openDetails, openMission } from './support/missions';
import { fill, open, openPrograms } from './support/programs';
import { openReviewOf } from './support/reviews';
import { arrive, back, button, tab, tap } from './support/steps';

interface Point {
  x: number;
  y: number;
}

interface Case {
  /** What the finger is on. */
  on: Locator | Point;
  /** Holds once everything has been answered. */
  holds(): unknown;
}

async function placeOf(app: TestApp, on: Locator | Point): Promise<Point> {
  if ('x' in on) return on;
  // A list that has just come may draw its rows anew.
  await expect(() => on.scrollIntoViewIfNeeded()).toPass();
  // It is on its way, and a message may lie above it.
  await app.page.waitForTimeout(700);
  const { x, y, width, height } = (await on.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

/** In ms between two taps. A busy machine takes longer, and who taps slowly may mean what is there by now. */
const impatience = 100;

const touch = ({ page }: TestApp, { x, y }: Point) => page.touchscreen.tap(x, y);

const names = ['Arjun Mehta', 'Kofi Mensah', 'Aiko Morita', 'Priya Raman'];

async function openViewers(app: TestApp) {
  const { world } = app.server;
  const [task] = tasksWhere(world, ({ title }) => title === 'Prepare the customer day');
  task.viewers = names.map((name, index) => ({ id: 801 + index, person: world.who(name), addedBy: task.creator }));
  await app.signIn('manager');
  await app.page.locator('#tasksTab').click();
  await tab(app, 'By me').click();
  await app.front.locator('task-list li', { hasText: task.title }).locator('.row').click();
  await expect(app.front.locator('task-viewers')).toContainText(names[0]);
  return () => task.viewers.map(({ person }) => person.displayName);
}

async function openComments(app: TestApp) {
  await app.signIn('manager');
  await openMission(app);
  await app.front.locator('feed-card[data-type="MISSION_KUDOS"]').getByRole('button', { name: 'Comments' }).click();
  for (const text of ['One', 'Two', 'Three', 'Four']) {
    await field(app, 'Write a comment').fill(text);
    await tap(app, 'Send');
    await expect(field(app, 'Write a comment')).toHaveValue('');
  }
  const own = app.front.locator('#deleteCommentButton');
  await expect(own).toHaveCount(4);
  return own;
}

async function openApplicants(app: TestApp) {
  const mission = missionOf(app);
  await app.signIn('manager');
  await openMission(app);
  await openDetails(app);
  const before = mission.members.length;
  return () => mission.members.slice(before).map(({ displayName }) => displayName);
}

async function planStages(app: TestApp) {
  await app.signIn('manager');
  await openMission(app, 'Spring release party');
  await tab(app, 'Stages').click();
  await app.front.locator('stage-list').getByRole('button', { name: 'Create stages' }).click();
  for (const name of ['Find a boat', 'Invite', 'Celebrate']) {
    await fill(app, { 'Stage name': name, Description: 'Before the summer.' });
    await tap(app, 'Add stage');
  }
  return app.front.locator('section.card h2');
}

const cases: Record<string, (app: TestApp) => Promise<Case>> = {
  'accepts one applicant': async app => {
    const accepted = await openApplicants(app);
    return { on: button(app, 'Accept Omar Khalil'), holds: () => expect(accepted()).toEqual(['Omar Khalil']) };
  },
  'hands in the feedback on one colleague': async app => {
    await app.signIn();
    await app.openTodo('PROVIDE_FEEDBACK');
    await tap(app, 'Accept Priya Raman');
    for (const name of ['Priya Raman', 'Aiko Morita']) await row(app, name).click();
    await tap(app, 'Next');
    for (const name of ['Priya Raman', 'Aiko Morita']) await answerAll(app, name);
    await tap(app, 'Next');
    await expect(button(app, 'Send')).toHaveCount(2);
    for (const text of await app.front.getByRole('textbox').all()) await text.fill('Half');
    return {
      on: button(app, 'Send').first(),
      holds: async () => expect(await app.bodies('submitFeedback')).toHaveLength(1),
    };
  },
  'removes one viewer of a task': async app => {
    const viewers = await openViewers(app);
    return { on: button(app, `Remove ${names[0]}`), holds: () => expect(viewers()).toEqual(names.slice(1)) };
  },
  'removes one comment': async app => {
    const own = await openComments(app);
    return { on: own.nth(1), holds: () => expect(own).toHaveCount(3) };
  },
  'removes one remark on a milestone': async app => {
    await openPrograms(app, 'employee');
    await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
    await tap(app, 'Comments and files');
    const rows = app.front.locator('remark-row');
    for (const text of ['Alphaone', 'Betatwo', 'Gammathree']) {
      await tap(app, 'Post a comment');
      await fill(app, { 'Write a comment': text });
      await tap(app, 'Post');
      await expect(rows.filter({ hasText: text })).toBeVisible();
    }
    const count = await rows.count();
    const on = rows.filter({ hasText: 'Betatwo' }).getByRole('button', { name: 'Remove' });
    return { on, holds: () => expect(rows.filter({ visible: true })).toHaveCount(count - 1) };
  },
  'removes one outsider of a 360': async app => {
    const { world } = app.server;
    const network = networkOf(app, 'Jonas Felber', '360');
    for (const externalName of ['Ada Holm', 'Ben Holm', 'Cleo Holm']) {
      const externalEmail = `${externalName[0]}@oaktide.com`;
      add(world, network, network.owner, { externalName, externalEmail, externalType: 'CUSTOMER' });
    }
    await app.signIn();
    await app.openTodo('INVITE_FEEDBACK_SELF');
    await tab(app, 'External').click();
    return {
      on: button(app, 'Remove Ada Holm'),
      holds: () =>
        expect(statusesOf(app, 'Jonas Felber', '360')).toMatchObject({
          'Ada Holm': 'INVITATION_CANCELLED',
          'Ben Holm': 'INVITATION_PENDING',
          'Cleo Holm': 'INVITATION_PENDING',
        }),
    };
  },
  'invites a reviewer, and withdraws nothing': async app => {
    await app.signIn();
    await app.openTodo('INVITE_FEEDBACK_SELF');
    const { x, y } = await placeOf(app, button(app, 'Invite Maren Oduya'));
    // The button that withdraws is smaller, and stands at the edge.
    return {
      on: { x: x + 20, y },
      holds: () => expect(statusesOf(app, 'Jonas Felber', '360')).toMatchObject({ 'Maren Oduya': 'INVITATION_PENDING' }),
    };
  },
  'takes one chosen person out': async app => {
    await app.signIn('hr');
    await openBoard(app);
    await tap(app, 'Create mission');
    await fill(app, { 'Mission name': 'Cycle', 'What it is about': 'Bicycles' });
    await tap(app, 'Next');
    await tap(app, 'Choose owners');
    for (const name of names) {
      await app.front.getByRole('searchbox').fill(name);
      await app.front.getByRole('checkbox', { name }).check();
    }
    const chosen = app.front.locator('chosen-people button');
    return { on: chosen.first(), holds: () => expect(chosen).toHaveCount(names.length - 1) };
  },
  'removes one of the new stages': async app => {
    const stages = await planStages(app);
    const on = button(app, 'Delete stage').first();
    return { on, holds: () => expect(stages).toHaveText(['Invite', 'Celebrate']) };
  },
  'ends the change of a stage, and stores none': async app => {
    const stages = await planStages(app);
    await button(app, 'Edit stage').first().click();
    return { on: button(app, 'Done'), holds: () => expect(stages).toHaveCount(3) };
  },
  'leads to the third step of a new KPI, and creates none': async app => {
    await app.signIn();
    await app.openTodo('UPDATE_SCORECARD');
    await beginKpi(app, 'Prototypes', '20');
    await kpiField(app, /^\s*Target/).fill('12');
    return { on: button(app, 'Next'), holds: () => expect(kpiField(app, 'How often')).toBeVisible() };
  },
  'goes one step on in a review': async app => {
    await app.signIn('manager');
    await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
    const holds = () => expect(tab(app, 'Competency')).toHaveAttribute('aria-selected', 'true');
    return { on: button(app, 'Next'), holds };
  },
  'opens a level of the filter, and chooses nobody in it': async app => {
    await app.signIn('manager');
    await openDashboard(app, 'Sales');
    await tap(app, 'Filters');
    const on = app.front.getByRole('button', { name: /^Region/ });
    return {
      on,
      holds: async () => {
        await expect(app.front.getByRole('checkbox', { name: 'North' })).toBeVisible();
        await expect(app.front.getByRole('checkbox', { checked: true })).toHaveCount(0);
      },
    };
  },
  'applies a filter, and opens nothing behind it': async app => {
    await app.signIn('manager');
    await openDashboard(app, 'Sales');
    await tap(app, 'Filters');
    await app.front.getByRole('radio', { name: 'Quarter to date' }).check();
    return {
      on: button(app, 'Apply'),
      holds: () => expect(app.front.locator('dashboard-filter-summary')).toContainText('Quarter to date'),
    };
  },
  'asks, and does not answer itself': async app => {
    await app.signIn();
    await app.openMoreMenu();
    const signOut = app.page.locator('#moreMenuLogBtn');
    const yes = app.page.locator('ion-alert').getByRole('button', { name: 'Sign out' });
    await signOut.click();
    const { x, y } = await placeOf(app, yes);
    await app.page.locator('ion-alert').getByRole('button', { name: 'Cancel' }).click();
    // A screen on which both are in the same place: the question stands in its middle.
    const { width, height } = app.page.viewportSize()!;
    const opener = await placeOf(app, signOut);
    await app.page.setViewportSize({ width, height: Math.round(height + 2 * (opener.y - y)) });
    return { on: { x, y: (await placeOf(app, signOut)).y }, holds: () => expect(yes).toBeVisible() };
  },
};

for (const [does, prepare] of Object.entries(cases))
  for (const latency of [60, 700])
    test(`an impatient finger ${does}, with answers after ${latency} ms`, async ({ app }) => {
      test.slow();
      const { on, holds } = await prepare(app);
      const place = await placeOf(app, on);
      await app.fault({ path: '/epms', delay: latency });
      await touch(app, place);
      for (let waited = 0; waited < latency + 250; waited += impatience) {
        await app.page.waitForTimeout(impatience);
        await touch(app, place);
      }
      await app.page.waitForTimeout(2 * latency + 500);
      await holds();
    });

const pairs: Record<string, (app: TestApp) => Promise<{ on: [Locator, Locator]; holds(): unknown }>> = {
  'two applicants': async app => {
    const accepted = await openApplicants(app);
    const on = app.front.getByRole('button', { name: /^Accept / });
    return { on: [on.first(), on.nth(1)], holds: () => expect.poll(accepted).toHaveLength(2) };
  },
  'two viewers of one task': async app => {
    const viewers = await openViewers(app);
    const on: [Locator, Locator] = [button(app, `Remove ${names[3]}`), button(app, `Remove ${names[0]}`)];
    return { on, holds: () => expect.poll(viewers).toEqual([names[1], names[2]]) };
  },
  'two comments': async app => {
    const own = await openComments(app);
    return { on: [own.nth(3), own.nth(2)], holds: () => expect(own).toHaveCount(2) };
  },
};

for (const [whom, prepare] of Object.entries(pairs))
  test(`quick taps on ${whom} both arrive`, async ({ app }) => {
    const { on, holds } = await prepare(app);
    const places = [await placeOf(app, on[0]), await placeOf(app, on[1])];
    await app.fault({ path: '/epms', delay: 300 });
    for (const place of places) await touch(app, place);
    await holds();
  });

test('a finger that is down while the rows move accepts nobody else, on a busy phone either', async ({ app }) => {
  const { page } = app;
  const accepted = await openApplicants(app);
  const on = app.front.getByRole('button', { name: /^Accept / }).first();
  const point = await placeOf(app, on);
  const first = (await on.getAttribute('aria-label'))!;
  // Frames come late.
  await page.evaluate(() => {
    const frame = requestAnimationFrame;
    window.requestAnimationFrame = work => frame(() => setTimeout(work, 150, performance.now()));
  });
  const finger = await page.context().newCDPSession(page);
  const down = () => finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] });
  const up = () => finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await app.fault({ path: '/epms', delay: 400 });
  await touch(app, point);
  await page.waitForTimeout(300);
  await down();
  const isGone = (name: string) => !document.querySelector(`[aria-label="${name}"]`);
  await page.waitForFunction(isGone, first, { polling: 10 });
  await up();
  await page.waitForTimeout(1500);
  expect(accepted()).toHaveLength(1);
});

test('a tap that has waited for a busy phone hits no row that has moved up meanwhile', async ({ app }) => {
  const stages = await planStages(app);
  const point = await placeOf(app, button(app, 'Delete stage').first());
  await touch(app, point);
  const timestamp = Date.now() / 1000;
  await expect(stages).toHaveCount(2);
  await app.page.waitForTimeout(700);
  const finger = await app.page.context().newCDPSession(app.page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point], timestamp });
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  await app.page.waitForTimeout(700);
  await expect(stages).toHaveText(['Invite', 'Celebrate']);
  await touch(app, point);
  await expect(stages).toHaveText(['Celebrate']);
});

test('a switch follows each tap, however quick', async ({ app }) => {
  await app.signIn('hr');
  await openBoard(app);
  await tap(app, 'Create mission');
  const isPrivate = app.front.getByRole('switch', { name: 'Private mission' });
  const place = await placeOf(app, isPrivate);
  for (const checked of [true, false, true]) {
    await touch(app, place);
    await expect(isPrivate).toBeChecked({ checked });
  }
});

test.describe('while pages slide', () => {
  test.use({ contextOptions: { reducedMotion: 'no-preference' } });

  test('a quick finger goes back two pages', async ({ app }) => {
    await app.signIn('manager');
    await openMission(app);
    await openDetails(app);
    const place = await placeOf(app, button(app, 'Back'));
    await touch(app, place);
    await expect(tab(app, 'Activity')).toBeVisible();
    await touch(app, place);
    await arrive(app, 'Mission board');
    await expect(card(app, 'Paperless office')).toBeVisible();
    await back(app);
  });
});

test('a swipe scrolls the page that has just come, from where the finger has opened it', async ({ app }) => {
  app.needsBrowser();
  await app.signIn('manager');
  await openBoard(app);
  const { x, y } = await placeOf(app, card(app, 'Paperless office'));
  const browser = await app.page.context().newCDPSession(app.page);
  await touch(app, { x, y });
  await expect(app.front.locator('feed-card').first()).toBeVisible();
  await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  for (let way = 20; way <= 200; way += 20)
    await browser.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: y - way }] });
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect
    .poll(() =>
      app.front
        .locator('.inner-scroll')
        .first()
        .evaluate(({ scrollTop }) => scrollTop),
    )
    .toBeGreaterThan(50);
});
