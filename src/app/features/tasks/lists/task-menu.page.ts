import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { always, aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { onReturn, returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskStatus, TaskTab } from '../task.records';
import { figureOf, withStatus } from '../task.rules';
import { segmentsFor } from './segments';
import { StatusFilter } from './status-filter';
import { TaskList } from './task-list';
import { TaskLists } from './task-lists';

const histories = { to_me: 'AssignedToMe', by_me: 'AssignedByMe', approvalTask: 'approvalTasks' } as const;

/** The tasks of every status, in the segments of the tab. */
@Component({
  selector: 'task-menu',
  imports: [pageParts, SegmentBar, StatusFilter, TaskList],
  template: `
    <page-header title="taskHistory"><status-filter [(statuses)]="statuses" /></page-header>
    <ion-content>
      <div class="page">
        <segment-bar [segments]="segments()" [(value)]="tab" />
        @if (shown().length) {
          <task-list
            [tasks]="shown()"
            [canApprove]="tab() === 'approvalTask'"
            (approval)="counts.reload()"
            (open)="lists.openFromHistory(tab(), $event)"
          >
            <button class="button clear full" type="button" (click)="viewAll()">{{ 'viewAll' | t }}</button>
          </task-list>
        } @else {
          <list-state [state]="tasks.value() ? 'empty' : tasks.state()" (retry)="tasks.reload()" />
        }
      </div>
    </ion-content>
  `,
})
export class TaskManagementMenu {
  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  protected readonly lists = inject(TaskLists);

  private readonly config = aside(always, () => this.provider.taskConfig());
  protected readonly counts = aside(always, () => this.provider.getTaskCountSummary(), returns());
  protected readonly segments = computed(() =>
    segmentsFor(this.config.value()).map(segment => ({ ...segment, count: figureOf(this.counts.value()?.[segment.value]) })),
  );
  protected readonly tab = signal<TaskTab>('to_me');
  protected readonly tasks = latest(this.tab, tab => this.lists.history(tab), returns());
  /** For one visit of one segment. */
  protected readonly statuses = linkedSignal({ source: this.tab, computation: (): TaskStatus[] => [] });
  protected readonly shown = computed(() => withStatus(this.tasks.value() ?? [], this.statuses()));

  constructor() {
    onReturn(() => this.statuses.set([]));
  }

  protected viewAll(): Promise<void> {
    return this.navigator.push('TaskManagementHistory', {
      data1: histories[this.tab()],
      showStarRating: this.tab() !== 'to_me',
    });
  }
}
