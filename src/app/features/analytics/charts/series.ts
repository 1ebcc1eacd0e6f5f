/*
 * Turns the records of a source into categories and series, with a function for each way of
 * crossing members, measures and targets. Points start in `pointOf`, which keeps the raw value
 * beside the plotted `y`, so that `asTarget` can later make the target's point from the actual
 * one. Points match categories by position: a missing figure becomes a null `y`, or is dropped
 * from both lists. `chartTotalColumn` runs on finished chart data and finds each sum by the
 * `measureId` that the series carries.
 */
import { backgroundColor, opacity } from '@core/display/colors';
import { listOf } from '@core/values/lists';
import type { SeriesKind } from '@ui/chart/chart-description';
import { createMultiSeriesChartFilter, createSingleSeriesChartFilter } from '../data/request.rules';
import type { DataRecord, MeasureValue } from '../data/section.records';
import { componentsOf } from '../data/section.rules';
import { toNumber } from '../numbers.rules';

import { answeredMeasures, cellOf, cellsOf, type ChartSource, extractMillis, statusOf, unrated } from './chart-source';
import { defaultTargetColor, paletteOf } from './chart-theme';
import type { ChartData, ChartMeasure, MeasurePoint, MeasureSeries } from './chart.records';
import { getCompareName } from './compare-name';

const seriesKinds: SeriesKind[] = ['column', 'bar', 'line', 'spline', 'area', 'areaspline'];
/**
 * A code outside the list gives undefined, which lets callers fall back with `??`.
 */
export const seriesKind = (code: string | undefined) => seriesKinds.find(kind => kind === code);

/**
 * A figure that can't be read gives null and not 0, which keeps a gap apart from a real zero;
 * `targetSeries` relies on this to find out that no target was answered.
 */
export const pointOf = (measure: ChartMeasure, value: MeasureValue = {}): MeasurePoint => ({
  measure,
  value,
  y: toNumber(value.actual) ?? null,
  ...statusOf(measure, value),
});

export function memberPoint(record: DataRecord, measure: ChartMeasure): MeasurePoint {
  const filter = createSingleSeriesChartFilter(record, measure.id);
  const point = pointOf(measure, cellOf(record, measure.id)?.value);
  // The filter is attached only when it holds a `dimensionFilter`; otherwise the point has no
  // metadata.
  return { ...point, dimNote: record.metadata?.dimNote, metadata: filter.dimensionFilter && [filter] };
}

/**
 * Works on any point that still has its `value`. `unrated` is spread last so that it wins over
 * what `statusOf` set for the actual figure.
 */
const asTarget = (point: MeasurePoint): MeasurePoint => ({
  ...point,
  y: toNumber(point.value.target) ?? null,
  ...unrated,
});

const nameOf = (record: DataRecord) => String(record.name ?? '');

/** The target of a measure, or the period that it is compared with. */
function targetSeries(actual: MeasureSeries, source: ChartSource, isAlone: boolean): MeasureSeries[] {
  const { measure } = actual;
  const compare = source.response.timeFilter?.compare ?? 'none';
  const data = actual.data.map(asTarget);
  // A target is drawn when the measure asks for it or a period is compared, and at least one point
  // has a number. With no points at all `every` is true, so nothing is drawn then either.
  if (!(measure.target?.enable || compare !== 'none') || data.every(({ y }) => y === null)) return [];
  const name = getCompareName(source.response.timeFilter ?? undefined, source.labels);
  return [
    {
      measure,
      data,
      measureId: measure.id,
      name: isAlone ? name : `${measure.name} ${name}`,
      type: seriesKind(measure.target?.type) ?? (source.chartType === 'bar' ? 'bar' : 'spline'),
      color: measure.target?.color || defaultTargetColor,
      isTarget: true,
    },
  ];
}

