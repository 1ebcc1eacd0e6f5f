import type { DashboardConfig } from '../../src/app/features/analytics/data/dashboard.records';
import type {
  DimensionValue,
  FilterLevel,
  SingleLevel,
  StaticFilter,
} from '../../src/app/features/analytics/data/filter.records';
import type {
  ComponentConfig,
  pageSection,
  SectionConfig,
  SectionContent,
} from '../../src/app/features/analytics/data/section.records';
import type { SamplePerson } from '../shared/people';
import type { CubeMeasure, Level } from './cube';
import type { Slice } from './query';

/** A measure with the way in which one widget shows it. */
export type ShownMeasure = { measure: CubeMeasure; axisId?: number } & ComponentConfig & Record<string, unknown>;

/** A widget as its designer sets it up. Its data are computed for each request. */
export interface Widget {
  name: string;
  /** "column", "grid", "text", "pie" ... */
  chart?: string;
  /** The `type` of its settings. Without it: "trend", "analysis", "stacktrend" or "stackanalysis", by its levels. */
  kind?: string;
  /** The `type` of the section: "oner", "transactional", "heatmap", "custom". */
  type?: string;
  measures?: (CubeMeasure | ShownMeasure)[];
  /** Rows or categories; without it, one total. */
  by?: Level;
  /** Columns or series. */
  across?: Level;
  /** One flat record for each combination of these: transaction tables, scatter and bubble charts. */
  table?: Level[];
  drill?: Level[];
  /** What `by` and `across` can be turned to. */
  turn?: Level[];
  turnAcross?: Level[];
  /** The levels of its own filter. */
  filterBy?: SingleLevel[];
  /** Only so many rows: those with the largest first measure, or the newest of a table. */
  top?: number;
  only?: StaticFilter[];
  linked?: Widget[];
  config?: SectionConfig & Record<string, unknown>;
  section?: Partial<pageSection> & Record<string, unknown>;
  /** The last word on the answer, for shapes that only one widget has. */
  finish?(content: SectionContent, slice: Slice, dataDay: string): SectionContent;
}

export interface PlacedWidget extends Widget {
  id: number;
  pageId: number;
  linked?: PlacedWidget[];
}

export interface Dashboard {
  id: number;
  name: string;
  pageType?: string;
  config?: DashboardConfig;
  /** It is narrowed to these, unless the asker chooses others on their levels. */
  presets?: DimensionValue[];
  widgets: Widget[];
  /** Without it: those who lead a team. */
  isFor?(person: SamplePerson): boolean;
}

/** A level that the user can filter by. */
export const choice = (level: Level, settings?: Partial<FilterLevel>): SingleLevel => ({
  dimension: { id: level.dimensionId, levelId: level.id, all_label: level.name, cubeId: 1, enable_all: 1, ...settings },
});

/** The periods on offer everywhere. */
export const periods = (...dimensions: SingleLevel[]): DashboardConfig => ({
  filters: { enabled: true, period: ['ytd', 'qtd', 'mtd', 'custom'], dimensions },
  customRanges: [{ value: 'L12M', label: 'Last 12 months' }],
});

/** Widgets are numbered after their place: 103 is the third of dashboard 1, and 10301 the first that is linked to it. */
export const place = (widgets: Widget[], pageId: number, parentId = pageId): PlacedWidget[] =>
  widgets.map((widget, index) => {
    const id = parentId * 100 + index + 1;
    return { ...widget, id, pageId, linked: widget.linked && place(widget.linked, pageId, id) };
  });

export const shownMeasures = ({ measures = [] }: Widget): ShownMeasure[] =>
  measures.map(one => ('measure' in one ? one : { measure: one }));

export function kindOf({ kind, type, chart, by, across }: Widget): string {
  const plain = by ? `${across ? 'stack' : ''}${by.grain ? 'trend' : 'analysis'}` : 'pivot';
  return kind ?? type ?? (chart === 'waterfall' ? chart : chart === 'scoreCard' ? 'scorecard' : plain);
}

const entry = ({ id, dimensionId, name }: Level) => ({ drilldownId: dimensionId, dimHierarchyLevelId: id, name });

/** The section without its data. */
export function describe(widget: PlacedWidget): pageSection {
  const { id, pageId, name, chart = 'column', by, across, table, filterBy } = widget;
  // A row of key figures is a total; its measure tells the first level below.
  const [first, ...further] = widget.drill ?? [];
  const isKeyFigures = widget.type === 'oner';
  const config: SectionConfig = {
    type: kindOf(widget),
    widgetType: kindOf(widget),
    date_summary: { enable: true },
    drillDownArray: (isKeyFigures ? further : widget.drill)?.map(entry),
    multiDimensionArray: widget.turn?.map(entry),
    multiDimensionColsArray: widget.turnAcross?.map(entry),
    drilldowns: filterBy,
    ...(filterBy && periods()),
    ...widget.config,
  };
  const axes = [
    { level: isKeyFigures ? first : (by ?? table?.[0]), axisId: 2 },
    ...(across ? [{ level: across, axisId: 1 }] : []),
  ];
  const components = axes.flatMap(({ level, axisId: ofLevel }) =>
    shownMeasures(widget).map(({ measure, axisId = ofLevel, ...settings }) => ({
      measureId: measure.id,
      axisId,
      drilldownId: level?.dimensionId,
      dimHierarchyId: level?.id,
      metadata: JSON.stringify({ name: measure.name, type: chart, formatString: measure.formatString, ...settings }),
    })),
  );
  return {
    id,
    pageId,
    refId: id,
    name,
    pageSectionCode: `SECTION_${id}`,
    type: widget.type ?? 'pivot',
    renderType: chart,
    mobDisplayOrder: id % 100,
    metadata: JSON.stringify(config),
    dimensionFilterList: widget.only,
    pageSectionComponentData: components.map((component, index) => ({
      id: id * 100 + index,
      displayOrder: index,
      ...component,
    })),
    childPageSections: widget.linked?.map(describe) ?? [],
    ...widget.section,
  };
}
