import { Component } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { RewardCard } from './reward-card';
import { earned } from './rewards.content';

@Component({
  selector: 'view-reward-card',
  imports: [pageParts, RewardCard],
  template: `
    <page-header title="rewards.latest" />
    <ion-content>
      <div class="page">
        <reward-card [reward]="earned[0]" />
      </div>
    </ion-content>
  `,
})
export class ViewRewardCard {
  protected readonly earned = earned;
}
