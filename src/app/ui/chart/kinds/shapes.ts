import 'echarts/lib/chart/custom';
import { between } from '@core/values/numbers';
import { fontFamily, ink, lineHeight } from './look';

/** What the library has no series for is put together from plain shapes. With `at` they stand for a point. */
export interface Figure {
  at?: [number, number];
  shapes: object[];
}

export const figures = (all: Figure[]) => ({
  type: 'custom',
  coordinateSystem: 'none',
  emphasis: { disabled: true },
  data: all.map(({ at }) => ({ at, value: 0 })),
  renderItem: ({ dataIndex }: { dataIndex: number }) => ({ type: 'group', children: all[dataIndex].shapes }),
});

export const text = (words: string, x: number, y: number, style: object = {}) => ({
  type: 'text',
  style: { text: words, x, y, fontFamily, fontSize: 11, fill: ink.text, align: 'center', verticalAlign: 'middle', ...style },
});

export const box = (x: number, y: number, width: number, height: number, fill?: string, r = 0) => ({
  type: 'rect',
  shape: { x, y, width, height, r },
  style: { fill },
});

export const stroke = (points: number[][], color: string, style: object = {}) => ({
  type: 'polyline',
  shape: { points },
  style: { stroke: color, fill: null, lineWidth: 1, ...style },
});

/** A label of two lines, by its middle. */
interface Tag {
  x: number;
  y: number;
  width: number;
  /** Where it gives way to: -1 up, 1 down. */
  away: number;
}

export const tagHeight = 2 * lineHeight;

/** Moves labels into the chart, and each out of the way of those before it. */
export function apart<T extends Tag>(tags: T[], chartWidth: number): T[] {
  const placed: T[] = [];
  for (const tag of tags) {
    const moved = { ...tag, x: between(tag.x, tag.width / 2, chartWidth - tag.width / 2) };
    const touches = (other: Tag) =>
      Math.abs(other.x - moved.x) < (other.width + moved.width) / 2 + 6 && Math.abs(other.y - moved.y) < tagHeight + 2;
    while (placed.some(touches)) moved.y += 2 * tag.away;
    placed.push(moved);
  }
  return placed;
}

export const twoLines = (first: string, second: string, x: number, y: number, style: object = {}) => [
  text(first, x, y - lineHeight / 2, { fontWeight: 700, ...style }),
  text(second, x, y + lineHeight / 2, { fill: ink.soft, ...style }),
];
