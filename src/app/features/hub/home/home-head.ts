import { Component, inject, input } from '@angular/core';
import { Session } from '@core/server/session';
import { ProfileDetails } from '@ui/people/profile-details';
import { ScoresComponent } from '@ui/people/scores-component';
import { WellnessScore } from './wellness-score';

/** The employee's own corner above the lists: who they are and how they stand. */
@Component({
  selector: 'home-head',
  imports: [ProfileDetails, ScoresComponent, WellnessScore],
  template: `
    @let user = session.employee();
    <div class="line">
      <profile-details
        class="grow"
        [displayName]="user?.displayName"
        [imageUrl]="user?.imageUrl"
        [designation]="user?.designation"
      />
      @if (session.can('VIMO')) {
        <wellness-score [round]="round()" />
      }
    </div>
    <scores-component [empId]="user?.employeeId" [fromHomePage]="true" [playing]="round()" />
  `,
  host: { class: 'stack' },
})
export class HomeHead {
  /** Another value reads all of it again. */
  readonly round = input<number>();

  protected readonly session = inject(Session);
}
