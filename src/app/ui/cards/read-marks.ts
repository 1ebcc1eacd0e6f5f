import { inject, Injectable } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { AppEvents } from '@core/events/app-events';
import type { HubTask, HubThread } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import { Cards } from './cards';

/** Long enough for the eye to notice that the card was new. */
const newFor = 500;

/** Tells the server what the user has seen, once for each item. What fails is sent at the next occasion. */
@Injectable({ providedIn: 'root' })
export class ReadMarks {
  private readonly cards = inject(Cards);
  private readonly commonProvider = inject(CommonProvider);
  private readonly events = inject(AppEvents);
  private readonly marked = new WeakSet<object>();
  private readonly seen = new WeakSet<object>();

  /** Some kinds count as read as soon as they are there. The card still looks new until it is seen. */
  threadArrived(thread: HubThread) {
    if (!thread.isUnread || !this.cards.know(thread.type)?.readOnArrival || this.marked.has(thread)) return;
    this.events.publish('isRead');
    this.tell(thread);
  }

  thread(thread: HubThread, done: () => void) {
    if (!thread.isUnread || this.seen.has(thread)) return;
    this.seen.add(thread);
    this.tell(thread);
    setTimeout(() => {
      thread.isUnread = false;
      this.events.publish('isRead');
      done();
    }, newFor);
  }

  taskArrived(task: HubTask) {
    if (this.cards.todo(task.type)?.read === 'shown') this.task(task);
  }

  task(task: HubTask) {
    if (this.marked.has(task)) return;
    this.marked.add(task);
    const { type, unread, threadGroupId, readState, groupThreadId } = task;
    // Surveys and polls have their own names for the same two things.
    const isSurvey = type === todoTypes.SUVEY_FEEDBACK || type === todoTypes.POLL_FEEDBACK;
    const [state, group] = isSurvey ? [readState ?? unread, groupThreadId ?? threadGroupId] : [unread, threadGroupId];
    if (!group) return;
    void this.commonProvider
      .updateReadStatus(state, group)
      .then(() => this.events.publish('isRead'))
      .catch(() => this.marked.delete(task));
  }

  private tell(thread: HubThread) {
    if (this.marked.has(thread)) return;
    this.marked.add(thread);
    void this.commonProvider.changeReadStatus(thread.id).catch(() => this.marked.delete(thread));
  }
}
