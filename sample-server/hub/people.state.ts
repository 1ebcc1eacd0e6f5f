import type { CoachInSummary } from '../../src/app/core/records/coach-in';
import type { HubThread } from '../../src/app/core/records/hub';
import type { Kudos } from '../../src/app/core/records/kudos';
import { card, type SamplePerson } from '../people';
import { Refusal, state, type World } from '../world';
import { hub } from './hub.state';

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

export function found<T>(record: T | undefined): T {
  if (!record) throw new Refusal(404, 'This is no longer there');
  return record;
}

/** A thread in the asker's own feed. A share leads to what was shared. */
export function threadOf(world: World, user: SamplePerson, threadId: unknown): HubThread & { sourceId: number } {
  const thread = hub(world)
    .threadsOf(user)
    .find(({ id }) => id === Number(threadId));
  if (!thread) throw new Refusal(404, 'This is no longer in your hub');
  return { ...thread, sourceId: thread.rootParentId ?? thread.id };
}
