/*
 * Places the shapes of a bullet chart by hand, in pixels, from the first point of the first series
 * and the first value axis. The track and its bands lie at the bottom, then the bar with its own
 * target and label, then the marks of the labelled targets. Only the group of the bar carries a
 * position, that of the single point.
 */
import { between } from '@core/values/numbers';
import { type Draw, textWidth, widest } from './look';
import { apart, box, figures, stroke, tagHeight, text, twoLines } from './shapes';

const thickness = 24;
const edge = 4;

/** One lying bar with a mark at its target, or with labelled targets above and below it by turns. */
export const draw: Draw = ({ series, yAxis = [] }, { width, height }) => {
  const [point] = series[0].data;
  // Without a limit the axis ends a tenth beyond the larger of value and target, 110 for 80 and
  // 100, and at 100 if both are zero.
  const { plotLines = [], plotBands = [], max = Math.max(point.y ?? 0, point.target ?? 0) * 1.1 || 100 } = yAxis[0] ?? {};
  // Values beyond the axis stop at its ends. On a width of 308, half of the limit lies at 4 + 0.5
  // * 300 = 154.
  const xOf = (value: number) => edge + between(value / max, 0, 1) * (width - 2 * edge);
  const middle = height / 2 + (point.label ? 8 : 0);
  const top = middle - thickness / 2;

  const track = [
    box(edge, top, width - 2 * edge, thickness, '#DCDCDC', 6),
    ...plotBands.map(({ from, to, color }) => box(xOf(from), top + thickness + 2, xOf(to) - xOf(from), 4, color)),
  ];
  const end = xOf(point.y ?? 0);
  const bar: object[] = [box(edge, top, end - edge, thickness, point.color, 6)];
  if (point.target !== undefined) bar.push(box(xOf(point.target) - 1.5, top - 5, 3, thickness + 10, '#000'));
  if (point.label) {
    const half = textWidth(point.label, 13) / 2;
    bar.push(text(point.label, between(end - half, half + edge, width - half), top - 16, { fontSize: 13, fontWeight: 700 }));
  }

  // Even positions go below the bar and odd ones above it, which leaves neighbours more room.
  const tags = plotLines.map((line, index) => {
    const away = index % 2 ? -1 : 1;
    return {
      line,
      away,
      width: widest([line.name, line.text]),
      x: xOf(line.value),
      y: middle + away * (thickness + tagHeight / 2 + 4),
    };
  });
  // Tags may be moved sideways to keep them apart, so the stroke is placed by the value itself and
  // stays true.
  const marks = apart(tags, width).flatMap(({ line, away, x, y }) => {
    const at = xOf(line.value);
    const across = [
      [at, middle - (away * thickness) / 2],
      [at, middle + away * (line.isActual ? thickness / 2 + 4 : thickness)],
    ];
    const pointer = line.isActual ? [text(away > 0 ? '▲' : '▼', at, middle + away * (thickness - 3), { fontWeight: 700 })] : [];
    return [
      stroke(across, '#000', line.isActual ? { lineWidth: 3 } : { lineWidth: 2, lineDash: [2, 2] }),
      ...pointer,
      ...twoLines(line.name, line.text, x, y),
    ];
  });
  return { series: [figures([{ shapes: track }, { at: [0, 0], shapes: bar }, { shapes: marks }])] };
};
