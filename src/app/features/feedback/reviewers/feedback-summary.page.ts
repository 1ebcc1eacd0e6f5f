import { Component, inject, input } from '@angular/core';
import type { Subject } from '@core/clients/competency.operations';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { latest, type Latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { CountSummary } from '@core/records/feedback';
import { pageParts } from '@ui/page/page-parts';
import { GroupTally } from './group-tally';
import { groups, type Rights, total } from './invitee.rules';

/** How many reviewers are chosen, against what the program asks for. */
@Component({
  selector: 'feed-back-summary-page',
  imports: [pageParts, GroupTally],
  template: `
    <page-header title="invitesSummary" />
    <ion-content>
      <div class="page">
        <list-state [state]="countSummary.failure() ? 'failed' : countSummary.state()" (retry)="countSummary.reload()" />
        @if (countSummary.value(); as summary) {
          <section class="card flush">
            @for (tally of tallies; track tally.title) {
              <group-tally [summary]="summary" [tally]="tally" />
            }
          </section>
          <button class="button outline full" type="button" (click)="summaryDetails(summary)">{{ 'viewDetails' | t }}</button>
        }
      </div>
    </ion-content>
  `,
})
export class FeedBackSummaryPage {
  readonly params = input.required<Subject & Rights>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);

  protected readonly tallies = [...groups, total];
  protected readonly countSummary: Latest<CountSummary> = latest(
    this.params,
    // An answer without counts leaves those that are shown.
    async ({ subordinateId, programId, childThreadType }) =>
      (await this.competencyProvider.ask('inviteCountInfo', { subordinateId, programId, childThreadType })) ||
      this.countSummary.value(),
    returns(),
  );

  protected async summaryDetails(countSummary: CountSummary) {
    const { childThreadType, revertInvite, hideActions } = this.params();
    await this.navigator.openModal('summaryDetailsModalPage', { countSummary, childThreadType, revertInvite, hideActions });
    await this.countSummary.reload();
  }
}
