import type { DashboardRequest, DrillFilter, DrillRequest, Id, LevelEntry } from './filter.records';
import { addFilter } from './request.rules';
import type { pageSection } from './section.records';
import { componentsOf, readConfig } from './section.rules';

/** The axis along which a measure's members are the columns. */
const columnAxis = 1;

/** The levels that a widget goes through: the one that it shows, then those below. */
export function createDrilldownOrder(section: pageSection): LevelEntry[] {
  const placed = componentsOf(section).filter(({ dimHierarchyId }) => dimHierarchyId);
  const rows = placed.find(({ axisId }) => axisId !== columnAxis) ?? placed.at(0);
  const own = rows && { drilldownId: rows.drilldownId ?? 0, dimHierarchyLevelId: rows.dimHierarchyId! };
  const below = readConfig(section).drillDownArray ?? [];
  if (!own) return below;
  return [own, ...below.slice(below.findIndex(level => level.dimHierarchyLevelId === own.dimHierarchyLevelId) + 1)];
}

/** A row of a one-row widget is a total: every level lies below it. */
export const createOneRDrilldownOrder = (section: pageSection): LevelEntry[] => readConfig(section).drillDownArray ?? [];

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
