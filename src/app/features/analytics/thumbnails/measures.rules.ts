import { colorGradient } from '@core/display/colors';
import { tenantConfig } from '@core/config/tenant-config';
import { cellOf, chartMeasures } from '../charts/chart-source';
import type {
  ComponentConfig,
  DataRecord,
  MeasureValue,
  pageSection,
  SectionResponse,
  TrendColorRule,
} from '../data/section.records';
import { componentsOf, readConfig, statusName } from '../data/section.rules';
import { autoFormat, type MeasureFormat, toNumber } from '../numbers.rules';

/** A measure of a section: what its designer set and what the answer says of it, in one record. */
export interface ShownMeasure extends MeasureFormat {
  id: number;
  name: string;
  settings: ComponentConfig;
  /** In the place of the server's trend colours. */
  trendRule?: TrendColorRule;
  /** Its own answer, or else the section's. */
  response?: SectionResponse;
}

/** The measures of a section in the designer's order. Of two components of one measure the first counts. */
export function measuresOf(section: pageSection, shared = section.content?.response): ShownMeasure[] {
  const { trend } = readConfig(section);
  const custom = trend?.color?.type === 'custom' ? trend.color : undefined;
  return chartMeasures(section, shared)
    .map((settings, place): ShownMeasure => {
      const { id, name, formatString, uom, uomConfig, trend_color } = settings;
      const own = trend?.enable && trend_color?.enabled ? trend_color.color : undefined;
      const trendRule = own ? { positive: own, negative: own, neutral: own } : custom;
      const response = componentsOf(section)[place].content?.response ?? shared;
      return { id, name, formatString, uom, uomConfig, settings, trendRule, response };
    })
    .filter((measure, place, all) => all.findIndex(({ id }) => id === measure.id) === place);
}

/** What a record has of a measure, with its trend in the designer's colour. */
export function valueOf(measure: ShownMeasure, record: DataRecord | undefined): MeasureValue | undefined {
  const value = cellOf(record, measure.id)?.value;
  return value && measure.trendRule ? { ...value, trendFlag: getTrendFlag(measure.trendRule, value) } : value;
}

function getTrendFlag(rule: TrendColorRule, { trend }: MeasureValue): string | undefined {
  const direction = !trend ? 'neutral' : trend > 0 ? 'positive' : 'negative';
  return (rule[direction] ?? tenantConfig.get(direction.toUpperCase()))?.replace('#', '');
}

export const trendText = (trend: number | null | undefined) =>
  toNumber(trend) === undefined ? '' : `${autoFormat(trend, tenantConfig.get('TREND_NUMBER_FORMAT'))}%`;

export interface CellStyle {
  /** The band behind a figure, and the text on it. */
  forecolor?: string;
  fontColor?: string;
  /** Name of the status. */
  level?: string;
}

const hashed = (color: string | undefined) => color && `#${color.replace('#', '')}`;

/** The colours of a figure: those of its status, or the fixed ones of its measure. */
export function getGridColorInfo({ ssc, color, fontColor }: ComponentConfig, value: MeasureValue | undefined): CellStyle {
  if (!value) return {};
  if (Number(ssc) === 1 && value.levelFlag)
    return { forecolor: hashed(value.levelFlag), fontColor: hashed(value.fontColor) ?? '#000', level: statusName(value) };
  return { forecolor: color, fontColor: (Number(ssc) !== 1 && hashed(fontColor)) || '#000' };
}

/** Colours the figures of one measure that stand together. On a heat map each is placed among the others. */
export function painter({ settings }: ShownMeasure, values: () => (MeasureValue | undefined)[]) {
  const isHeatMap = Number(settings.ssc) === 2;
  const actuals = isHeatMap
    ? values()
        .flatMap(value => toNumber(value?.actual) ?? [])
        .sort((a, b) => a - b)
    : [];
  const [low, median, high] = [Math.round(actuals[0]), actuals[Math.floor(actuals.length / 2)], Math.round(actuals.at(-1)!)];
  const { one, two, three } = settings.colors ?? {};
  return (value: MeasureValue | undefined): CellStyle => {
    const style = getGridColorInfo(settings, value);
    const actual = toNumber(value?.actual);
    if (!actuals.length || actual === undefined) return style;
    return { ...style, forecolor: colorGradient(actual, low, high, one, two, three, median) };
  };
}
