import { readFileSync } from 'node:fs';
import { analytics } from '../sample-server/analytics/analytics.state';
import { levels, measures } from '../sample-server/analytics/cube';
import { orderBook } from '../sample-server/analytics/widgets.seed';
import { expect, test, type TestApp } from './app';
import { card, openDashboard } from './support/analytics';
import { savedWorkbook } from './support/files';
import { tap } from './support/steps';

test.describe.configure({ timeout: 120_000 });

async function openWidget(app: TestApp, dashboard: string, name: string) {
  await app.signIn('manager');
  await openDashboard(app, dashboard);
  await app.scrollTo(card(app, name));
  await card(app, name).getByRole('button', { name, exact: true }).click();
  await expect(app.front.locator('h1')).toHaveText(name);
}

async function fromMenu(app: TestApp, entry: 'Export' | 'Annotate') {
  await app.front.getByRole('button', { name: 'Export or annotate' }).click();
  await app.page.locator('ion-popover').getByRole('button', { name: entry }).click();
}

test('the workbook of a grid holds what the widget shows', async ({ app }) => {
  await openWidget(app, 'Sales', 'Countries');
  const cells = (place: number) => app.front.locator(`tbody td:nth-child(${place}) value-cell`).allInnerTexts();
  await expect(app.front.locator('tbody tr').first()).toBeVisible();
  const [names, revenues] = [await cells(1), await cells(2)];
  await fromMenu(app, 'Export');
  await expect(app.front.locator('plain-table tbody tr')).toHaveCount(names.length);
  await app.look('export-preview');

  const { name, rows } = await savedWorkbook(app, () => tap(app, 'Download as Excel'));
  expect(name).toBe('Countries.xlsx');
  expect(rows.slice(1).map(([country]) => country)).toEqual(names.map(text => text.trim()));
  expect(rows.slice(1).map(([, revenue]) => Math.round(revenue as number))).toEqual(
    revenues.map(text => +text.replace(/\D/g, '')),
  );
  await expect(app.page.locator('ion-alert')).toContainText('The file has been downloaded.');
});

test('the workbook of a score card has its targets and how far they are off', async ({ app }) => {
  await openWidget(app, 'Business review', 'Against plan');
  await fromMenu(app, 'Export');
  const { rows } = await savedWorkbook(app, () => tap(app, 'Download as Excel'));
  expect(rows[0]).toEqual(['Name', 'Actual', 'Target', 'Variance']);
  expect(rows).toHaveLength(6);
  for (const [, actual, target, variance] of rows.slice(1) as number[][]) expect(actual - target).toBeCloseTo(variance, 1);
});

test('a long table is written by the server, and the longest end up in the decks', async ({ app }) => {
  const table = orderBook.widgets.find(({ name }) => name === 'The last 1,000 orders')!;
  const pageInfo = { pagination: { size: 20_000, offset: 1000, index: 1 } };
  const huge: typeof table = {
    ...table,
    name: 'Every order',
    finish: content => ({ ...content, response: { ...content.response, pageInfo } }) as typeof content,
  };
  analytics(app.server.world).publish({ ...orderBook, id: 1, name: 'Sales', widgets: [table, huge] });
  await app.signIn('manager');
  await openDashboard(app, 'Sales');
  const exportCard = async (name: string) => {
    await card(app, name).getByRole('button', { name: 'Export or annotate' }).click();
    await app.page.locator('ion-popover').getByRole('button', { name: 'Export' }).click();
  };
  const confirm = async (message: string) => {
    await app.page.locator('ion-alert', { hasText: message }).getByRole('button').click();
    await expect(app.page.locator('ion-alert')).toHaveCount(0);
  };

  await expect(card(app, table.name).getByRole('img', { name: 'There are more rows' })).toBeVisible();
  await app.look('more-rows');
  expect((await savedWorkbook(app, () => exportCard(table.name))).rows).toHaveLength(1001);
  await confirm('The file has been downloaded.');
  await exportCard('Every order');
  await confirm('in your decks');
  await tap(app, 'Back');
  await tap(app, 'Decks');
  await app.front.getByRole('button', { name: /^My downloads/ }).click();
  await expect(app.front.locator('deck-file')).toContainText('Every_order');
});

