import { Component, input } from '@angular/core';
import type { HubTask } from '@core/records/hub';
import { pageParts } from '@ui/page/page-parts';
import { type QueueTask, ReviewQueue } from '../kit/review-queue';

/** The people whose reviews wait for their supervisor, or for HR. */
@Component({
  selector: 'performance-review-select-emp-page',
  imports: [pageParts, ReviewQueue],
  template: `
    <page-header [title]="'reviewsToDo' | tv" />
    <ion-content><review-queue opens="PerformanceReviewPage" [task]="params()" /></ion-content>
  `,
})
export class PerformanceReviewSelectEmpPage {
  readonly params = input.required<QueueTask & { threadData?: HubTask }>();
}
