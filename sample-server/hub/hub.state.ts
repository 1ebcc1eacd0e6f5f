import type { FastifyRequest } from 'fastify';
import type { HubTask, HubThread } from '../../src/app/core/records/hub';
import type { SamplePerson } from '../people';
import { found, state, type World } from '../world';

/** Everybody's feed. Whatever a feature wants somebody to know or to do, it raises here. */
export class Hub {
  private readonly threads = new Map<number, HubThread[]>();
  private readonly tasks = new Map<number, HubTask[]>();
  /** Everybody on a thread that names only the first two of them, its author in front. */
  readonly participants = new Map<number, SamplePerson[]>();

  constructor(private readonly world: World) {}

  /** Newest first, pinned ones in front. */
  threadsOf(person: SamplePerson): HubThread[] {
    return inOrder(this.threads.get(person.id) ?? []);
  }

  tasksOf(person: SamplePerson): HubTask[] {
    return inOrder(this.tasks.get(person.id) ?? []);
  }

  /** A thread of this person's own feed; any other is refused. */
  thread(person: SamplePerson, threadId: number): HubThread {
    return stillThere(this.threads.get(person.id)?.find(({ id }) => id === threadId));
  }

  task(person: SamplePerson, threadGroupId: number): HubTask {
    return stillThere(this.tasks.get(person.id)?.find(task => task.threadGroupId === threadGroupId));
  }

  /** Puts a thread into the feeds of these people, a copy for each: one reads it, another not yet. */
  tell(to: SamplePerson[], thread: Omit<HubThread, 'id' | 'createdOn'> & { id?: number; createdOn?: number }): number {
    const id = thread.id ?? this.world.newId();
    for (const person of to) {
      const own = { isUnread: true, isRemovable: true, createdOn: this.world.now(), ...structuredClone(thread), id };
      this.threads.set(person.id, [own, ...(this.threads.get(person.id) ?? [])]);
    }
    return id;
  }

  /** Somebody wants this person to see a thread. Where they have it already, it is news again. */
  bring(person: SamplePerson, thread: HubThread) {
    const own = this.threadsOf(person).find(({ id }) => id === thread.id);
    if (own) own.isUnread = true;
    else this.tell([person], { ...thread, createdOn: this.world.now(), isUnread: true, isPinned: false, isLiked: false });
  }

  /** One thread in the feeds of all who have it. */
  copies(threadId: number): HubThread[] {
    return [...this.threads.values()].flat().filter(thread => thread.id === threadId);
  }

  /** Puts something to do into the lists of these people. */
  ask(to: SamplePerson[], task: Omit<HubTask, 'threadGroupId' | 'createdOn'> & { createdOn?: number }): number {
    const threadGroupId = this.world.newId();
    for (const person of to) {
      const ids = { id: threadGroupId, threadGroupId, groupThreadId: threadGroupId };
      const own = { unread: true, createdOn: this.world.now(), ...structuredClone(task), ...ids };
      this.tasks.set(person.id, [own, ...(this.tasks.get(person.id) ?? [])]);
    }
    return threadGroupId;
  }

  /** The thing is done: it leaves the list. */
  done(person: SamplePerson, threadGroupId: number) {
    this.tasks.set(
      person.id,
      this.tasksOf(person).filter(task => task.threadGroupId !== threadGroupId),
    );
  }

  close(person: SamplePerson, threadId: number) {
    this.threads.set(
      person.id,
      this.threadsOf(person).filter(thread => thread.id !== threadId),
    );
  }
}

const stillThere = <T>(item: T | undefined) => found(item, 'This is no longer in your hub');

const inOrder = <T extends { isPinned?: boolean; createdOn: number }>(items: T[]): T[] =>
  [...items].sort((a, b) => Number(b.isPinned ?? false) - Number(a.isPinned ?? false) || b.createdOn - a.createdOn);

export const hub = state(world => {
  const all = new Hub(world);
  seeds.forEach(seed => seed(all, world));
  return all;
});

/** The asker's own copy of the thread that the path names. */
export const ownThread = ({ world, user, params }: FastifyRequest) =>
  hub(world).thread(user, Number((params as { threadId: string }).threadId));

/** What each feature puts into the feeds of a fresh world. */
const seeds: ((hub: Hub, world: World) => void)[] = [];
export const seedHub = (seed: (hub: Hub, world: World) => void) => void seeds.push(seed);
