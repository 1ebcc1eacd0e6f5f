import { Component, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { Scorecard, SupervisorScorecards } from '@core/records/scorecard';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';

addIcons({ chevronForward });

interface SupervisorKpiParams {
  supPublishScorecardList?: SupervisorScorecards[];
  /** The own ones. */
  scorecardId: number;
  scorecard: Scorecard;
}

/** The supervisors whose published scorecards have KPIs to take over. */
@Component({
  selector: 'supervisor-kpi',
  imports: [pageParts, PersonRow],
  template: `
    <page-header [title]="'takeKPIsFromSupervisor' | tv" />
    <ion-content>
      <div class="page">
        <ul class="card flush">
          @for (supervisor of params().supPublishScorecardList; track supervisor.employeeId) {
            <li>
              <button class="row" type="button" (click)="navToScorecards(supervisor)">
                <person-row class="grow" [person]="supervisor">
                  <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
                </person-row>
              </button>
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styles: 'button { padding: 0; }',
})
export class SupervisorKPI {
  readonly params = input.required<SupervisorKpiParams>();

  private readonly navigator = inject(Navigator);

  protected navToScorecards({ scorecardDetails: scorecards, displayName }: SupervisorScorecards) {
    const { scorecardId, scorecard } = this.params();
    void this.navigator.push('SupervisorKPIItems', { scorecardId, scorecard, scorecards, displayName });
  }
}
