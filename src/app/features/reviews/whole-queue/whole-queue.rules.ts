import { plainText } from '@core/display/display.rules';
import { todoTypes } from '@core/records/type-codes';
import type { ReviewSubordinate } from '../review.records';

/** Who gets the reviews of a queue next, in the words of the bulk submission. */
export function nextLevelOf(type: string | undefined): 'L+1' | 'HR' | 'employee' {
  if (type === todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW) return 'employee';
  return type === todoTypes.APPROVE_SCORECARD_REVIEW || type === todoTypes.REJECT_APPROVE_SCORECARD_REVIEW ? 'HR' : 'L+1';
}

export interface QueueProgram {
  programId: number;
  name: string;
  /** How many of its reviews are in the queue. */
  count: number;
}

/** Each program of a queue once, in the order of their first reviews. */
export function programsOf(queue: Pick<ReviewSubordinate, 'programId' | 'scorecardName'>[]): QueueProgram[] {
  return [...new Set(queue.map(({ programId }) => programId))].map(programId => {
    const rows = queue.filter(row => row.programId === programId);
    return { programId, name: plainText(rows[0].scorecardName), count: rows.length };
  });
}
