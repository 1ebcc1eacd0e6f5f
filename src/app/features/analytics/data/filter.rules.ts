/*
 * Builds the filter that a dashboard or widget starts with, and turns the choices made in it into
 * request entries. A widget takes from its holder what it does not set itself; a section from the
 * hub goes the same way, with a holder made up from its answer if it carries none.
 * `arrangeDimensionLevels` gives levels one of two forms, lone or grouped, and `levelsOf` and
 * `chosenEntries` rely on exactly these two when they read the choices back.
 */
import { tenantConfig } from '@core/config/tenant-config';
import type { DashboardMeta } from './dashboard.records';
import { difference, toDay } from './date-utils';
import type {
  DimensionFilterEntry,
  DimensionValue,
  filterConfig,
  FilterDimension,
  FilterLevel,
  RangeChoice,
  SingleLevel,
  StaticFilter,
} from './filter.records';
import type { CustomRange, pageSection } from './section.records';
import { dateFilter, readConfig, readRecord } from './section.rules';

/** The filter that a dashboard starts with. */
export function createFilterConfig(dashboard: DashboardMeta): filterConfig {
  const { filters = {}, customRanges } = readRecord(dashboard.metadata);
  const range = filters?.range || 'ytd';
  const enddate = toDay(dashboard.fDataVersion ?? dashboard.dataVersion);
  return {
    staticFilters: staticFilters(dashboard.dimensionFilterList),
    enabled: filters?.enabled,
    range,
    label: filters?.label,
    enableFutureDates: filters?.enableFutureDates,
    enddate,
    startdate: range === 'custom' ? enddate : undefined,
    ranges: filters?.enabled ? offeredRanges(filters.period, customRanges) : undefined,
    dimensions: filters?.dimensions ? arrangeDimensionLevels(filters.dimensions, dashboard.preset_filters) : undefined,
  };
}

/** The filter that a widget starts with: its own levels, within what the dashboard or the parent widget is filtered by. */
export function createWidgetFilterConfig(section: pageSection, holder?: filterConfig): filterConfig {
  const { drilldowns, filters, filter, customRanges } = readConfig(section);
  const enabled = !!drilldowns?.length || !!filters?.enabled;
  const newest = toDay(section.fDataVersion ?? section.dataVersion);
  // With a holder, only its end day is asked for, even if that is undefined. Below, `newest`
  // replaces `wanted` when that is missing or when `difference(newest, wanted)` is negative.
  const wanted = holder ? holder.enddate : toDay(section.dataVersion);
  const own = section.dimensionFilterList;
  // Choices add up from parent to child, because the holder's are appended to its
  // `dimensionFilter`. Static filters do not: a non-empty list of the widget's own replaces the
  // holder's, even if all its entries are deleted and nothing remains.
  return {
    enabled,
    range: filter?.strict ? filter.range : (holder?.range ?? 'ytd'),
    startdate: holder?.startdate,
    enddate: wanted && !(newest && difference(newest, wanted) < 0) ? wanted : newest,
    psd: filter?.psd,
    ped: filter?.ped,
    staticFilters: own?.length ? staticFilters(own) : (holder?.staticFilters ?? []),
    dimensionFilter: [...(holder?.dimensionFilter ?? []), ...chosenEntries(holder?.dimensions)],
    dimensions: arrangeDimensionLevels(drilldowns ?? [], section.preset_filters),
    ...(enabled &&
      filters?.period && {
        label: filters.label,
        enableFutureDates: filters.enableFutureDates,
        ranges: offeredRanges(filters.period, customRanges),
      }),
  };
}

/** What a section in the hub was narrowed to: by whoever shared it, or else as its own answer tells. */
export function createSentFilterConfig(section: pageSection): filterConfig {
  if (section._filter?.applied) return section._filter;
  const { range, sd, end_date, dv } = dateFilter(section) ?? {};
  // An answer with a start date but no range counts as custom. It serves as holder only if the
  // section has no `filterConfig`.
  const answered = { range: range ?? (sd ? 'custom' : undefined), startdate: toDay(sd), enddate: toDay(end_date ?? dv) };
  return createWidgetFilterConfig(section, section.filterConfig ?? answered);
}

