import { analytics } from '../sample-server/analytics/analytics.state';
import { answer } from '../sample-server/analytics/answers';
import { levels, measures } from '../sample-server/analytics/cube';
import { choice, type Dashboard, periods, type Widget } from '../sample-server/analytics/widgets';
import { expect, test, type TestApp } from './app';
import { card, openDashboard } from './support/analytics';
import { back, button } from './support/steps';

const thumbnail = '/epms/v1/mobileApp/thumbnail';
const byRegion: Widget = { name: 'By region', measures: [measures.revenue], by: levels.region };
const byChannel: Widget = { name: 'By channel', measures: [measures.orders], by: levels.channel };

/** Leaves the company only these dashboards. */
function only(app: TestApp, ...dashboards: Dashboard[]) {
  const state = analytics(app.server.world);
  state.dashboards = state.dashboards.filter(({ id }) => dashboards.some(kept => kept.id === id));
  for (const dashboard of dashboards) if (dashboard.widgets.length) state.publish(dashboard);
}
const seeded = (id: number): Dashboard => ({ id, name: '', widgets: [] });
const [sales, people, support] = [1, 2, 3].map(seeded);

const points = (app: TestApp, name: string) => card(app, name).getByRole('listitem');
const isUpToDate = (app: TestApp) =>
  expect(app.front.locator('nav')).toHaveAttribute('aria-busy', 'false', { timeout: 30_000 });
const sectionCalls = async (app: TestApp) => (await app.received()).filter(call => /^POST .*thumbnail\/\d+$/.test(call));

async function visit(app: TestApp, username = 'manager') {
  await app.signIn(username);
  await openDashboard(app);
  await isUpToDate(app);
}

async function returnToIt(app: TestApp) {
  await back(app);
  await expect(app.page.locator('page-dashboard')).toHaveCount(0);
  await button(app, 'Dashboard').click();
}

async function pull(app: TestApp, what: string) {
  await app.front.locator('ion-refresher').dispatchEvent('ionRefresh');
  await app.page.getByRole('radio', { name: what }).click();
  await app.page.getByRole('button', { name: 'OK' }).click();
}

test('dashboards are fetched once, then only when they change, and are there without a network', async ({ app, context }) => {
  only(app, sales, people, support, seeded(9));
  await visit(app);
  await expect(app.front.getByRole('tab')).toHaveText(['Sales', 'People', 'Support']);
  await expect(points(app, 'Revenue by region')).toHaveCount(4);
  await expect(app.front.locator('widget-rating-scale')).toContainText('Share of target');
  await app.look('dashboard-sales');
  const first = (await app.bodies('thumbnail/1')) as { actionType?: string; par_sections_ids: number[] }[];
  expect(first[0]).toMatchObject({ actionType: 'isFirstRequest', par_sections_ids: [101], deviceType: 1 });
  expect(first.filter(({ actionType }) => actionType)).toHaveLength(1);
  await app.front.getByRole('tab', { name: 'People' }).click();
  await expect(app.front.getByText('Growing with care')).toBeVisible();
  await app.look('dashboard-people');

  const before = (await sectionCalls(app)).length;
  const state = analytics(app.server.world);
  state.dashboards = state.dashboards.filter(({ id }) => id !== 2);
  state.publish({ id: 3, name: 'Service', widgets: [byChannel] });
  await returnToIt(app);
  await expect(app.front.getByRole('tab')).toHaveText(['Sales', 'Service']);
  await isUpToDate(app);
  expect((await sectionCalls(app)).slice(before)).toEqual([`POST ${thumbnail}/3`]);

  await context.setOffline(true);
  const asked = (await app.received()).length;
  await returnToIt(app);
  await expect(points(app, 'Revenue by region')).toHaveCount(4);
  await expect(button(app, 'Filters')).toBeHidden();
  await app.front.getByRole('tab', { name: 'Service' }).click();
  await expect(app.front.locator('[id^=section_]')).toHaveCount(1);
  await expect(points(app, 'By channel')).toHaveCount(3);
  await pull(app, 'This dashboard');
  await expect(app.front.getByText('Unable to connect')).toBeVisible();
  await app.look('dashboard-offline');
  expect(await app.received()).toHaveLength(asked);

  await context.setOffline(false);
  await expect(app.front.getByText('Unable to connect')).toBeHidden();
  await isUpToDate(app);
  await pull(app, 'This dashboard');
  await expect
    .poll(async () => (await sectionCalls(app)).slice(before))
    .toEqual([`POST ${thumbnail}/3`, `POST ${thumbnail}/3`]);
});

