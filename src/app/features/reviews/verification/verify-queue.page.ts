import { Component, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { todoTypes } from '@core/records/type-codes';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { SubordinateList } from '@ui/people/subordinate-list';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewSubordinate } from '../review.records';

/** The people whose reviews wait to be verified, or published, by the user. */
@Component({
  selector: 'performance-verify-select-emp-page',
  imports: [pageParts, SubordinateList],
  template: `
    <page-header [title]="(params().threadGroupType === toPublish ? 'reviewsToPublish' : 'reviewsToVerify') | tv" />
    <ion-content>
      <div class="page">
        <list-state text="noReviewsToVerify" [state]="employees.state()" (retry)="employees.reload()" />
        @if (employees.state() === 'ready' && employees.value(); as rows) {
          <subordinate-list groupBy="scorecardName" [rows]="rows" (open)="navPerformanceVerify($event, rows)" />
        }
      </div>
    </ion-content>
  `,
})
export class PerformanceVerifySelectEmpPage {
  readonly params = input.required<{ threadGroupId: number; threadGroupType?: string; isPush?: boolean; from?: string }>();

  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly toPublish = todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW;
  protected readonly employees = latest(this.params, async ({ threadGroupId, isPush }) => {
    return (await this.performanceProvider.getSubordinateInfo(threadGroupId, isPush)) || [];
  });

  protected navPerformanceVerify(emp: ReviewSubordinate, subordinateInfo: ReviewSubordinate[]) {
    const { threadGroupId: groupThId, threadGroupType } = this.params();
    if (this.network.checkInternetConnection())
      void this.navigator.push('PerformanceVerifyPage', { emp, groupThId, threadGroupType, subordinateInfo });
  }
}
