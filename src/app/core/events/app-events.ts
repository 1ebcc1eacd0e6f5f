import { DestroyRef, inject, Injectable } from '@angular/core';
import type { HubTask } from '../records/hub';

/** Everything that parts of the app tell each other, and what they hand over with it. */
interface AppEventTable {
  /** The user is signed out and nothing of them is left. `ended`: without having asked for it. */
  forceLogout: 'ended' | void;
  /** Hub items were made or finished: both lists are read again. */
  refreshHomePage: void;
  /** This to-do is done: the hub shows it no longer, however long its list takes to be read again. */
  todoDone: Partial<Pick<HubTask, 'type' | 'threadGroupId'>>;
  /** The app was in the background, overnight perhaps, and what it shows may be old. */
  backAfterAWhile: void;
  /** A write went out and no answer came. It may have been done: what is shown is read again. */
  answerLost: void;
  /** A mission was deleted. */
  updateMissionTabPage: void;
  /** The messages of a mission have been seen. */
  discussionRead: void;
  /** A hub item was seen. */
  isRead: void;
  /** A thread was commented on, shared, pinned or removed. */
  refreshData: { threadId: number } | void;
  /** The task of this id is gone: lists that read nothing themselves drop it. */
  taskDeleted: number;
  /** The check-in of this id was saved or sent: whatever else is open to write it goes along. */
  checkInSent: number;
  /** A deck or one of its files was saved, or deleted: the levels on the stack are read again. */
  fromDeleteItem: true;
}

type Handler<K extends keyof AppEventTable> = (data: AppEventTable[K]) => void;

@Injectable({ providedIn: 'root' })
export class AppEvents {
  private readonly handlers = new Map<string, Set<Handler<never>>>();

  publish<K extends keyof AppEventTable>(name: K, ...data: AppEventTable[K] extends void ? [] : [AppEventTable[K]]) {
    [...(this.handlers.get(name) ?? [])].forEach(handler => (handler as (data: unknown) => void)(data[0]));
  }

  /** Call it while a page, component or service is created: it listens for as long as that lives. */
  on<K extends keyof AppEventTable>(name: K, handler: Handler<K>) {
    const handlers = this.handlers.get(name) ?? new Set();
    this.handlers.set(name, handlers.add(handler));
    inject(DestroyRef).onDestroy(() => handlers.delete(handler));
  }
}
