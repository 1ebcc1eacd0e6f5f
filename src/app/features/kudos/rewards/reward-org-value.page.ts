import { Component, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { RewardRows } from './reward-rows';
import { earned } from './rewards.content';

@Component({
  selector: 'page-RewardOrgValue',
  imports: [pageParts, RewardRows],
  template: `
    <page-header title="rewards.values" />
    <ion-content>
      <div class="page">
        <reward-rows [rewards]="earned" />
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="navigator.push('RewardsListPage')">{{ 'rewards.all' | t }}</button>
    </page-footer>
  `,
})
export class RewardOrgValuePage {
  protected readonly navigator = inject(Navigator);
  protected readonly earned = earned;
}
