import type { HubTask, HubThread } from '../../src/app/core/records/hub';
import type { SamplePerson } from '../people';
import { state, type World } from '../world';

/** Everybody's feed. Whatever a feature wants somebody to know or to do, it raises here. */
export class Hub {
  private readonly threads = new Map<number, HubThread[]>();
  private readonly tasks = new Map<number, HubTask[]>();

  constructor(private readonly world: World) {}

  /** Newest first, pinned ones in front. */
  threadsOf(person: SamplePerson): HubThread[] {
    return inOrder(this.threads.get(person.id) ?? []);
  }

  tasksOf(person: SamplePerson): HubTask[] {
    return inOrder(this.tasks.get(person.id) ?? []);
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

  /** Puts something to do into the lists of these people. */
  ask(to: SamplePerson[], task: Omit<HubTask, 'threadGroupId' | 'createdOn'> & { createdOn?: number }): number {
    const threadGroupId = this.world.newId();
    for (const person of to) {
      const own = { unread: true, createdOn: this.world.now(), ...structuredClone(task), threadGroupId };
      this.tasks.set(person.id, [own, ...(this.tasks.get(person.id) ?? [])]);
    }
    return threadGroupId;
  }

  /** Everybody in whose feed the thread is. */
  readersOf(threadId: number): SamplePerson[] {
    return this.world.people.filter(person => this.threads.get(person.id)?.some(({ id }) => id === threadId));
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

const inOrder = <T extends { isPinned?: boolean; createdOn: number }>(items: T[]): T[] =>
  [...items].sort((a, b) => Number(b.isPinned ?? false) - Number(a.isPinned ?? false) || b.createdOn - a.createdOn);

export const hub = state(world => {
  const all = new Hub(world);
  seeds.forEach(seed => seed(all, world));
  return all;
});

/** What each feature puts into the feeds of a fresh world. */
const seeds: ((hub: Hub, world: World) => void)[] = [];
export const seedHub = (seed: (hub: Hub, world: World) => void) => void seeds.push(seed);
