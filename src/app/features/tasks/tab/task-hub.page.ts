/*
 * Shows the tasks of the chosen tab with their summary figures and the number of notifications.
 * The tab signal is the centre: it selects an entry of `sources`, and that entry names the
 * provider methods for the list and the summary, so changing the tab loads both anew. The
 * configuration decides which segments and whether the create button are offered. Opened pages are
 * told from which tab they were reached.
 */
import { Component, computed, effect, inject, input, linkedSignal, viewChild } from '@angular/core';
import { add, ellipsisVertical, notificationsOutline } from 'ionicons/icons';
import { reportView } from '@core/analytics/report-view';
import { addIcons, IonContent, IonRefresher, IonRefresherContent } from '@core/ionic';
import { always, aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { DueBuckets } from '../lists/due-buckets';
import { figuresOf, segmentsFor } from '../lists/segments';
import { TaskFigures } from '../lists/task-figures';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow, TaskTab } from '../task.records';
import { mayCreate } from '../task.rules';

addIcons({ add, ellipsisVertical, notificationsOutline });

/**
 * `list` and `summary` are names of provider methods. `as const` keeps them as literal types, so
 * the calls by name below are checked by the compiler; renaming a method there means changing it
 * here.
 */
const sources = {
  to_me: { list: 'assignToMe', summary: 'taskToMe', report: 'Click_Assinged_To_Me_' },
  by_me: { list: 'assignByMe', summary: 'taskByMe', report: 'Click_Assinged_By_Me_' },
  approvalTask: { list: 'approvalTaskDetails', summary: 'approvalTaskSummary', report: undefined },
} as const;

/** What I have to do, what I gave to others, and what waits for my word. */
@Component({
  selector: 'task-hub',
  imports: [pageParts, DueBuckets, IonRefresher, IonRefresherContent, SegmentBar, TaskFigures],
  templateUrl: './task-hub.page.html',
  host: { '(ionSelected)': 'scrollToTop()' },
})
export class TaskManagementHub {
  readonly params = input<{ data?: string }>();

  private readonly provider = inject(TaskManagementProvider);
  protected readonly navigator = inject(Navigator);
  private readonly content = viewChild(IonContent);

  private readonly config = aside(always, () => this.provider.getTaskConfig());
  /**
   * Page parameters set the starting tab, and the user can still switch it. New parameters compute
   * it again: "taskAssignedByMe" gives `by_me`, anything else or nothing gives `to_me`.
   */
  protected readonly tab = linkedSignal((): TaskTab => (this.params()?.data === 'taskAssignedByMe' ? 'by_me' : 'to_me'));
  protected readonly source = computed(() => sources[this.tab()]);
  /**
   * Switching to `by_me` calls `assignByMe` here and `taskByMe` for the summary, both through the
   * same source.
   */
  protected readonly buckets = latest(this.source, ({ list }) => this.provider[list](), returns());
  protected readonly summary = aside(this.source, ({ summary }) => this.provider[summary](), returns());
  protected readonly unread = aside(always, () => this.provider.notificationCount(), returns());
  protected readonly segments = computed(() => segmentsFor(this.config.value()));
  protected readonly figures = computed(() => figuresOf(this.tab(), this.summary.value()));
  protected readonly mayCreate = computed(() => mayCreate(this.config.value()));
  /**
   * Tasks that wait for approval count as assigned too: the flag is true for `by_me` and
   * `approvalTask`, and false for `to_me`.
   */
  private readonly origin = computed(() => ({ taskAssignedFlag: this.tab() !== 'to_me', taskTab: this.tab() }));

  constructor() {
    reportView('View_History');
    // Reading the navigator's tab inside the effect makes it run again whenever that tab changes,
    // and it scrolls when the new one is "tasks".
    effect(() => this.navigator.tab() === 'tasks' && this.scrollToTop());
  }

  protected scrollToTop() {
    // The content is a view query and is undefined until the view exists, as it can be on an early
    // run. The scroll takes 500 milliseconds.
    void this.content()?.scrollToTop(500);
  }

  protected reload() {
    // The configuration is read again just after a failure; lists, summary and unread count are
    // read on every reload.
    if (this.config.failure()) void this.config.reload();
    for (const part of [this.buckets, this.summary, this.unread]) void part.reload();
  }

  protected viewTask(task: TaskRow): Promise<void> {
    return this.navigator.push('TaskManagementViewTask', { task, ...this.origin() });
  }

  /**
   * The full list page gets the rows already loaded, together with the tab they belong to.
   */
  protected viewAll(allDatas: TaskRow[]): Promise<void> {
    return this.navigator.push('TaskManagementViewAll', {
      allDatas,
      ...this.origin(),
      approvalTab: this.tab() === 'approvalTask',
    });
  }

  protected async openActions(): Promise<void> {
    await this.navigator.openModal('TaskActionsPage', { taskConfiguration: this.config.value() }, { ownStack: true });
    // The pages opened from the menu can change tasks, so the parts are read again once the menu
    // has closed. Without the `await` above, this would run while it is still open.
    this.reload();
  }

  protected async create(): Promise<void> {
    await this.navigator.openModal('TaskManagementTaskType', undefined, { sheet: true });
  }
}
