// The signed-in start on a slow phone, in turns with that of a bare shell: times alone say more about the machine.
import { execSync } from 'node:child_process';
import { startSampleServer } from '../../sample-server/server';
import { app, middle, openPhone, print, signIn, slow, specimens } from './phone';

const rounds = 9;

interface Start {
  time: number;
  longestTask: number;
  scripts: number;
}

execSync('npx ng build --configuration production,shell', { stdio: ['ignore', 'ignore', 'inherit'] });
const server = await startSampleServer({ port: 0, app, withControls: true, ...specimens });
const shell = await startSampleServer({ port: 0, app: `${app}/../shell` });

const { browser, context } = await openPhone();
const first = await context.newPage();
await signIn(first, server.address, 'employee');
// Only one window at a time holds the database.
await first.close();
// From now on the answers come too late to help: what shows is what was stored.
await context.request.post(`${server.address}/control/fault`, { data: { path: '/epms/v1', delay: 5000 } });

const starts: Start[] = [];
const bare: Start[] = [];
for (let round = 0; round < rounds; round++) {
  starts.push(await start(server.address, 'thread-card article'));
  bare.push(await start(shell.address, 'page-rows ion-item'));
}

const median = (all: Start[], figure: keyof Start) => Math.round(middle(all.map(one => one[figure])));
const [time, bareTime] = [median(starts, 'time'), median(bare, 'time')];
print('Open, signed in, to the first stored card', `${time} ms`);
print('A bare shell with ten rows', `${bareTime} ms`);
print('The first in times of the second (at most 1.5)', (time / bareTime).toFixed(2));
print('Longest task until then', `${median(starts, 'longestTask')} ms (shell: ${median(bare, 'longestTask')} ms)`);
print('Scripts loaded until then (their weight: npm run build)', `${median(starts, 'scripts')}`);

await browser.close();
await Promise.all([server.close(), shell.close()]);

async function start(address: string, wanted: string): Promise<Start> {
  const page = await context.newPage();
  const session = await slow(page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  await page.addInitScript(tellWhenSeen, wanted);
  const told = page.waitForEvent('console', message => message.text().startsWith('{"time"'));
  await page.goto(address, { waitUntil: 'commit' });
  const figures: Start = JSON.parse((await told).text());
  await page.close();
  return figures;
}

/** Runs in the page and goes by its clock: asking from outside would slow it, and hear of the card late. */
function tellWhenSeen(wanted: string) {
  const tasks = new PerformanceObserver(() => undefined);
  new MutationObserver(async (_, changes) => {
    const element = document.querySelector(wanted);
    if (!element) return;
    changes.disconnect();
    while (!element.checkVisibility({ opacityProperty: true })) await new Promise(requestAnimationFrame);
    await new Promise(painted => new IntersectionObserver(painted).observe(element));
    const time = performance.now();
    tasks.observe({ type: 'longtask', buffered: true });
    const longestTask = Math.max(0, ...tasks.takeRecords().map(({ duration }) => duration));
    const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js')).length;
    console.log(JSON.stringify({ time, longestTask, scripts }));
  }).observe(document, { childList: true, subtree: true });
}
