import { difference } from '../data/date-utils';
import type { DimensionValue, DimensionValuesRequest, filterConfig, FilterDimension, SortType } from '../data/filter.records';
import { type LevelChoice, levelsOf } from '../data/filter.rules';
import { createDashboardRequest } from '../data/request.rules';

export const pageSize = 50;

/** One level of a filter: the place of its dimension in the list, and its own among the linked levels. */
export interface LevelPlace {
  entry: number;
  depth: number;
}

export const chainAt = (filter: filterConfig, { entry }: LevelPlace): LevelChoice[] => levelsOf(filter.dimensions![entry]);

export const includesValue = (values: DimensionValue[], value: DimensionValue) => values.some(({ key }) => key === value.key);

/** The filter with other values on one level. When one goes, so do the choices that were made below it. */
export function withChoice(filter: filterConfig, place: LevelPlace, values: DimensionValue[]): filterConfig {
  const hasLostOne = chainAt(filter, place)[place.depth].chosen.some(value => !includesValue(values, value));
  const changed = (entry: FilterDimension): FilterDimension => {
    if (!entry.multiple) return { dimension: { ...entry.dimension, values } };
    const levels = entry.levels.map((level, depth) => {
      if (depth === place.depth) return { ...level, selected: values };
      return depth > place.depth && hasLostOne ? { ...level, selected: [] } : level;
    });
    return { ...entry, levels };
  };
  return { ...filter, dimensions: filter.dimensions!.map((entry, index) => (index === place.entry ? changed(entry) : entry)) };
}

/** The filter without the choices of its linked groups, from this depth down. */
const withoutLinked = (filter: filterConfig, from: number): filterConfig => ({
  ...filter,
  dimensions: filter.dimensions!.map(entry =>
    entry.multiple
      ? { ...entry, levels: entry.levels.map((level, depth) => (depth < from ? level : { ...level, selected: [] })) }
      : entry,
  ),
});

/**
 * Ticks a value or takes the tick away. On a level that allows one value only, it takes the place of the other, and the
 * linked groups begin anew.
 */
export function selectLevel(filter: filterConfig, place: LevelPlace, value: DimensionValue, isTicked: boolean): filterConfig {
  const { level, chosen } = chainAt(filter, place)[place.depth];
  if (!isTicked)
    return withChoice(
      filter,
      place,
      chosen.filter(({ key }) => key !== value.key),
    );
  if (includesValue(chosen, value)) return filter;
  if (level.multiSelect === false) return withChoice(withoutLinked(filter, place.depth), place, [value]);
  return withChoice(filter, place, [...chosen, value]);
}

interface Listing {
  pageNo: number;
  keyword?: string;
  sortType?: SortType;
  relatedMeasures?: number[];
}

/** Asks for the values of a level that fit the rest of the filter and the choices on the levels above. */
export function valuesRequest(filter: filterConfig, place: LevelPlace, listing: Listing): DimensionValuesRequest {
  const chain = chainAt(filter, place);
  const { level } = chain[place.depth];
  const above = chain.slice(0, place.depth).filter(({ chosen }) => chosen.length);
  const extra = above.map(parent => ({
    level: { id: Number(parent.level.levelId) },
    values: parent.chosen.map(({ key }) => key),
  }));
  return {
    ...createDashboardRequest(filter, undefined, { extra, skip: chain.map(link => link.level.levelId) }),
    scopeId: chain[0].level.scope,
    limit: pageSize,
    dimensionYAxis: [{ dimension: { id: level.id }, level: { id: level.levelId, sortOrder: listing.sortType ?? null } }],
    cube: level.cubeId ? { id: level.cubeId } : undefined,
    keyword: listing.keyword || undefined,
    sup_measures: listing.relatedMeasures?.length ? listing.relatedMeasures : undefined,
    pageNo: listing.pageNo,
    pagination: true,
    pageSize,
  };
}

/** Has every level that asks for a value got one? A level that says nothing about it ends the check. */
export function checkIfLevelExists(filter: filterConfig): boolean {
  for (const entry of filter.dimensions ?? [])
    for (const { level, chosen } of levelsOf(entry)) {
      if ((level.enable_all ?? undefined) === undefined) {
        if (entry.multiple) break;
        return true;
      }
      if (level.enable_all === 0 && !chosen.length) return false;
    }
  return true;
}

/** Why a filter cannot be applied, as a text key. */
export function problemOf(filter: filterConfig): string | undefined {
  const { range, startdate, enddate } = filter;
  if (!checkIfLevelExists(filter)) return 'PleaseSelectaLevel';
  const endsTooEarly = range === 'custom' && startdate && enddate && difference(enddate, startdate) < 0;
  return endsTooEarly ? 'StartDateshouldbelessthanEndDate' : undefined;
}
