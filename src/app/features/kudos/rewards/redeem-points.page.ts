import { Component } from '@angular/core';
import { leaver } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { RewardCard } from './reward-card';
import { RewardRows } from './reward-rows';
import { offers, wallet } from './rewards.content';

@Component({
  selector: 'page-redeemPoints',
  imports: [pageParts, RewardCard, RewardRows],
  template: `
    <page-header title="rewards.redeem" />
    <ion-content>
      <div class="page">
        <reward-card [reward]="wallet" />
        <reward-rows [rewards]="offers" />
        <p class="small soft centred">{{ 'rewards.howToRedeem' | t }}</p>
      </div>
    </ion-content>
    <page-footer>
      <button class="button outline full" type="button" (click)="leave()">{{ 'back' | t }}</button>
    </page-footer>
  `,
})
export class RedeemPointsPage {
  protected readonly leave = leaver();
  protected readonly offers = offers;
  protected readonly wallet = wallet;
}
