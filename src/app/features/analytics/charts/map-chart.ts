/*
 * Turns records into the points of a map and gathers its legend on the way. A record's level, note
 * or name picks the legend entry, and the entry lends its colour to a point that has none, so the
 * order of the records decides the palette colours. One record with a position is enough to make a
 * map of markers, and records without a position are then left out. Sums stay numbers until the
 * end and are formatted there.
 */
import { autoFormat } from '../numbers.rules';
import { answeredMeasures, type ChartSource, lastSegment, positionOf } from './chart-source';
import { dataLabel, pointTooltip } from './chart-texts';
import { paletteOf } from './chart-theme';
import type { MapLegendEntry, WidgetDescription } from './chart.records';
import { iconOf } from './places';
import { memberPoint } from './series';

/** Members that are places become markers, all others colour the area that has their code. */
export function mapChart(source: ChartSource): WidgetDescription {
  const { records, measures, config, shapes } = source;
  const [measure] = answeredMeasures(measures, records);
  if (!measure) return { chart: { type: 'map' }, series: [], shapes };
  const ofPlaces = records.some(positionOf);
  const byMember = !!config.legend && config.legend.legendType === 'dimension';
  const palette = paletteOf(config.colors);
  const legend = new Map<string, Omit<MapLegendEntry, 'value'> & { sum: number }>();

  const data = (ofPlaces ? records.filter(positionOf) : records).map(record => {
    const point = memberPoint(record, measure);
    const name = String(record.name ?? '');
    const icon = point.color && iconOf(point.value, source);
    // A point with an icon isn't grouped by its level, and falls back to its note or name.
    const level = point.color && !icon ? point.value.level : undefined;
    const legendName = (byMember ? undefined : level) ?? point.dimNote ?? name;
    // A new entry takes the palette colour at the count of entries so far, starting over at the
    // end: with two colours the third entry gets the first again. A known entry keeps its first
    // look.
    const entry = legend.get(legendName) ?? { color: point.color ?? palette[legend.size % palette.length], icon, sum: 0 };
    // A point without a figure adds 0 but still has its entry.
    legend.set(legendName, { ...entry, sum: entry.sum + (point.y ?? 0) });
    return {
      ...point,
      ...(ofPlaces
        ? { place: { ...positionOf(record)!, icon } }
        : { 'hc-key': record.metadata?.mapCode ?? lastSegment(record.key) }),
      name,
      legendName,
      color: point.color ?? entry.color,
      label: measure.data_points?.enable ? dataLabel(point) : undefined,
      tooltip: pointTooltip(name, measure.name, point),
    };
  });
  return {
    chart: { type: 'map' },
    shapes,
    series: [{ name: measure.name, measureId: measure.id, data }],
    legend: { enabled: false },
    legendMap: new Map(
      [...legend].map(([name, { sum, ...look }]) => [name, { ...look, value: autoFormat(sum, measure.formatString) }]),
    ),
    mapLegendType: ofPlaces ? 'mappoint' : 'map',
    measureName: measure.name,
  };
}

/** The map with the points of these legend entries only. */
export const withEntries = (map: WidgetDescription, names: string[]): WidgetDescription => ({
  ...map,
  series: map.series.map(series => ({
    ...series,
    data: series.data.filter(({ legendName = '' }) => names.includes(legendName)),
  })),
});

/** Up to the first size that holds them all. */
export const pageSizeListGenerator = (count: number) => [25, 50, 75, 100].filter(size => size === 25 || size - 25 < count);
