import { Component, input, output } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { add, close } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';

addIcons({ add, close });

/** Names side by side. With an `action` a tap on one takes it away or adds it. */
@Component({
  selector: 'pill-list',
  imports: [IonIcon, TextPipe],
  host: { class: 'wrap', '[hidden]': '!names().length' },
  template: `
    @for (name of names(); track $index) {
      @if (action() && !fixed().includes($index)) {
        <button
          type="button"
          [attr.id]="idPrefix() ? idPrefix() + $index : null"
          [attr.aria-label]="labels[action()!] | t: { name }"
          (click)="tapped.emit($index)"
        >
          <span class="chip" [class]="kind()">
            {{ name }}
            <ion-icon aria-hidden="true" [name]="action() === 'add' ? 'add' : 'close'" />
          
        </button>
      } @else {
        <span class="chip" [class.plain]="action()" [class]="kind()">{{ name }}</span>
      }
    }
  `,
  styles: `
    :host {
      row-gap: var(--step);
      overflow-wrap: anywhere;
    }
    button {
      min-height: var(--target);
    }
    .chip {
      padding-block: var(--step);
    }
    ion-icon {
      font-size: var(--size-title);
    }
  `,
})
export class PillList {
  readonly names = input.required<string[]>();
  readonly action = input<'add' | 'remove'>();
  /** Positions that have no action. */
  readonly fixed = input<number[]>([]);
  readonly idPrefix = input('');
  readonly kind = input('');
  /** Gives its position. */
  readonly tapped = output<number>();

  protected readonly labels = { add: 'addNamed', remove: 'removeNamed' };
}
