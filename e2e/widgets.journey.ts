import type { Locator, Route } from '@playwright/test';
import { analytics } from '../sample-server/analytics/analytics.state';
import { levels, measures } from '../sample-server/analytics/cube';
import { expect, test, type TestApp } from './app';
import { card, openDashboard, tapCard } from './support/analytics';
import { back, videoOf } from './support/steps';

const thumbnail = '/epms/v1/mobileApp/thumbnail';

async function openWidget(app: TestApp, dashboard: string, name: string) {
  await app.signIn('manager');
  await openDashboard(app, dashboard);
  await tapCard(app, name);
}

const heading = (app: TestApp, name: string) => app.front.locator('thead').getByRole('button', { name, exact: true });
const column = (app: TestApp, place: number, rows = 'tr:not(.total)') =>
  app.front.locator(`tbody ${rows} td:nth-child(${place}) value-cell`);
const figures = async (cells: Locator) => (await cells.allInnerTexts()).map(text => Number(text.replace(/[^\d.-]/g, '')));
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);
const isAscending = (numbers: number[]) => numbers.every((number, index) => !index || numbers[index - 1] <= number);

/** The button stands behind the last row, which is drawn once somebody comes near it. */
async function loadMore(app: TestApp) {
  const more = app.front.getByRole('button', { name: 'Load more...' });
  await expect(async () => {
    await app.front.locator('data-table').evaluate(table => table.scrollBy(0, 2000));
    await expect(more).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 15_000 });
  await more.click();
}

/** What all rows say, read on the way from the first to the last: only those near the screen are drawn. */
async function everyRow(app: TestApp, count: number): Promise<string[][]> {
  const rows: string[][] = [];
  const table = app.front.locator('data-table');
  await table.evaluate(element => element.scrollTo(0, 0));
  await expect(async () => {
    const drawn = await table
      .locator('tbody tr')
      .evaluateAll(all => all.map(row => [row.ariaRowIndex, ...Array.from(row.children, cell => cell.textContent!.trim())]));
    for (const [index, ...cells] of drawn) rows[Number(index) - 2] = cells as string[];
    await table.evaluate(element => element.scrollBy(0, 200));
    expect(Object.keys(rows)).toHaveLength(count);
  }).toPass({ intervals: [100] });
  return rows;
}

test('a grid is sorted, continued, opened and turned', async ({ app }) => {
  app.needsBrowser();
  await openWidget(app, 'Orders', 'Customers');
  await expect(column(app, 1)).toHaveCount(10);
  const asTheyCame = await column(app, 1).allInnerTexts();
  await app.look('grid-page');

  await heading(app, 'Revenue').click();
  await expect.poll(async () => isAscending(await figures(column(app, 2)))).toBe(true);
  await heading(app, 'Revenue').click();
  await expect.poll(async () => isAscending((await figures(column(app, 2))).reverse())).toBe(true);
  await expect(app.front.locator('tbody tr').first()).toContainText('Total');
  await heading(app, 'Revenue').click();
  await expect(column(app, 1)).toHaveText(asTheyCame);
  expect(await app.bodies('thumbnail/section')).toEqual([]);

  await app.fault({ path: `${thumbnail}/section`, status: 500, times: 1 });
  await loadMore(app);
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await loadMore(app);
  await expect(column(app, 1)).toHaveCount(20);
  expect((await app.bodies('thumbnail/section')).at(-1)).toMatchObject({
    actionType: 'isPageSwitchRequest',
    pageInfo: { pageNumber: 2, size: 10 },
  });
  await expect(app.front.locator('tr.total')).toHaveCount(1);

  const [whole] = await figures(column(app, 2));
  const arrow = app.front.getByRole('button', { name: `Rows under ${asTheyCame[0]}` });
  await app.fault({ path: `${thumbnail}/drilldown`, status: 500, times: 1 });
  const refused = app.page.waitForResponse(/drilldown/);
  await arrow.click();
  await refused;
  await expect(arrow).toHaveAttribute('aria-busy', 'false');
  await arrow.click();
  await expect(arrow).toHaveAttribute('aria-expanded', 'true');
  expect(Math.abs(sum(await figures(column(app, 2, '.bg-light'))) - whole)).toBeLessThan(5);
  await app.look('grid-drilled');

  const measure = app.front.getByLabel('Measure');
  await app.fault({ path: `${thumbnail}/section`, status: 500, times: 1 });
  await measure.selectOption('Orders');
  await expect(measure.locator(':checked')).toHaveText('Revenue');
  await expect(heading(app, 'Revenue')).toBeVisible();
  await measure.selectOption('Profit');
  await expect(heading(app, 'Profit')).toBeVisible();

  await app.front.getByLabel('Dimension').selectOption('↓ Product');
  await expect(app.front.locator('row-arrow')).toHaveCount(0);
  await expect(heading(app, 'Profit')).toBeVisible();
  expect((await app.bodies('thumbnail/section')).at(-1)).toMatchObject({ sup_measures: [3], switchAxis: 401 });
});

