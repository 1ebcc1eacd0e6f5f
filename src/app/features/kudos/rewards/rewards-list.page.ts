import { Component } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { RewardRows } from './reward-rows';
import { offers } from './rewards.content';

@Component({
  selector: 'rewards-list-page',
  imports: [pageParts, RewardRows],
  template: `
    <page-header title="rewards.all" />
    <ion-content>
      <div class="page">
        <reward-rows [rewards]="offers" />
      </div>
    </ion-content>
  `,
})
export class RewardsListPage {
  protected readonly offers = offers;
}
