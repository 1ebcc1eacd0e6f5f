import { Component, computed, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { close, searchOutline } from 'ionicons/icons';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { type QueueTask, ReviewQueue } from '../kit/review-queue';

addIcons({ close, searchOutline });

/** The people whose reviews wait for their supervisor or for HR, or whose KPIs wait for a colleague's feedback. */
@Component({
  selector: 'performance-review-select-emp-page',
  imports: [pageParts, ReviewQueue],
  template: `
    <page-header title="employeeList" titleId="employeeListHeader">
      @if (!isForFeedback()) {
        <button
          class="icon-button"
          type="button"
          [attr.aria-label]="'search' | t"
          [attr.aria-expanded]="toggleSearch()"
          [disabled]="!queue.rows().length"
          (click)="toggleSearch.set(!toggleSearch())"
        >
          <ion-icon aria-hidden="true" [name]="toggleSearch() ? 'close' : 'search-outline'" />
        </button>
      }
    </page-header>
    <ion-content>
      <review-queue
        #queue
        [round]="returned()"
        [opens]="isForFeedback() ? 'KpiFeedbackReview' : 'PerformanceReviewPage'"
        [task]="params()"
        [hasSearch]="toggleSearch()"
      />
    </ion-content>
  `,
})
export class PerformanceReviewSelectEmpPage {
  readonly params = input.required<QueueTask>();

  protected readonly returned = returns();
  protected readonly toggleSearch = signal(false);
  protected readonly isForFeedback = computed(() => this.params().from === 'KPI_FEEDBACK');
}