test('a grid of two dimensions adds up across and down, and is turned across', async ({ app }) => {
  await openWidget(app, 'Orders', 'Revenue by region and channel');
  await expect(app.page.locator('body')).toHaveClass(/landscape/);
  await app.page.setViewportSize({ width: 844, height: 390 });
  const [, ...parts] = await figures(app.front.locator('tbody tr').last().locator('value-cell'));
  const total = parts.pop()!;
  expect(Math.abs(sum(parts) - total)).toBeLessThan(5);
  expect(Math.abs(sum(await figures(column(app, parts.length + 2))) - total)).toBeLessThan(5);
  await app.front.locator('row-arrow button').first().click();
  await expect(app.front.locator('tr.bg-light').first().locator('td')).toHaveCount(parts.length + 2);
  await app.look('grid-across');

  await app.front.getByLabel('Dimension').selectOption('Quarter');
  await expect(app.front.locator('th').nth(1)).toHaveText(/Q\d \d\d/);
  await back(app);
  await expect(app.page.locator('body')).not.toHaveClass(/landscape/);
});

test('a key figure opens level by level and leads to its analysis, and is as it was on the way back', async ({ app }) => {
  await openWidget(app, 'Business review', 'Key figures');
  const rows = app.front.locator('button.measure');
  await expect(rows).toHaveCount(5);
  await expect(rows.first()).toContainText(/Tgt: .*P: .*%.*UOM: €/);
  await expect(rows.nth(2)).not.toContainText('Tgt');

  await app.front.getByRole('button', { name: 'Rows under Revenue' }).click();
  await expect(rows.nth(1)).not.toContainText('Profit');
  await app.front.locator('row-arrow button').nth(1).click();
  await expect(app.front.getByText('Limited to the first 3')).toBeVisible();
  expect(await app.bodies('thumbnail/drilldown')).toMatchObject([
    { measureId: 1, level: { dimHierarchyLevelId: 201 } },
    { measureId: 1, limit: 3, drillDownLevelInfo: 1 },
  ]);
  const opened = await rows.allInnerTexts();
  await app.look('oner-page');

  const [region] = opened[1].split('\n');
  await rows.nth(1).click();
  await expect(app.front.getByRole('heading', { level: 2 })).toHaveText([region, 'Revenue by month', 'Revenue by customer']);
  expect(await app.bodies('linkedAnalysis')).toMatchObject([
    {
      linkedAnalysisParam: { sectionId: 601, groupId: 1, measureId: 1 },
      filter: { dimensionFilter: [{ level: { id: 201 } }] },
    },
  ]);
  await app.look('linked-analysis');

  await back(app);
  await expect.poll(() => rows.allInnerTexts()).toEqual(opened);
  await app.front.getByRole('button', { name: 'Rows under Revenue' }).click();
  await expect(rows).toHaveCount(5);
  expect(await app.bodies('thumbnail/drilldown')).toHaveLength(2);

  await app.fault({ path: `${thumbnail}/linkedAnalysis`, status: 500, times: 1 });
  await rows.last().click();
  await app.look('linked-failed');
  await app.front.getByRole('button', { name: 'Try again' }).click();
  await expect(app.front.getByRole('heading', { name: 'Satisfaction by month' })).toBeVisible();
});

test('a row opens while another still waits for its answer', async ({ app }) => {
  app.needsBrowser();
  await openWidget(app, 'Business review', 'Key figures');
  const waiting: Route[] = [];
  await app.page.route(/drilldown/, route => void waiting.push(route));
  await app.front.getByRole('button', { name: 'Rows under Revenue' }).click();
  await app.front.getByRole('button', { name: 'Rows under Profit' }).click();
  await expect.poll(() => waiting.length).toBe(2);
  for (const route of waiting.toReversed()) await route.continue();
  await expect(app.front.locator('row-arrow [aria-expanded=true]')).toHaveCount(2);
});

