import { Component, input, output } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { VariantTextPipe } from '@core/texts/texts';
import { MixpanelListener } from '../analytics/mixpanel-listener';

export interface MenuEntry<V> {
  value: V;
  /** Text key, or the text itself. */
  text: string;
  /** Name of an icon that the caller has added. */
  icon?: string;
  id?: string;
  /** What the analytics call it. */
  name?: string;
}

/** What a popover offers to do. */
@Component({
  selector: 'menu-entries',
  imports: [IonIcon, MixpanelListener, VariantTextPipe],
  template: `
    @for (entry of entries(); track $index) {
      <button
        class="row"
        type="button"
        mixpanellistener
        [attr.id]="entry.id"
        [attr.name]="entry.name"
        (click)="chosen.emit(entry.value)"
      >
        @if (entry.icon) {
          <ion-icon class="soft" aria-hidden="true" [name]="entry.icon" />
        }
        {{ entry.text | tv }}
      </button>
    }
  `,
  styles: ':host { display: block; min-width: 180px; }',
})
export class MenuEntries<V> {
  readonly entries = input.required<MenuEntry<V>[]>();
  readonly chosen = output<V>();
}
