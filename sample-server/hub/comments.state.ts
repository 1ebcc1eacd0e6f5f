import type { HubThread } from '../../src/app/core/records/hub';
import { takeOut } from '../shared/lists';
import { card, type SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';
import type { Hub } from './hub.state';
import { asShare } from './sharing.state';

interface Comment {
  id: number;
  author: SamplePerson;
  comment: string;
  commentedOn: number;
}

const written = state(() => new Map<number, Comment[]>());

/** All comments of a thread. What is written here shows on the thread, wherever somebody sees it. */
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
    takeOut(this.comments, comment);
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
