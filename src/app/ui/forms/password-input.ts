import { Component, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';

addIcons({ eyeOffOutline, eyeOutline });

/** A password, hidden until the eye is tapped. */
@Component({
  selector: 'password-input',
  imports: [IonIcon, TextPipe],
  host: { '[attr.id]': 'null' },
  template: `
    <input
      class="control"
      autocapitalize="off"
      spellcheck="false"
      [id]="id()"
      [type]="visible() ? 'text' : 'password'"
      [autocomplete]="autocomplete()"
      [attr.maxlength]="maxLength()"
      [disabled]="disabled()"
      [value]="value()"
      (input)="value.set($any($event.target).value)"
    />
    @if (hasEye()) {
      <button
        class="icon-button"
        type="button"
        [attr.aria-label]="'showPassword' | t"
        [attr.aria-pressed]="visible()"
        (click)="visible.set(!visible())"
      >
        <ion-icon aria-hidden="true" [name]="visible() ? 'eye-outline' : 'eye-off-outline'" />
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    .control {
      padding-inline-end: 48px;
    }
    .icon-button {
      position: absolute;
      inset-block-start: 2px;
      inset-inline-end: 2px;
    }
  `,
})
export class PasswordInput {
  readonly id = input.required<string>();
  readonly autocomplete = input<'current-password' | 'new-password'>('current-password');
  readonly maxLength = input<number>();
  readonly disabled = input(false);
  readonly value = model('');
  /** Several passwords can be shown together, by the eye of one of them. */
  readonly visible = model(false);
  readonly hasEye = input(true);
}