test('a chart is compared, rescaled, drawn on and shared, and a failed upload keeps the drawing', async ({ app }) => {
  const { page } = app;
  await openWidget(app, 'Sales', 'Revenue by month');
  await tap(app, 'Compare with');
  await app.front.getByLabel('The same period last year').check();
  await app.look('compare');
  await tap(app, 'Apply');
  await expect
    .poll(() => app.bodies('/epms/v1/mobileApp/thumbnail/section/103'))
    .toMatchObject([{ filter: { timeFilter: { compare: 'LYPP' } } }]);
  await tap(app, 'Axis scale');
  await page.getByRole('switch').click();
  await expect(page.getByRole('switch')).toContainText('Logarithmic');
  await app.look('axis-scale');
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await fromMenu(app, 'Annotate');
  const canvas = page.locator('#drawingArea canvas');
  await expect(canvas).toHaveAttribute('width');
  const drawing = () => canvas.evaluate((element: HTMLCanvasElement) => element.toDataURL());
  const stroke = async (y: number) => {
    await canvas.hover({ position: { x: 150, y } });
    await page.mouse.down();
    await canvas.hover({ position: { x: 300, y: y + 30 } });
    await page.mouse.up();
  };
  const plain = await drawing();
  await stroke(100);
  await expect.poll(drawing).not.toBe(plain);
  await app.front.getByRole('button', { name: 'Choose Emoji' }).click();
  await page.getByRole('button', { name: 'Star face' }).click();
  await expect(page.locator('ion-popover')).toHaveCount(0);
  const once = await drawing();
  await stroke(160);
  await tap(app, 'Undo the last stroke');
  await expect.poll(drawing).toBe(once);
  await page.locator('.emoji').dragTo(canvas, { targetPosition: { x: 280, y: 60 } });
  await tap(app, 'Add a text');
  await page.getByRole('textbox', { name: 'Your text' }).fill('Best month');
  await app.look('annotation');

  await app.fault({ path: '/epms/v1/mobileApp/bi/image', status: 500, times: 1 });
  await tap(app, 'Share');
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(page.locator('.emoji')).toBeVisible();
  await tap(app, 'Share');
  await expect(page.locator('share-modal')).toBeVisible();
  await tap(app, 'Close');
  await expect(page.locator('share-modal')).toHaveCount(0);
  await expect(page.locator('.emoji')).toBeVisible();
  await tap(app, 'Share');
  await app.front.getByRole('checkbox', { name: app.server.world.signIns.employee.displayName }).first().click();
  await tap(app, 'Next');
  await tap(app, 'Share');
  await expect(page.locator('annotationPage')).toHaveCount(0);

  await app.become('employee');
  const shared = page.locator('thread-card', { hasText: 'Revenue by month' });
  await app.scrollTo(shared);
  await shared.scrollIntoViewIfNeeded();
  await expect
    .poll(() => shared.locator('widget img').evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(600);
  await app.look('annotation-in-hub');
});

test('who draws on a table gets the rows and columns that were in sight, and icons in their colours', async ({ app }) => {
  const shown = [measures.revenue, measures.orders, measures.leads, measures.applicants, measures.tickets];
  const table = { name: 'Best orders', chart: 'grid', measures: shown, by: levels.order, drill: [levels.product] };
  analytics(app.server.world).publish({ ...orderBook, id: 1, name: 'Sales', widgets: [{ ...table, top: 300 }] });
  await openWidget(app, 'Sales', table.name);
  await expect(app.front.locator('[aria-rowindex="9"]')).toBeVisible();
  const takePicture = async () => {
    await fromMenu(app, 'Annotate');
    const canvas = app.page.locator('#drawingArea canvas');
    await expect(canvas).toHaveAttribute('width');
    const picture = await canvas.evaluate((element: HTMLCanvasElement) => {
      const pen = element.getContext('2d')!;
      const { data } = pen.getImageData(0, 0, element.width, element.height);
      const isBlack = (at: number) => !data[at] && !data[at + 1] && !data[at + 2];
      const [heading, names] = [200, element.height].map(height => pen.getImageData(0, 0, 200, height).data.join());
      return { hasBlack: data.some((_, at) => at % 4 === 0 && isBlack(at)), heading, names, drawn: element.toDataURL() };
    });
    await app.look('annotated-table');
    await tap(app, 'Back');
    await expect(app.page.locator('annotationPage')).toHaveCount(0);
    return picture;
  };
  const atTop = await takePicture();
  expect(atTop.hasBlack).toBe(false);
  await app.front.locator('data-table').evaluate(element => element.scrollBy(200, 0));
  const aside = await takePicture();
  expect([aside.names === atTop.names, aside.drawn === atTop.drawn]).toEqual([true, false]);
  await app.front.locator('data-table').evaluate(async element => {
    while (!element.querySelector('[aria-rowindex="200"]')) {
      element.scrollBy(0, 1000);
      await new Promise(requestAnimationFrame);
    }
  });
  const below = await takePicture();
  expect([below.heading === atTop.heading, below.names === atTop.names, below.hasBlack]).toEqual([true, false, false]);
  await expect(app.front.locator('[aria-rowindex="200"]'), 'Nobody loses their place').toBeVisible();
});

test('a contest shows its layouts, the trend of a measure and the team with its report', async ({ app }) => {
  await openWidget(app, 'Sales cup', 'Your figures');
  await tap(app, 'Trend of Revenue');
  await expect(app.front.locator('chart-view').getByRole('listitem').first()).toBeAttached();
  await expect(app.front.getByRole('button', { name: 'Share' })).toHaveCount(0);
  await app.look('contest-trend');
  await tap(app, 'Back');
  await expect(app.page.locator('widget-linked-analysis-page')).toHaveCount(0);
  await tap(app, 'Back');
  await expect(app.page.locator('widget-page')).toHaveCount(0);
  await app.look('contest-first');
  for (const name of ['On the way to gold', 'Share of your target', 'Actual and target', 'Rewards within reach']) {
    await app.scrollTo(card(app, name));
    await card(app, name).scrollIntoViewIfNeeded();
    await expect(card(app, name).locator('chart-view')).toHaveCount(2);
    await app.look(`contest-${name.split(' ')[0]}`);
  }

  await card(app, 'Your team').getByRole('button', { name: 'Your team', exact: true }).click();
  await expect(app.front.locator('widget th')).toHaveText(['Name', 'Revenue', 'Orders', 'Reward']);
  await app.look('contest-team');
  const names = await app.front.locator('tbody td:first-child').allInnerTexts();
  const { rows } = await savedWorkbook(app, () => fromMenu(app, 'Export'));
  expect(rows.slice(1, names.length + 1).map(([name]) => name)).toEqual(names);
});

test('the drawing on a card is saved as a picture under the name of its widget', async ({ app }) => {
  await app.signIn('manager');
  await openDashboard(app, 'Sales');
  await card(app, 'Revenue by region').getByRole('button', { name: 'Export or annotate' }).click();
  await app.page.locator('ion-popover').getByRole('button', { name: 'Annotate' }).click();
  await expect(app.page.locator('#drawingArea canvas')).toHaveAttribute('width');
  const [download] = await Promise.all([app.page.waitForEvent('download'), tap(app, 'Save')]);
  expect(download.suggestedFilename()).toMatch(/^Revenue_by_region_\d+\.png$/);
  expect(readFileSync(await download.path(), 'latin1').slice(1, 4)).toBe('PNG');
  await expect(app.page.locator('annotationPage')).toHaveCount(0);
});
