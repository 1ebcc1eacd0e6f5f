/*
 * Assigns each section one kind of widget, with its component and what it can do. `identifyType`
 * tests from the special cases down to the default: team contest, info card, code, then chart
 * type. The codes are turned into a lookup once, when the module loads, and `widgetKind` returns
 * the table's own entry, which all sections of that kind share. A new kind needs an entry in the
 * table and either a code or a branch in `identifyType`.
 */
import { ContestTransaction } from '../contests/contest-transaction';
import { isTeamContest } from '../contests/contest.records';
import { WidgetContest } from '../contests/widget-contest';
import type { pageSection } from '../data/section.records';
import { componentsOf, kindOf, readConfig } from '../data/section.rules';
import { WidgetChart } from './chart/widget-chart';
import { WidgetCustom } from './custom/widget-custom';
import { WidgetGrid } from './grid/widget-grid';
import { WidgetMap } from './map/widget-map';
import { OneRComponent } from './oner/one-r';
import { WidgetScorecard } from './scorecard/widget-scorecard';
import { WidgetSummaries } from './summary/widget-summaries';
import { WidgetText } from './text/widget-text';
import { scalableAxes } from './tools/tools.rules';
import { TransactionalWidget } from './transactional/transactional-widget';
import type { WidgetKind } from './widget-kind';

type WidgetType =
  'oner' | 'transactional' | 'custom' | 'map' | 'text' | 'scorecard' | 'summary' | 'grid' | 'chart' | 'contest' | 'teamContest';

/** All that sets one kind of widget apart from another. */
const widgetKinds: Record<WidgetType, WidgetKind> = {
  chart: { component: WidgetChart, workbook: 'chart', axes: scalableAxes },
  contest: { component: WidgetContest, codes: ['contest'] },
  custom: { component: WidgetCustom, codes: ['custom'], hidesAnnotation: true },
  grid: { component: WidgetGrid, codes: ['heatmap'], workbook: 'table', isTable: true },
  map: { component: WidgetMap, codes: ['googleMap'], hidesAnnotation: true },
  oner: { component: OneRComponent, codes: ['oner'], workbook: 'measures' },
  scorecard: { component: WidgetScorecard, workbook: 'variances' },
  summary: { component: WidgetSummaries, codes: ['period'] },
  teamContest: { component: ContestTransaction, workbook: 'team', hidesAnnotation: true },
  text: { component: WidgetText, codes: ['text'] },
  transactional: {
    component: TransactionalWidget,
    codes: ['transactional', 'drillthrough'],
    workbook: 'records',
    hidesAnnotation: true,
    isTable: true,
  },
};

/**
 * Turns the table round, from kind to codes into code to kind: 'transactional' and 'drillthrough'
 * both lead to 'transactional'. Kinds without codes, such as 'chart', are not in it. If two kinds
 * had the same code, the later one would win.
 */
const byCode = new Map(
  (Object.keys(widgetKinds) as WidgetType[]).flatMap(type =>
    (widgetKinds[type].codes ?? []).map(code => [code, type] as const),
  ),
);

/** Chart types that show one value. */
const singleValues = ['text', 'gauge_sm', 'column_sm', 'progressbar'];

/** Which widget draws a section. */
export function identifyType(section: pageSection): WidgetType {
  // Stands before the lookup because a team contest whose type is 'contest' would otherwise be
  // taken for an ordinary contest.
  if (isTeamContest(section)) return 'teamContest';
  const { type = '', chartType = '' } = section;
  // A custom section stays custom even if its config sets the flag.
  const isInfoCard = !!readConfig(section).isInfoCard && type !== 'custom';
  // The section's own type goes first, and kindOf is asked only when that is no known code. A type
  // of 'period' gives 'summary' whatever the chart type is.
  const known = isInfoCard ? 'text' : (byCode.get(type) ?? byCode.get(kindOf(section)));
  if (known) return known;
  if (chartType === 'scoreCard') return 'scorecard';
  // A grid without content of its own whose first component has some is drawn as 'oner'. With its
  // own content, or with no filled first component, it stays a 'grid'.
  if (chartType === 'grid') return !section.content && componentsOf(section)[0]?.content ? 'oner' : 'grid';
  // A 'gauge_sm' becomes a 'summary'. Everything else, also a section without a chart type, ends
  // as 'chart', so there is always a component to draw.
  return singleValues.includes(chartType) ? 'summary' : 'chart';
}

export const widgetKind = (section: pageSection) => widgetKinds[identifyType(section)];
