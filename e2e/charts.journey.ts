import type { Locator } from '@playwright/test';
import { analytics } from '../sample-server/analytics/analytics.state';
import { markets, operations } from '../sample-server/analytics/charts.seed';
import { levels, measures } from '../sample-server/analytics/cube';
import { choice, periods, type Widget } from '../sample-server/analytics/widgets';
import { expect, test, type TestApp } from './app';
import { card, figures, openDashboard, total } from './support/analytics';
import { back, button } from './support/steps';

const upright = { width: 390, height: 844 };
const sideways = { width: 844, height: 390 };
const drillPath = '/epms/v1/mobileApp/thumbnail/drilldown';

const seeded = (name: string) => markets.widgets.find(widget => widget.name === name)!;
const regions: Widget = {
  name: 'Orders by region',
  measures: [{ measure: measures.orders, data_points: { enable: true } }],
  by: levels.region,
  drill: [levels.country, levels.office],
};

/** The manager's only dashboard has these widgets. */
async function openWith(app: TestApp, ...widgets: Widget[]) {
  const state = analytics(app.server.world);
  state.dashboards = [];
  state.publish({ id: 1, name: 'Charts', config: periods(), widgets });
  await app.signIn('manager');
  await openDashboard(app);
  await expect(app.front.locator('widget').first()).toBeVisible();
}

test('an impatient finger opens a chart from its dashboard, and drills into nothing', async ({ app }) => {
  await openWith(app, regions);
  await expect(points(app)).toHaveCount(4);
  const { x, y, width, height } = (await app.front.locator('chart-view').boundingBox())!;
  for (let tap = 0; tap < 10; tap++) {
    await app.page.touchscreen.tap(x + width / 4, y + height / 2);
    await app.page.waitForTimeout(100);
  }
  await expectPage(app, regions.name);
  await expect(points(app)).toHaveCount(4);
  expect(await app.bodies(drillPath)).toEqual([]);
});

async function openWidget(app: TestApp, widget: Widget) {
  await openWith(app, widget);
  await app.front.getByRole('button', { name: widget.name, exact: true }).click();
  await expectPage(app, widget.name);
}

const expectPage = (app: TestApp, title: string) => expect(app.front.locator('page-header')).toContainText(title);
const points = (app: TestApp) => app.front.locator('chart-view').getByRole('listitem');
const figuresOf = (app: TestApp) => figures(app.front.locator('chart-view'));
const written = (app: TestApp, text: string) => app.front.locator('chart-view svg').getByText(text, { exact: true });

/** Taps the column that stands on a name. */
async function tapColumn(app: TestApp, name: string) {
  // Nobody taps in the same place once more before they have seen what is there now.
  await app.page.waitForTimeout(700);
  await written(app, name).hover({ trial: true, force: true });
  const { x, y, width } = (await written(app, name).boundingBox())!;
  await app.page.touchscreen.tap(x + width / 2, y - 24);
}

/** Texts of a drawing that are cut off or lie on each other. Aslant ones have boxes that touch without harm. */
const flaws = (chart: Locator) =>
  chart.locator('svg').evaluate(drawing => {
    const frame = drawing.getBoundingClientRect();
    const texts = [...drawing.querySelectorAll('text')].filter(text => text.textContent?.trim());
    const isAslant = (text: SVGTextElement) => Math.abs(text.getCTM()!.a * text.getCTM()!.b) > 0.1;
    return texts.flatMap((text, index) => {
      const box = text.getBoundingClientRect();
      const beyond = Math.max(frame.left - box.left, box.right - frame.right, frame.top - box.top, box.bottom - frame.bottom);
      const under = texts.slice(0, index).find(other => {
        const { left, right, top, bottom } = other.getBoundingClientRect();
        const shared = [
          Math.min(right, box.right) - Math.max(left, box.left),
          Math.min(bottom, box.bottom) - Math.max(top, box.top),
        ];
        return !isAslant(text) && Math.min(...shared) > 3;
      });
      // How wide a tile is depends on the figures of the day.
      const isShortened = text.textContent!.endsWith('...') && !drawing.closest('[data-kind=treemap]');
      if (beyond > 2 || isShortened) return [`${text.textContent} is cut`];
      return under ? [`${text.textContent} lies on ${under.textContent}`] : [];
    });
  });

test('a column leads down to its parts, which add up to it, and the path leads back', async ({ app }) => {
  await openWith(app, regions);
  await tapColumn(app, 'North');
  await expectPage(app, regions.name);
  expect(await app.bodies(drillPath)).toEqual([]);
  const byRegion = await figuresOf(app);

  await app.fault({ path: drillPath, status: 500, times: 1 });
  await tapColumn(app, 'North');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(app.page.locator('ion-loading')).toBeHidden();
  await tapColumn(app, 'North');
  await expect(written(app, 'Norway')).toBeVisible();
  const byCountry = await figuresOf(app);
  expect([Object.keys(byCountry), total(byCountry)]).toEqual([['Norway', 'Sweden'], byRegion.North]);

  await tapColumn(app, 'Norway');
  await expect(written(app, 'Oslo')).toBeVisible();
  expect(total(await figuresOf(app))).toBe(byCountry.Norway);

  // Below the last level there is the tooltip, and no more.
  await tapColumn(app, 'Oslo');
  await expect(app.front.locator('chart-view .plot').getByText(/^Orders: \d/)).toBeVisible();
  await app.look('chart-drilled');
  expect(await app.bodies(drillPath)).toHaveLength(2);

  await app.front.getByRole('navigation').getByRole('button', { name: regions.name }).click();
  await expect(written(app, 'South')).toBeVisible();
  expect(await figuresOf(app)).toEqual(byRegion);
});

