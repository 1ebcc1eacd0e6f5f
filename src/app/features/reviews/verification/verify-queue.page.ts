import { Component, input } from '@angular/core';
import { returns } from '@core/navigation/on-return';
import { todoTypes } from '@core/records/type-codes';
import { pageParts } from '@ui/page/page-parts';
import { type QueueTask, ReviewQueue } from '../kit/review-queue';

/** The people whose reviews wait to be verified, or published, by the user. */
@Component({
  selector: 'performance-verify-select-emp-page',
  imports: [pageParts, ReviewQueue],
  template: `
    <page-header [title]="(params().threadGroupType === toPublish ? 'reviewsToPublish' : 'reviewsToVerify') | tv" />
    <ion-content><review-queue opens="PerformanceVerifyPage" [task]="params()" [round]="returned()" /></ion-content>
  `,
})
export class PerformanceVerifySelectEmpPage {
  readonly params = input.required<QueueTask>();

  protected readonly returned = returns();
  protected readonly toPublish = todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW;
}
