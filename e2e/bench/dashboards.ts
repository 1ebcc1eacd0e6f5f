// Figures of the dashboards on a slow phone.
import { rmSync, writeFileSync } from 'node:fs';
import type { Locator, Page } from '@playwright/test';
import { build } from 'esbuild';
import { analytics } from '../../sample-server/analytics/analytics.state';
import { levels, measures } from '../../sample-server/analytics/cube';
import { periods, type Widget } from '../../sample-server/analytics/widgets';
import { startSampleServer } from '../../sample-server/server';
import { app, middle, openPhone, print, rounds, signIn, slow } from './phone';

const chartsOnScreen = 2;
const rows = 1000;

const server = await startSampleServer({ port: 0, app });
const { browser, context } = await openPhone();
publishDashboards();
await buildLibraryPage();

const first = await context.newPage();
await signIn(first, server.address, 'manager');
await (await dashboardEntry(first)).click();
await first.locator('nav[aria-busy=false]').waitFor({ timeout: 120_000 });
// Only one window at a time holds the database.
await first.close();

// Nothing changes on the server, so no section is fetched again: what shows is what was stored.
const times = { app: [] as number[], library: [] as number[], sort: [] as number[] };
let drawn = 0;
for (let round = 0; round < rounds; round++) {
  const alone = await context.newPage();
  await alone.goto(`${server.address}/library.html`);
  await slow(alone);
  times.library.push(await fromTap(alone.getByRole('button'), 'body.drawn'));
  await alone.close();

  const page = await context.newPage();
  await page.goto(server.address);
  const entry = await dashboardEntry(page);
  await page.waitForTimeout(1000);
  await slow(page);
  times.app.push(await fromTap(entry, 'page-dashboard chart-view svg path'));
  await page.waitForTimeout(1000);
  drawn = await page.locator('page-dashboard widget').count();

  await page.getByRole('tab', { name: 'Orders' }).click();
  await page.locator('data-table').click();
  const heading = page.locator('#transTable').getByRole('button', { name: 'Revenue' });
  await heading.waitFor();
  await page.waitForTimeout(1500);
  times.sort.push(await fromTap(heading, '#transTable th[aria-sort=ascending]'));
  await page.close();
}

const [inApp, inLibrary] = [middle(times.app), middle(times.library)];
print('Tap to the first stored chart of 20 widgets', `${inApp} ms`);
print(`The chart library alone, loading and drawing ${chartsOnScreen} charts`, `${inLibrary} ms`);
print('The first in times of the second (at most 1.3)', (inApp / inLibrary).toFixed(2));
print('Widgets drawn before any scrolling', `${drawn}`);
print(`Sorting a table of ${rows} rows (under 200 ms)`, `${middle(times.sort)} ms`);

await browser.close();
await server.close();
for (const file of ['library.html', 'library.js']) rmSync(`${app}/${file}`);

async function dashboardEntry(page: Page): Promise<Locator> {
  await page.locator('#moreTab').click();
  return page.getByRole('button', { name: 'Dashboard' });
}

/** Milliseconds from a tap until a frame that holds this has been painted, by the page's own clock. */
function fromTap(target: Locator, selector: string): Promise<number> {
  return target.evaluate(async (element: HTMLElement, wanted) => {
    const started = performance.now();
    element.click();
    do await new Promise(requestAnimationFrame);
    while (!document.querySelector(wanted));
    await new Promise(painted => setTimeout(painted));
    return Math.round(performance.now() - started);
  }, selector);
}

function publishDashboards() {
  const by = [levels.region, levels.product, levels.team, levels.channel];
  const chart = (index: number): Widget => ({
    name: `Chart ${index + 1}`,
    measures: [measures.revenue],
    by: by[index % by.length],
  });
  const state = analytics(server.world);
  const table = state.dashboards.flatMap(({ widgets }) => widgets).find(({ top }) => top === rows)!;
  state.dashboards = [];
  state.publish({ id: 1, name: 'Charts', widgets: Array.from({ length: 20 }, (_, index) => chart(index)) });
  state.publish({ id: 2, name: 'Orders', config: periods(), widgets: [table] });
}

/** A page with nothing but the library's parts for column charts, loaded by a tap. */
async function buildLibraryPage() {
  const contents = `
    import { BarChart } from 'echarts/charts';
    import { GridComponent, TooltipComponent } from 'echarts/components';
    import { init, use } from 'echarts/core';
    import { SVGRenderer } from 'echarts/renderers';
    use([BarChart, GridComponent, TooltipComponent, SVGRenderer]);
    for (let chart = 0; chart < ${chartsOnScreen}; chart++)
      init(document.body.appendChild(document.createElement('div')), null, { renderer: 'svg', width: 324, height: 220 }).setOption({
        animation: false,
        xAxis: { data: ['Central', 'North', 'South', 'West'] },
        yAxis: {},
        series: [{ type: 'bar', data: [1380000, 1180000, 690000, 980000] }],
      });
    document.body.className = 'drawn';`;
  await build({
    stdin: { contents, resolveDir: import.meta.dirname },
    bundle: true,
    minify: true,
    format: 'esm',
    outfile: `${app}/library.js`,
  });
  writeFileSync(`${app}/library.html`, `<!doctype html><button onclick="import('./library.js')">Draw</button>`);
}
