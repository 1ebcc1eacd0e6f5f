import { Component, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { Scorecard } from '@core/records/scorecard';
import { VariantTextPipe } from '@core/texts/texts';
import { FigurePipe } from '@ui/text/figure';

addIcons({ add });

/** The ways to a further KPI: a new one, a group, or one of a supervisor's. */
@Component({
  selector: 'kpi-sources',
  imports: [FigurePipe, IonIcon, VariantTextPipe],
  host: { class: 'stack' },
  templateUrl: './kpi-sources.html',
  styles: `
    .card {
      border-color: transparent;
      background: var(--good-soft);
    }
    button.row {
      justify-content: center;
      min-height: var(--target);
      border-color: var(--surface);
      color: var(--good-text);
    }
  `,
})
export class KpiSources {
  readonly scorecard = input.required<Scorecard>();
  readonly threadGroupId = input<number>();

  private readonly navigator = inject(Navigator);

  protected createKPI() {
    void this.navigator.push('CreateKPIStep1', { scorecard: this.scorecard(), threadGroupId: this.threadGroupId() });
  }

  protected groupKPI() {
    void this.navigator.push('GroupKPI', { update: false, scorecard: this.scorecard() });
  }

  protected supervisorKPI() {
    const scorecard = this.scorecard();
    const { scorecardId, supPublishScorecardList = [] } = scorecard;
    void this.navigator.push('SupervisorKPI', { supPublishScorecardList, scorecardId, scorecard });
  }
}
