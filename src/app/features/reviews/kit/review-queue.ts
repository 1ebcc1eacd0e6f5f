import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { SubordinateList } from '@ui/people/subordinate-list';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewSubordinate } from '../review.records';

export interface QueueTask {
  threadGroupId: number;
  threadGroupType?: string;
  isPush?: boolean;
  from?: string;
  threadData?: HubTask;
}

/** The people whose reviews wait on one to-do, by program. */
@Component({
  selector: 'review-queue',
  imports: [pageParts, SubordinateList],
  host: { class: 'page' },
  template: `
    <list-state text="noReviewsWaiting" [state]="employees.state()" (retry)="employees.reload()" />
    @if (rows().length) {
      <subordinate-list
        [groupBy]="opens() === 'KpiFeedbackReview' ? undefined : 'scorecardName'"
        [numbersFirst]="opens() === 'PerformanceVerifyPage'"
        [hasSearch]="hasSearch()"
        [rows]="rows()"
        (open)="open($event)"
      />
    }
  `,
})
export class ReviewQueue {
  readonly task = input.required<QueueTask>();
  readonly opens = input.required<'PerformanceReviewPage' | 'PerformanceVerifyPage' | 'KpiFeedbackReview'>();
  readonly hasSearch = input(true);
  /** The list is read again whenever this changes. */
  readonly round = input.required<number>();

  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly employees = latest(
    this.task,
    async ({ threadGroupId, isPush }) => (await this.performanceProvider.getSubordinateInfo(threadGroupId, isPush)) || [],
    this.round,
  );
  readonly rows = computed(() => this.employees.value() ?? []);

  protected open(emp: ReviewSubordinate) {
    const { threadGroupId: groupThId, threadGroupType, threadData } = this.task();
    const page = this.opens();
    if (!this.network.checkInternetConnection()) return;
    if (page === 'KpiFeedbackReview') void this.navigator.push(page, { emp, threadData });
    else void this.navigator.push(page, { emp, groupThId, threadGroupType, subordinateInfo: this.rows() });
  }
}
