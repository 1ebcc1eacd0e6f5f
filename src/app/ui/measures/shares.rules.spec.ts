/*
 * Checks that arcs drops what cannot be drawn, cuts 140 to 100 and halves two full shares.
 */
import { arcs } from './shares.rules';

it.each([
  [
    [30, 20],
    ['0+30', '30+20'],
  ],
  [[null, NaN, -5, 40], ['0+40']],
  [[140], ['0+100']],
  [
    [100, 100],
    ['0+50', '50+50'],
  ],
])('shares of %j are drawn as %j', (values, drawn) => {
  expect(arcs(values.map(value => ({ value }))).map(({ start, length }) => `${start}+${length}`)).toEqual(drawn);
});
