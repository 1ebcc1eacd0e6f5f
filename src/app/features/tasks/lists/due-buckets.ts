import { Component, computed, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import type { Bucket, TaskBuckets, TaskRow } from '../task.records';
import type { Reader } from '../task.rules';
import { TaskList } from './task-list';

const shownRows = 3;

const buckets: { key: Bucket; heading: string; report: string; pictureId?: string }[] = [
  { key: 'PAST_DUE', heading: 'pastDue', report: 'Past_Due', pictureId: 'approvalTaskPastDueImg_' },
  { key: 'DUE_TODAY', heading: 'dueToday', report: 'Due_Today', pictureId: 'approvalDueTodayTaskImg_' },
  { key: 'UPCOMING', heading: 'upComing', report: 'Upcoming', pictureId: 'approvalUpcomingTaskImg_' },
  { key: 'INPROGRESS', heading: 'inProgress', report: 'In_Progress' },
];

/** Tasks by when they are due: the first few of each bucket, and the way to all of it. */
@Component({
  selector: 'due-buckets',
  imports: [MixpanelListener, TaskList, TextPipe],
  host: { class: 'stack wide' },
  template: `
    @for (section of sections(); track section.key) {
      <section class="stack" [attr.aria-label]="section.heading | t">
        <h2>
          {{ section.heading | t }} <span class="soft">{{ section.tasks.length || '' }}</span>
        </h2>
        @if (section.tasks.length) {
          <task-list
            [tasks]="section.shown"
            [canApprove]="canApprove()"
            [unread]="unread()"
            [pictureId]="canApprove() ? section.pictureId : undefined"
            (open)="open.emit($event)"
            (approval)="keepApproval($event)"
          >
            <button
              class="button clear full"
              type="button"
              mixpanellistener
              [attr.name]="report() && report() + section.report"
              (click)="viewAll(section.tasks)"
            >
              {{ 'viewAll' | t }}
            </button>
          </task-list>
        } @else {
          <div class="card line">
            <img src="assets/imgs/noCards.svg" alt="" width="64" />
            <p class="soft" [attr.id]="canApprove() ? 'approvalTaskUpcomingNoTask' : null">
              {{ 'noPendingTaskToBeCompleted' | t }}
            </p>
          </div>
        }
      </section>
    }
  `,
  styles: `
    /* As far from what stands above as its sections are from each other. */
    :host {
      margin-top: calc(3 * var(--step));
    }

    /* Lower than a finger needs, which may touch beside it. */
    .button {
      position: relative;
      min-height: 0;
      margin-top: calc(-1 * var(--step));
      padding-block: 0 calc(2 * var(--step));
    }

    .button::after {
      position: absolute;
      inset: calc(-2 * var(--step)) 0 0;
      content: '';
    }
  `,
})
export class DueBuckets {
  readonly buckets = input.required<TaskBuckets | undefined>();
  readonly canApprove = input(false);
  readonly unread = input<Reader>();
  /** How the analytics' names of the buckets begin. */
  readonly report = input<string>();
  readonly open = output<TaskRow>();
  readonly all = output<TaskRow[]>();
  readonly approval = output();

  private readonly approved = new Set<number>();

  /** Of the empty ones only that of what is to come is shown. */
  protected readonly sections = computed(() =>
    buckets
      .map(bucket => {
        const tasks = this.buckets()?.[bucket.key] ?? [];
        return { ...bucket, tasks, shown: tasks.slice(0, shownRows) };
      })
      .filter(({ key, tasks }) => tasks.length || key === 'UPCOMING'),
  );

  protected keepApproval(id: number) {
    this.approved.add(id);
    this.approval.emit();
  }

  protected viewAll(tasks: TaskRow[]) {
    this.all.emit(tasks.map(task => (this.approved.has(task?.id) ? { ...task, isApproved: true } : task)));
  }
}
