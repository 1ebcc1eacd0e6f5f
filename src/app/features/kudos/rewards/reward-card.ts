import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { Reward } from './rewards.content';

@Component({
  selector: 'reward-card',
  imports: [TextPipe],
  host: { class: 'card stack tight centred' },
  template: `
    @let it = reward();
    <img alt="" height="96" [src]="'assets/imgs/kudos/' + it.badge + '.svg'" />
    <p class="large">{{ 'rewards.points' | t: { points: it.points } }}</p>
    <h2>{{ it.title | t }}</h2>
    <p class="soft">{{ it.note | t }}</p>
  `,
})
export class RewardCard {
  readonly reward = input.required<Reward>();
}
