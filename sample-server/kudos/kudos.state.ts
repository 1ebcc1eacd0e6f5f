import type { Kudos } from '../../src/app/core/records/kudos';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { NewThread } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { card, type SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';

export interface Praise extends Pick<Kudos, 'badge' | 'banner' | 'content' | 'reason' | 'competencyTitle'> {
  id: number;
  from: SamplePerson;
  to: SamplePerson[];
}

export const allPraise = state((): Praise[] => []);
export const praiseThreads = threads<Praise>();

/** Giver and recipients hear of it, and the audience. Gives the id of the thread. */
export function announce(world: World, praise: Praise, audience: SamplePerson[], more: Partial<NewThread> = {}): number {
  const { from, to } = praise;
  allPraise(world).push(praise);
  return praiseThreads(world).tell([from, ...to, ...audience], praise, {
    type: knowTypes.KUDOS_INFO,
    employee: card(from),
    subEmployee: card(to[0]),
    participantsCount: to.length + 1,
    likeCount: 0,
    ...more,
    reference: { employeeId: from.id, createdOn: world.now(), ...more.reference },
  });
}

/** Kudos as everybody gets them. Of those who were praised they name one. */
export const kudosRecord = ({ from, to, ...kudos }: Praise): Kudos => ({
  ...kudos,
  postedBy: card(from),
  sampleEmployee: card(to[0]),
  count: to.length,
});
