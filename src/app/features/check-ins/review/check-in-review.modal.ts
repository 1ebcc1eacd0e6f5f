import { Component } from '@angular/core';
import { edition } from '@core/config/build-config';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';

/** Says how a check-in is reviewed. */
@Component({
  selector: 'check-in-review-modal',
  imports: [pageParts],
  template: `
    <page-header [title]="'checkInTodoDetailsPageTitle' | tv" />
    @if (isQlx) {
      <ion-content>
        <p class="page">{{ 'howCheckInsAreReviewed' | t }}</p>
      </ion-content>
    } @else {
      <p class="page grow">{{ 'howCheckInsAreReviewed' | t }}</p>
    }
    <page-footer>
      <button class="button outline full" type="button" (click)="colseModal()">{{ 'close' | t }}</button>
    </page-footer>
  `,
})
export class CheckInReviewModal {
  protected readonly isQlx = edition('QLX');
  protected readonly colseModal = closer();
}
