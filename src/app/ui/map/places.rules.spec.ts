/*
 * Lays out a few real towns on a small screen, with the sight that sightOf finds for them, and
 * checks positions, sizes and names.
 */
import { drawnPlaces, type MapPlace, nearest, sightOf } from './places.rules';

const size = { width: 320, height: 300 };
const place = (name: string, lat: number, lng: number, radius?: number): MapPlace => ({ name, lat, lng, radius, lines: [] });
const draw = (...places: MapPlace[]) => drawnPlaces(places, sightOf(places, size), size);

it('begins with every place in sight, and not too near to a single one', () => {
  for (const { x, y } of draw(place('Oslo', 59.9, 10.7), place('Madrid', 40.4, -3.7), place('Sydney', -33.9, 151.2))) {
    expect(Math.abs(x - 160)).toBeLessThan(130);
    expect(Math.abs(y - 150)).toBeLessThan(120);
  }
  // A single place has no extent, so the scale is infinite and only the limit holds the zoom.
  expect(sightOf([place('Oslo', 59.9, 10.7)], size).zoom).toBe(nearest);
});

it('measures a radius in metres', () => {
  // At 60 degrees north a degree of longitude is half of 111,320 metres, so the circle just
  // reaches East.
  const [west, east] = draw(place('West', 60, 0, 55_660), place('East', 60, 1));
  expect(west.diameter! / 2).toBeCloseTo(east.x - west.x, 0);
});

it('leaves out a name that would lie on another', () => {
  const names = draw(place('Hamburg', 53.55, 9.99, 1), place('Altona', 53.55, 9.93, 1), place('Milan', 45.5, 9.2, 1));
  // Whoever comes first keeps the name: Altona finds Hamburg's already there.
  expect(names.map(({ isNamed }) => isNamed)).toEqual([true, false, true]);
});

it("writes no name across its circle's edge", () => {
  const [wide, narrow, marker] = draw(
    place('Oslo', 60, 10, 300_000),
    place('Marseille', 43, 5, 100_000),
    place('Rome', 42, 12),
  );
  expect(wide.nameTop).toBeLessThan(0);
  expect(narrow.nameTop).toBeGreaterThan(narrow.diameter! / 2);
  expect(marker.nameTop).toBe(2);
});
