import type { Person } from '@core/records/people';
import { matching } from './subordinates.rules';

/** Those whose name holds the text as it was typed, blanks and all. Blanks alone find everybody. */
export const filterByName = <P extends Person>(team: P[], text: string): P[] => matching(team, ['displayName'], text);
