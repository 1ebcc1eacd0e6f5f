import { dateFormat } from './date-utils';
import type { TimeFilter } from './filter.records';
import {
  type Answer,
  type ComponentConfig,
  EnableState,
  type Json,
  type Measure,
  type MeasureValue,
  type pageSection,
  type pageSectionComponentData,
  type SectionConfig,
} from './section.records';

/** Settings as a record. What is missing, null or broken counts as none. */
export function readRecord<T extends object>(value: Json<T> | null | undefined): Partial<T> {
  try {
    const record: unknown = typeof value === 'string' ? JSON.parse(value) : value;
    if (!record || typeof record !== 'object') return {};
    return Object.fromEntries(Object.entries(record).filter(([, setting]) => setting !== null)) as Partial<T>;
  } catch {
    return {};
  }
}

export const readConfig = (section: pageSection): SectionConfig => section.config ?? readRecord(section.metadata);

export const componentsOf = (section: pageSection) => section.pageSectionComponentData?.filter(Boolean) ?? [];

export const readComponent = (component: pageSectionComponentData | undefined): ComponentConfig =>
  readRecord(component?.metadata);

/** What the designer made of a section: "trend", "analysis", "period" ... Servers name it in one of three places. */
export function kindOf(section: pageSection): string {
  const { type, widgetType } = readConfig(section);
  return (widgetType === 'period' ? widgetType : type || widgetType) || section.type || '';
}

const landscapeKinds = ['butterfly', 'projectManagement', 'googleMap', 'candlestick', 'timeseries', 'journey'];

/** Cannot be read on an upright phone. */
export const isLandscapeKind = (section: pageSection) =>
  [kindOf(section), section.chartType].some(kind => kind && landscapeKinds.includes(kind));

export const isLocked = (section: pageSection) => readConfig(section).enableState === EnableState.LOCKED;

export const hasLinkedAnalysis = (section: pageSection) => !!section.childPageSections?.length;

/** The answer of a period widget for one range. */
export const answerOf = (section: pageSection, range: string): Answer | undefined =>
  section.content?.[range.toUpperCase() as Uppercase<string>];

/** The answers of a period widget, in the server's order. */
export const rangeAnswers = (section: pageSection) =>
  Object.values(section.content ?? {}).filter((answer): answer is Answer => !!answer && typeof answer === 'object');

/** Did the server fail to fill it? An answer without rows is not a lack. */
export function lacksData(section: pageSection): boolean {
  switch (readConfig(section).widgetType) {
    case 'contest':
      return false;
    case 'period':
      return !rangeAnswers(section)[0]?.response?.success;
    case 'waterfall':
    case 'oner':
    case 'scorecard':
      return !componentsOf(section)[0]?.content?.success;
    default:
      return !(section.content?.success && section.content.response?.success);
  }
}

/** What stands in place of the data: the designer's words, or the key of ours. */
export function noDataText(section: pageSection): string {
  const { enable, noDataName } = readConfig(section).noDataConfig ?? {};
  return (enable && noDataName) || 'NoDatatodisplay';
}

/** The period that the server computed the section for. */
export function dateFilter(section: pageSection): TimeFilter | undefined {
  const found = answeredPeriod(section);
  if (!found) return undefined;
  const { filter } = readConfig(section);
  return {
    ...found,
    range: found.range ?? (filter?.strict ? filter.range : undefined),
    sd: found.start_date ?? found.sd,
    startDataVersion: section.startDataVersion ?? found.startDataVersion,
  };
}

function answeredPeriod(section: pageSection): TimeFilter | undefined {
  const config = readConfig(section);
  const first = componentsOf(section)[0]?.content?.response;
  const perMeasure = section.type === 'oner' || ['waterfall', 'scoreCard', 'journey'].includes(section.chartType ?? '');
  if (first && (perMeasure || !section.content)) return first.timeFilter;

  const range = section.filterConfig ? section.filterConfig.range : config.filter?.range;
  const ofRange = range ? answerOf(section, range) : undefined;
  if (ofRange?.success) return ofRange.response?.timeFilter;
  const anyRange = config.widgetType === 'period' ? rangeAnswers(section).find(({ response }) => response) : undefined;
  return section.content?.response?.timeFilter ?? anyRange?.response?.timeFilter;
}

/** A title with "@month_name" filled in. */
export const execHeader = (section: pageSection, text = '') =>
  text.replace(/@month_name/gi, () => dateFormat(dateFilter(section)?.end_date, 'MMMM'));

/** What the colour of a figure says. A level with a slash is the address of a picture. */
export const statusName = ({ level }: MeasureValue) => (level?.includes('/') ? undefined : level);

/** As the designer calls it, or else the company's list, or else the answer. */
export function measureName(component: pageSectionComponentData | undefined, answered: Measure | undefined): string {
  const known = [component?.measure, answered].flatMap(measure => measure?.measureDisplayName || measure?.name || []);
  return readComponent(component).name || (known.at(0) ?? 'N/A');
}

/** The section with what the company's list knows of measures that their designer gave no name. */
export function withMeasures(section: pageSection, listed: Map<number, Measure>): pageSection {
  const components = componentsOf(section);
  const measureOf = (component: pageSectionComponentData) =>
    readComponent(component).name ? undefined : listed.get(Number(component.measureId));
  if (!components.some(measureOf)) return section;
  return {
    ...section,
    pageSectionComponentData: components.map(component => ({ ...component, measure: measureOf(component) })),
  };
}

/** What the measure switch of a widget offers. */
export function createMeasureFilterIfExists(section: pageSection, measures: Measure[]): { id: number; name: string }[] {
  const options = new Map<number, string>();
  for (const component of componentsOf(section)) {
    const measure = measures.find(({ id }) => Number(id) === Number(component.measureId));
    if (measure && !options.has(Number(measure.id))) options.set(Number(measure.id), measureName(component, measure));
  }
  return [...options].map(([id, name]) => ({ id, name }));
}

/** A butterfly of one measure takes the target for its second wing. Any other section gives nothing. */
export function butterflyAsChartType(section: pageSection): pageSection | undefined {
  const [only, ...others] = componentsOf(section);
  if (section.chartType !== 'butterfly' || readConfig(section).type !== 'analysis' || !only || others.length) return undefined;
  const before = readComponent(only);
  const settings = { ...before, target: { ...before.target, enable: true } };
  const metadata = typeof only.metadata === 'string' ? JSON.stringify(settings) : settings;
  return { ...section, pageSectionComponentData: [{ ...only, metadata }] };
}
