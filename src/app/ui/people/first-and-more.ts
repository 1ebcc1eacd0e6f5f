import { Component, computed, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { close } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';

addIcons({ close });

/** The first of those who are chosen, and how many more there are. */
@Component({
  selector: 'first-and-more',
  imports: [IonIcon, TextPipe],
  host: { class: 'wrap', '[hidden]': '!chosen().length' },
  template: `
    <button
      class="chip"
      type="button"
      [attr.id]="pillId()"
      [attr.aria-label]="'removeNamed' | t: { name: name() }"
      (click)="removeFirst.emit(chosen()[0])"
    >
      <span class="one-line">{{ name() }}</span>
      <ion-icon name="close" aria-hidden="true" />
    </button>
    @if (chosen().length > 1) {
      <button class="chip plain" type="button" [attr.id]="pillId() && pillId() + 'More'" (click)="more.emit()">
        {{ chosen().length - 1 }} {{ 'more...' | t }}
      </button>
    }
  `,
})
export class FirstAndMore {
  /** People or groups. */
  readonly chosen = input.required<Person[]>();
  readonly pillId = input<string>();
  readonly removeFirst = output<Person>();
  readonly more = output();

  protected readonly name = computed(() => plainText(this.chosen().at(0)?.displayName ?? this.chosen().at(0)?.name));
}
