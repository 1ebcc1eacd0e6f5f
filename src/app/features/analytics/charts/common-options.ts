/*
 * Translates a chart's config into the settings that charts of any kind share, and separately into
 * its value axes. Missing settings fall back in different ways: the tooltip stays on unless it is
 * exactly false, while a legend is on only when enable is exactly true.
 */
import type { ChartDescription, LegendPosition, ValueAxis } from '@ui/chart/chart-description';
import type { ChartSource } from './chart-source';
import { paletteOf } from './chart-theme';
import type { ChartConfig } from './chart.records';

const positions: LegendPosition[] = ['top', 'bottom', 'left', 'right'];

function legendOf({ legend }: ChartConfig): ChartDescription['legend'] {
  if (legend === undefined || legend === null) return undefined;
  const { enable, position } = legend || {};
  // An unknown or absent position matches nothing and stays undefined, while 'Top' becomes 'top'.
  // A legend of false also gets this far and comes out disabled.
  return { enabled: enable === true, position: positions.find(known => known === String(position).toLowerCase()) };
}

/** What the designer's settings mean for a chart of any kind. */
export function commonOptions(config: ChartConfig) {
  const { enable, noDataName } = config.noDataConfig ?? {};
  return {
    colors: paletteOf(config.colors),
    gradient: !!config.gradient,
    legend: legendOf(config),
    tooltip: { enabled: config.enableToolTip !== false },
    noData: (enable && noDataName) || undefined,
  };
}

export const scaleOf = (chosen: string | undefined): ValueAxis['type'] => (chosen === 'logarithmic' ? chosen : 'linear');

/** The first one takes the scale that the user or the designer chose. */
export function valueAxes({ config, scale }: ChartSource): ValueAxis[] {
  const named = Array.isArray(config.axisList) && config.axisList.length ? config.axisList : [{ name: config.yAxis }];
  // Index 0 is falsy, so the chosen scale reaches the first axis and the others stay linear.
  return named.map((axis, index) => ({
    title: axis?.name,
    opposite: axis?.position === 'right',
    type: scaleOf(index ? undefined : (scale?.yAxis ?? config.scaleType)),
  }));
}
