import { effect, inject, Injectable, signal } from '@angular/core';
import { filter, from, map, type Observable } from 'rxjs';
import { HubProvider } from '@core/clients/hub.provider';
import { AppEvents } from '@core/events/app-events';
import { type Page, toPage } from '@core/lists/page';
import { type PagedList, pagedList } from '@core/lists/paged-list';
import type { HubFeedPage, HubTask, HubThread, UnreadCounts } from '@core/records/hub';
import type { Stored } from '@core/server/data-access';
import { Failure, isGone } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import { Cards } from '@ui/cards/cards';
import { ReadMarks } from '@ui/cards/read-marks';
import { type FilterSetting, formFilterPayload } from './quick-filter.rules';

/** A group may hold several to-dos, each about something else. Those without any id are told apart by all that they say. */
export function taskKey(task: HubTask) {
  const { type, id, threadGroupId, taskId, missionId, programId, scorecardId, coachInId } = task;
  const ids = [id, threadGroupId, taskId, missionId, programId, scorecardId, coachInId];
  return JSON.stringify(ids.some(Boolean) ? [type, ...ids] : { ...task, unread: undefined });
}

/** The two lists of the hub, what narrows the first, and how much in the second is new. */
@Injectable()
export class HubFeed {
  private readonly cards = inject(Cards);
  private readonly hubProvider = inject(HubProvider);
  private readonly readMarks = inject(ReadMarks);

  /** Nothing before the user has set a filter. */
  readonly setting = signal<FilterSetting | undefined>(undefined);
  readonly unreadTaskCount = signal(0);
  /** The second list is drawn when it is first asked for, and then stays. */
  readonly hasDoList = signal(false);

  readonly know: PagedList<HubThread> = pagedList<HubThread>(page => this.loadThreads(page), {
    id: thread => thread.id,
    shrinks: () => this.setting() === 'unReadCards',
  });
  readonly do: PagedList<HubTask> = pagedList<HubTask>(
    page => this.read(this.hubProvider.getTasksWidgets(page), page, !!this.do.items().length),
    { id: taskKey },
  );

  constructor() {
    const events = inject(AppEvents);
    events.on('refreshData', changed => changed && void this.refreshThread(changed.threadId));
    events.on('todoDone', ({ type, threadGroupId: id }) =>
      this.do.change(task => (task.type === type && isSame(task.threadGroupId, id) ? undefined : task)),
    );
    // Cards far from the screen are not made yet, and so cannot tell that their item has arrived.
    effect(() => this.know.items().forEach(thread => this.readMarks.threadArrived(thread)));
    effect(() => this.hasDoList() && this.do.items().forEach(task => this.readMarks.taskArrived(task)));
  }

  /** List and filter stay as they are when the server does not answer. */
  async applyQuickFilter(setting: FilterSetting): Promise<void> {
    const before = this.setting();
    this.setting.set(setting);
    await this.know.reload();
    if (!this.know.failure()) return;
    this.setting.set(before);
    throw this.know.failure();
  }

  /** Starts a list again. Rejects when the list has something to show and so cannot say that nothing came. */
  async reload(which: 'know' | 'do'): Promise<void> {
    const list = this[which];
    this.cards.loadAgain();
    await list.reload();
    if (list.failure() && list.items().length) throw list.failure();
  }

  /** Brings a list up to date where it stands. To-dos are read as far as they are shown: a done one has to go. */
  async refresh(which: 'know' | 'do', pages = which === 'know' ? 1 : Infinity): Promise<void> {
    const list = this[which];
    this.cards.loadMissing();
    // Whoever looks at what is unread would lose it all: it counts as read by now.
    if (which === 'know' && this.setting() === 'unReadCards' && list.items().length) return;
    try {
      await list.refresh(pages);
    } catch (failure) {
      if (list.items().length) throw failure;
    }
  }

  async refreshCounts(): Promise<void> {
    this.countUnread(await this.hubProvider.updateReadCount());
  }

  /** The user has removed it. */
  deleted({ id }: HubThread): Promise<void> {
    this.know.change(thread => (thread.id === id ? undefined : thread));
    return this.know.items().length ? this.refresh('know', Infinity) : this.know.next();
  }

  /** The user has pinned it or taken it down: it gets another place. */
  pinned({ id }: HubThread): Promise<void> {
    this.know.change(thread => (thread.id === id ? { ...thread, isPinned: !thread.isPinned } : thread));
    return this.refresh('know', Infinity);
  }

  /** One thread has changed, perhaps further down than a refresh reads. */
  private async refreshThread(id: number) {
    if (!this.know.items().some(thread => isSame(thread.id, id))) return;
    const replace = (fresh?: HubThread) => this.know.change(thread => (isSame(thread.id, id) ? fresh : thread));
    try {
      const fresh = await this.hubProvider.getCardInfo(id);
      if (isSame(fresh?.id, id)) replace(fresh);
    } catch (failure) {
      if (isGone(failure)) replace();
    }
  }

  private countUnread(counts: Partial<UnreadCounts> | null) {
    this.unreadTaskCount.update(before => counts?.unreadTaskCount ?? before);
  }

  private loadThreads(page: number): Observable<Page<HubThread>> {
    const setting = this.setting();
    const answers = setting
      ? from(this.hubProvider.hubSearchFilter(formFilterPayload(setting, page))).pipe(map(data => ({ data, isOffline: false })))
      : this.hubProvider.getInfoWidgets(page);
    return this.read(answers, page, !!this.know.items().length);
  }

  /** What was stored is only of use where nothing newer is shown. */
  private read<T>(answers: Observable<Stored<HubFeedPage<T>>>, page: number, isShown: boolean): Observable<Page<T>> {
    return answers.pipe(
      filter(({ isOffline }) => !isOffline || page > 0 || !isShown),
      map(({ data, isOffline }) => {
        // An empty hub may have no list at all, but still counts it. Any other answer is about something else.
        if (data.tasks === undefined && data.totalCount === undefined) throw new Failure(200, JSON.stringify(data));
        if (!isOffline || !isShown) this.countUnread(data);
        return toPage(data, page);
      }),
    );
  }
}
