/*
 * Shows the achievement of a KPI as a coloured pill, and hides the host and drops its id when
 * there is none.
 */
import { Component, computed, input } from '@angular/core';
import { dna, type Kpi } from '@core/records/scorecard';
import { FigurePipe } from '../text/figure';
import { hasAchievement } from './kpi.rules';

/** The achievement of a KPI as a pill in its colour. Nothing while there is none. */
@Component({
  selector: 'kpi-score',
  imports: [FigurePipe],
  host: {
    class: 'on-status',
    '[hidden]': '!isShown()',
    '[attr.id]': 'isShown() ? pillId() : null',
    '[style.--status]': 'kpi().color',
  },
  template: '{{ kpi().currAchievement | figure }}',
  styles: `
    :host {
      flex: none;
      min-width: var(--target);
      padding: 2px 10px;
      border-radius: 12px;
      font-size: var(--size-small);
      font-weight: 700;
      text-align: center;
    }
  `,
})
export class KpiScore {
  readonly kpi = input.required<Pick<Kpi, 'currAchievement' | 'color'>>();
  readonly scoreId = input<string>();
  readonly dnaId = input<string>();

  protected readonly isShown = computed(() => hasAchievement(this.kpi()));
  /**
   * The DNA id is used only if the achievement is the DNA value and such an id was given;
   * otherwise the score id stands, which may be undefined and then leaves the host without one.
   */
  protected readonly pillId = computed(
    () => (this.kpi().currAchievement === dna.achievement && this.dnaId()) || this.scoreId(),
  );
}
