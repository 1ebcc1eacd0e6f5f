import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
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
}

/** The people whose reviews wait on one to-do, by program. */
@Component({
  selector: 'review-queue',
  imports: [pageParts, SubordinateList],
  host: { class: 'page' },
  template: `
    <list-state text="noReviewsWaiting" [state]="employees.state()" (retry)="employees.reload()" />
    @if (rows().length) {
      <subordinate-list groupBy="scorecardName" [rows]="rows()" (open)="open($event)" />
    }
  `,
})
export class ReviewQueue {
  readonly task = input.required<QueueTask>();
  readonly opens = input.required<'PerformanceReviewPage' | 'PerformanceVerifyPage'>();

  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly employees = latest(
    this.task,
    async ({ threadGroupId, isPush }) => (await this.performanceProvider.getSubordinateInfo(threadGroupId, isPush)) || [],
  );
  protected readonly rows = computed(() => this.employees.value() ?? []);

  protected open(emp: ReviewSubordinate) {
    const { threadGroupId: groupThId, threadGroupType } = this.task();
    if (this.network.checkInternetConnection())
      void this.navigator.push(this.opens(), { emp, groupThId, threadGroupType, subordinateInfo: this.rows() });
  }
}
