import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { ScorecardSubordinate } from '@core/records/scorecard';
import { pageParts } from '@ui/page/page-parts';
import { SubordinateList } from '@ui/people/subordinate-list';
import { GoalSettingProvider } from '../goal-setting.provider';

/** The people whose goal sheets wait for the user's approval, or verification. */
@Component({
  selector: 'approve-scorecard-subordinate-list',
  imports: [pageParts, SubordinateList],
  template: `
    <page-header [title]="(isVerifying() ? 'goalsToVerify' : 'goalsToApprove') | tv" />
    <ion-content>
      <div class="page">
        <list-state text="noGoalSheetsWaiting" [state]="employees.state()" (retry)="employees.reload()" />
        @if (employees.value(); as rows) {
          <subordinate-list
            searchLabel="searchEmpPlaceholder"
            [rows]="rows"
            [groupBy]="hasSeveralPrograms() ? 'scorecardName' : undefined"
            (open)="itemTapped($event)"
          />
        }
      </div>
    </ion-content>
  `,
})
export class ApproveScorecardSubordinateList {
  readonly params = input.required<{ threadGroupId: number; page?: 'Verify_Scorecard' }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);

  protected readonly isVerifying = computed(() => this.params().page === 'Verify_Scorecard');
  protected readonly employees = latest(
    this.params,
    ({ threadGroupId }) => this.goalSettingProvider.getGoalSheets(threadGroupId),
    returns(),
  );
  protected readonly hasSeveralPrograms = computed(
    () => new Set(this.employees.value()?.map(row => row.scorecardName)).size > 1,
  );

  protected itemTapped(employee: ScorecardSubordinate) {
    void this.navigator.push(this.isVerifying() ? 'VerifyScorecardDetails' : 'ApproveScorecardPage', { employee });
  }
}