test('transactions are sorted by the server, continued after the last one, and shown one by one', async ({ app }) => {
  await openWidget(app, 'Orders', 'All orders');
  await expect(app.page.locator('body')).toHaveClass(/landscape/);
  await app.page.setViewportSize({ width: 844, height: 390 });
  await heading(app, 'Revenue').click();
  await expect(app.front.locator('th[aria-sort=ascending]')).toHaveText('Revenue');
  await app.look('transactions-page');

  await loadMore(app);
  const rows = await everyRow(app, 50);
  expect(isAscending(rows.map(([, , revenue]) => Number(revenue.replaceAll(',', ''))))).toBe(true);
  expect(new Set(rows.map(([order]) => order)).size).toBe(50);
  expect(await app.bodies('thumbnail/section')).toMatchObject([
    { actionType: 'isWidgetSortRequest', sortOrders: [{ id: 1, direction: 'asc' }], pageInfo: { pageNumber: 1 } },
    { actionType: 'isPageSwitchRequest', sortOrders: [{ id: 1 }], metadata: { after_key: expect.any(String) } },
  ]);

  await app.page.setViewportSize({ width: 390, height: 844 });
  const customer = column(app, 2).last();
  const name = await customer.innerText();
  await customer.click();
  await expect(app.front.locator('.transactionalModal')).toHaveCount(6);
  await expect(app.front.locator('.transactionalModal').nth(1)).toContainText(name);
  await app.look('transaction-details');
  const page = app.page.context().waitForEvent('page');
  await app.front.getByRole('link').click();
  await expect(await page).toHaveURL(/order-book/);
  await app.front.getByRole('button', { name: 'Cancel' }).click();
  await expect(app.front.locator('h1')).toHaveText('All orders');
});

test('a drill-through table shows the records that its designer narrowed it to', async ({ app }) => {
  await openWidget(app, 'Orders', 'Orders of our partners');
  await expect(column(app, 1).first()).toHaveText(/^HV-/);
  const firstOnes = async () => (await column(app, 1).allInnerTexts()).slice(0, 10);
  const ofPartners = await firstOnes();
  await back(app);
  await tapCard(app, 'The last 1,000 orders');
  await expect(column(app, 1).nth(9)).toBeAttached();
  expect(await firstOnes()).not.toEqual(ofPartners);
});

/** Opens a widget whose designer gave its measure no name, and a row of it. Gives what lets the company's list of names arrive. */
async function openUnnamed(app: TestApp, name: string) {
  app.needsBrowser();
  const parts = { measures: [{ measure: measures.revenue, name: undefined }], drill: [levels.product, levels.channel] };
  const widgets = [
    { ...parts, name: 'Customers', chart: 'grid', by: levels.customer },
    { ...parts, name: 'Key figures', type: 'oner' },
  ];
  analytics(app.server.world).publish({ id: 20, name: 'Accounts', widgets });
  const waiting: Route[] = [];
  await app.page.route('**/mobileApp/measure/', route => void waiting.push(route));
  await openWidget(app, 'Accounts', name);
  await app.front.locator('row-arrow button').first().click();
  await expect(app.front.locator('row-arrow [aria-expanded=true]')).toHaveCount(1);
  return async () => {
    const list = await (await waiting[0].fetch()).text();
    await waiting[0].fulfill({ body: list.replaceAll('"Revenue"', '"Turnover"'), contentType: 'application/json' });
  };
}

test('who reads a table keeps the place when the names of its measures arrive', async ({ app }) => {
  const letNamesArrive = await openUnnamed(app, 'Customers');
  await heading(app, 'Revenue').click();
  await app.front.locator('row-arrow button').first().click();
  const table = app.front.locator('data-table');
  await table.evaluate(element => element.scrollTo(0, 150));
  await letNamesArrive();
  await expect(app.front.locator('th[aria-sort=ascending]')).toHaveText('Turnover');
  await expect(app.front.locator('row-arrow [aria-expanded=true]')).toHaveCount(1);
  expect(await table.evaluate(element => element.scrollTop)).toBe(150);
});

test('a key figure stays open when its name arrives', async ({ app }) => {
  const letNamesArrive = await openUnnamed(app, 'Key figures');
  await letNamesArrive();
  await expect(app.front.locator('button.measure').first()).toContainText('Turnover');
  await expect(app.front.locator('row-arrow [aria-expanded=true]')).toHaveCount(1);
});