test('who comes back from another tab is told of a new name and of new dashboards, and nothing is read twice', async ({
  app,
}) => {
  only(app, sales, { id: 20, name: 'Regions', widgets: [byRegion] });
  await visit(app);
  const listCalls = async () =>
    (await app.received()).filter(call => /updateInfo|type\/dashboard/.test(call)).map(call => call.split('/').at(-1));
  const comeBack = async () => {
    await app.page.locator('#homeTab').click();
    await app.page.locator('#moreTab').click();
  };
  await comeBack();
  await expect.poll(listCalls).toEqual(['dashboard', 'updateInfo']);
  await isUpToDate(app);

  const state = analytics(app.server.world);
  state.publish({ id: 20, name: 'Areas', widgets: [byRegion] });
  state.publish({ id: 21, name: 'Channels', widgets: [byChannel] });
  await comeBack();
  await expect(app.front.getByRole('tab')).toHaveText(['Sales', 'Areas', 'Channels']);
  await isUpToDate(app);
  expect(await listCalls()).toEqual(['dashboard', 'updateInfo', 'updateInfo', 'dashboard']);
});

test('figures always stand under the name of the region that they are of', async ({ app }) => {
  const preset = (name: string) => {
    const { id, dimensionId } = levels.region;
    return { key: `[Place].[Region].[${name}]`, name, metadata: { d_id: dimensionId, d_l_id: id } };
  };
  const config = periods(choice(levels.region));
  const regions = (name: string): Dashboard => ({
    id: 20,
    name: 'Regions',
    config,
    presets: [preset(name)],
    widgets: [byRegion],
  });
  only(app, regions('North'));
  await visit(app);
  await expect(points(app, 'By region')).toHaveText([/North/]);
  analytics(app.server.world).publish(regions('South'));
  await returnToIt(app);
  await isUpToDate(app);
  await expect(app.front.locator('dashboard-filter-summary')).toContainText('South');
  await expect(points(app, 'By region')).toHaveText([/South/]);
});

test('a filter during the first load goes first, and nothing is fetched twice', async ({ app }) => {
  app.needsBrowser();
  only(app, { ...sales, id: 1 }, people, support);
  await app.page.route('**/thumbnail/*', async route => {
    await new Promise(done => setTimeout(done, 400));
    await route.continue();
  });
  await app.signIn('manager');
  await openDashboard(app);
  await expect(points(app, 'Revenue by region')).toHaveCount(4);
  await button(app, 'Filters').click();
  await app.front.getByRole('radio', { name: 'Quarter to date' }).check();
  await button(app, 'Apply').click();
  await isUpToDate(app);
  type Asked = { actionType?: string; par_sections_ids?: number[] } | undefined;
  const asked = ((await app.bodies('thumbnail/')) as Asked[]).flatMap(body => (body?.par_sections_ids ? body : []));
  const isFilter = ({ actionType }: NonNullable<Asked>) => actionType === 'isFilterRequest';
  const loaded = asked.filter(body => !isFilter(body)).flatMap(({ par_sections_ids }) => par_sections_ids);
  expect(isFilter(asked.at(-1)!)).toBe(false);
  expect(loaded).toHaveLength(12);
  expect(new Set(loaded).size).toBe(12);
});

test('a dashboard and a widget are found by name; cards are drawn as they come near', async ({ app }) => {
  const widgets = Array.from({ length: 20 }, (_, index) => ({ ...byRegion, name: `Widget ${index + 1}` }));
  only(app, support, { id: 20, name: 'Wholesale', widgets });
  await visit(app);
  await app.look('dashboard-support');
  await button(app, 'Find a dashboard').click();
  await app.look('dashboard-search');
  await app.front.getByRole('searchbox').fill('SAL');
  await expect(app.front.getByRole('listitem')).toHaveText(['Wholesale']);
  await button(app, 'Wholesale').click();
  await expect(app.front.locator('[id^=section_]')).toHaveCount(4);
  await app.scrollTo(card(app, 'Widget 5'));

  await app.front.getByRole('tab', { name: 'Wholesale' }).click();
  await button(app, 'Widget 15').click();
  await expect(points(app, 'Widget 15')).toHaveCount(4);
  await expect(card(app, 'Widget 15')).toBeInViewport({ ratio: 1 });
});