test('a filter on a page of parts leaves them parts of the same whole', async ({ app }) => {
  await openWidget(app, { ...regions, filterBy: [choice(levels.channel)] });
  await tapColumn(app, 'North');
  await expect(written(app, 'Norway')).toBeVisible();
  await button(app, 'Filters').click();
  await app.front.getByRole('button', { name: /^Channel/ }).click();
  await app.front.getByRole('checkbox', { name: 'Online' }).check();
  await button(app, 'Apply').click();
  await expect(written(app, 'Norway')).toBeVisible();
  const countries = await figuresOf(app);
  expect(Object.keys(countries)).toEqual(['Norway', 'Sweden']);

  await tapColumn(app, 'Norway');
  await expect(written(app, 'Oslo')).toBeVisible();
  expect(total(await figuresOf(app))).toBe(countries.Norway);
  // Nobody has turned the widget.
  expect(await app.bodies(drillPath)).toEqual([1, 2].map(() => expect.not.objectContaining({ switchAxis: expect.anything() })));
});

test('a linked analysis comes before the drill, and is narrowed to the column', async ({ app }) => {
  const byChannel = { ...regions, name: 'By channel', by: levels.channel, drill: [levels.product] };
  await openWidget(app, { ...regions, linked: [byChannel] });
  const { South } = await figuresOf(app);
  await tapColumn(app, 'South');
  await expect(written(app, 'Online')).toBeVisible();
  const channels = await figuresOf(app);
  expect(total(channels)).toBe(South);
  expect(await app.bodies(drillPath)).toEqual([]);

  await tapColumn(app, 'Online');
  await expect(app.front.getByRole('navigation')).toContainText('Online');
  expect(total(await figuresOf(app))).toBe(channels.Online);
});

test('a part of a stack drills its own row in its own column, and the legend hides a row', async ({ app }) => {
  await openWidget(app, seeded('Orders by region and channel'));
  await app.front.locator('chart-view').getByRole('button', { name: 'Central', exact: true }).click();
  await expect(points(app)).toHaveCount(9);
  const tapped = await points(app).filter({ hasText: 'Direct\\North' }).textContent();

  await tapColumn(app, 'Direct');
  await expect(app.front.getByRole('navigation')).toContainText('North');
  await expect(points(app)).toHaveText([/Direct\\Norway/, /Direct\\Sweden/]);
  const figureOf = (line: string | null) => Number(line!.split(', ')[1]);
  const [norway, sweden] = (await points(app).allTextContents()).map(figureOf);
  expect(norway + sweden).toBe(figureOf(tapped));
});

test('a card has the newest six months; its page turns, has them all, and switches measure and dimension', async ({ app }) => {
  await openWith(app, seeded('Leads and profit'));
  await expect(points(app)).toHaveCount(6);
  const newest = await points(app).allTextContents();
  await app.front.getByText('Show more').click();
  await expect(app.page.locator('body')).toHaveClass(/landscape/);
  await app.page.setViewportSize(sideways);
  await expect(points(app)).toHaveCount(12);
  await expect(points(app).last()).toHaveText(newest[5]);

  const [measure, dimension] = await app.front.getByRole('combobox').all();
  await measure.selectOption({ label: 'Profit' });
  await expect(points(app).first()).toContainText('Profit');
  const byMonth = await figuresOf(app);
  await dimension.selectOption({ label: 'Region' });
  await expect(written(app, 'North')).toBeVisible();
  expect(total(await figuresOf(app))).toBe(total(byMonth));

  await back(app);
  await expect(app.page.locator('body')).not.toHaveClass(/landscape/);
});

test('a time series begins with its last months and can show all', async ({ app }) => {
  await openWidget(app, seeded('Revenue by week'));
  const [firstWeek] = (await points(app).first().textContent())!.trim().split(', ');
  await expect(app.front.getByRole('tab', { selected: true })).toHaveText('3 months');
  await expect(app.front.locator('chart-view svg')).toBeVisible();
  await expect(written(app, firstWeek)).toBeHidden();
  await app.front.getByRole('tab', { name: 'All' }).click();
  await expect(written(app, firstWeek)).toBeVisible();
});

