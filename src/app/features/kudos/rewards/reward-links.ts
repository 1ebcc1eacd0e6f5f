import { Component, inject, input } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';

addIcons({ chevronForward });

const labels = {
  RewardsHistory: 'rewards.history',
  FilterRewards: 'rewards.filter',
  ViewAllReviews: 'rewards.reviews',
  RewardOrgValuePage: 'rewards.values',
  RewardsSlidesPage: 'rewards.highlights',
  RewardsColorPage: 'rewards.colour',
};

/** Rows that lead to other pages of the rewards. */
@Component({
  selector: 'reward-links',
  imports: [IonIcon, TextPipe],
  host: { class: 'card flush' },
  template: `
    @for (page of pages(); track page) {
      <button class="row" type="button" (click)="navigator.push(page)">
        <span class="grow strong">{{ labels[page] | t }}</span>
        <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
      </button>
    }
  `,
})
export class RewardLinks {
  readonly pages = input.required<(keyof typeof labels)[]>();

  protected readonly navigator = inject(Navigator);
  protected readonly labels = labels;
}
