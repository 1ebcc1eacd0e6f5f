// Figures of a long hub on a slow phone: scrolling, and what opening its threads leaves behind.
import { hub } from '../../sample-server/hub/hub.state';
import { startSampleServer } from '../../sample-server/server';
import { app, openPhone, print, signIn, slow, specimens, tasksDuring } from './phone';

const threads = 500;

const server = await startSampleServer({ port: 0, app, ...specimens });
const { browser, context } = await openPhone();

const first = await context.newPage();
await signIn(first, server.address, 'employee');
// Only one window at a time holds the database.
await first.close();

fillFeed();
const feed = await context.newPage();
await feed.goto(server.address);
await feed.locator('thread-card article').first().waitFor();
const toTop = () => feed.locator('page-home ion-content').evaluate((content: HTMLIonContentElement) => content.scrollToTop(0));
/** So many points with each frame, until the list has had no more for a while. Gives how far that was. */
const scrollToEnd = (step: number) =>
  feed.locator('page-home ion-content').evaluate(async (content: HTMLIonContentElement, step) => {
    const element = await content.getScrollElement();
    for (let still = 0; still < 120;) {
      element.scrollTop += step;
      await new Promise(done => requestAnimationFrame(done));
      still = element.scrollTop + element.clientHeight < element.scrollHeight - 10 ? 0 : still + 1;
    }
    return element.scrollTop;
  }, step);

// In leaps, so that all pages are loaded but most cards are still to be made.
await scrollToEnd(5000);
await toTop();
await slow(feed);
await feed.waitForTimeout(1000);
let depth = 0;
const scrolling = await tasksDuring(feed, async () => (depth = await scrollToEnd(40)));
const [longest] = scrolling;
print(`Longest task while scrolling ${threads} threads (${Math.round(depth / 844)} screens)`, `${Math.round(longest.time)} ms`);
print('Of that, the browser collected garbage for', `${Math.round(longest.collecting)} ms`);
print('Longest without that', `${Math.round(Math.max(...scrolling.map(({ time, collecting }) => time - collecting)))} ms`);
print('Tasks over 50 ms meanwhile', `${scrolling.filter(({ time }) => time > 50).length} of ${scrolling.length}`);

const memory = await context.newCDPSession(feed);
await memory.send('Emulation.setCPUThrottlingRate', { rate: 1 });
const used = async () => {
  await memory.send('HeapProfiler.collectGarbage');
  return (await memory.send('Runtime.getHeapUsage')).usedSize / 1e6;
};
const open = async (times: number) => {
  for (let time = 0; time < times; time++) {
    await feed.locator('[id^=commentBttn_]').first().click();
    await feed.locator('comments').waitFor();
    await feed.getByRole('button', { name: 'Back', exact: true }).click();
    await feed.locator('comments').waitFor({ state: 'detached' });
  }
};
await toTop();
await open(5);
const before = await used();
await open(50);
print('Memory before and after fifty pages', `${before.toFixed(1)} MB, ${(await used()).toFixed(1)} MB`);

await browser.close();
await server.close();

/** Copies of what the sample company has in its feed, so that every kind of card comes by. */
function fillFeed() {
  const { world } = server;
  const me = world.byUsername('employee')!;
  const kinds = hub(world).threadsOf(me);
  for (let number = kinds.length; number < threads; number++) {
    const { id, rootParentId = id, ...thread } = kinds[number % kinds.length];
    hub(world).tell([me], { ...thread, rootParentId, isPinned: false, createdOn: world.now() - number * 3_600_000 });
  }
}
