import { afterRenderEffect, Component, computed, ElementRef, inject, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { close, peopleOutline } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { TextPipe, Texts } from '@core/texts/texts';
import { firstOnes } from '../lists/first-ones';
import { PersonAvatar } from './person-avatar';
import { type Chosen, chosenOf, idOf, nobody, type PeopleSource, withdraw } from './selection.rules';

addIcons({ close, peopleOutline });

/** Those who are chosen, side by side. A tap takes one out. */
@Component({
  selector: 'chosen-people',
  imports: [IonIcon, PersonAvatar, TextPipe],
  templateUrl: './chosen-people.html',
  styleUrl: './chosen-people.css',
  host: { class: 'sideways', '[hidden]': '!chosen().length' },
})
export class ChosenPeople {
  readonly sources = input.required<PeopleSource[]>();
  /** Shows them only. */
  readonly fixed = input(false);
  /** Each is called this, then its place. */
  readonly idPrefix = input('');
  readonly selection = model(nobody);

  private readonly texts = inject(Texts);

  protected readonly chosen = computed(() => chosenOf(this.selection(), this.sources()));
  protected readonly first = firstOnes(this.chosen);
  protected readonly names = computed(() =>
    this.first.shown().map(one => {
      const { whole, except, row, isGroup } = one;
      const text = whole
        ? this.texts.t(whole.allLabel ?? whole.label)
        : plainText(row!.displayName ?? row!.name ?? row!.empCode);
      const name = except ? this.texts.t('allExcept', { name: text, count: except }) : text;
      return { ...one, name, key: whole?.key ?? `${isGroup} ${idOf(row!)}` };
    }),
  );

  constructor() {
    const element: Element = inject(ElementRef).nativeElement;
    let before = 0;
    // Whoever has just been chosen is seen.
    afterRenderEffect(() => {
      const { length } = this.chosen();
      if (length > before) element.lastElementChild?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
      before = length;
    });
  }

  protected remove(one: Chosen) {
    this.selection.update(selection => withdraw(selection, one, this.sources()));
  }
}