test('a thousand rows are sorted on the phone', async ({ app }) => {
  await openWidget(app, 'Orders', 'The last 1,000 orders');
  const before = await figures(column(app, 3));
  await heading(app, 'Revenue').click();
  await heading(app, 'Revenue').click();
  await expect(app.front.locator('th[aria-sort=descending]')).toBeVisible();
  const after = await figures(column(app, 3));
  expect(isAscending(after.toReversed())).toBe(true);
  expect(sum(after)).toBeGreaterThan(sum(before));
  expect(await app.bodies('thumbnail/section')).toEqual([]);
});

test('of a thousand rows only those near the screen are drawn, each in its place', async ({ app }) => {
  await openWidget(app, 'Orders', 'The last 1,000 orders');
  const table = app.front.locator('data-table');
  const orders = column(app, 1);
  const [newest] = await orders.allInnerTexts();
  const drawn = table.locator('tbody tr');
  await table.evaluate(async element => {
    while (!element.querySelector('[aria-rowindex="300"]')) {
      element.scrollBy(0, 3000);
      await new Promise(requestAnimationFrame);
    }
  });
  await expect.poll(() => drawn.count()).toBeLessThan(120);
  const row = table.locator('[aria-rowindex="300"] td');
  const order = await row.first().innerText();
  await row.nth(1).click();
  await expect(app.front.locator('.transactionalModal').first()).toContainText(order);
  await app.front.getByRole('button', { name: 'Cancel' }).click();

  await table.evaluate(element => element.scrollTo(0, 0));
  await expect(orders.first()).toBeInViewport();
  await expect(orders.first()).toHaveText(newest);
  await expect.poll(() => drawn.count()).toBeLessThan(120);
});

test('keys go on scrolling a table when the row has gone that had the focus', async ({ app }) => {
  await openWidget(app, 'Orders', 'The last 1,000 orders');
  const newest = app.front.locator('[aria-rowindex="2"]');
  await newest.locator('td').first().focus();
  // While the table is still sliding, it may not heed a key.
  const press = (key: string, count: number) =>
    expect(async () => {
      await app.page.keyboard.press(key);
      await expect(newest).toHaveCount(count, { timeout: 700 });
    }).toPass({ timeout: 20_000 });
  await press('PageDown', 0);
  await press('Home', 1);
});

test('the table of an analysis stays within what was tapped when it is sorted', async ({ app }) => {
  await openWidget(app, 'Orders', 'Teams against plan');
  await app.look('grid-managed');
  const team = await column(app, 1).first().innerText();
  await column(app, 2).first().click();
  await app.front.getByRole('button', { name: 'Latest orders of the team', exact: true }).click();
  await heading(app, 'Customer').click();
  await expect(app.front.locator('th[aria-sort]')).toHaveText('Customer');
  expect(await app.bodies('thumbnail/section')).toMatchObject([
    { filter: { dimensionFilter: [{ values: [expect.stringContaining(team)] }] } },
  ]);
});

test('every other widget shows as a card and as a page', async ({ app }) => {
  await app.page.route('https://www.youtube.com/**', route => route.fulfill({ body: '' }));
  await openWidget(app, 'Business review', 'Revenue so far');
  await expect(app.front.getByRole('heading', { level: 2 })).toHaveText(['This month', 'This quarter', 'Against last year']);
  await expect(app.front.locator('widget-summary').first()).toContainText(
    /on the year before.*Actual: .*€ \| Target: .*€ \| Variance/,
  );
  await app.look('period-page');
  await back(app);

  await expect(card(app, 'Against plan').locator('li')).toHaveCount(3);
  await tapCard(app, 'Against plan');
  await expect(app.front.locator('button.measure')).toHaveCount(5);
  await app.look('scorecard-page');
  await back(app);

  const locked = card(app, 'Cost by team');
  await app.scrollTo(locked);
  await locked.getByText('This widget is locked').click();
  await expect(locked.getByRole('button')).toHaveCount(0);

  const page = app.page.context().waitForEvent('page');
  await card(app, 'From the finance team').getByRole('link', { name: 'how we count' }).click();
  await expect(await page).toHaveURL(/questions/);

  await tapCard(app, 'The quarter in three minutes');
  await expect(videoOf(app, 'harbourVale')).toBeVisible();
  await back(app);
  await tapCard(app, 'Where we meet next');
  await expect(app.front.locator('places-map').getByRole('button', { name: 'Lisbon' })).toBeVisible();
  await expect(app.front.locator('places-map > svg path')).toHaveCount(2);
  await app.look('kml-page');
  await back(app);

  await app.scrollTo(card(app, 'Strongest region'));
  await expect(card(app, 'Strongest region').locator('.textCard')).toHaveText(/^\w/);

  const figuresCard = card(app, 'Key figures');
  await app.scrollTo(figuresCard);
  await figuresCard.getByRole('button', { name: 'About these figures' }).click();
  await expect(figuresCard).toContainText(/Revenue was loaded on \d+ \w+ \d{4} by Lena Okafor/);
  await figuresCard.getByRole('button', { name: 'Share' }).click();
  const sharing = app.page.locator('share-modal');
  await sharing.getByRole('searchbox').fill('Felber');
  await expect(sharing.getByRole('checkbox')).toHaveCount(1);
  await sharing.getByRole('checkbox').check();
  await sharing.getByRole('button', { name: 'Next' }).click();
  await expect(sharing.locator('share-preview'), 'What the others will see').toContainText(/Key figures.*Revenue/s);
  await app.look('widget-shared');
});

