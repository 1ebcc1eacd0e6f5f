import { Component, inject, input, type OnInit } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Invitee } from '@core/records/feedback';
import type { HubThread } from '@core/records/hub';
import { Network } from '@core/server/network';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';

addIcons({ chevronForward });

/** The reviewers who have answered about somebody of the user's team. */
@Component({
  selector: 'feedback-employee-list-page',
  imports: [pageParts, InReach, PersonRow],
  template: `
    <page-header [title]="'feedbackProvided' | tv" />
    <ion-content>
      <div class="page">
        <list-state text="nobodyAnsweredYet" [state]="submittedInvitees.state()" (retry)="submittedInvitees.reload()" />
        @if (submittedInvitees.state() === 'ready') {
          <ul #near="inReach" class="card flush" [inReach]="submittedInvitees.value()!">
            @for (reviewer of near.rows(); track $index) {
              <li>
                <button class="row" type="button" (click)="navigateToFeedbackInfo(reviewer)">
                  <person-row [person]="reviewer">
                    <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
                  </person-row>
                </button>
              </li>
            }
          </ul>
        }
      </div>
    </ion-content>
  `,
  styles: 'button.row { padding: 0; }',
})
export class FeedbackEmployeeListPage implements OnInit {
  readonly params = input.required<{ task: HubThread; markAsRead?: boolean }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly submittedInvitees = latest(this.params, ({ task }) =>
    this.competencyProvider.ask('getSubmittedInviteeDetails', { threadId: task.id }),
  );

  ngOnInit() {
    const { task, markAsRead } = this.params();
    if (!markAsRead) return;
    this.competencyProvider
      .send('markCompetencyInfoCardAsRead', { threadId: task.id })
      .catch(failure => this.reusableUtils.showHttpError(failure));
  }

  protected navigateToFeedbackInfo({ programId, employeeId }: Invitee) {
    if (!this.network.checkInternetConnection()) return;
    void this.navigator.push('ProvideFeedbackDetails', { task: this.params(), programId, employeeId, readonlyInfo: true });
  }
}