test('a filter over linked levels and a period narrows every card, until the tab changes', async ({ app }) => {
  only(app, sales, people);
  await app.signIn('manager');
  await app.control('clock', { at: new Date(2025, 5, 16, 12).getTime() });
  await openDashboard(app);
  await isUpToDate(app);
  await button(app, 'Filters').click();
  await app.front.getByRole('button', { name: /^Channel/ }).click();
  await app.front.getByRole('radio', { name: 'Online' }).check();
  await app.front.getByRole('radio', { name: 'Direct' }).check();
  await back(app);
  await app.front.getByRole('button', { name: /^Region/ }).click();
  await app.front.getByRole('checkbox', { name: 'South' }).check();
  await app.look('filter-level');
  await app.front.getByRole('button', { name: /Show all.*North/ }).click();
  await expect(app.front.locator('label')).toHaveText(['Select', 'Italy', 'Norway', 'Spain', 'Sweden']);
  await app.front.getByRole('checkbox', { name: 'Norway' }).check();
  await app.front.getByRole('checkbox', { name: 'Spain' }).check();
  await back(app);
  await expect(app.front.getByRole('checkbox', { name: 'North' })).toBeChecked();
  await back(app);

  await app.front.getByRole('radio', { name: 'Custom dates' }).check();
  await app.front.getByLabel('End date').fill('2025-06-20');
  await expect(app.page.getByText('Invalid end date')).toBeVisible();
  await expect(app.front.getByLabel('End date')).toHaveValue('2025-06-15');
  await app.front.getByLabel('End date').fill('2025-03-31');
  await button(app, 'Apply').click();
  await expect(app.page.getByText('The start cannot be after the end.')).toBeVisible();
  await app.front.getByLabel('Start date').fill('2025-02-01');
  await app.look('filter-overview');
  await button(app, 'Apply').click();

  await expect(points(app, 'Revenue by region')).toHaveText([/North/, /South/]);
  await expect(app.front.locator('dashboard-filter-summary')).toContainText(/Region > Country :\s*Norway\s*Spain/);
  await app.look('dashboard-filtered');
  await app.scrollTo(card(app, 'Revenue by channel'));
  await expect(points(app, 'Revenue by month').first()).toContainText('Feb');
  await expect(points(app, 'Revenue by month').last()).toContainText('Mar');
  await expect(points(app, 'Revenue by channel')).toHaveText([/Direct/]);
  expect((await app.bodies('thumbnail/1')).at(-1)).toMatchObject({ actionType: 'isFilterRequest' });

  // What is not applied changes nothing.
  await button(app, 'Filters').click();
  await button(app, 'Clear filters').click();
  await expect(app.front.locator('.chip')).toHaveCount(0);
  await back(app);
  await expect(points(app, 'Revenue by region')).toHaveCount(2);
  await app.front.getByRole('tab', { name: 'People' }).click();
  await app.front.getByRole('tab', { name: 'Sales' }).click();
  await expect(points(app, 'Revenue by region')).toHaveCount(4);
});

test('what opens below a member comes in the order of the server, and a radio choice lets linked levels begin anew', async ({
  app,
}) => {
  const levelsOnOffer = [choice(levels.region), choice(levels.country), choice(levels.channel, { multiSelect: false })];
  only(app, { id: 20, name: 'Regions', config: { ...periods(...levelsOnOffer), sortType: 'DESC' }, widgets: [byRegion] });
  await visit(app);
  await button(app, 'Filters').click();
  await app.front.getByRole('button', { name: /^Region/ }).click();
  await expect(app.front.locator('label')).toHaveText(['Select', 'West', 'South', 'North', 'Central']);
  await app.front.getByRole('button', { name: /Show all.*South/ }).click();
  await expect(app.front.locator('label')).toHaveText(['Select', 'Italy', 'Spain']);
  await back(app);
  await back(app);
  await expect(app.front.locator('.chip')).toHaveText(['South']);

  await app.front.getByRole('button', { name: /^Channel/ }).click();
  await app.front.getByRole('radio', { name: 'Direct' }).check();
  await back(app);
  await expect(app.front.locator('.chip')).toHaveText(['Direct']);
});

