import type { HubThread } from '@core/records/hub';
import type { CardHead, CardTools } from './card-rows';
import { sourceAuthor } from './shared.rules';
import { isShare, referenceOf } from './thread.rules';

/** What reviews, check-ins and goal sheets have in common: a program and its period. */
export interface ProgramReference {
  programName?: string;
  startDate?: string;
  endDate?: string;
  isHRCreated?: boolean;
  createdOn?: number;
}

/** The time that the program is about, as its texts name it. */
export const programPeriod = (thread: HubThread) => {
  const { startDate, endDate } = referenceOf<ProgramReference>(thread);
  return { start: startDate, end: endDate };
};

/**
 * Who published it: the other person of a review, the author of a thread with just one. Inside a share only the
 * reference still says so, and when.
 */
export function publisher(thread: HubThread, { sender }: CardTools): Pick<CardHead, 'person' | 'date'> {
  const { isHRCreated, createdOn } = referenceOf<ProgramReference>(thread);
  return isShare(thread)
    ? { person: sender(isHRCreated, sourceAuthor(thread)), date: createdOn }
    : { person: sender(isHRCreated, thread.subEmployee ?? thread.employee), date: thread.createdOn };
}
