import { Component, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { RewardLinks } from './reward-links';
import { RewardRows } from './reward-rows';
import { earned } from './rewards.content';

@Component({
  selector: 'page-rewardsHistory',
  imports: [pageParts, RewardLinks, RewardRows],
  template: `
    <page-header title="rewards.history" />
    <ion-content>
      <div class="page">
        <reward-links [pages]="['FilterRewards']" />
        <h2>{{ 'rewards.latest' | t }}</h2>
        <reward-rows [rewards]="earned.slice(0, 1)" [canOpen]="true" (open)="navigator.push('ViewRewardCard')" />
        <h2>{{ 'rewards.earlier' | t }}</h2>
        <reward-rows [rewards]="earned.slice(1)" />
      </div>
    </ion-content>
  `,
})
export class RewardsHistoryPage {
  protected readonly navigator = inject(Navigator);
  protected readonly earned = earned;
}