/** The running sum of a measure; that of the year begins anew each January. */
function cumulativeSeries({ measure, data }: MeasureSeries, { records, labels }: ChartSource): MeasureSeries[] {
  if (!measure.cumulative && !measure.cumulative_ytd) return [];
  // Without `cumulative_ytd` every record gets year 0, so the sum never restarts. The year is
  // taken in UTC, and a record without a date counts as 1970.
  const years = records.map(record => (measure.cumulative_ytd ? new Date(extractMillis(record) ?? 0).getUTCFullYear() : 0));
  let sum = 0;
  const sums = data.map((point, index) => {
    // The first point has no year before it and so starts from 0. Points 5 and 7 in one year and 4
    // in the next give 5, 12, 4 by year, or 5, 12, 16 otherwise. A null `y` adds nothing, so the
    // line carries on level. The result depends on the order of the records.
    sum = (years[index] === years[index - 1] ? sum : 0) + (point.y ?? 0);
    return { ...point, y: sum, ...unrated };
  });
  const name = measure.cumulative_ytd ? labels.cumulativeYtdLegend : labels.cumulativeDefaultLegend;
  // This series has no `measureId`, which is why `chartTotalColumn` adds no total to it.
  return [{ measure, name, type: 'line', data: sums }];
}

/** A level that was drilled to is drawn in one colour, unless the designer chose otherwise. */
function getStaticColor({ section, config, records, measures }: ChartSource): boolean {
  // A missing level becomes NaN, which equals nothing, so neither test below can match and the
  // answer is false.
  const level = Number(records[0]?.metadata?.d_l_id);
  // Only an empty selection counts here; a measure without any `selectedDimHierarchyId` goes on to
  // the next test.
  if (componentsOf(section)[0]?.dimHierarchyId === level && measures[0].selectedDimHierarchyId?.length === 0) return true;
  const drilled = listOf(config.drillDownArray).find(({ dimHierarchyLevelId }) => dimHierarchyLevelId === level);
  return !!drilled && !drilled.selected;
}

/** One dimension: its members are the categories, each measure is a series. */
export function singleDimensionNMeasureChart(source: ChartSource): ChartData {
  const { records } = source;
  const measures = answeredMeasures(source.measures, records);
  const isAlone = measures.length === 1;
  const series = measures.flatMap(measure => {
    // A measure with its own colour or a running sum keeps one colour for its points, even when it
    // stands alone.
    const isPlain = !measure.color && !measure.cumulative && !measure.cumulative_ytd;
    const actual: MeasureSeries = {
      measure,
      measureId: measure.id,
      name: measure.name,
      type: isAlone ? undefined : seriesKind(measure.type),
      color: measure.color,
      colorByPoint: isAlone && isPlain && !getStaticColor(source),
      stack: measure.stack ? 'all' : undefined,
      data: records.map(record => memberPoint(record, measure)),
    };
    // A measure's target and running sum follow it directly. Both are derived from the finished
    // `actual`, so its points must be complete by now.
    return [actual, ...targetSeries(actual, source, isAlone), ...cumulativeSeries(actual, source)];
  });
  return { categories: records.map(nameOf), series };
}

/** The server's sums as one more category. */
export function chartTotalColumn(data: ChartData, { config, response, labels }: ChartSource): ChartData {
  const { enable, label, color } = config.col_summary ?? {};
  if (!enable || !cellsOf(response.summary).length) return data;
  const series = data.series.map(one => {
    // A series without an id or without a sum is returned as it is, and so ends one point short of
    // the categories.
    const cell = one.measureId === undefined ? undefined : cellOf(response.summary, one.measureId);
    if (!cell) return one;
    const point = pointOf(one.measure, cell.value);
    // A setting with "#" is used as the colour and "status" takes the cell's background. Anything
    // else gives undefined, which also clears the status colour of the point.
    const own = color?.includes('#') ? color : color === 'status' ? backgroundColor(cell) : undefined;
    return { ...one, data: [...one.data, one.isTarget ? asTarget(point) : { ...point, color: own }] };
  });
  return { ...data, categories: [...data.categories, label || (labels.total ?? 'Total')], series };
}

/** The members of the second dimension, in the order of the server's sums, else of their first appearance. */
export function columnsOf({ records, response }: ChartSource): DataRecord[] {
  const all = [...listOf(response.col_summary), ...records.flatMap(({ cols }) => listOf(cols))];
  // A Map keeps the place of a key's first entry but the record of its last. Sums B, A and a row
  // with A, C give the order B, A, C, where A is the record from the row.
  return [...new Map(all.map(column => [column.key, column])).values()];
}