test('a filter of its own narrows a widget and keeps its measure; one that fails leaves it as it was', async ({ app }) => {
  await openWidget(app, 'Orders', 'Customers');
  await app.front.getByLabel('Measure').selectOption('Orders');
  await expect(heading(app, 'Orders')).toBeVisible();
  const total = () => figures(column(app, 2, '.total'));
  const [all] = await total();
  const apply = async () => {
    await app.front.getByRole('button', { name: 'Filters' }).click();
    await app.front.getByRole('button', { name: /Channel/ }).click();
    await app.front.getByRole('checkbox', { name: 'Online' }).check();
    await back(app);
    await app.front.getByRole('button', { name: 'Apply' }).click();
  };

  await app.fault({ path: `${thumbnail}/section`, status: 500, times: 1 });
  await apply();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(heading(app, 'Orders')).toBeVisible();
  expect(await total()).toEqual([all]);

  await apply();
  await expect.poll(async () => (await total())[0]).toBeLessThan(all);
  await expect(heading(app, 'Orders')).toBeVisible();
  expect((await app.bodies('thumbnail/section')).at(-1)).toMatchObject({ actionType: 'isFilterRequest', sup_measures: [5] });
});

test('script in a cell or a text never runs, and a widget without figures says so', async ({ app }) => {
  app.needsBrowser();
  const script = '<img src=x onerror="document.title=1">';
  await app.page.route(/thumbnail\/[67]$/, async route => {
    const answer = await (await route.fetch()).json();
    const [section] = answer.sections;
    if (section.id === 607) section.content.textSummary.en_US = `50% <a href="javascript:document.title=1">done</a>${script}`;
    if (section.id === 701) section.content.response.data[0].name = script;
    if (section.id === 702) Object.assign(section.content.response.data[0].col.d_801, { name: script, link: 'javascript:1' });
    if (section.id === 703) section.content.response.data = null;
    if (section.id === 707) section.content.response.data = [];
    if (section.id === 704) section.content = { success: false };
    section.metadata = section.metadata.replace('/epms/noAuth/hub/pictures/office.svg', 'http://elsewhere.example/office.svg');
    await route.fulfill({ json: answer });
  });
  await app.signIn('manager');
  await app.page.setViewportSize({ width: 390, height: 4200 });
  await openDashboard(app, 'Business review');
  await expect(card(app, 'From the finance team')).toContainText('50% done');
  await expect(card(app, 'Where we meet next').locator('places-map')).toBeVisible();
  await expect(app.front.locator('[onerror], [href^=javascript]')).toHaveCount(0);
  await expect(card(app, 'Our new office')).toContainText('This could not be loaded.');
  await app.look('review-cards');

  await app.front.getByRole('tab', { name: 'Orders' }).click();
  await expect(card(app, 'Customers')).toContainText(script);
  await expect(card(app, 'All orders')).toContainText(script);
  await expect(app.front.locator('[onerror], [href^=javascript]')).toHaveCount(0);
  await expect(card(app, 'Revenue by region and channel')).toContainText('There is no data to show.');
  await expect(card(app, 'Tickets by product and quarter')).toContainText('could not be worked out');
  await expect(card(app, 'Teams against plan').locator('tbody tr')).toHaveCount(3);
  await expect(card(app, 'Teams against plan').locator('th')).toHaveText(['Team', 'Revenue']);
  await expect(card(app, 'Orders of our partners').locator('tr')).toHaveText([/Order.*Customer/, /no data to show/]);
  await app.look('orders-cards');
});
