import type { ListState } from '@core/lists/paged-list';
import { knowTypes } from '@core/records/type-codes';

/** This year and the nine before it. */
export const yearChoices = (thisYear: number) => Array.from({ length: 10 }, (_, back) => String(thisYear - back));

const otherTypes: string[] = [
  knowTypes.CHECKINS_REVIEW_PUBLISHED,
  knowTypes.REVIEW_PDF_THREAD_INFO,
  knowTypes.PUBLISHED_COMPETENCY,
];

/** Reviews of scorecards come first. What a profile has no card for is left out. */
export const getWidgetOrders = <Item extends { type: string }>(items: Item[]): Item[] => [
  ...items.filter(({ type }) => type === knowTypes.PUBLISHED_SCORECARD_REVIEW),
  ...items.filter(({ type }) => otherTypes.includes(type)),
];

interface Year {
  /** Of the reads that bring its cards. */
  states: ListState[];
  /** An empty list says that some are to come, no list that there are none. */
  scorecards?: unknown[] | null;
  otherCards: number;
  hasTeam: boolean;
}

/** What a profile says besides the cards of a year, or in their place. */
export function noticeFor({ states, scorecards, otherCards, hasTeam }: Year) {
  if (states.includes('failed')) return 'failed';
  if (scorecards?.length || otherCards) return undefined;
  if (states.includes('loading')) return 'loading';
  if (!scorecards) return 'noInformation';
  return hasTeam ? 'nothing' : 'preparing';
}
