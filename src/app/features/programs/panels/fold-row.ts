import { Component, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronUp } from 'ionicons/icons';

addIcons({ chevronDown, chevronUp });

/** A row of a card that opens to show what goes inside. */
@Component({
  selector: 'fold-row',
  imports: [IonIcon],
  template: `
    <button class="row" type="button" [attr.aria-expanded]="isOpen()" (click)="toggled.emit()">
      <span class="grow strong">{{ label() }}</span>
      <span class="soft">{{ summary() }}</span>
      <ion-icon class="soft" aria-hidden="true" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" />
    </button>
    @if (isOpen()) {
      <div class="stack"><ng-content /></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:not(:first-child)) {
      border-top: 1px solid var(--line);
    }
    .stack {
      padding: 0 calc(4 * var(--step)) calc(4 * var(--step));
    }
  `,
})
export class FoldRow {
  readonly label = input.required<string>();
  readonly summary = input('');
  readonly isOpen = input.required<boolean>();
  readonly toggled = output();
}
