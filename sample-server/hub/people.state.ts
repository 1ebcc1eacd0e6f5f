import type { HubThread } from '../../src/app/core/records/hub';
import type { Kudos } from '../../src/app/core/records/kudos';
import type { CoachInSummary } from '../../src/app/features/hub/cards/people/people.records';
import type { SamplePerson } from '../people';
import { Refusal, state, type World } from '../world';
import { hub } from './hub.state';

interface Praise extends Pick<Kudos, 'badge' | 'banner' | 'content' | 'competencyTitle'> {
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

/** A thread in the asker's own feed. A share leads to what was shared. */
export function threadOf(world: World, user: SamplePerson, threadId: unknown): HubThread & { sourceId: number } {
  const thread = hub(world)
    .threadsOf(user)
    .find(({ id }) => id === Number(threadId));
  if (!thread) throw new Refusal(404, 'This is no longer in your hub');
  return { ...thread, sourceId: thread.rootParentId ?? thread.id };
}
