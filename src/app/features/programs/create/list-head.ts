import { Component, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add } from 'ionicons/icons';
import type { FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';

addIcons({ add });

/** The label of a list in a form, and the button that adds to it. */
@Component({
  selector: 'list-head',
  imports: [IonIcon, MixpanelListener, TextPipe],
  host: { class: 'line' },
  template: `
    <span class="grow strong" [attr.id]="labelId()" [class.mandatory]="field().isMandatory">{{ field().title | t }}</span>
    <button
      class="button clear"
      type="button"
      mixpanellistener
      [attr.id]="buttonId()"
      [attr.name]="buttonName()"
      [disabled]="isFull()"
      (click)="add.emit()"
    >
      <ion-icon name="add" aria-hidden="true" />
      {{ button() | t }}
    </button>
  `,
})
export class ListHead {
  readonly field = input.required<Pick<FormField, 'title' | 'isMandatory'>>();
  /** Text key. */
  readonly button = input.required<string>();
  readonly isFull = input(false);
  readonly labelId = input<string>();
  readonly buttonId = input<string>();
  /** What the analytics call it. */
  readonly buttonName = input<string>();
  readonly add = output();
}
