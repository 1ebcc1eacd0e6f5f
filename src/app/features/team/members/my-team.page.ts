import { Component, computed, inject } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward, informationCircleOutline, pulseOutline, searchOutline } from 'ionicons/icons';
import { ProfileProvider } from '@core/clients/profile.provider';
import { shownScores } from '@core/clients/profile.rules';
import { variant } from '@core/config/build-config';
import { always, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { ScaleBadge } from '@ui/kpi/scale-badge';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { MemberRows } from '@ui/people/member-rows';
import { FigurePipe } from '@ui/text/figure';

addIcons({ chevronForward, informationCircleOutline, pulseOutline, searchOutline });

/** The user's team, with its score and that of each member. */
@Component({
  selector: 'page-my-team',
  imports: [pageParts, FigurePipe, MemberRows, MixpanelListener, ProgressBar, ScaleBadge],
  templateUrl: './my-team.page.html',
  styles: 'scale-badge { position: relative; } member-rows ion-icon { pointer-events: none; }',
})
export class MyTeamPage {
  protected readonly navigator = inject(Navigator);
  private readonly profileProvider = inject(ProfileProvider);

  private readonly returned = returns();

  /** This client's rows have a mark, and a line below says which scorecard it stands for. */
  protected readonly explainsScores = variant('KVT');
  protected readonly team = latest(always, () => this.profileProvider.getMyTeam(), this.returned);
  protected readonly scores = latest(always, () => this.profileProvider.getScores(), this.returned);
  protected readonly employees = computed(() => this.team.value() || []);
  protected readonly teamScore = computed(() => String(shownScores(this.scores.value())?.teamScore ?? ''));
}
