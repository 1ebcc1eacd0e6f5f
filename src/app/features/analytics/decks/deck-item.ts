import { Component, computed, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { Deck } from './deck.records';
import { coverOf } from './deck.rules';

/** A deck in the list or the grid. What can be done with it goes inside. */
@Component({
  selector: 'deck-item',
  imports: [TextPipe],
  template: `
    <button class="main" type="button" (click)="opened.emit()">
      <img alt="" [class.cover]="!cover().noImage" [src]="cover().imgSrc" />
      <span class="stack tight">
        <span class="strong">{{ deck().name }}</span>
        <span class="small soft">
          {{ (decks() === 1 ? 'oneDeck' : 'someDecks') | t: { count: decks() } }},
          {{ (files() === 1 ? 'oneDeckFile' : 'someDeckFiles') | t: { count: files() } }}
        </span>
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

  protected readonly cover = computed(() => coverOf(this.deck()));
  protected readonly decks = computed(() => this.deck().childDecks?.length ?? 0);
  protected readonly files = computed(() => this.deck().deckAttachmentDataList?.length ?? 0);
}
