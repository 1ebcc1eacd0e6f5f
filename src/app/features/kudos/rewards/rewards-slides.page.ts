import { Component, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { RewardCard } from './reward-card';
import { RewardLinks } from './reward-links';
import { earned } from './rewards.content';

@Component({
  selector: 'rewards-slides-page',
  imports: [pageParts, RewardCard, RewardLinks],
  template: `
    <page-header title="rewards.highlights" />
    <ion-content>
      <div class="page">
        <div class="slides" tabindex="0" role="group" [attr.aria-label]="'rewards.highlights' | t">
          @for (reward of earned; track reward) {
            <reward-card [reward]="reward" />
          }
        </div>
        <reward-links [pages]="['RewardsHistory', 'ViewAllReviews']" />
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="navigator.push('RedeemPoints')">{{ 'rewards.redeem' | t }}</button>
    </page-footer>
  `,
  styles: `
    .slides {
      display: flex;
      gap: calc(3 * var(--step));
      overflow-x: auto;
      scroll-snap-type: x mandatory;
    }
    reward-card {
      flex: 0 0 85%;
      scroll-snap-align: center;
    }
  `,
})
export class RewardsSlidesPage {
  protected readonly navigator = inject(Navigator);
  protected readonly earned = earned;
}
