// The signed-in start on a slow phone, in turns with that of an earlier commit: times alone say more about the machine.
import { startSampleServer } from '../../sample-server/server';
import { baseline, buildBaseline } from '../../tools/baseline.mjs';
import { app, middle, openPhone, print, signIn, slow, specimens } from './phone';

const rounds = 9;

interface Start {
  time: number;
  longestTask: number;
  scripts: number;
}

const servers = [await startSampleServer({ port: 0, app, withControls: true, ...specimens })];
const folder = buildBaseline();
if (folder) {
  const earlier: { startSampleServer: typeof startSampleServer } = await import(`${folder}/sample-server/server.ts`);
  servers.push(await earlier.startSampleServer({ port: 0, app: `${folder}/dist/app`, withControls: true }));
} else {
  console.log(`This clone's history lacks commit ${baseline}: the start is compared with nothing.`);
}

const { browser, context } = await openPhone();
for (const { address } of servers) {
  const page = await context.newPage();
  await signIn(page, address, 'employee');
  // Only one window at a time holds the database.
  await page.close();
  // From now on the answers come too late to help: what shows is what was stored.
  await context.request.post(`${address}/control/fault`, { data: { path: '/epms/v1', delay: 5000 } });
}

const starts = servers.map((): Start[] => []);
for (let round = 0; round < rounds; round++)
  for (const [index, { address }] of servers.entries()) starts[index].push(await start(address));

const medians = (figure: keyof Start) => starts.map(all => Math.round(middle(all.map(one => one[figure]))));
const both = ([now, then]: number[], unit = '') => `${now}${unit}` + (folder ? ` (${baseline}: ${then}${unit})` : '');
const [now, then] = medians('time');
print('Open, signed in, to the first stored card', both([now, then], ' ms'));
if (folder) print(`In times of commit ${baseline} (at most 0.8)`, (now / then).toFixed(2));
print('Longest task until then', both(medians('longestTask'), ' ms'));
print('Scripts loaded until then (their weight: npm run build)', both(medians('scripts')));

await browser.close();
for (const server of servers) await server.close();

async function start(address: string): Promise<Start> {
  const page = await context.newPage();
  const session = await slow(page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  await page.addInitScript(tellOfFirstCard);
  const told = page.waitForEvent('console', message => message.text().startsWith('{"time"'));
  await page.goto(address, { waitUntil: 'commit' });
  const figures: Start = JSON.parse((await told).text());
  await page.close();
  return figures;
}

/** Runs in the page and goes by its clock: asking from outside would slow it, and hear of the card late. */
function tellOfFirstCard() {
  const tasks = new PerformanceObserver(() => undefined);
  new MutationObserver(async (_, changes) => {
    const card = document.querySelector('thread-card article');
    if (!card) return;
    changes.disconnect();
    while (!card.checkVisibility({ opacityProperty: true })) await new Promise(requestAnimationFrame);
    await new Promise(painted => new IntersectionObserver(painted).observe(card));
    const time = performance.now();
    tasks.observe({ type: 'longtask', buffered: true });
    const longestTask = Math.max(0, ...tasks.takeRecords().map(({ duration }) => duration));
    const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js')).length;
    console.log(JSON.stringify({ time, longestTask, scripts }));
  }).observe(document, { childList: true, subtree: true });
}
