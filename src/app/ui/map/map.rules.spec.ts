/*
 * Checks toSpot and toPoint against each other and streetPlan against itself, without a stored
 * picture or path. The towns lie on both sides of the equator and of Greenwich, and one is close
 * to the date line.
 */
import { streetPlan, tilt, toPoint, toSpot } from './map.rules';

it.each([
  { lat: 53.5436, lng: 9.9666 },
  { lat: -33.8568, lng: 151.2153 },
  { lat: 0, lng: -179.99 },
])('finds the way back from the map: %o', place => {
  const back = toPoint(toSpot(place));
  expect(back.lat).toBeCloseTo(place.lat, 5);
  expect(back.lng).toBeCloseTo(place.lng, 5);
});

// The world is 16,777,216 points wide, so 100 points are about 0.0021 degrees: 179.9999 runs on to
// 180.00205, which is -179.99795.
it('goes on behind the date line', () => {
  const { x, y } = toSpot({ lat: 10, lng: 179.9999 });
  expect(toPoint({ x: x + 100, y }).lng).toBeCloseTo(-179.998, 3);
});

it('moves the same town when the map moves', () => {
  const here = toSpot({ lat: 53.5436, lng: 9.9666 });
  const corners = (x: number, y: number) =>
    [...streetPlan({ x: here.x + x, y: here.y + y }, { width: 400, height: 200 }).blocks.matchAll(/M(-?\d+) (-?\d+)/g)].map(
      ([, left, top]) => [Number(left), Number(top)],
    );
  // Along the streets, which lie askew.
  const [along, askew] = [30 * Math.cos((tilt * Math.PI) / 180), 30 * Math.sin((tilt * Math.PI) / 180)];
  const [before, after] = [corners(0, 0), corners(along, askew)];
  // In the turned plan the step is 30 to the left and nothing down. Both corners are rounded,
  // hence the play of 2.
  const stays = after.filter(([x, y]) => before.some(([left, top]) => Math.abs(left - 30 - x) < 2 && Math.abs(top - y) < 2));
  expect(stays.length).toBeGreaterThan(15);
  expect(stays.length).toBeGreaterThan(after.length * 0.8);
});
