// Pages whose lists grow with the company, and what people do on them.
import type { Locator, Page } from '@playwright/test';
import { analytics } from '../../sample-server/analytics/analytics.state';
import { levels, measures } from '../../sample-server/analytics/cube';
import type { Widget } from '../../sample-server/analytics/widgets';
import { goals } from '../../sample-server/goals/goals.state';
import { addAllKpis } from '../../sample-server/goals/sample-kpis';
import { missions } from '../../sample-server/missions/missions.state';
import { everyone } from '../../sample-server/shared/people.seed';
import { skillManagement } from '../../sample-server/shared/career/catalogue';
import { groups } from '../../sample-server/shared/groups';
import type { SamplePerson } from '../../sample-server/shared/people';
import type { World } from '../../sample-server/shared/world';
import { create } from '../../sample-server/tasks/steps';

/** Measures what is done to the app. */
type Watch = (step: string, act: () => Promise<unknown>) => Promise<void>;

interface Case {
  /** Who opens the page; the manager, unless it says otherwise. */
  user?: string;
  grow(world: World, times: number): void;
  walk(page: Page, watch: Watch): Promise<void>;
}

const many = <T>(count: number, make: (index: number) => T) => Array.from({ length: count }, (_, index) => make(index));

/** More colleagues, with or without somebody who leads them. */
function hire(world: World, count: number, lead?: SamplePerson): SamplePerson[] {
  const [pattern] = world.people;
  const hired = many(count, (index): SamplePerson => {
    const id = 10_000 + world.people.length + index;
    const name = `${'ABCDEFGHIJKLMNOPQRSTUVWXYZ'[index % 26]}lex Berg ${id}`;
    return {
      ...pattern,
      ...{ id, username: `${id}`, email: `${id}@harbourvale.example`, displayName: name, employeeCode: `HV${id}` },
      ...{ designation: 'Engineer', department: 'Operations', supervisorId: lead?.id, operations: [...everyone] },
    };
  });
  world.people.push(...hired);
  return hired;
}

/** A widget with so many rows, each like one that there is. */
const withRows =
  (count: number): Widget['finish'] =>
  content => {
    const { data = [] } = content.response!;
    const row = (index: number) => ({
      ...data![index % data!.length],
      key: `[Customer].[Customer].[${index}]`,
      name: `${data![index % data!.length].name} ${index}`,
    });
    return { ...content, response: { ...content.response, data: many(count, row) } };
  };

function publish(world: World, widget: Widget) {
  const state = analytics(world);
  state.dashboards = [];
  state.publish({ id: 1, name: 'Growth', widgets: [widget] });
}

const inFront = (page: Page) => {
  const behind = '.ion-page-hidden, .ion-page-invisible, .overlay-hidden, .behind';
  return page.locator(`:is(.ion-page, .popover-viewport):not(${behind}, :is(${behind}) *)`).last();
};
const button = (page: Page, name: string | RegExp) => inFront(page).getByRole('button', { name, exact: true }).first();
const more = async (page: Page, entry: string) => {
  await page.locator('#moreTab').tap();
  return button(page, entry);
};

/** As fast as a thumb does it, until nothing more comes. */
async function scroll(content: Locator, screens = 20) {
  await content.evaluate(async (element, screens) => {
    for (let frame = 0; frame < screens * 10; frame++) {
      element.scrollTop += element.clientHeight / 10;
      await new Promise(requestAnimationFrame);
    }
  }, screens);
}
const scrollPage = (page: Page, screens?: number) =>
  scroll(inFront(page).locator('ion-content .inner-scroll').first(), screens);

