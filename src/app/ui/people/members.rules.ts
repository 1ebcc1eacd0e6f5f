import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { contains } from '@core/values/likeness';

/** Those whose name holds the text as it was typed, blanks and all. Blanks alone find everybody. */
export function filterByName<P extends Person>(team: P[], text: string): P[] {
  if (!text.trim()) return team;
  return team.filter(({ displayName }) => contains(plainText(displayName), text));
}
