import type { FastifyRequest } from 'fastify';
import type { HubThread } from '../../src/app/core/records/hub';
import type { SamplePerson } from '../shared/people';
import { found, state, type World } from '../shared/world';
import { hub, type NewThread, type Readers } from './hub.state';

/** The things to know about one kind of record. */
class Threads<R> {
  private readonly records = new Map<number, R>();

  constructor(private readonly world: World) {}

  /** Gives the id of the thread. Told to nobody, it is in no feed and only there for its readers. */
  tell(to: SamplePerson[], record: R, thread: NewThread, readers?: Readers): number {
    const id = hub(this.world).tell(to, { actionList: ['LIKE', 'COMMENT', 'SHARE'], canComment: true, ...thread }, readers);
    this.records.set(id, record);
    return id;
  }

  /** The record behind a thread that this person may open. A share leads to what was shared. */
  behind(person: SamplePerson, threadId: number | string): R {
    const { id, rootParentId } = hub(this.world).thread(person, Number(threadId));
    return found(this.records.get(rootParentId ?? id));
  }

  /** The record behind the thread that the path names. */
  inPath({ user, values }: FastifyRequest): R {
    return this.behind(user, values.threadId);
  }

  /** Whether this person was told of a record, or somebody has shared news of it with them. */
  hasReached(person: SamplePerson, record: R | undefined): boolean {
    const told = hub(this.world).historyOf(person);
    return !!record && told.some(({ id, rootParentId }) => this.records.get(rootParentId ?? id) === record);
  }

  /** The threads of a record as this person has them, newest first: the feed of a mission, for one. */
  of(person: SamplePerson, record: R): HubThread[] {
    const all = hub(this.world);
    return this.idsOf(record)
      .filter(id => all.mayOpen(person, id))
      .map(id => all.thread(person, id))
      .sort((a, b) => b.createdOn - a.createdOn || b.id - a.id);
  }

  /** Takes back what was told about a record: all of it, or that of one type. */
  withdraw(record: R, type?: string) {
    const all = hub(this.world);
    for (const id of this.idsOf(record)) if (!type || all.copies(id)[0]?.type === type) all.withdraw(id);
  }

  private idsOf(record: R): number[] {
    return [...this.records].flatMap(([id, one]) => (one === record ? id : []));
  }
}

export const threads = <R>() => state(world => new Threads<R>(world));