export const cases: Record<string, Case> = {
  'kudos for a company of 200': {
    grow: (world, times) => void hire(world, 200 * times - world.people.length),
    async walk(page, watch) {
      await page.locator('#createTab').tap();
      await page.locator('post-menu .row', { hasText: 'Give kudos' }).tap();
      const next = button(page, 'Next');
      const rows = inFront(page).locator('people-list li');
      await watch('opens the recipients', async () => {
        await next.tap();
        await rows.first().waitFor();
      });
      await watch('first letter of a search', async () => {
        await inFront(page).getByRole('searchbox').pressSequentially('A');
        await page.waitForTimeout(1000);
      });
      await rows.first().tap();
      await next.tap();
      const all = inFront(page).getByRole('checkbox', { name: 'Select all' });
      await all.waitFor();
      await watch('selects all for the audience', async () => {
        await all.tap();
        await inFront(page).locator('people-list li:nth-child(3) input:checked').waitFor();
      });
      await watch('takes one out', () => rows.nth(2).tap());
    },
  },

  'viewers of a task, 8 colleagues': {
    grow: (world, times) => void (times > 1 && hire(world, 8 * times)),
    async walk(page, watch) {
      await page.locator('#tasksTab').tap();
      await inFront(page).getByRole('tab', { name: 'By me' }).tap();
      await inFront(page).locator('task-list .row', { hasText: 'Prepare the customer day' }).tap();
      await button(page, 'Add viewers').tap();
      await inFront(page).locator('people-list li').first().waitFor();
      await watch('selects all', async () => {
        await inFront(page).getByRole('checkbox', { name: 'Select all' }).tap();
        await inFront(page).locator('chosen-people button').nth(2).waitFor({ timeout: 120_000 });
      });
      await watch('adds them', async () => {
        await button(page, 'Add').tap();
        await inFront(page).locator('name-tags .chip').nth(2).waitFor({ timeout: 120_000 });
      });
    },
  },

  'mission of 8': {
    grow(world, times) {
      const mission = missions(world).find(({ name }) => name === 'Paperless office')!;
      mission.members.push(...hire(world, 8 * times));
      groups(world).push({ id: 900, name: 'A large group', members: hire(world, 50 * times) });
    },
    async walk(page, watch) {
      await (await more(page, 'Mission board')).tap();
      await inFront(page).locator('button.card', { hasText: 'Paperless office' }).tap();
      await inFront(page).locator('.summary').tap();
      const members = inFront(page).locator('people-card', { has: page.getByRole('heading', { name: 'Mission members' }) });
      await members.waitFor();
      await watch('adds members', async () => {
        await members.getByRole('button', { name: 'Add' }).tap();
        await inFront(page).locator('people-list li').first().waitFor({ timeout: 120_000 });
      });
      await inFront(page).getByRole('tab', { name: 'Group' }).tap();
      await inFront(page).getByRole('searchbox').fill('A large');
      await inFront(page).getByRole('checkbox', { name: 'A large group' }).tap();
      await watch('adds a group of 50', async () => {
        await button(page, 'Add').tap();
        await inFront(page).locator('mission-people').first().waitFor({ timeout: 120_000 });
      });
    },
  },

  'table of 50 rows and 20 measures': {
    grow(world, times) {
      const shown = Object.values(measures).slice(0, 20);
      publish(world, { name: 'Customers', chart: 'grid', measures: shown, by: levels.customer, finish: withRows(50 * times) });
    },
    async walk(page, watch) {
      const entry = await more(page, 'Dashboard');
      const card = inFront(page).getByRole('button', { name: 'Customers', exact: true });
      await watch('opens the dashboard', async () => {
        await entry.tap();
        await card.waitFor({ timeout: 60_000 });
        await page.waitForTimeout(3000);
      });
      const table = inFront(page).locator('widget data-table');
      await watch('opens', async () => {
        await card.tap();
        await inFront(page).locator('data-table th button').first().waitFor({ timeout: 60_000 });
      });
      await watch('scrolls', () => scroll(table, 10));
      await watch('sorts', () => table.locator('th button').first().tap());
    },
  },

  'chart of 20 categories': {
    grow: (world, times) =>
      publish(world, { name: 'Customers', measures: [measures.revenue], by: levels.customer, finish: withRows(20 * times) }),
    async walk(page, watch) {
      const entry = await more(page, 'Dashboard');
      const card = inFront(page).getByRole('button', { name: 'Customers', exact: true });
      await watch('opens the dashboard', async () => {
        await entry.tap();
        await card.waitFor({ timeout: 60_000 });
        await page.waitForTimeout(3000);
      });
      await watch('opens', async () => {
        await card.tap();
        await page.locator('widget-page chart-view svg').waitFor({ timeout: 60_000 });
      });
    },
  },

  'team of 9': {
    grow: (world, times) => void (times > 1 && hire(world, 9 * times - 9, world.signIns.manager)),
    async walk(page, watch) {
      const entry = await more(page, 'My team');
      await watch('opens', async () => {
        await entry.tap();
        await inFront(page).locator('member-rows li').first().waitFor();
      });
      await watch('scrolls', () => scrollPage(page));
      await watch('opens its search', async () => {
        await page.locator('#myTeamSrchBtn').tap();
        await inFront(page).locator('page-team-search li, member-rows li').first().waitFor();
      });
      await watch('first letter', () => inFront(page).getByRole('searchbox').pressSequentially('a'));
      await watch('takes it back', () => inFront(page).getByRole('searchbox').press('Backspace'));
    },
  },

  '20 tasks': {
    user: 'employee',
    grow(world, times) {
      const { employee, manager } = world.signIns;
      const dueDate = new Date(world.now() + 9 * 86_400_000).toISOString().slice(0, 10);
      for (let task = 0; task < 20 * times; task++)
        create(world, manager, { title: `Task ${task}`, dueDate, ownerIds: [employee.id] });
    },
    async walk(page, watch) {
      await watch('opens', async () => {
        await page.locator('#tasksTab').tap();
        await inFront(page).locator('task-list li').first().waitFor();
      });
      const upcoming = inFront(page).getByRole('region', { name: 'Upcoming' }).getByRole('button', { name: 'View all' });
      await upcoming.scrollIntoViewIfNeeded();
      await watch('views all', async () => {
        await upcoming.tap();
        await page.locator('task-view-all li').first().waitFor();
      });
      await watch('scrolls', () => scrollPage(page));
      await button(page, 'Back').tap();
      await page.locator('#homeTab').tap();
      await watch('looks at the to-dos', async () => {
        await page.locator('#hubTodoTab').tap();
        await page.locator('task-card').first().waitFor();
      });
      await watch('scrolls them', () => scrollPage(page, 30));
    },
  },

  'goal sheet with 8 KPIs': {
    user: 'employee',
    grow(world, times) {
      const sheet = goals(world)
        .sheetsOf(world.signIns.employee)
        .find(({ stage, program }) => stage === 'setting' && program.programName.startsWith('Growth'))!;
      for (let round = 0; round < times; round++) addAllKpis(world, sheet);
    },
    async walk(page, watch) {
      await page.locator('#hubTodoTab').tap();
      const todo = page.locator('task-card[data-type="UPDATE_SCORECARD"]', { hasText: 'Growth' }).locator('.tile').first();
      for (let screen = 0; screen < 20 && !(await todo.count()); screen++) await scrollPage(page, 1);
      await todo.scrollIntoViewIfNeeded();
      await watch('opens', async () => {
        await todo.tap();
        await page.locator('own-kpis li').first().waitFor({ timeout: 60_000 });
      });
      await watch('scrolls', () => scrollPage(page));
    },
  },

  '15 comments in a mission': {
    grow(world, times) {
      const mission = missions(world).find(({ name }) => name === 'Paperless office')!;
      const comment = (index: number) => ({
        id: world.newId(),
        author: mission.owners[0],
        text: `Comment ${index}`,
        at: world.now(),
      });
      mission.discussion = many(15 * times, index => ({ ...comment(index), files: [], unreadBy: new Set() }));
    },
    async walk(page, watch) {
      await (await more(page, 'Mission board')).tap();
      await inFront(page).locator('button.card', { hasText: 'Paperless office' }).tap();
      const tab = inFront(page).getByRole('tab', { name: 'Discussion' });
      const comments = inFront(page).locator('mission-discussion li');
      await watch('opens them', async () => {
        await tab.tap();
        await comments.first().waitFor();
      });
      const previous = inFront(page).locator('button.previous');
      for (let reads = 0; reads < 20 && (await previous.count()); reads++) {
        await previous.tap();
        await page.waitForTimeout(300);
      }
      if (await previous.count()) await watch('reads on', () => previous.tap());
    },
  },

  'catalogue of 50 skills': {
    grow(_, times) {
      const [skill] = skillManagement;
      skillManagement.length = 0;
      skillManagement.push(...many(50 * times, index => ({ ...skill, skillName: `Skill ${index}` })));
    },
    async walk(page, watch) {
      await page.goto(`${new URL(page.url()).origin}/?link=${encodeURIComponent('/my-skills')}`);
      await button(page, 'Add skill').tap();
      await watch('first letter', () => page.locator('#skillName').pressSequentially('s'));
    },
  },

  '50 user groups': {
    grow: (world, times) =>
      void groups(world).push(
        ...many(50 * times, index => ({ id: 1000 + index, name: `Group ${index}`, members: world.people })),
      ),
    async walk(page, watch) {
      await page.locator('#createTab').tap();
      await page.locator('post-menu .row', { hasText: 'Give kudos' }).tap();
      await button(page, 'Next').tap();
      const tab = inFront(page).getByRole('tab', { name: 'Groups' });
      await watch('opens them', async () => {
        await tab.tap();
        await inFront(page).locator('people-list li').first().waitFor();
      });
      await watch('scrolls', () => scrollPage(page));
    },
  },
};
