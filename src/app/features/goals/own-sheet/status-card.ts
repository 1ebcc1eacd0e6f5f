import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronForward, chevronUp } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Scorecard } from '@core/records/scorecard';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { FigurePipe } from '@ui/text/figure';
import { limitRows } from './own-sheet.rules';

addIcons({ chevronDown, chevronForward, chevronUp });

/** How a goal sheet stands against the limits of its program. */
@Component({
  selector: 'status-card',
  imports: [FigurePipe, IonIcon, TextPipe, VariantTextPipe],
  host: { class: 'card flush' },
  templateUrl: './status-card.html',
})
export class StatusCard {
  readonly scorecard = input.required<Scorecard>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly isOpen = signal(false);
  protected readonly isFull = computed(() => {
    const { totalWeightage, maxTotalWeightage } = this.scorecard();
    return Number(totalWeightage) === Number(maxTotalWeightage);
  });
  protected readonly rows = computed(() => limitRows(this.scorecard()));

  protected openStrategyContributionModal() {
    void this.reusableUtils.alert('strategyContribution', 'strategyContributionText');
  }
}
