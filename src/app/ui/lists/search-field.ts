import { Component, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { closeCircle, searchOutline } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { TextInput } from '../forms/text-input';

addIcons({ closeCircle, searchOutline });

/** What to look for. */
@Component({
  selector: 'search-field',
  imports: [IonIcon, TextInput, TextPipe],
  host: { class: 'field' },
  template: `
    <ion-icon name="search-outline" aria-hidden="true" />
    <input
      #field
      class="control"
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      spellcheck="false"
      [attr.autocapitalize]="autocapitalize()"
      [attr.aria-label]="label() | t"
      [placeholder]="label() | t"
      [(text)]="text"
      (keydown.enter)="field.blur()"
    />
    @if (text()) {
      <button class="icon-button" type="button" [attr.aria-label]="'clearSearch' | t" (click)="text.set(''); field.focus()">
        <ion-icon name="close-circle" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
    }
    .control {
      padding-inline: calc(1.375rem + 22px) 44px;
      appearance: none;
    }
    .control::-webkit-search-cancel-button {
      display: none;
    }
    :host > ion-icon {
      position: absolute;
      inset-block: 0;
      inset-inline-start: 12px;
      margin-block: auto;
      color: var(--text-soft);
    }
    .icon-button {
      position: absolute;
      inset-block: 0;
      inset-inline-end: 2px;
      margin-block: auto;
    }
  `,
})
export class SearchField {
  readonly text = model('');
  /** Text key of what it says while it is empty. */
  readonly label = input('search');
  readonly autocapitalize = input<'off' | 'words'>('off');
}
