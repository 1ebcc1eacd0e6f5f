import { numberFormat } from '@core/texts/language';
import type { ChartDescription, ChartPoint, ChartSeries, TappedPoint, Tooltip } from './chart-description';

/** For charts that bring no colours of their own. */
const chartPalette = ['#7cb5ec', '#90ed7d', '#f7a35c', '#8085e9', '#f15c80', '#e4d354', '#2b908f', '#f45b5b', '#91e8e1'];

export const hasValues = ({ series }: ChartDescription) => series.some(({ data }) => data.some(({ y }) => y !== null));

/** Charts whose points are the parts of one whole: each has a colour and a legend entry of its own. */
const showsParts = ({ chart }: ChartDescription) => ['pie', 'funnel', 'pyramid', 'treemap'].includes(chart.type);

export function pointAt<Meta>({ series, xAxis }: ChartDescription<Meta>, row: number, index: number): TappedPoint<Meta> {
  const point = series[row].data[index];
  return { point, series: series[row], category: point.name ?? xAxis?.categories?.[index] ?? '' };
}

/** Gives every series and point its colour, and the parts of a whole their names, before any of them is hidden. */
export function completed<Meta>(description: ChartDescription<Meta>): ChartDescription<Meta> {
  const colors = description.colors?.length ? description.colors : chartPalette;
  const colorAt = (index: number) => colors[index % colors.length];
  const isParts = showsParts(description);
  const series = description.series.map((one, row) => {
    const color = one.color || colorAt(row);
    const data = one.data.map((point, index) => ({
      ...point,
      name: isParts ? pointAt(description, row, index).category : point.name,
      color: point.color || ((one.colorByPoint ?? isParts) ? colorAt(index) : color),
    }));
    return { ...one, color, data };
  });
  return { ...description, series };
}

interface LegendEntry {
  name: string;
  color?: string;
  isLine?: boolean;
}

const isListed = ({ name, showInLegend }: ChartSeries) => showInLegend ?? !!name.trim();

/** Unless the description says otherwise, there is a legend when there is something to tell apart. */
export function legendOf(description: ChartDescription): LegendEntry[] {
  const { series, legend, chart } = description;
  if (showsParts(description)) return legend?.enabled ? series[0].data.map(({ name = '', color }) => ({ name, color })) : [];
  const listed = series.filter(isListed);
  if (!(legend?.enabled ?? listed.length > 1)) return [];
  return listed.map(({ name, color, data, type = chart.type }) => {
    const isLine = type === 'line' || type === 'spline';
    // Where the points have colours of their own, that of the series is nowhere to be seen.
    const isSeen = isLine || data.some(point => point.color === color);
    return { name, isLine, color: isSeen ? color : data[0]?.color };
  });
}

/** What is left when these legend entries are switched off. The totals of stacks would no longer be true. */
export function without<Meta>(description: ChartDescription<Meta>, hidden: string[]): ChartDescription<Meta> {
  if (!hidden.length) return description;
  const isShown = ({ name = '' }: ChartSeries | ChartPoint) => !hidden.includes(name);
  const series = showsParts(description)
    ? description.series.map(one => ({ ...one, data: one.data.filter(isShown) }))
    : description.series.filter(isShown);
  return { ...description, series, stackLabels: undefined };
}

export function tooltipOf({ point, series, category }: TappedPoint): Tooltip {
  const value = point.y === null ? '' : numberFormat({ maximumFractionDigits: 2 }).format(point.y);
  return point.tooltip ?? { heading: category, lines: [[series.name.trim(), value].filter(Boolean).join(': ')] };
}

/** More would keep a listener from the rest of the page. */
const mostSpoken = 100;

/** The chart for somebody who cannot see it: a line for each point. */
export function spokenPoints<Meta>(description: ChartDescription<Meta>): { text: string; tapped: TappedPoint<Meta> }[] {
  return description.series
    .flatMap(({ data }, row) => data.map((_, index) => pointAt(description, row, index)))
    .filter(({ point }) => point.y !== null)
    .slice(0, mostSpoken)
    .map(tapped => {
      const { heading, lines } = tooltipOf(tapped);
      return { tapped, text: [heading || tapped.category, ...lines, tapped.point.meaning].filter(Boolean).join(', ') };
    });
}
