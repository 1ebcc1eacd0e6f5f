import type { LevelEntry } from '../../data/filter.records';
import type { pageSection } from '../../data/section.records';
import { componentsOf, readConfig } from '../../data/section.rules';

const axisIds = { columns: 1, rows: 2 };

/** The level that the section came with on an axis, then those that it can be turned to. */
function levelsOn(section: pageSection, axis: keyof typeof axisIds, others: LevelEntry[] | undefined): LevelEntry[] {
  if (!others) return [];
  const own = componentsOf(section).find(({ axisId, drilldownId }) => axisId === axisIds[axis] && drilldownId);
  if (!own?.dimHierarchyId) return others;
  const first = { drilldownId: own.drilldownId!, dimHierarchyLevelId: own.dimHierarchyId };
  return [first, ...others.filter(level => level.dimHierarchyLevelId !== own.dimHierarchyId)];
}

/** What the dimension switch of a widget offers. */
export function createSwitchAxes(section: pageSection) {
  const { multiDimensionArray, multiDimensionColsArray, drillDownArray } = readConfig(section);
  const rows = levelsOn(section, 'rows', multiDimensionArray);
  const isRow = (level: LevelEntry) => rows.some(row => row.dimHierarchyLevelId === level.dimHierarchyLevelId);
  const columns = levelsOn(section, 'columns', multiDimensionColsArray);
  return {
    rows,
    drills: multiDimensionArray ? (drillDownArray ?? []).filter(level => !isRow(level)) : [],
    columns: columns.length > 1 ? columns : [],
  };
}
