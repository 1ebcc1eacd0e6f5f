/*
 * Draws a gauge from plain arcs, lines and texts, as the figures of one custom series. The room
 * that the target labels need decides the radius, and the radius and centre then place everything
 * else. Values become angles in `angleOf`, which the arcs, the marks and their labels share, so
 * they agree on where a value lies.
 */
import { between } from '@core/values/numbers';
import type { Pane } from '../chart-description';
import { type Draw, ink, textWidth, widest } from './look';
import { apart, figures, stroke, tagHeight, text, twoLines } from './shapes';

/** The value in the middle, smaller where it would touch the ring, and its unit under it. */
function middle({ text: value = '', unit, fontSize }: Pane, x: number, y: number, room: number) {
  // Text is shrunk but never enlarged: at size 40, a value 80 wide in a room of 60 is set at 30.
  const size = Math.floor(fontSize * Math.min(1, room / textWidth(value, fontSize)));
  if (!unit) return [text(value, x, y, { fontSize: size, fontWeight: 800 })];
  return [
    text(value, x, y - size / 2, { fontSize: size, fontWeight: 800 }),
    text(unit, x, y + size / 2 + 2, { fontSize: fontSize - 4, fill: ink.soft, width: room, overflow: 'truncate' }),
  ];
}

/** A ring or its upper half, filled up to the value, with the targets marked around it. */
export const draw: Draw = ({ pane: given, series, yAxis = [] }, { width, height }) => {
  const pane = given!;
  const { max = 100, plotLines = [], plotBands = [] } = yAxis[0] ?? {};
  const isHalf = pane.endAngle - pane.startAngle <= 180;
  const tagWidth = widest(plotLines.flatMap(line => [line.name, line.text]));
  const [beside, above] = plotLines.length ? [tagWidth + 20, 2.5 * tagHeight] : [2, 2];
  const r = Math.max(30, Math.min(width / 2 - beside, isHalf ? height - above - 16 : height / 2 - 2));
  // For a half ring, the labels above, the ring and 16 pixels below its centre are centred as one
  // block.
  const [cx, cy] = [width / 2, isHalf ? (height + r + above - 16) / 2 : height / 2];

  // The pane counts degrees from the top, the library from the right, hence the 90. On a pane from
  // -90 to 90, half of `max` gives -90, which points straight up; values over `max` stop at the
  // end.
  const angleOf = (value: number) =>
    ((pane.startAngle + between(value / max, 0, 1) * (pane.endAngle - pane.startAngle) - 90) * Math.PI) / 180;
  const spot = (value: number, radius: number) => [
    cx + radius * Math.cos(angleOf(value)),
    cy + radius * Math.sin(angleOf(value)),
  ];
  const arc = (from: number, to: number, color?: string, radius = r - pane.ringWidth / 2, lineWidth = pane.ringWidth) => ({
    type: 'arc',
    shape: { cx, cy, r: radius, startAngle: angleOf(from), endAngle: angleOf(to) },
    style: { stroke: color, fill: null, lineWidth, lineCap: lineWidth === pane.ringWidth ? 'round' : 'butt' },
  });

  // Each label is pushed outwards by half its own size, so that it grows away from the ring. Where
  // two would touch, the later one moves up.
  const tags = plotLines.map(line => {
    const own = widest([line.name, line.text]);
    const [x, y] = spot(line.value, r + 14);
    const angle = angleOf(line.value);
    return { line, width: own, away: -1, x: x + (Math.cos(angle) * own) / 2, y: y + (Math.sin(angle) * tagHeight) / 2 };
  });
  const marks = apart(tags, width).flatMap(({ line, x, y }) => [
    stroke(
      [spot(line.value, r - pane.ringWidth), spot(line.value, r + 11)],
      '#000',
      line.isActual ? { lineWidth: 3 } : { lineWidth: 2, lineDash: [2, 2] },
    ),
    ...twoLines(line.name, line.text, x, y),
  ]);

  const [point] = series[0].data;
  const track = [arc(0, max, pane.background), ...plotBands.map(({ from, to, color }) => arc(from, to, color, r + 4, 4))];
  const filling = (point.y ?? 0) > 0 ? [arc(0, point.y!, point.color)] : [];
  const words = middle(pane, cx, isHalf ? cy - pane.fontSize * 0.7 : cy, 1.6 * (r - pane.ringWidth));
  // Only the filling and the words carry `at`: the track and the marks stand for no point.
  return { series: [figures([{ shapes: track }, { at: [0, 0], shapes: [...filling, ...words] }, { shapes: marks }])] };
};
