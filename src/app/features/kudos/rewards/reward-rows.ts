import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { Reward } from './rewards.content';

@Component({
  selector: 'reward-rows',
  imports: [NgTemplateOutlet, TextPipe],
  template: `
    <ul class="card flush">
      @for (reward of rewards(); track reward) {
        <li>
          <ng-template #row>
            <img alt="" width="40" height="40" [src]="'assets/imgs/kudos/' + reward.badge + '.svg'" />
            <span class="grow">
              <span class="strong">{{ reward.title | t }}</span><br />
              <span class="small soft">{{ reward.note | t }}</span>
            </span>
            <span class="chip">{{ 'rewards.points' | t: { points: reward.points } }}</span>
          </ng-template>
          @if (canOpen()) {
            <button class="row" type="button" (click)="open.emit()"><ng-container [ngTemplateOutlet]="row" /></button>
          } @else {
            <div class="row"><ng-container [ngTemplateOutlet]="row" /></div>
          }
        </li>
      }
    </ul>
  `,
})
export class RewardRows {
  readonly rewards = input.required<Reward[]>();
  readonly canOpen = input(false);
  readonly open = output();
}
