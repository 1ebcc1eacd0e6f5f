import { Component, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { RewardCard } from './reward-card';
import { RewardLinks } from './reward-links';
import { RewardRows } from './reward-rows';
import { earned, wallet } from './rewards.content';

@Component({
  selector: 'page-RewardsModule',
  imports: [pageParts, RewardCard, RewardLinks, RewardRows],
  template: `
    <page-header title="rewards" />
    <ion-content>
      <div class="page">
        <reward-card [reward]="wallet" />
        <h2>{{ 'rewards.latest' | t }}</h2>
        <reward-rows [rewards]="earned.slice(0, 1)" [canOpen]="true" (open)="navigator.push('ViewRewardCard')" />
        <reward-links [pages]="['RewardsHistory', 'FilterRewards', 'ViewAllReviews']" />
        <reward-links [pages]="['RewardOrgValuePage', 'RewardsSlidesPage', 'RewardsColorPage']" />
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="navigator.push('RedeemPoints')">{{ 'rewards.redeem' | t }}</button>
    </page-footer>
  `,
})
export class RewardsModulePage {
  protected readonly navigator = inject(Navigator);
  protected readonly earned = earned;
  protected readonly wallet = wallet;
}
