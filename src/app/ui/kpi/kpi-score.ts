import { Component, computed, input } from '@angular/core';
import { dna, type Kpi } from '@core/records/scorecard';
import { FigurePipe } from '../text/figure';
import { hasAchievement } from './kpi.rules';

/** The achievement of a KPI as a pill in its colour. Nothing while there is none. */
@Component({
  selector: 'kpi-score',
  imports: [FigurePipe],
  host: { '[hidden]': '!isShown()', '[attr.id]': 'isShown() ? pillId() : null', '[style.--pill]': 'kpi().color' },
  template: '{{ kpi().currAchievement | figure }}',
  styles: `
    :host {
      --pill: var(--text-soft);
      flex: none;
      min-width: var(--target);
      padding: 2px 10px;
      border-radius: 12px;
      background-color: var(--pill);
      /* White on a dark colour, black on a light one: the server chooses it. */
      color: oklch(from var(--pill) calc((0.6 - l) * 1000) 0 0);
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
  protected readonly pillId = computed(
    () => (this.kpi().currAchievement === dna.achievement && this.dnaId()) || this.scoreId(),
  );
}
