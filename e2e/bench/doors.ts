// The main pages of each feature, and how the manager gets to them from the hub.
import { expect, type Locator, type Page } from '@playwright/test';

export interface Door {
  feature: string;
  /** The element of the page behind it. */
  page: string;
  /** What is tapped, one after the other. The last tap opens the page. */
  taps: string[];
}

const more = (entry: string) => ['#moreTab', `MoreTab .row:has-text("${entry}")`];
const create = (entry: string) => ['#createTab', `post-menu .row:has-text("${entry}")`];
const todo = (type: string) => ['page-home #hubTodoTab', `task-card[data-type="${type}"] .tile`];
const career = (button: string) => [...more('Explore your career'), `page-explore >> role=button[name="${button}"]`];

export const doors: Door[] = [
  { feature: 'account', page: 'MoreTab', taps: ['#moreTab'] },
  { feature: 'analytics', page: 'page-dashboard', taps: more('Dashboard') },
  { feature: 'analytics', page: 'decks-page', taps: more('Decks') },
  { feature: 'announcements', page: 'make-announcement', taps: create('Make an announcement') },
  { feature: 'check-ins', page: 'check-in-todo-details-page', taps: todo('CHECKINS_REQUEST') },
  { feature: 'coaching', page: 'meeting-log-details', taps: create('Log a meeting') },
  { feature: 'feedback', page: 'approve-invitees', taps: todo('PROVIDE_FEEDBACK') },
  { feature: 'goals', page: 'update-scorecard-page', taps: todo('UPDATE_SCORECARD') },
  { feature: 'hub', page: 'comments', taps: ['page-home [role=tab]', 'page-home [name=Comment_Widget]'] },
  { feature: 'jobs', page: 'page-jobs', taps: career('Open jobs') },
  { feature: 'kudos', page: 'kudos-select-type-page', taps: create('Give kudos') },
  { feature: 'kudos', page: 'page-RewardsModule', taps: more('Rewards') },
  { feature: 'missions', page: 'mission-menu-page', taps: more('Mission board') },
  { feature: 'profile', page: 'page-profile', taps: ['#profileTab'] },
  { feature: 'programs', page: 'all-programs-page', taps: more('Programs') },
  { feature: 'reviews', page: 'performance-review-select-emp-page', taps: todo('APPROVE_SCORECARD_REVIEW') },
  { feature: 'roles', page: 'page-future-role', taps: career('Future role') },
  { feature: 'skills', page: 'page-explore', taps: more('Explore your career') },
  { feature: 'surveys', page: 'survey-feedback-details', taps: todo('SUVEY_FEEDBACK') },
  { feature: 'tasks', page: 'task-hub', taps: ['#tasksTab'] },
  { feature: 'team', page: 'page-my-team', taps: more('My team') },
];

/** Takes all the taps but the last, and gives what that one is for. */
export async function walkUpTo(page: Page, { taps }: Door): Promise<Locator> {
  for (const tap of taps.slice(0, -1)) await page.locator(tap).first().tap();
  const last = page.locator(taps.at(-1)!).first();
  // The hub draws only the cards that are near.
  if (taps[0].startsWith('page-home')) {
    const list = page.locator('page-home ion-content .inner-scroll');
    await expect
      .poll(async () => (await last.count()) || list.evaluate(scrollRound), { intervals: [50], timeout: 30_000 })
      .toBeTruthy();
  }
  await last.scrollIntoViewIfNeeded();
  return last;
}

function scrollRound(list: Element) {
  const before = list.scrollTop;
  list.scrollTop += list.clientHeight;
  if (list.scrollTop === before) list.scrollTop = 0;
}

export async function backToHub(page: Page) {
  const opened = page.locator('ion-nav ion-nav > .ion-page:not(:first-child)');
  for (let left = await opened.count(); left > 0; left--) {
    await opened.last().locator('page-header .back').tap();
    await expect.poll(() => opened.count(), { intervals: [20] }).toBe(left - 1);
  }
  const hub = page.locator('#homeTab:not(.selected)');
  if (await hub.count()) await hub.tap();
}
