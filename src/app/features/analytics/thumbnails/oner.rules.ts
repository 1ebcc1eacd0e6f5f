import { listOf } from '@core/values/lists';
import { opensRow } from '../data/drill.rules';
import type { DataRecord, pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import type { MeasureRow } from './grid.records';
import { measuresOf, type ShownMeasure, valueOf } from './measures.rules';
import { memberRow, newRow } from './rows.rules';

/** One row for each measure. Those of no group come first, then each group under its heading. */
export function onerSummaryGrid(section: pageSection): MeasureRow[] {
  const { group } = readConfig(section);
  const measures = measuresOf(section);
  const groups = listOf(group).map(({ name = '', measureIds }) => ({
    name,
    members: listOf(measureIds).flatMap(id => measures.filter(measure => measure.id === Number(id))),
  }));
  const rowOf = (measure: ShownMeasure): MeasureRow => {
    const isDynamic = measure.settings.enableDynamicActions !== false;
    return {
      ...newRow(measure.name),
      measure,
      value: valueOf(measure, listOf(measure.response?.data)[0]),
      drill: isDynamic ? [{ cid: measure.id, sid: section.id, gid: measure.settings.groupId }] : [],
      hasDrilldown: isDynamic && opensRow(section, measure.id),
    };
  };
  return [
    ...measures.filter(measure => !groups.some(({ members }) => members.includes(measure))).map(rowOf),
    ...groups.flatMap(({ name, members }) => (members.length ? [{ ...newRow(name), group: true }, ...members.map(rowOf)] : [])),
  ];
}

/** What an answer lists of a measure, which may come with data of its own. */
export const recordsOf = (answer: pageSection, { id }: ShownMeasure): DataRecord[] | undefined =>
  (measuresOf(answer).find(measure => measure.id === id) ?? answer.content)?.response?.data;

/** The rows under a row, from the records of the level below it. */
export function createIGridChildren(
  records: DataRecord[] | undefined,
  parent: MeasureRow,
  levelId: number,
  hasNextLevel: boolean,
): MeasureRow[] {
  const measure = parent.measure!;
  const isOn = (levels: number[] | undefined) => listOf(levels).map(Number).includes(levelId);
  const isRolledUp = isOn(measure.settings.dimRollupList);
  const noTarget = isOn(measure.settings.dimTargetRollupList) && { target: undefined, status: undefined };

  return listOf(records)
    .filter(({ name }) => name)
    .map(record => {
      const value = isRolledUp ? undefined : valueOf(measure, record);
      const row = {
        ...memberRow(record, parent, hasNextLevel),
        measure,
        isRolledUp,
        value: value && { ...value, ...noTarget },
      };
      const below = Number(record.children?.[0]?.metadata?.d_l_id);
      return {
        ...row,
        children: record.children?.length ? createIGridChildren(record.children, row, below, hasNextLevel) : undefined,
      };
    });
}

/** How many members of a level are asked for. Null says "all" to the server; nothing leaves it to the server. */
export function getDimLimit({ settings }: ShownMeasure, levelId: number): number | null | undefined {
  const limit = Number(settings.dimLimitMap?.[levelId]);
  return !limit ? undefined : limit > 0 ? limit : null;
}
