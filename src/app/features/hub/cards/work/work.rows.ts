import type { KnowRow } from '@ui/cards/card-rows';
import { missionRows } from './missions.rows';
import { postRows } from './posts.rows';
import { scorecardRows } from './scorecards.rows';

/** News of work: goals, missions, announcements, calls and meetings. */
export const workRows: KnowRow[] = [...postRows, ...scorecardRows, ...missionRows];
