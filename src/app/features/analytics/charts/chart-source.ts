import { backgroundColor } from '@core/display/colors';
import { listOf, uniqueBy } from '@core/values/lists';
import type { ChartPoint, MapShapes } from '@ui/chart/chart-description';
import type { DataRecord, MeasureCell, MeasureValue, pageSection, SectionResponse } from '../data/section.records';
import { componentsOf, kindOf, measureName, readComponent, readConfig, statusName } from '../data/section.rules';
import type { WidgetLabels } from '../data/widget-labels';
import { toNumber } from '../numbers.rules';
import type { ChartConfig, ChartMeasure } from './chart.records';

export interface ChartOptions {
  labels: WidgetLabels;
  /** A card shows the first or the newest few points only. */
  isPage?: boolean;
  /** The user's choice of linear or logarithmic axes. */
  scale?: { xAxis?: string; yAxis?: string };
  shapes?: MapShapes;
  today?: number;
  /** Gives the full address of a marker's picture. */
  imagePath?: (address: string) => string;
}

/** A section, read once: all that the builders of charts look at. */
export interface ChartSource extends ChartOptions {
  section: pageSection;
  config: ChartConfig;
  kind: string;
  chartType: string;
  measures: ChartMeasure[];
  response: SectionResponse;
  records: DataRecord[];
}

const figures = ['actual', 'target', 'status', 'trend', 'past', 'gap', 'ratio', 'rank'] as const;

/** Some servers write figures as texts. */
function numbersIn(value: MeasureValue): MeasureValue {
  const written = figures.filter(name => typeof value[name] === 'string');
  return written.length ? { ...value, ...Object.fromEntries(written.map(name => [name, toNumber(value[name])])) } : value;
}

type ToldCell = NonNullable<NonNullable<DataRecord['measures']>[number]>;
const whole = (cell: ToldCell): MeasureCell => ({
  ...cell,
  value: numbersIn(cell.value ?? {}),
  metadata: cell.metadata ?? {},
});

export const cellsOf = (record: DataRecord | undefined): MeasureCell[] => listOf(record?.measures).map(whole);

/** Tables ask this for every cell, so only the one that is found is made whole. */
export function cellOf(record: DataRecord | undefined, measureId: number): MeasureCell | undefined {
  const cell = record?.measures?.find(one => Number(one?.metadata?.msr_id) === measureId);
  return cell && whole(cell);
}

export function chartMeasures(section: pageSection, shared = section.content?.response): ChartMeasure[] {
  return componentsOf(section).map(component => {
    const id = Number(component.measureId);
    const response = component.content?.response ?? shared;
    const listed = listOf(response?.measures).find(measure => Number(measure.id) === id);
    const cell = cellOf(listOf(response?.data)[0], id)?.metadata;
    const own = readComponent(component);
    return {
      ...own,
      id,
      axisId: component.axisId,
      name: measureName(component, listed),
      formatString: listed?.formatString || own.formatString || cell?.formatString,
      uom: own.uom || (typeof listed?.uom === 'string' ? listed.uom : listed?.uom?.name) || cell?.msr_uom,
    };
  });
}

export function sourceOf(section: pageSection, options: ChartOptions): ChartSource {
  const response = section.content?.response ?? {};
  return {
    ...options,
    section,
    config: readConfig(section),
    kind: kindOf(section),
    chartType: section.chartType || section.renderType || 'column',
    measures: chartMeasures(section),
    response,
    records: listOf(response.data),
  };
}

/** Each measure once, and only those that these records have figures for: a switch leaves the others out. */
export const answeredMeasures = <M extends Pick<ChartMeasure, 'id'>>(measures: M[], records: DataRecord[]) =>
  uniqueBy(measures, ({ id }) => id).filter(({ id }) => records.some(record => cellOf(record, id)));

/** The colour of a figure's status, and its name. */
export function statusOf({ ssc }: ChartMeasure, value: MeasureValue): Pick<ChartPoint, 'color' | 'meaning'> {
  const color = ssc ? backgroundColor({ value }) : undefined;
  return { color, meaning: color && statusName(value) };
}

/** For what is drawn beside a rated figure. */
export const unrated = { color: undefined, meaning: undefined };

/** "[Region].[North]" is the member "North". */
export const lastSegment = (key: string | undefined) =>
  String(key ?? '')
    .split('].[')
    .at(-1)!
    .replace(/[[\]]/g, '');

/** The day that a member of the calendar begins with, as midnight in UTC. */
export function extractMillis(record: DataRecord | undefined): number | undefined {
  const [, year, month = 1, day = 1] = /^(\d{4})(?:-?(\d\d))?(?:-?(\d\d))?(?!\d)/.exec(lastSegment(record?.key)) ?? [];
  return year ? Date.UTC(Number(year), Number(month) - 1, Number(day)) : undefined;
}

/** A member that is a place ends in latitude and longitude: "53.55|9.99". */
export function positionOf({ key }: DataRecord): { lat: number; lng: number } | undefined {
  const [lat, lng] = lastSegment(key).split('|').map(parseFloat);
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : undefined;
}
