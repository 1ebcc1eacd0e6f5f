import type { FastifyRequest } from 'fastify';
import type { CoachInSummary } from '../../src/app/core/records/coach-in';
import type { Kudos } from '../../src/app/core/records/kudos';
import { card, type SamplePerson } from '../people';
import { state } from '../world';
import { ownThread } from './hub.state';

interface Praise extends Pick<Kudos, 'badge' | 'banner' | 'content' | 'reason' | 'competencyTitle'> {
  id: number;
  from: SamplePerson;
  to: SamplePerson[];
}

/** What lies behind the threads about people, by the id of the thread that was posted first. */
export const behindThreads = state(() => ({
  kudos: new Map<number, Praise>(),
  coachIns: new Map<number, CoachInSummary>(),
  jobs: new Map<string, { _id: string; jobTitle: string }>(),
}));

/** Kudos as one of their readers gets them: whoever got them is named first. */
export const kudosFor = (reader: SamplePerson, { from, to, ...kudos }: Praise): Kudos => ({
  ...kudos,
  postedBy: card(from),
  sampleEmployee: card(to.includes(reader) ? reader : to[0]),
  count: to.length,
});

/** Id of the thread that the path names; a share leads to what was shared. */
export function sourceId(request: FastifyRequest): number {
  const { id, rootParentId } = ownThread(request);
  return rootParentId ?? id;
}
