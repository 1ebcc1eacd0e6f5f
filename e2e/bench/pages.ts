// How soon the main pages of each feature show on a slow phone, and what they leave behind.
import type { CDPSession, Locator, Page } from '@playwright/test';
import { startSampleServer } from '../../sample-server/server';
import { backToHub, type Door, doors, walkUpTo } from './doors';
import { app, openPhone, print, rounds, signIn, slow } from './phone';

const limit = 400;
/** Nobody taps sooner after a screen has come. */
const glance = 500;

/** Each object is a run of numbers in `nodes`, one for each field. */
interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  nodes: number[];
}

const server = await startSampleServer({ port: 0, app });
const { browser, context } = await openPhone();
const first = await context.newPage();
await signIn(first, server.address, 'manager');
// Only one window at a time holds the database.
await first.close();

await measureTimes();
await measureMemory();

await browser.close();
await server.close();

async function measureTimes() {
  console.log('A page shows with the first painted frame of its entrance that holds its title; its content has come when');
  console.log('nothing in sight says that it loads. Before each first opening the app is started anew.');
  print('From the tap, in ms', columns('shows', 'content', 'again'));
  const firsts: number[] = [];
  for (const door of doors) {
    const page = await start();
    const { shows, content } = await openSlowly(page, door);
    await backToHub(page);
    const again = await openSlowly(page, door);
    await page.close();
    firsts.push(shows);
    print(`${door.feature}: ${door.page}`, columns(shows, content, again.shows));
  }
  print(`Slowest first opening (within ${limit} ms)`, `${Math.max(...firsts)} ms`);
  print('Pages that take longer', `${firsts.filter(time => time > limit).length} of ${doors.length}`);
}

async function measureMemory() {
  // To be through sooner, the processor is not slowed and the pages do not slide.
  const page = await start('reduce');
  const session = await context.newCDPSession(page);
  const kept = [];
  for (let round = 1; round <= rounds; round++) {
    for (const door of doors) {
      await open(page, door, await walkUpTo(page, door));
      await backToHub(page);
    }
    if (round === 1 || round === rounds) kept.push(await whatIsKept(session));
  }
  print(`Kept after opening and leaving all ${doors.length}`, columns('once', `${rounds} times`, 'growth'));
  for (const [name, once] of Object.entries(kept[0])) {
    const atLast = kept[1][name];
    print(name, columns(once, atLast, `${(100 * (atLast / once - 1)).toFixed(1)} %`));
  }
}

async function start(reducedMotion?: 'reduce'): Promise<Page> {
  const page = await context.newPage();
  await page.emulateMedia({ reducedMotion });
  await page.goto(server.address);
  await page.locator('thread-card article').first().waitFor();
  await page.waitForTimeout(glance);
  return page;
}

async function openSlowly(page: Page, door: Door) {
  const target = await walkUpTo(page, door);
  const session = await slow(page);
  await page.waitForTimeout(glance);
  const times = await open(page, door, target);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return times;
}

async function open(page: Page, door: Door, target: Locator) {
  const watch = await page.evaluateHandle(watchNextTap, door.page);
  await target.tap();
  const times = await watch.evaluate(({ times }) => times);
  await watch.dispose();
  return times;
}

/** Runs in the page and goes by its clock: asking from outside would slow it, and hear of the frame late. */
function watchNextTap(name: string) {
  const tap = new Promise<Event>(tapped => addEventListener('pointerup', tapped, { once: true, capture: true }));
  const times = tap.then(async ({ timeStamp }) => {
    let shows = 0;
    while (performance.now() - timeStamp < 20_000) {
      await new Promise(requestAnimationFrame);
      const page = document.querySelector(`${name}:not(.ion-page-invisible)`);
      const title = page?.querySelector('h1');
      if (!page || !title?.textContent.trim() || !title.checkVisibility({ visibilityProperty: true })) continue;
      const loads = [...page.querySelectorAll('[role=status]:is([aria-label=Loading], .card)')].some(
        sign => sign.checkVisibility() && sign.getBoundingClientRect().top < innerHeight,
      );
      await new Promise(painted => setTimeout(painted));
      const time = Math.round(performance.now() - timeStamp);
      shows ||= time;
      if (!loads) return { shows, content: time };
    }
    throw new Error(`${name} ${shows ? 'still loads' : 'does not show'}`);
  });
  return { times };
}

async function whatIsKept(session: CDPSession): Promise<Record<string, number>> {
  await new Promise(settled => setTimeout(settled, glance));
  // Elements go with one collection, and what only they held with the next.
  for (let pass = 0; pass < 3; pass++) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters');
  const code = await compiledCode(session);
  return {
    'Heap after collecting garbage, in kB (within 10 %)': Math.round(usedSize / 1000),
    '  code that the browser has compiled': Math.round(code / 1000),
    "  the rest: the app's own data": Math.round((usedSize - code) / 1000),
    'DOM nodes': nodes,
    Listeners: jsEventListeners,
  };
}

/** In bytes. The browser compiles what runs often once more, for speed, and keeps that on the heap as well. */
async function compiledCode(session: CDPSession): Promise<number> {
  let text = '';
  const add = ({ chunk }: { chunk: string }) => (text += chunk);
  session.on('HeapProfiler.addHeapSnapshotChunk', add);
  await session.send('HeapProfiler.takeHeapSnapshot');
  session.off('HeapProfiler.addHeapSnapshotChunk', add);

  const { snapshot, nodes }: HeapSnapshot = JSON.parse(text);
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size, code] = [fields.indexOf('type'), fields.indexOf('self_size'), types[0].indexOf('code')];
  let bytes = 0;
  for (let node = 0; node < nodes.length; node += fields.length) if (nodes[node + type] === code) bytes += nodes[node + size];
  return bytes;
}

function columns(...values: (string | number)[]): string {
  return values.map(value => String(value).padStart(9)).join('');
}
