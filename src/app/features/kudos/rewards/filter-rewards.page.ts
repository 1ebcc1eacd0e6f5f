import { Component } from '@angular/core';
import { leaver } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { earned } from './rewards.content';

@Component({
  selector: 'filter-rewards',
  imports: [pageParts],
  template: `
    <page-header title="rewards.filter" />
    <ion-content>
      <div class="page">
        <div class="card flush">
          @for (reward of earned; track reward) {
            <label class="row"
              ><span class="grow">{{ reward.title | t }}</span
              ><input type="checkbox" checked
            /></label>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="leave()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="leave()">{{ 'apply' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class FilterRewards {
  protected readonly leave = leaver();
  protected readonly earned = earned;
}
