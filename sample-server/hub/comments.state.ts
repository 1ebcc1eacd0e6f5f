import type { HubThread } from '../../src/app/core/records/hub';
import { card, type SamplePerson } from '../people';
import { state, type World } from '../world';
import './people.seed';
import './work.seed';
import { type Hub, seedHub } from './hub.state';
import { asShare } from './sharing.state';

interface Comment {
  id: number;
  author: SamplePerson;
  comment: string;
  commentedOn: number;
}

const written = state(() => new Map<number, Comment[]>());

/** All comments of a thread. What is written here shows on the thread in everybody's feed. */
export class Conversation {
  /** Newest first. */
  readonly comments: Comment[];

  constructor(
    private readonly hub: Hub,
    private readonly world: World,
    private readonly threadId: number,
  ) {
    const threads = written(world);
    this.comments = threads.get(threadId) ?? [];
    threads.set(threadId, this.comments);
  }

  /** Oldest first. */
  add(...comments: Omit<Comment, 'id'>[]) {
    for (const comment of comments) this.comments.unshift({ id: this.world.newId(), ...comment });
    this.tell();
  }

  remove(comment: Comment) {
    this.comments.splice(this.comments.indexOf(comment), 1);
    this.tell();
  }

  /** Somebody who was named gets the thread, as if it had been shared with them. */
  name(person: SamplePerson, by: SamplePerson, thread: HubThread) {
    const share = asShare(thread);
    const people = { employee: card(by), subEmployee: card(person), participantsCount: 2 };
    this.hub.bring(person, share ? { ...thread, ...share, ...people, description: '' } : thread);
  }

  private tell() {
    const actions = this.comments.map(({ author }) => ({ actionType: 'COMMENT', displayName: author.displayName })).reverse();
    for (const thread of this.hub.copies(this.threadId)) {
      thread.commentsCount = this.comments.length;
      thread.actions = [...(thread.actions ?? []).filter(({ actionType }) => actionType !== 'COMMENT'), ...actions];
    }
  }
}

const congratulations = [
  'Well deserved!',
  'Congratulations, and thank you from all of us.',
  'I was there. Every word is true.',
  'Lunch is on me.',
  'This made my morning.',
  'Wonderful!',
  'Can we do the same in our team?',
  'More of this, please.',
  'So good to work with you.',
  'Hear, hear.',
  'You make it look easy.',
  'Thank you!',
];
const remarks: Record<string, string[]> = {
  ANNOUNCEMENT_NOTIFICATION: ['Thank you for the early notice.', 'Looking forward to it!', 'Count me in.'],
  KUDOS_INFO: congratulations,
  PUBLISHED_SCORECARD_REVIEW: ['A strong half-year. Thank you for all you did!'],
};

/** Some threads have been talked about: those for everybody by anybody, a review by the one who wrote it. */
seedHub((hub, world) => {
  const seen = new Set<number>();
  for (const reader of world.people) {
    for (const { id, type, createdOn } of hub.threadsOf(reader)) {
      if (!remarks[type] || seen.has(id)) continue;
      seen.add(id);
      const isForAll = hub.copies(id).length > 1;
      const authors = isForAll ? world.people : world.people.filter(one => one.id === reader.supervisorId);
      const said = remarks[type].slice(0, isForAll ? id % 13 : authors.length);
      new Conversation(hub, world, id).add(
        ...said.map((comment, index) => ({
          author: authors[(id + index * 5) % authors.length],
          comment,
          commentedOn: createdOn + (index + 1) * 60_000,
        })),
      );
    }
  }
});
