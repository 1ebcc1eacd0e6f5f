import { Component, inject, input } from '@angular/core';
import { EMPTY, tap } from 'rxjs';
import { ProfileProvider } from '@core/clients/profile.provider';
import { initials } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { MemberRows } from '@ui/people/member-rows';
import { ScoresComponent } from '@ui/people/scores-component';
import { FigurePipe } from '@ui/text/figure';

/** Somebody's ratings by year and the scores of everybody in their team, where the screen has room for that. */
@Component({
  selector: 'my-team-scores',
  imports: [FigurePipe, MemberRows, ScoresComponent, TextPipe],
  host: { class: 'stack' },
  template: `
    <scores-component [empId]="empId()" [isSubordinate]="isSubordinate()" [hasOnlyYears]="true" [playing]="round()" />
    @if (employees.state() === 'ready' && employees.value(); as members) {
      <section class="card flush">
        <h3 class="row">{{ (isSubordinate() ? 'theirTeam' : 'myTeam') | t }}</h3>
        <member-rows nameId="teamlistName_" [members]="members" (open)="navigator.push('ProfilePage', { employee: $event })">
          <ng-template let-member>
            @if (member.score; as score) {
              <span class="title status" [id]="'teamlistScore_' + member.employeeId" [style.--status]="member.scoreColor">
                {{ member.ratingLabel ? initials('' + score) : (score | figure) }}
              </span>
            }
          </ng-template>
        </member-rows>
      </section>
    }
  `,
})
export class MyTeamScores {
  readonly empId = input<number>();
  readonly isSubordinate = input(false);
  /** Another value reads everything again. */
  readonly round = input<unknown>();

  protected readonly navigator = inject(Navigator);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  protected readonly initials = initials;
  protected readonly employees = latest(
    () => this.session.can('MY_TEAM') && this.empId(),
    id => (id ? this.getSubordinates(id) : EMPTY),
    this.round,
  );

  private getSubordinates(id: number) {
    return this.profileProvider
      .getMyTeam(this.isSubordinate() ? id : undefined)
      .pipe(tap({ error: failure => this.reusableUtils.showHttpError(failure) }));
  }
}
