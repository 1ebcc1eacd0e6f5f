/*
 * Draws each point as a slice whose height is its share of the total. Amounts become depths,
 * depths become half widths and heights, and the outlines built from these end up as figures of
 * one custom series. Labels stand in a column on the right, moved apart where they would overlap,
 * each joined to its slice by a line.
 */
import { sum } from '@core/values/numbers';
import { type Draw, ink, labelLines } from './look';
import { type Figure, figures, stroke, tagHeight, twoLines } from './shapes';

const labelRoom = 150;
const edge = 4;

/** Heights at which labels stand: each near its own, none on another or outside. */
function spread(wanted: number[], height: number): number[] {
  // One pass down pushes labels apart, one pass up brings them back from the lower edge. With tags
  // 28 high and a height of 100, wanted heights 10, 20, 90 become 14, 42, 90 and then 14, 42, 86.
  // This needs room for all tags, which `hasLabels` checks before the result is used.
  const placed = [...wanted];
  const order = wanted.map((_, index) => index).sort((a, b) => wanted[a] - wanted[b]);
  let free = tagHeight / 2;
  for (const index of order) free = (placed[index] = Math.max(placed[index], free)) + tagHeight;
  free = height - tagHeight / 2;
  for (const index of order.reverse()) free = (placed[index] = Math.min(placed[index], free)) - tagHeight;
  return placed;
}

/** A funnel or pyramid, cut into slices as high as their share. */
export const draw: Draw = ({ chart, series: [{ data }] }, { width, height }) => {
  const { neck = { width: 0, height: 0 }, reversed } = chart;
  const hasLabels = data.some(({ label }) => label) && data.length * tagHeight <= height;
  const widthAtTop = Math.min(width - 2 * edge - (hasLabels ? labelRoom : 0), 1.3 * height);
  const centre = (width - (hasLabels ? labelRoom : 0)) / 2;

  // A depth runs from 0 at the wide end to 1 at the narrow one.
  const bend = 1 - neck.height;
  const halfAt = (depth: number) => (widthAtTop / 2) * (1 - (1 - neck.width) * Math.min(1, depth / bend));
  const yAt = (depth: number) => edge + (reversed ? 1 - depth : depth) * (height - 2 * edge);
  const amounts = data.map(({ y }) => Math.max(0, y ?? 0));
  // Where all amounts are zero, 1 keeps the shares from being divided by zero.
  const total = sum(amounts) || 1;
  const depthOf = (count: number) => sum(amounts.slice(0, count)) / total;
  const middles = data.map((_, index) => (depthOf(index) + depthOf(index + 1)) / 2);
  const labelHeights = spread(middles.map(yAt), height);

  const slices = data.map((point, index): Figure => {
    const [from, to] = [depthOf(index), depthOf(index + 1)];
    // A slice that crosses the bend needs a corner there: with a neck height of 0.25, one from 0.6
    // to 0.9 turns at 0.75.
    const depths = from < bend && bend < to ? [from, bend, to] : [from, to];
    const side = (sign: number) => depths.map(depth => [centre + sign * halfAt(depth), yAt(depth)]);
    const shape = { points: [...side(1), ...side(-1).reverse()] };
    const slice = { type: 'polygon', shape, style: { fill: point.color, stroke: ink.paper, lineWidth: 1.5 } };
    if (!hasLabels || !point.label) return { at: [0, index], shapes: [slice] };

    const [x, y, own] = [centre + widthAtTop / 2 + 22, labelHeights[index], yAt(middles[index])];
    const connector = [
      [centre + halfAt(middles[index]) + 3, own],
      [x - 18, own],
      [x - 5, y],
    ];
    const words = twoLines(...labelLines(point), x, y, { align: 'left', width: width - x, overflow: 'truncate' });
    return { at: [0, index], shapes: [slice, stroke(connector, point.color!), ...words] };
  });
  return { series: [figures(slices)] };
};
