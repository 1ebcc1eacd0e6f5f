/*
 * Draws a plan as rows of tasks under a time axis, with a dashed line for today. The library calls
 * `bar` for each task and `now` for the line, and again as the sliders move; both turn times into
 * pixels through the scales they are given. As they draw freely, they keep themselves inside the
 * plot. Every point must have a task.
 */
import dayjs from 'dayjs';
import { formatMoment } from '@core/dates/moments';
import 'echarts/lib/component/dataZoom';
import 'echarts/lib/component/grid';
import { between } from '@core/values/numbers';
import { axisText, type Draw, ink, sideLabels, slider } from './look';
import { box, stroke, text } from './shapes';

const day = 86_400_000;
const thickness = 20;

/** The axis counts in days of UTC, wherever the phone is. */
const dayAt = (time: number) => new Date(time).toISOString().slice(0, 10);

/**
 * The day as written in UTC is read again as a local date, so that formatting can't shift it to a
 * neighbouring day. 2 March is named by day and month, 1 March by month alone, 1 January by its
 * year.
 */
export function tickName(time: number): string {
  const tick = dayjs(dayAt(time));
  return formatMoment(tick, tick.date() > 1 ? 'D MMM' : tick.month() ? 'MMM' : 'YYYY');
}

interface Plot {
  coordSys: { x: number; y: number; width: number; height: number };
  dataIndex: number;
}

interface Scales {
  coord(value: number[]): number[];
}

/**
 * The tasks of a plan as bars in time, each filled as far as it is done. `max` of the value axis is the last task seen at
 * first.
 */
export const draw: Draw = ({ series: [{ data }], yAxis, today }, { width, isLive }) => {
  const names = data.map(({ name = '' }) => name);
  const [first, last] = [Math.min(...data.map(({ task }) => task!.start)), Math.max(...data.map(({ task }) => task!.end))];
  const lastSeen = yAxis?.[0].max ?? data.length - 1;
  const scrolls = isLive && lastSeen < data.length - 1;
  const inside = ({ x, width }: Plot['coordSys'], at: number) => between(at, x, x + width);

  const bar = ({ coordSys, dataIndex }: Plot, scales: Scales) => {
    const { task, y, color } = data[dataIndex];
    const [[start, middle], [end]] = [scales.coord([task!.start, dataIndex]), scales.coord([task!.end, dataIndex])];
    // Both ends are held inside the plot, so a bar scrolled partly out is cut at the edge. One
    // from 100 to 300, half done, is filled from 100 to 200, or from 150 where the plot starts
    // there. Even the shortest task counts as 3 pixels wide.
    const part = (share: number, fill?: string) => {
      const [from, to] = [inside(coordSys, start), inside(coordSys, start + Math.max(3, end - start) * share)];
      return box(from, middle - thickness / 2, to - from, thickness, fill, 4);
    };
    const whole = part(1, color);
    return {
      type: 'group',
      children: [{ ...whole, style: { ...whole.style, opacity: 0.3 } }, part(y ?? 0, task!.fill || color)],
    };
  };
  const now = ({ coordSys }: Plot, scales: Scales) => {
    const [x] = scales.coord([today!, 0]);
    const bottom = coordSys.y + coordSys.height;
    const mark = [
      stroke(
        [
          [x, coordSys.y],
          [x, bottom],
        ],
        'red',
        { lineDash: [2, 2] },
      ),
      text(dayAt(today!), Math.min(x, width - 36), bottom + 9, { fill: ink.soft }),
    ];
    // If `inside` had to move x, today lies outside the visible stretch and gets no mark.
    return { type: 'group', children: x === inside(coordSys, x) ? mark : [] };
  };

  // This window holds even while its slider is hidden: a chart that isn't live also ends at
  // `lastSeen`. The lock lets the window move but not change its size.
  const rows = { yAxisIndex: 0, startValue: 0, endValue: lastSeen, zoomLock: true, showDataShadow: false, handleSize: 0 };
  // With filtering, a task that starts before the window would vanish instead of being cut.
  const time = { ...slider, xAxisIndex: 0, filterMode: 'none', showDataShadow: false, bottom: 4, height: 24 };
  return {
    useUTC: true,
    grid: {
      top: 2,
      left: 2,
      right: scrolls ? 34 : 8,
      bottom: isLive ? 52 : 20,
      outerBoundsMode: 'same',
      outerBoundsContain: 'all',
    },
    xAxis: {
      type: 'time',
      position: 'top',
      min: first - 2 * day,
      max: last + 2 * day,
      splitNumber: Math.max(2, Math.round(width / 130)),
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: { ...axisText, hideOverlap: true, formatter: tickName },
      splitLine: { show: true, lineStyle: { color: ink.line } },
    },
    yAxis: {
      type: 'category',
      data: names,
      inverse: true,
      axisTick: { show: false },
      axisLine: { show: false },
      axisLabel: sideLabels(names, width),
    },
    dataZoom: [{ ...slider, ...rows, show: scrolls, right: 2, width: 24 }, ...(isLive ? [time] : [])],
    series: [
      {
        type: 'custom',
        renderItem: bar,
        encode: { x: [1, 2], y: 0 },
        data: data.map(({ task }, index) => ({ at: [0, index], value: [index, task!.start, task!.end] })),
      },
      ...(today ? [{ type: 'custom', renderItem: now, silent: true, encode: { x: 0, y: -1 }, data: [[today]] }] : []),
    ],
  };
};
