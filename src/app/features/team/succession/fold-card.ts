import { Component, input, model } from '@angular/core';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';

addIcons({ chevronDown, chevronForward });

/** A card whose head opens and closes it. */
@Component({
  selector: 'fold-card',
  imports: [IonIcon, TextPipe],
  host: { class: 'card flush' },
  template: `
    <button class="row" type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <img alt="" width="24" height="24" [src]="'assets/imgs/sp-icons/' + icon() + '.svg'" />
      <span class="grow strong">{{ heading() | t }}</span>
      <span class="title">{{ value() }}</span>
      <ion-icon class="soft" aria-hidden="true" [name]="isOpen() ? 'chevron-down' : 'chevron-forward'" />
    </button>
    @if (isOpen()) {
      <div class="body stack"><ng-content /></div>
    }
  `,
  styles: '.body { padding: 0 calc(4 * var(--step)) calc(4 * var(--step)); }',
})
export class FoldCard {
  readonly heading = input.required<string>();
  readonly icon = input.required<string>();
  /** Stands in the head. */
  readonly value = input<string | number>();
  readonly isOpen = model(false);
}