test('a map hides what its legend switches off, has a table, and opens a country with its offices', async ({ app }) => {
  await app.fault({ path: '/epms/v1/mobileApp/bi/map', status: 403, times: 1 });
  await openWith(app, seeded('Revenue by country'));
  await expect(app.front.getByText('The map could not be loaded.')).toBeVisible();
  await app.look('chart-map-failed');
  await app.front.getByRole('button', { name: 'Try again' }).click();
  await expect(app.front.locator('chart-view svg')).toBeVisible();
  await app.front.getByRole('button', { name: 'Revenue by country', exact: true }).click();
  await expectPage(app, 'Revenue by country');
  const { France } = await figuresOf(app);

  await app.front.getByRole('button', { name: 'Spain', exact: true }).click();
  await app.front.getByRole('button', { name: 'Show as a table' }).click();
  await expect(points(app)).toHaveCount(7);
  await expect(app.front.getByRole('row', { name: 'Spain' })).toHaveClass('diableMapLegend');
  await expect(app.front.getByRole('row', { name: 'France' })).toContainText(France.toLocaleString('en-US'));
  await app.look('chart-map-table');

  await app.front.locator('chart-view path[fill="#3460ff"]').click();
  await expect(app.front.getByRole('button', { name: 'Lyon', exact: true })).toBeVisible();
  expect(total(await figuresOf(app))).toBe(France);
  await app.look('chart-map-drilled');
});

test('markers come a page at a time', async ({ app }) => {
  const manyPlaces: Widget['finish'] = content => {
    const data = content
      .response!.data!.slice(0, 60)
      .map((record, index) => ({ ...record, key: `[Place].[${45 + (index % 8)}|${index / 4}]` }));
    return Object.assign({}, content, { response: { ...content.response, data } });
  };
  await openWidget(app, { ...seeded('Revenue by country'), by: levels.customer, finish: manyPlaces });
  await expect(points(app)).toHaveCount(25);
  await app.front.getByRole('button', { name: 'Last page' }).click();
  await expect(points(app)).toHaveCount(10);
  await app.front.locator('pagination select').selectOption('50');
  await expect(points(app)).toHaveCount(50);
  await expect(app.front.locator('pagination')).toContainText('1 / 2');
});

test('places are a picture on the card, and tell their figures on the page', async ({ app }) => {
  await openWith(app, { ...seeded('Offices'), measures: [measures.revenue, measures.orders] });
  await app.front.getByRole('button', { name: /Warsaw/ }).click({ force: true });
  await expectPage(app, 'Offices');
  await app.page.setViewportSize(sideways);
  await app.front.getByRole('button', { name: /Warsaw/ }).click();
  await expect(app.front.locator('places-map').getByRole('status').locator('p')).toHaveText([
    'Name: Warsaw',
    /^Revenue: [\d,]+$/,
    /^Orders: \d+$/,
  ]);
  await app.look('chart-places');
});

test('script in a name stays a name, and a chart without figures says so beside the others', async ({ app }) => {
  const script = '<img src=x onerror="throw 1">';
  const named: Widget['finish'] = content => {
    const data = content.response!.data!.map(record => ({ ...record, metadata: { dimNote: script } }));
    return Object.assign({}, content, { response: { ...content.response, data } });
  };
  const empty: Widget = { ...regions, name: 'Nothing', only: [{ dimensionLevelId: levels.region.id, values: ['none'] }] };
  await openWith(
    app,
    { ...empty, config: { noDataConfig: { enable: true, noDataName: 'No orders yet' } } },
    { name: regions.name, measures: [{ measure: measures.orders, name: script }], by: levels.region, finish: named },
  );
  await expect(app.front.getByText('No orders yet')).toBeVisible();
  await app.look('chart-empty');
  await app.front.getByRole('button', { name: regions.name, exact: true }).click();
  await expectPage(app, regions.name);
  await tapColumn(app, 'North');
  await expect(app.front.locator('chart-view .plot').getByText(script, { exact: true })).toBeVisible();
  await expect(app.page.locator('img[src="x"]')).toHaveCount(0);
});

for (const { name, widgets } of [markets, operations])
  test(`every chart of ${name} can be read, as a card and as a page`, async ({ app }) => {
    test.slow();
    await openWith(app, ...widgets);
    for (const [index, widget] of widgets.entries()) {
      const expectReadable = async (place: Locator, picture: string) => {
        const drawing = place.locator('chart-view, places-map').first();
        await expect(drawing.locator('svg path, .place button').first()).toBeAttached();
        if (widget.kind !== 'googleMap') await expect.poll(() => flaws(drawing), { message: widget.name }).toEqual([]);
        await app.look(`chart-${name}-${index + 1}-${picture}`);
      };
      const title = app.front.getByRole('button', { name: widget.name, exact: true });

      await app.scrollTo(title);
      await card(app, widget.name).evaluate(element => element.scrollIntoView());
      await expectReadable(card(app, widget.name), 'card');

      await title.click();
      await expectPage(app, widget.name);
      await expectReadable(app.front, 'page');
      if (await app.page.locator('body.landscape').count()) {
        await app.page.setViewportSize(sideways);
        await expectReadable(app.front, 'sideways');
        await app.page.setViewportSize(upright);
      }
      await back(app);
      await expectPage(app, 'Dashboard');
    }
  });
