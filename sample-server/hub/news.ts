import type { HubThread } from '../../src/app/core/records/hub';
import { card, type SamplePerson } from '../people';
import type { World } from '../world';
import type { Hub } from './hub.state';
import { asShare } from './sharing.state';

export const hour = 60 * 60 * 1000;
export const day = 24 * hour;

/** Writes into the feeds of a fresh world what happened a while ago. */
export class News {
  constructor(
    protected readonly hub: Hub,
    protected readonly world: World,
  ) {}

  who(name: string): SamplePerson {
    return this.world.people.find(person => person.displayName === name)!;
  }

  tell(to: SamplePerson[], ago: number, news: Omit<HubThread, 'id' | 'createdOn'>): HubThread {
    const thread: HubThread = {
      id: this.world.newId(),
      createdOn: this.world.now() - ago,
      actionList: ['LIKE', 'COMMENT', 'SHARE'],
      canComment: true,
      isUnread: ago < 2 * day,
      ...news,
    };
    this.hub.tell(to, thread);
    return thread;
  }

  /** Somebody passes a thread on. The first of those who get it is the one whom the share names. */
  share(source: HubThread, by: SamplePerson, to: SamplePerson[], ago: number, description: string) {
    const people = { employee: card(by), subEmployee: card(to[0]), participantsCount: to.length + 1 };
    const { id } = this.tell(to, ago, { ...asShare(source)!, ...people, description });
    this.hub.participants.set(id, [by, ...to]);
  }
}
