import { Component, input, output } from '@angular/core';
import { createOutline } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';

addIcons({ createOutline });

/** The beginning of one section of a career profile, and the ways to its page. */
@Component({
  selector: 'profile-section',
  imports: [IonIcon, TextPipe],
  host: { class: 'card flush' },
  template: `
    <header class="row">
      <h2 class="grow">{{ heading() | t }}</h2>
      @if (canEdit()) {
        <button
          class="icon-button"
          type="button"
          [attr.aria-label]="'editNamed' | t: { name: heading() | t }"
          (click)="open.emit()"
        >
          <ion-icon name="create-outline" aria-hidden="true" />
        </button>
      }
    </header>
    <ng-content />
    @if (isEmpty()) {
      <p class="row soft">{{ 'sectionIsEmpty' | t }}</p>
    } @else if (hasMore()) {
      <button class="button clear full" type="button" (click)="open.emit()">{{ 'showMore' | t }}</button>
    }
  `,
  styles: 'header { padding-block: 0; }',
})
export class ProfileSectionCard {
  readonly heading = input.required<string>();
  readonly canEdit = input(false);
  readonly isEmpty = input(false);
  readonly hasMore = input(false);
  readonly open = output();
}
