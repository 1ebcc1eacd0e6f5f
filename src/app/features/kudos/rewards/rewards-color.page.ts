import { Component, signal } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';

@Component({
  selector: 'rewards-color-page',
  imports: [pageParts],
  template: `
    <page-header title="rewards.colour" />
    <ion-content>
      <div class="page">
        <p class="soft">{{ 'rewards.colourNote' | t }}</p>
        <div class="card stars" [class]="changeColor()">
          @for (number of stars; track number) {
            <button
              class="large centred"
              type="button"
              [attr.aria-label]="'rewards.star' | t: { number }"
              (click)="changeColor.set('primary')"
            >
              ★
            </button>
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .stars {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      grid-auto-rows: 64px;
    }
    .primary {
      color: var(--accent);
    }
  `,
})
export class RewardsColorPage {
  protected readonly stars = [1, 2, 3, 4, 5, 6, 7, 8];
  protected readonly changeColor = signal<'dark' | 'primary'>('dark');
}