test('a long level is searched, sorted and read to its end; a required one must have a value', async ({ app }) => {
  const config = periods(choice(levels.customer, { enable_all: 0 }));
  only(app, { id: 20, name: 'Accounts', config, widgets: [{ ...byRegion, by: levels.customer, name: 'Customers' }] });
  await visit(app);
  await button(app, 'Filters').click();
  await button(app, 'Apply').click();
  await expect(app.page.getByText('Please choose a value')).toBeVisible();

  await app.fault({ path: '/epms/v1/mobileApp/bi/adhoc/dimension', status: 500, times: 1 });
  await app.front.getByRole('button', { name: /^Customer/ }).click();
  await button(app, 'Try again').click();
  await expect(app.front.getByRole('checkbox')).toHaveCount(50);
  await app.scrollTo(app.front.getByRole('checkbox', { name: 'Larch Travel' }));
  await app.front.getByRole('checkbox', { name: 'Select' }).check();
  await expect(app.front.getByRole('checkbox', { checked: true })).toHaveCount(121);
  await button(app, 'Clear all').click();
  await button(app, 'Sort from Z to A').click();
  await expect(app.front.locator('label').first()).toHaveText('Larch Travel');
  await app.front.getByRole('searchbox').fill('nobody');
  await expect(app.front.getByText('No Levels found')).toBeVisible();
  await app.look('filter-nothing');
  await app.front.getByRole('searchbox').fill('fjord r');
  await app.front.getByRole('checkbox', { name: 'Select' }).check();
  await button(app, 'Apply').click();
  await expect(points(app, 'Customers')).toHaveText([/Fjord Rail/, /Fjord Retail/]);
});

test('a filter that is applied without a connection holds once that is back; cleared, it leaves what is kept up to date', async ({
  app,
  context,
}) => {
  const regions = { id: 20, name: 'Regions', config: periods(choice(levels.region)), widgets: [byRegion] };
  only(app, regions);
  await visit(app);
  await button(app, 'Filters').click();
  await app.front.getByRole('button', { name: /^Region/ }).click();
  const west = app.front.getByRole('checkbox', { name: 'West' });
  await expect(west).toBeVisible();
  await context.setOffline(true);
  await west.check();
  await button(app, 'Apply').click();
  await expect(app.front.locator('#section_2001').getByRole('button', { name: 'Try again' })).toBeVisible();
  await context.setOffline(false);
  await expect(points(app, 'By region')).toHaveText([/West/]);

  await button(app, 'Filters').click();
  await button(app, 'Clear filters').click();
  await button(app, 'Apply').click();
  await expect(points(app, 'By region')).toHaveCount(4);
  analytics(app.server.world).publish({ ...regions, widgets: [{ ...byRegion, by: levels.channel }] });
  await app.page.locator('#homeTab').click();
  await app.page.locator('#moreTab').click();
  await expect(points(app, 'By region')).toHaveCount(3);
});

test('"Select" waits for what is searched for, and a day for its last key', async ({ app }) => {
  app.needsBrowser();
  only(app, { id: 20, name: 'Regions', config: periods(choice(levels.region)), widgets: [byRegion] });
  await visit(app);
  await button(app, 'Filters').click();
  await app.front.getByRole('button', { name: /^Region/ }).click();
  const all = app.front.getByRole('checkbox', { name: 'Select' });
  await expect(all).toBeVisible();
  let release = () => undefined as void;
  const held = new Promise<void>(resolve => (release = resolve));
  await app.page.route('**/adhoc/dimension', async route => {
    await held;
    await route.continue();
  });
  await app.front.getByRole('searchbox').fill('wes');
  await expect(all).toBeHidden();
  release();
  await all.check();
  await back(app);
  await expect(app.front.locator('.chip')).toHaveText(['West']);

  const lastYear = new Date().getFullYear() - 1;
  const end = app.front.getByLabel('End date');
  await end.focus();
  await end.press('Home');
  await app.page.keyboard.type(`0131${lastYear}`);
  await expect(app.page.getByText('Invalid end date')).toHaveCount(0);
  await end.blur();
  await expect(end).toHaveValue(`${lastYear}-01-31`);
  await expect(app.page.getByText('Invalid end date')).toHaveCount(0);
});

