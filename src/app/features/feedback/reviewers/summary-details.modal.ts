import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { hubChanges } from '@core/navigation/hub-changes';
import type { CountSummary, Invitee } from '@core/records/feedback';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { GroupTally } from './group-tally';
import { InviteeRow } from './invitee-row';
import { summaryIds } from './invitee.ids';
import { canWithdraw, type Group, groups, isListed, isSuggesting, type Rights, total, withdrawn } from './invitee.rules';

/** Everybody on a feedback network, group by group. Invitations can be withdrawn here. */
@Component({
  selector: 'summary-details-modal-page',
  imports: [pageParts, GroupTally, InReach, InviteeRow],
  template: `
    <page-header title="feedbackSummary"><close-button /></page-header>
    <ion-content>
      @if (summary(); as summary) {
        <div class="page">
          @for (section of sections(); track section.group.list) {
            @let group = section.group;
            <ul #near="inReach" class="card flush" [inReach]="section.invitees">
              <li><group-tally [summary]="summary" [tally]="group" /></li>
              @for (invitee of near.rows(); track invitee) {
                <li>
                  <invitee-row
                    [invitee]="invitee"
                    [ids]="ids[group.list]"
                    [isSuggesting]="isSuggesting(params())"
                    [action]="canWithdraw(invitee, group, params()) ? 'remove' : undefined"
                    (act)="removeInvitee(invitee, group)"
                  />
                </li>
              }
            </ul>
          }
          <div class="card flush"><group-tally [summary]="summary" [tally]="total" /></div>
        </div>
      }
    </ion-content>
  `,
})
export class SummaryDetailsModalPage {
  readonly params = input.required<Rights & { countSummary?: CountSummary }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly tellHub = hubChanges();

  protected readonly canWithdraw = canWithdraw;
  protected readonly isSuggesting = isSuggesting;
  protected readonly ids = summaryIds;
  protected readonly total = total;
  protected readonly summary = linkedSignal(() => this.params().countSummary);
  protected readonly sections = computed(() =>
    groups.map(group => ({
      group,
      invitees: (this.summary()?.[group.list] ?? []).filter(one => isListed(one, this.params())),
    })),
  );

  protected async removeInvitee(invitee: Invitee, group: Group) {
    await this.reusableUtils.during(() => this.competencyProvider.removeInvitee(invitee));
    this.summary.update(summary => summary && withdrawn(summary, group, invitee));
    this.tellHub();
  }
}
