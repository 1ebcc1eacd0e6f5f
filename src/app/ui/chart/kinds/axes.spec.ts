/*
 * Checks how the figures on columns give way as the columns get narrower.
 */
import { expect, it } from 'vitest';
import type { ChartDescription } from '../chart-description';
import { draw } from './axes';

const columns = (count: number): ChartDescription => ({
  chart: { type: 'column' },
  series: [{ name: 'Sales', data: Array.from({ length: count }, (_, index) => ({ name: `${index}`, y: 1, label: '48,030' })) }],
});

// The one axis takes 48 of the 326 pixels. The other 278 leave a column about 56, 14 or 6 pixels,
// for 5, 20 or 50 of them.
it.each([
  [5, 'upright'],
  [20, 'on end'],
  [50, 'nowhere'],
])('of %i columns the figures stand %s', (count, stand) => {
  const view = { width: 326, height: 300, isLive: true, from: 0, zoom: 1 };
  const [{ data }] = draw(columns(count), view).series as unknown as {
    data: { label: { show: boolean; rotate?: number } }[];
  }[];
  const { show, rotate } = data[0].label;
  expect(show ? (rotate ? 'on end' : 'upright') : 'nowhere').toBe(stand);
});
