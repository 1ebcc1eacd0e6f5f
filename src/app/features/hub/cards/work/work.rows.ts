import type { KnowRow } from '@ui/cards/card-rows';

/** News of work: goals, missions, announcements, calls and meetings. */
export const workRows: KnowRow[] = [];