test('a late answer never undoes a filter', async ({ app }) => {
  app.needsBrowser();
  only(app, { id: 20, name: 'Regions', config: periods(choice(levels.region, { multiSelect: false })), widgets: [byRegion] });
  await visit(app);
  let release = () => undefined as void;
  const held = new Promise<void>(resolve => (release = resolve));
  await app.page.route('**/thumbnail/20', async route => {
    if (route.request().postData()!.includes('North')) await held;
    await route.continue();
  });
  for (const region of ['North', 'West']) {
    await button(app, 'Filters').click();
    await app.front.getByRole('button', { name: /^Region/ }).click();
    await app.front.getByRole('radio', { name: region }).check();
    await button(app, 'Apply').click();
  }
  await expect(points(app, 'By region')).toHaveText([/West/]);
  const late = app.page.waitForResponse('**/thumbnail/20');
  release();
  await (await late).finished();
  await app.page.evaluate(() => new Promise(drawn => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  await expect(points(app, 'By region')).toHaveText([/West/]);
});

test('a section that hangs or fails leaves the others alone, and the load is finished next time', async ({ app }) => {
  app.needsBrowser();
  only(app, { id: 20, name: 'Regions', widgets: [{ ...byRegion, name: 'Slow' }, { ...byRegion, name: 'Broken' }, byChannel] });
  await app.page.route('**/thumbnail/20', async route => {
    const [id] = route.request().postDataJSON().par_sections_ids;
    if (id === 2002) await route.fulfill({ status: 500 });
    else if (id !== 2001) await route.continue();
  });
  await app.signIn('manager');
  await openDashboard(app);
  await expect(app.front.getByText('Hi, Maren Oduya!')).toBeVisible();
  await app.look('dashboard-first');
  await expect(points(app, 'By channel')).toHaveCount(3, { timeout: 20_000 });
  await expect(app.front.locator('#section_2002')).toContainText('This could not be loaded.');
  await expect(app.front.locator('#section_2001').getByText('taking longer than usual')).toBeVisible();
  await app.look('dashboard-failed-cards');

  await app.page.unrouteAll();
  await returnToIt(app);
  await expect(points(app, 'Slow')).toHaveCount(4);
  await expect(points(app, 'Broken')).toHaveCount(4);
});

test('who tries a failed card again gets that one, and who refreshes a dashboard gets its new widgets', async ({ app }) => {
  const regions = { id: 20, name: 'Regions', widgets: [byRegion, byChannel] };
  only(app, regions);
  await app.fault({ path: `${thumbnail}/20`, status: 500, times: 4 });
  await visit(app);
  await expect(points(app, 'By channel')).toHaveCount(3);
  await button(app, 'Try again').click();
  await expect(points(app, 'By region')).toHaveCount(4);
  await isUpToDate(app);
  // The server has not counted the calls that met the fault.
  expect(await sectionCalls(app)).toHaveLength(2);

  analytics(app.server.world).publish({ ...regions, widgets: [byRegion, byChannel, { ...byChannel, name: 'New' }] });
  await pull(app, 'This dashboard');
  await expect(points(app, 'New')).toHaveCount(3);
});

test('a filtered card that is tried again does not wait for the other dashboards', async ({ app }) => {
  app.needsBrowser();
  only(app, sales, people, support);
  let [failures, waiting] = [0, 0];
  let release = () => undefined as void;
  const held = new Promise<void>(resolve => (release = resolve));
  // The other dashboards are still on their way when the filter fails, and what is asked for behind it never comes.
  await app.page.route(/thumbnail\/[23]$/, async route => {
    if (failures) return void waiting++;
    await held;
    await route.continue();
  });
  await app.page.route('**/thumbnail/1', async route => {
    const { actionType, par_sections_ids } = route.request().postDataJSON();
    const fails = actionType === 'isFilterRequest' && par_sections_ids[0] === 101 && failures++ < 4;
    if (fails) release();
    await (fails ? route.fulfill({ status: 500 }) : route.continue());
  });
  await app.signIn('manager');
  await openDashboard(app);
  await expect(points(app, 'Revenue by region')).toHaveCount(4);
  await button(app, 'Filters').click();
  await app.front.getByRole('radio', { name: 'Quarter to date' }).check();
  await button(app, 'Apply').click();
  await expect.poll(() => waiting).toBeGreaterThan(0);
  await button(app, 'Try again').click();
  await expect(card(app, 'Revenue by region')).toContainText('Quarter to date');
});

test('what a moment without a connection has cost comes behind the load', async ({ app, context }) => {
  app.needsBrowser();
  only(app, { id: 20, name: 'Regions', widgets: [byRegion, byChannel] });
  let failures = 0;
  await app.page.route('**/thumbnail/20', async route => {
    const fails = route.request().postDataJSON().par_sections_ids[0] === 2001 && failures++ < 4;
    await context.setOffline(fails);
    await (fails ? route.abort() : route.continue());
  });
  await visit(app);
  await expect(points(app, 'By region')).toHaveCount(4);
  await expect(points(app, 'By channel')).toHaveCount(3);
});

test('a widget that the server leaves out has no card, and is not asked for again', async ({ app }) => {
  const headerCard = { enabled: true, description: 'Half of it is being rebuilt' };
  only(app, { id: 20, name: 'Regions', config: { headerCard }, widgets: [byRegion, byChannel] });
  await app.fault({ path: `${thumbnail}/20`, times: 1, status: 200, body: '{"status":200,"sections":[]}' });
  await visit(app);
  await expect(app.front.getByText('Half of it is being rebuilt')).toBeVisible();
  await expect(points(app, 'By channel')).toHaveCount(3);
  await expect(app.front.locator('[id^=section_]')).toHaveCount(1);

  await returnToIt(app);
  await isUpToDate(app);
  await expect(points(app, 'By channel')).toHaveCount(3);
  await expect(app.front.locator('[id^=section_]')).toHaveCount(1);
  // The server has not counted the call that met the fault.
  expect(await sectionCalls(app)).toHaveLength(1);
});

test('an empty answer about changes says that there are none', async ({ app }) => {
  app.needsBrowser();
  only(app, { id: 20, name: 'Regions', widgets: [byRegion] });
  await visit(app);
  await app.fault({ path: `${thumbnail}/updateInfo`, status: 200, body: '' });
  const answered = app.page.waitForResponse('**/updateInfo');
  await app.page.locator('#homeTab').click();
  await app.page.locator('#moreTab').click();
  await (await answered).finished();
  await isUpToDate(app);
  await expect(points(app, 'By region')).toHaveCount(4);
  await expect(app.front.getByText('Unable to connect')).toHaveCount(0);
});

test('broken settings and script in a header harm nothing; faults of the design are told', async ({ app }) => {
  const headerCard = { enabled: true, header: 'Plan<img src=x onerror="document.title=1">', description: '50% done' };
  const retired = { ...measures.cost, id: 99 };
  const widgets = [
    { ...byRegion, section: { metadata: '{broken' } },
    { ...byChannel, measures: [retired] },
  ];
  only(app, { id: 20, name: 'Old', config: { headerCard }, widgets });
  await visit(app);
  await expect(app.front.getByText('50% done')).toBeVisible();
  await expect(app.front.getByText('Please contact admin')).toBeVisible();
  await expect(points(app, 'By region')).toHaveCount(4);
  await app.look('dashboard-issues');
  expect(await app.page.title()).not.toBe('1');
});

test('the next user of the phone sees nothing of these numbers', async ({ app }) => {
  only(app, sales);
  await visit(app);
  await back(app);
  await app.signOut();
  await app.fillIn('employee');
  await app.fault({ path: thumbnail, status: 500 });
  await openDashboard(app);
  await expect(app.front.getByText('Unable to connect')).toBeVisible();
  await expect(app.front.getByRole('tab')).toHaveCount(0);
  await app.look('dashboard-unreachable');

  await app.control('faults/clear');
  await button(app, 'Try again').click();
  await expect(app.front.getByText('No dashboard has been shared with you yet.')).toBeVisible();
  await app.look('dashboard-none');
});

test('the sample server: parts add up to what was tapped, and a dashboard is only for those it is shared with', ({ app }) => {
  const { world } = app.server;
  const state = analytics(world);
  const widget = state.widget(world.signIns.manager, 101);
  const rowsFor = (request: Parameters<typeof answer>[1]) => answer(widget, request, '2025-06-15').content!.response!.data!;
  const level = { drilldownId: levels.country.dimensionId, dimHierarchyLevelId: levels.country.id };
  const regions = rowsFor({});
  expect(regions).toHaveLength(4);
  for (const { key, measures: [whole] = [] } of regions) {
    const parts = rowsFor({ level, filter: { dimensionFilter: [{ level: { id: levels.region.id }, values: [key!] }] } });
    expect(parts.reduce((sum, part) => sum + part.measures![0].value.actual!, 0)).toBe(whole.value.actual);
  }
  expect(() => state.widget(world.signIns.employee, 101)).toThrow('not shared with you');
});