const staticFilters = (list: StaticFilter[] | undefined): DimensionFilterEntry[] =>
  (list ?? [])
    .filter(({ deleted }) => !deleted)
    .map(({ dimensionLevelId, filterType, values }) => ({
      level: { id: dimensionLevelId },
      values,
      ...(/^e/i.test(filterType ?? '') && { type: 'EXCLUDE' }),
    }));

/**
 * Without a list of periods nothing is offered, not even the custom ranges. A period "ytd" is
 * looked up as "YTD" and shown as "ytd" if the tenant has no text for it.
 */
function offeredRanges(period: string[] | undefined, custom: CustomRange[] | undefined): RangeChoice[] | undefined {
  if (!Array.isArray(period)) return undefined;
  return [
    ...period.map(key => ({ key, value: tenantConfig.get(key.toUpperCase()) ?? key })),
    ...(custom ?? []).map(({ value, label }) => ({ key: value, value: label })),
  ];
}

/**
 * A level that says nothing about `link` is linked.
 */
const isLinked = ({ link }: FilterLevel) => link !== false && link !== 0;

/** Levels of one dimension become one linked group, and presets become choices. */
export function arrangeDimensionLevels(entries: SingleLevel[], presets?: DimensionValue[]): FilterDimension[] {
  const presetOf = ({ levelId }: FilterLevel) => {
    // Compared as numbers, "12" matches 12, and a preset without an id becomes NaN and matches
    // nothing. Of several presets for one level the last wins.
    const preset = presets?.findLast(({ metadata }) => Number(metadata?.d_l_id) === Number(levelId));
    return preset && [preset];
  };
  const single = ({ dimension }: SingleLevel) => ({
    dimension: { ...dimension, values: presetOf(dimension) ?? dimension.values },
  });
  // An empty `selected` stays empty, so a preset does not come back on a cleared level. Otherwise
  // the preset wins, even over a selection.
  const inGroup = (entry: SingleLevel & { selected?: DimensionValue[] }) =>
    entry.selected?.length === 0 ? entry : { ...entry, selected: presetOf(entry.dimension) ?? entry.selected };

  const known = Array.isArray(entries) ? entries.filter(entry => entry?.dimension) : [];
  // Dimensions keep the order of their first appearance. Three levels of dimension 5, one with
  // `link: 0`, give that one alone and then a group of two. A group needs two linked levels; a
  // single one stays lone.
  return [...new Set(known.map(({ dimension }) => dimension.id))].flatMap((id): FilterDimension[] => {
    const levels = known.filter(({ dimension }) => dimension.id === id);
    const linked = levels.filter(({ dimension }) => isLinked(dimension));
    const lone = levels.filter(entry => !linked.includes(entry)).map(single);
    return linked.length > 1 ? [...lone, { multiple: true, levels: linked.map(inGroup) }] : [...lone, ...linked.map(single)];
  });
}

export interface LevelChoice {
  level: FilterLevel;
  chosen: DimensionValue[];
}

/** The levels of a dimension with what is chosen on each, whichever of the two forms it has. */
export const levelsOf = (entry: FilterDimension): LevelChoice[] =>
  entry.multiple
    ? entry.levels.map(({ dimension, selected }) => ({ level: dimension, chosen: selected ?? [] }))
    : [{ level: entry.dimension, chosen: entry.dimension.values ?? [] }];

/** The user's choices in the form of a request. */
export const chosenEntries = (dimensions: FilterDimension[] | undefined, skip: number[] = []): DimensionFilterEntry[] =>
  (dimensions ?? []).flatMap(entry =>
    levelsOf(entry)
      .filter(({ level, chosen }) => chosen.length && !skip.includes(level.levelId))
      .map(({ level, chosen }) => ({
        level: { id: level.levelId, ...(entry.multiple && { dimHierarchy: { dimensionData: { id: level.id } } }) },
        values: chosen.map(({ key }) => key),
      })),
  );
