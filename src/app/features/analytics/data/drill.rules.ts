import { isSame } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import type { DashboardRequest, Dimension, DrillFilter, DrillRequest, Id, LevelEntry } from './filter.records';
import { addFilter } from './request.rules';
import type { pageSection, pageSectionComponentData } from './section.records';
import { componentsOf, readConfig } from './section.rules';

/** The axis along which a measure's members are the columns. */
const columnAxis = 1;

/** The levels that a widget goes through: the one that it shows, then those below. */
export function createDrilldownOrder(section: pageSection): LevelEntry[] {
  const placed = componentsOf(section).filter(({ dimHierarchyId }) => dimHierarchyId);
  const rows = placed.find(({ axisId }) => axisId !== columnAxis) ?? placed.at(0);
  return withOwn(rows, readConfig(section).drillDownArray ?? []);
}

/** The level of a measure, then those that come after it. */
function withOwn(component: pageSectionComponentData | undefined, levels: LevelEntry[]): LevelEntry[] {
  if (!component?.dimHierarchyId) return levels;
  const own = { drilldownId: component.drilldownId ?? 0, dimHierarchyLevelId: component.dimHierarchyId };
  return [own, ...levels.slice(levels.findIndex(level => isSame(level.dimHierarchyLevelId, own.dimHierarchyLevelId)) + 1)];
}

const componentOf = (section: pageSection, measureId: number) =>
  componentsOf(section).find(component => isSame(component.measureId, measureId));

/** Can a row of a one-row widget be opened? */
export const opensRow = (section: pageSection, measureId: number) =>
  !!readConfig(section).drillDownArray?.length || !!componentOf(section, measureId)?.drilldownId;

/**
 * A row of a one-row widget is a total: every level lies below it. Where the designer chose none, those of the measure's
 * dimension do.
 */
export function createOneRDrilldownOrder(section: pageSection, measureId: number, dimensions: Dimension[]): LevelEntry[] {
  const component = componentOf(section, measureId);
  const chosen = readConfig(section).drillDownArray;
  if (chosen?.length) return withOwn(component, chosen);
  const dimension = dimensions.find(({ id }) => isSame(id, component?.drilldownId));
  const levels = listOf(dimension?.levels).map(({ id, name }) => ({
    drilldownId: Number(dimension!.id),
    dimHierarchyLevelId: Number(id),
    name,
  }));
  return withOwn(component, levels);
}

/** The dimensions whose levels have to be looked up. */
export const drilledDimensions = (section: pageSection): number[] => [
  ...new Set(
    [...(readConfig(section).drillDownArray ?? []), ...(section.type === 'oner' ? componentsOf(section) : [])].flatMap(
      ({ drilldownId }) => drilldownId || [],
    ),
  ),
];

/** Has a grid a second dimension, across? */
export const hasXAxis = (section: pageSection) =>
  componentsOf(section).some(({ axisId, dimHierarchyId }) => axisId === columnAxis && dimHierarchyId);

export interface NextLevel {
  level: LevelEntry;
  index: number;
  /** Its members cannot be drilled any further. */
  isLast: boolean;
}

/** The level below the given one, the first when none is given, and nothing below the last. */
export function findNextLevel(order: LevelEntry[], levelId?: Id): NextLevel | undefined {
  const index = order.findIndex(level => level.dimHierarchyLevelId === Number(levelId)) + 1;
  return index < order.length ? { level: order[index], index, isLast: index === order.length - 1 } : undefined;
}

/** Asks for the parts of what was tapped. `clicked` holds the taps on the levels above too. */
export const drillRequest = (
  section: pageSection,
  base: DashboardRequest,
  clicked: DrillFilter[],
  next: NextLevel,
): DrillRequest =>
  addFilter(clicked, {
    filter: { dimensionFilter: [] },
    ...base,
    metadata: undefined,
    sectionId: section.id,
    level: next.level,
    drillDownLevelInfo: next.index,
  });
