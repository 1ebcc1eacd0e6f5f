import { Component, inject, input, signal } from '@angular/core';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { FeedbackSubordinate } from '@core/records/feedback';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { SubordinateList } from '@ui/people/subordinate-list';

const tones = new Map([
  ['INSUFFICIENT_FEEDBACK', 'warning'],
  ['FEEDBACK_INPROGRESS', ''],
  ['FEEDBACK_COMPLETED', 'good'],
]);

/** The people for whom a supervisor chooses reviewers, and how far each has got. */
@Component({
  selector: 'subordinate-invitation-info',
  imports: [pageParts, SubordinateList],
  template: `
    <page-header title="feedbackForTeam" />
    <ion-content>
      <div class="page">
        <list-state [state]="subordinates.state()" (retry)="subordinates.reload()" />
        @if (subordinates.value(); as rows) {
          <subordinate-list
            searchLabel="search"
            [rows]="rows"
            [searchIn]="['displayName']"
            [(searchText)]="searchText"
            (open)="open($event)"
          >
            <ng-template let-row>
              @if (tones.has(row.status)) {
                <span class="chip" [class]="tones.get(row.status)">{{ row.status | t }}</span>
              }
            </ng-template>
          </subordinate-list>
        }
      </div>
    </ion-content>
  `,
})
export class SubordinateInvitationInfo {
  readonly params = input.required<{ threadGroupId: number; threadType: string; isPush?: boolean }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);

  protected readonly tones = tones;
  protected readonly searchText = signal('');
  protected readonly subordinates = latest(
    this.params,
    ({ threadGroupId, isPush = false }) => this.competencyProvider.ask('getSubordinateInfo', { threadGroupId, isPush }),
    returns(),
  );

  protected open({ employeeId: subordinateId, programId, scorecardId }: FeedbackSubordinate) {
    if (!this.network.checkInternetConnection()) return;
    this.searchText.set('');
    void this.navigator.push('AddInvitee', { subordinateId, programId, scorecardId, threadType: this.params().threadType });
  }
}
