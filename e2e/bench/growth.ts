// The longest time for which one tap, key or scroll blocks a slow phone, as a company grows.
import { startSampleServer } from '../../sample-server/server';
import { cases } from './growth-cases';
import { app, openPhone, print, signIn, slow, slowdown, tasksDuring } from './phone';

/** In ms, for each size. */
const limits = { 1: 200, 10: 200, 100: 500 };
const sizes = Object.keys(limits).map(Number) as (keyof typeof limits)[];

/** `npx tsx e2e/bench/growth.ts team 100` takes one case and one size, once the app is built. */
const [named = '', only] = process.argv.slice(2);
/** With `BUSY=1`, on a machine that does other things too, the processor's time counts in place of the clock's. */
const isBusy = !!process.env['BUSY'];

const columns = (values: (string | number)[]) => values.map(value => String(value).padStart(9)).join('');
print('Longest block in ms, with so many times as much as in the sample', columns(sizes));

const rows = new Map<string, Partial<Record<number, number>>>();
for (const [name, { user = 'manager', grow, walk }] of Object.entries(cases)) {
  if (!name.includes(named)) continue;
  const steps = new Set<string>();
  for (const size of sizes) {
    if (only && size !== Number(only)) continue;
    const server = await startSampleServer({ port: 0, app });
    const { browser, context } = await openPhone();
    const page = await context.newPage();
    grow(server.world, size);
    await signIn(page, server.address, user);
    if (!isBusy) await slow(page);
    let requests = 0;
    page.on('request', request => void (requests += Number(request.resourceType() === 'fetch')));
    try {
      await walk(page, async (step, act) => {
        const [label, before] = [`${name}: ${step}`, requests];
        steps.add(label);
        const tasks = await tasksDuring(page, async () => {
          await act();
          // What the last answer or frame sets off belongs to it.
          await page.waitForTimeout(1000);
        });
        const longest = Math.round(Math.max(...tasks.map(({ time, cpu }) => (isBusy ? slowdown * cpu : time))));
        rows.set(label, { ...rows.get(label), [size]: longest });
        const elements = await page.evaluate(() => document.querySelectorAll('*').length);
        if (only) print(label, `${longest} ms, ${elements} elements, ${requests - before} requests`);
      });
    } catch (failure) {
      console.log(`${name} at ${size}: ${String(failure).split('\n')[0]}`);
    }
    await browser.close();
    await server.close();
  }
  for (const step of steps) {
    const times = rows.get(step) ?? {};
    const isOver = sizes.some(size => times[size]! > limits[size]);
    print(step, columns(sizes.map(size => times[size] ?? '-')) + (isOver ? '  over' : ''));
  }
}
