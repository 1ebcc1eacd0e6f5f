import { Component, computed, inject, input, output } from '@angular/core';
import { inARow } from '@core/texts/language';
import { Texts } from '@core/texts/texts';
import type { Deck } from './deck.records';
import { coverOf } from './deck.rules';

/** A deck in the list or the grid. What can be done with it goes inside. */
@Component({
  selector: 'deck-item',
  template: `
    <button class="main" type="button" (click)="opened.emit()">
      <img alt="" [class.cover]="!cover().noImage" [src]="cover().imgSrc" />
      <span class="stack tight">
        <span class="strong">{{ deck().name }}</span>
        <span class="small soft">{{ content() }}</span>
      </span>
    </button>
    <div class="actions"><ng-content /></div>
  `,
  styleUrl: './deck-item.css',
  host: { class: 'card flush' },
})
export class DeckItem {
  readonly deck = input.required<Deck>();
  readonly opened = output();

  private readonly texts = inject(Texts);

  protected readonly cover = computed(() => coverOf(this.deck()));
  protected readonly content = computed(() => {
    const { childDecks, deckAttachmentDataList } = this.deck();
    const counted = (text: string, list: unknown[] | null | undefined) => this.texts.t(text, { count: list?.length ?? 0 });
    return inARow([counted('decksCounted', childDecks), counted('deckFilesCounted', deckAttachmentDataList)]);
  });
}
