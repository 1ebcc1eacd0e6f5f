import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { displayText } from '../task.rules';

addIcons({ closeOutline });

/** Names of which only some can be taken away. */
@Component({
  selector: 'name-tags',
  imports: [IonIcon, TextPipe],
  host: { '[hidden]': '!tags().length' },
  template: `
    @for (tag of tags(); track $index) {
      @let name = displayText(tag.displayName);
      @if (tag.canDelete) {
        <button class="chip" type="button" [attr.aria-label]="'removeNamed' | t: { name }" (click)="remove.emit(tag.id!)">
          {{ name }} <ion-icon name="close-outline" aria-hidden="true" />
        </button>
      } @else {
        <span class="chip plain">{{ name }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: calc(2 * var(--step));
    }
    .chip {
      min-height: 36px;
      border-radius: 18px;
    }
  `,
})
export class NameTags {
  readonly tags = input.required<{ id?: number; displayName?: string; canDelete?: boolean }[]>();
  readonly remove = output<number>();

  protected readonly displayText = displayText;
}
