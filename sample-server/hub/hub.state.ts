import type { FastifyRequest } from 'fastify';
import type { HubTask, HubThread } from '../../src/app/core/records/hub';
import type { Person } from '../../src/app/core/records/people';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { SamplePerson } from '../shared/people';
import { mayRead } from '../shared/rights';
import { day } from '../shared/time';
import { found, state, type World } from '../shared/world';

export type NewThread = Omit<HubThread, 'id' | 'createdOn'> & { id?: number; createdOn?: number };
export type NewTask = Omit<HubTask, 'threadGroupId' | 'createdOn'> & { createdOn?: number };

/** Who may open a thread besides those who were told of it, such as the members of a mission. */
export type Readers = (person: SamplePerson) => boolean;

/** Threads of these types are on the profile of whoever was told of them. */
export const onProfiles: string[] = [
  knowTypes.PUBLISHED_SCORECARD_REVIEW,
  knowTypes.CHECKINS_REVIEW_PUBLISHED,
  knowTypes.REVIEW_PDF_THREAD_INFO,
  knowTypes.PUBLISHED_COMPETENCY,
];

interface Thread {
  original: HubThread;
  /** One reads, pins or likes it, another not yet. */
  copies: Map<SamplePerson, HubThread>;
  told: Set<SamplePerson>;
  /** Those of them who have not removed it from their feed. */
  inFeedOf: Set<SamplePerson>;
  readers?: Readers;
}

/** All threads, and everybody's two lists. Features come here through `threads` and `todos`, which know their records. */
export class Hub {
  private readonly threads = new Map<number, Thread>();
  private readonly tasks = new Map<SamplePerson, HubTask[]>();
  /** Everybody on a thread that names only the first two of them, its author in front. */
  readonly participants = new Map<number, SamplePerson[]>();

  constructor(private readonly world: World) {}

  /** The feed: newest first, pinned ones in front. */
  threadsOf(person: SamplePerson): HubThread[] {
    return inOrder(this.copiesOf(person, 'inFeedOf'));
  }

  /** All that somebody was ever told, newest first, whether it is still in their feed or not. */
  historyOf(person: SamplePerson): HubThread[] {
    return this.copiesOf(person, 'told').sort(newestFirst);
  }

  tasksOf(person: SamplePerson): HubTask[] {
    return inOrder(this.tasks.get(person) ?? []);
  }

  mayOpen(person: SamplePerson, threadId: number): boolean {
    const thread = this.threads.get(threadId);
    if (!thread) return false;
    if (thread.told.has(person) || thread.readers?.(person)) return true;
    return onProfiles.includes(thread.original.type) && [...thread.told].some(owner => mayRead(this.world, person, owner));
  }

  /** A thread as this person has it, in their feed or elsewhere. One that they may not open is refused. */
  thread(person: SamplePerson, threadId: number): HubThread {
    const { original, copies } = stillThere(this.mayOpen(person, threadId) ? this.threads.get(threadId) : undefined);
    if (!copies.has(person)) copies.set(person, { ...original, isUnread: false, isPinned: false, isRemovable: false });
    return copies.get(person)!;
  }

  task(person: SamplePerson, threadGroupId: number): HubTask {
    return stillThere(this.tasks.get(person)?.find(task => task.threadGroupId === threadGroupId));
  }

  /** Puts a thread into the feeds of these people. With the id of a known one it takes the place of what they had. */
  tell(to: SamplePerson[], news: NewThread, readers?: Readers): number {
    const id = news.id ?? this.world.newId();
    const fresh = { isUnread: this.isRecent(), isRemovable: true, createdOn: this.world.now(), ...withFaces(news), id };
    if (!this.threads.has(id))
      this.threads.set(id, { original: fresh, copies: new Map(), told: new Set(), inFeedOf: new Set(), readers });
    const { original, copies, told, inFeedOf } = this.threads.get(id)!;
    for (const person of to) {
      copies.set(person, { ...original, ...fresh, isLiked: copies.get(person)?.isLiked });
      told.add(person);
      inFeedOf.add(person);
    }
    return id;
  }

  /** Somebody wants this person to see a thread. Where they have it already, it is news again. */
  bring(person: SamplePerson, thread: HubThread) {
    if (this.threads.get(thread.id)?.inFeedOf.has(person)) this.thread(person, thread.id).isUnread = true;
    else this.tell([person], { ...thread, createdOn: this.world.now(), isUnread: true, isPinned: false, isRemovable: true });
  }

  /** Every form of one thread: what is changed in all of them is changed for everybody. */
  copies(threadId: number): HubThread[] {
    const thread = this.threads.get(threadId);
    return thread ? [thread.original, ...thread.copies.values()] : [];
  }

  /** Takes a thread out of one feed. It stays in histories, with its likes and comments. */
  close(person: SamplePerson, threadId: number) {
    this.threads.get(threadId)?.inFeedOf.delete(person);
  }

  /** The thread is gone for everybody, and so are its shares. */
  withdraw(threadId: number) {
    for (const [id, { original }] of this.threads)
      if (id === threadId || original.rootParentId === threadId) this.threads.delete(id);
  }

  /** Puts something to do into the lists of these people. */
  ask(to: SamplePerson[], task: NewTask): number {
    const threadGroupId = this.world.newId();
    for (const person of to) {
      const ids = { id: threadGroupId, threadGroupId, groupThreadId: threadGroupId };
      const own = { unread: this.isRecent(), createdOn: this.world.now(), ...withFaces(task), ...ids };
      this.tasks.set(person, [own, ...(this.tasks.get(person) ?? [])]);
    }
    return threadGroupId;
  }

  /** The thing is done: it leaves the list. */
  done(person: SamplePerson, threadGroupId: number) {
    this.tasks.set(
      person,
      this.tasksOf(person).filter(task => task.threadGroupId !== threadGroupId),
    );
  }

  /** What a seed lets happen days ago has been read since. */
  isRecent(): boolean {
    return this.world.setBack < 2 * day;
  }

  private copiesOf(person: SamplePerson, among: 'told' | 'inFeedOf'): HubThread[] {
    return [...this.threads.values()]
      .flatMap(thread => (thread[among].has(person) ? thread.copies.get(person)! : []))
      .reverse();
  }
}

const face = ({ id, displayName, imageUrl }: Person): Person => ({ id, displayName, imageUrl });

/** Of people a card knows no more than it shows. */
export function withFaces<T extends Pick<HubTask, 'employee' | 'subEmployee' | 'userInfoList'>>(item: T): T {
  const { employee, subEmployee, userInfoList } = item;
  return {
    ...item,
    ...(employee && { employee: face(employee) }),
    ...(subEmployee && { subEmployee: face(subEmployee) }),
    ...(userInfoList && { userInfoList: userInfoList.map(face) }),
  };
}

export const stillThere = <T>(item: T | undefined) => found(item, 'This is no longer in your hub');

const newestFirst = (a: { createdOn: number }, b: { createdOn: number }) => b.createdOn - a.createdOn;

const inOrder = <T extends { isPinned?: boolean; createdOn: number }>(items: T[]): T[] =>
  [...items].sort((a, b) => Number(b.isPinned ?? false) - Number(a.isPinned ?? false) || newestFirst(a, b));

export const hub = state(world => new Hub(world));

/** The asker's own copy of the thread that the path names. */
export const ownThread = ({ world, user, values }: FastifyRequest) => hub(world).thread(user, Number(values.threadId));
