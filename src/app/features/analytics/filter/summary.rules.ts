import { tenantConfig } from '@core/config/tenant-config';
import { dateFormat } from '../data/date-utils';
import type { filterConfig } from '../data/filter.records';
import { levelsOf } from '../data/filter.rules';

const mostNames = 7;

type PeriodSummary =
  | { kind: 'named'; text: string }
  /** Grain and mode are text keys. */
  | { kind: 'grain'; grain: string; mode: string; count: string }
  | { kind: 'custom'; start: string; end: string };

/** In the order of the alphabet. A letter behind one of them means the same grain, from its beginning. */
const grains = Object.entries({ D: 'day', M: 'month', Q: 'quarter', W: 'week', Y: 'year' });

export function getPeriodSummary({ range, ranges, startdate, enddate }: filterConfig): PeriodSummary | undefined {
  if (!range) return undefined;
  if (range === 'custom') return { kind: 'custom', start: dateFormat(startdate ?? enddate), end: dateFormat(enddate) };
  const [letter, grain] = (range.startsWith('-') && grains.findLast(([first]) => first <= range[1])) || [];
  if (grain)
    return { kind: 'grain', grain, mode: letter === range[1] ? 'insightRolling' : 'insightBeginning', count: range.slice(2) };
  return { kind: 'named', text: ranges?.find(({ key }) => key === range)?.value || tenantConfig.get(range.toUpperCase())! };
}

/** A line for each level with choices. A linked level is named by the path of those above it that have some. */
export const getDimSummary = ({ dimensions = [] }: filterConfig) =>
  dimensions.flatMap(entry =>
    levelsOf(entry)
      .filter(({ chosen }) => chosen.length)
      .map(({ chosen }, index, levels) => ({
        label: levels
          .slice(0, index + 1)
          .map(({ level }) => level.all_label)
          .join(' > '),
        names: chosen.slice(0, mostNames).map(({ name }) => name),
      })),
  );
