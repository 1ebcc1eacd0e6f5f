/*
 * Checks the choice of black or white on light and dark colours, and without a colour.
 */
import { expect, it } from 'vitest';
import { inkOn } from './look';

it.each([
  ['#14a898', '#000000'],
  ['#F5A623', '#000000'],
  ['rgb(64, 201, 86)', '#000000'],
  ['#3460ff', '#ffffff'],
  ['#8258e0', '#ffffff'],
  [undefined, '#000000'],
])('on %s is written in %s', (color, text) => expect(inkOn(color)).toBe(text));
