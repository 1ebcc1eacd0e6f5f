import { between } from '@core/values/numbers';
import type { Point } from '@device/places.records';

/** A place on the map of the whole world, in points of the screen. */
export interface Spot {
  x: number;
  y: number;
}

export const staticMaps = 'https://maps.googleapis.com/maps/api/staticmap';

/** Streets can be told apart, and a few of them are seen at once. */
export const zoom = 16;
const worldSize = 256 * 2 ** zoom;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function toSpot({ lat, lng }: Point): Spot {
  const sine = Math.sin(radians(between(lat, -85, 85)));
  return {
    x: (lng / 360 + 0.5) * worldSize,
    y: (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * worldSize,
  };
}

export function toPoint({ x, y }: Spot): Point {
  const round = (degrees: number) => Math.round(degrees * 1e6) / 1e6;
  const slope = Math.PI * (1 - (2 * between(y, 0, worldSize)) / worldSize);
  const turns = x / worldSize;
  return { lat: round((Math.atan(Math.sinh(slope)) * 180) / Math.PI), lng: round((turns - Math.floor(turns) - 0.5) * 360) };
}

const blockSize = 84;

/** Old towns lie askew: by so many degrees. */
export const tilt = -14;

/** Looks like chance, and is the same each time. */
function chance(a: number, b: number): number {
  const mixed = Math.sin(a * 127.1 + b * 311.7) * 43758.5453;
  return mixed - Math.floor(mixed);
}

/** Where the street of this number runs, and half its width: every fourth is an avenue. */
const street = (number: number, direction: number) => ({
  at: (number + 0.6 * chance(number, direction)) * blockSize,
  half: number % 4 === 0 ? 7 : 3.5,
});

/** Whole numbers from one to the other. */
const numbers = (first: number, last: number) =>
  Array.from({ length: Math.floor(last) - Math.floor(first) + 1 }, (_, index) => Math.floor(first) + index);

interface StreetPlan {
  blocks: string;
  parks: string;
  water: string;
  /** Roads from one part of the town to another, across everything else. */
  roads: string;
}

/**
 * A town that does not exist, as paths around a spot, to be turned by the tilt. The same spot always looks the same, so
 * that the town moves with the map.
 */
export function streetPlan(spot: Spot, size: { width: number; height: number }): StreetPlan {
  const [sine, cosine] = [Math.sin(radians(-tilt)), Math.cos(radians(-tilt))];
  const x = spot.x * cosine - spot.y * sine;
  const y = spot.x * sine + spot.y * cosine;
  const across = (size.width * cosine + size.height * sine) / 2;
  const down = (size.width * sine + size.height * cosine) / 2;

  const plan = { blocks: '', parks: '', water: '', roads: '' };
  for (const column of numbers((x - across) / blockSize - 1, (x + across) / blockSize)) {
    const [left, right] = [street(column, 1), street(column + 1, 1)];
    const isCanal = ((column % 11) + 11) % 11 === 5;
    for (const row of numbers((y - down) / blockSize - 1, (y + down) / blockSize)) {
      const [top, bottom] = [street(row, 2), street(row + 1, 2)];
      const box = [left.at + left.half - x, top.at + top.half - y, right.at - right.half - x, bottom.at - bottom.half - y];
      const [x1, y1, x2, y2] = box.map(Math.round);
      const kind = isCanal ? 'water' : chance(column, row) < 0.12 ? 'parks' : 'blocks';
      plan[kind] += `M${x1} ${y1}H${x2}V${y2}H${x1}Z`;
    }
  }
  const [apart, slope] = [7.3 * blockSize, 0.6];
  for (const road of numbers((x - across - slope * (y + down)) / apart, (x + across - slope * (y - down)) / apart + 1)) {
    const [start, end] = [-down, down].map(edge => Math.round(road * apart + slope * (y + edge) - x));
    plan.roads += `M${start} ${Math.round(-down)}L${end} ${Math.round(down)}`;
  }
  return plan;
}