/** Two dimensions: the columns are the categories, each row is a series. */
export function multipleDimensionChart(source: ChartSource): ChartData {
  const columns = columnsOf(source);
  const measures = answeredMeasures(
    source.measures,
    source.records.flatMap(({ cols }) => listOf(cols)),
  );
  const series = measures.flatMap(measure =>
    source.records.map((record): MeasureSeries => {
      // A row may lack some columns or hold them in another order, so they are looked up by key; a
      // missing one becomes a point with a null `y`.
      const own = new Map(listOf(record.cols).map(column => [column.key, column]));
      const data = columns.map(column => ({
        ...pointOf(measure, cellOf(own.get(column.key), measure.id)?.value),
        dimNote: record.metadata?.dimNote,
        metadata: record.metadata && createMultiSeriesChartFilter(record, column, measure.id),
      }));
      const type = seriesKind(measure.type);
      // Matches only "line" and "spline"; area kinds are stacked like columns. A measure without a
      // known type is judged by the chart's type.
      const isLine = /^(sp)?line$/.test(type ?? source.chartType);
      const name = measures.length > 1 ? `${nameOf(record)}, ${measure.name}` : nameOf(record);
      // Rows of one measure share the stack named by its id, so figures of different measures
      // aren't piled on each other.
      return { measure, measureId: measure.id, name, type, data, stack: isLine ? undefined : String(measure.id) };
    }),
  );
  return { categories: columns.map(nameOf), series };
}

/** A stack for each measure and one for its target, made of the members, each lighter than the one before. */
export function stackedActualAndTarget({ records, measures: all, config, labels }: ChartSource): ChartData {
  const measures = answeredMeasures(all, records);
  const palette = paletteOf(config.colors);
  // Order matters: the points of every member are made from this list, and the categories are its
  // names. Measures without a colour go round the palette, so with five colours the seventh takes
  // the second.
  const stacks = measures.flatMap((measure, index) => [
    { measure, name: measure.name, color: measure.color || palette[index % palette.length], isTarget: false },
    ...(measure.target?.enable
      ? [
          {
            measure,
            name: `${measure.name} ${labels.target ?? 'Target'}`,
            color: measure.target.color || defaultTargetColor,
            isTarget: true,
          },
        ]
      : []),
  ]);
  const series = records.map((record, index): MeasureSeries => {
    const data = stacks.map(({ measure, color, isTarget }) => {
      const point = isTarget ? asTarget(memberPoint(record, measure)) : memberPoint(record, measure);
      const metadata = point.metadata?.map(member => ({ ...member, title: nameOf(record) }));
      // A status colour comes first. Otherwise the stack's colour is varied by the member's
      // position: four members pass 0, 0.25, 0.5 and 0.75, never 1.
      return { ...point, metadata, color: point.color ?? opacity(color, index / records.length) };
    });
    // Points and stacks share positions, so the series takes its colour from the last stack that
    // isn't a target.
    const color = data.findLast((_, at) => !stacks[at].isTarget)?.color;
    return { measure: measures[0], name: nameOf(record), color, data, stack: 'all' };
  });
  // Without an answered measure `measures[0]` is undefined, so the series built from it are
  // dropped.
  return { categories: stacks.map(({ name }) => name), series: measures.length ? series : [] };
}

/** Measures that were each answered apart: every one is a category. */
export function multipleMeasureChart({ section, measures, labels }: ChartSource): ChartData {
  const data = componentsOf(section).flatMap((component, index) => {
    // Components and measures are paired by position, so both lists must have the same order, with
    // a measure for every component.
    const measure = measures[index];
    const [record] = listOf(component.content?.response?.data);
    // Falls back to the record's first cell when none is found under the measure's id.
    const cell = cellOf(record, measure.id) ?? cellsOf(record).at(0);
    if (!cell) return [];
    const point = pointOf(measure, cell.value);
    return [{ ...point, color: point.color ?? measure.color, metadata: [{ cid: measure.id, gid: measure.groupId }] }];
  });
  // Must come before the series are built, since they read `data[0]`.
  if (!data.length) return { categories: [], series: [] };

  const series: MeasureSeries[] = [{ measure: data[0].measure, name: ' ', data, showInLegend: false }];
  // The first measure with a target lends the line its measure and colour, but the line runs
  // through the targets of all the points.
  const aimed = measures.find(({ target }) => target?.enable);
  if (aimed) {
    const name = `${section.name ?? ''} ${labels.target ?? 'Target'}`.trim();
    series.push({
      measure: aimed,
      name,
      type: 'spline',
      isTarget: true,
      color: aimed.target?.color || '#000',
      data: data.map(asTarget),
    });
  }
  // Taken from the points and not from `measures`, because measures without a cell were left out.
  return { categories: data.map(({ measure }) => measure.name), series };
}
