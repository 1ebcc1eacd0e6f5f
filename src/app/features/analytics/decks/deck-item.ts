/*
 * Draws one deck as a card with its cover, its name and a line of counts, and reports a tap
 * through `opened`. When the cover fails to load, the image's error event sets a flag, and the
 * cover is then chosen again without the thumbnail's address.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { inARow } from '@core/texts/language';
import { Texts } from '@core/texts/texts';
import type { Deck } from './deck.records';
import { coverOf } from './deck.rules';

/** A deck in the list or the grid. What can be done with it goes inside. */
@Component({
  selector: 'deck-item',
  template: `
    <button class="main" type="button" (click)="opened.emit()">
      <img alt="" [class.cover]="!cover().noImage" [src]="cover().imgSrc" (error)="isThumbnailLost.set(true)" />
      <span class="stack tight">
        <span class="strong">{{ deck().name }}</span>
        @if (content(); as content) {
          <span class="small soft">{{ content }}</span>
        }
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
  private readonly userUtils = inject(UserUtils);

  /**
   * A new `deck` resets the flag, so one broken picture does not suppress the thumbnail of the
   * next record shown by the same card.
   */
  protected readonly isThumbnailLost = linkedSignal({ source: this.deck, computation: () => false });
  protected readonly cover = computed(() => {
    const deck = this.deck();
    return coverOf(deck, this.isThumbnailLost() ? '' : this.userUtils.getImagePath(deck.thumbnailImageUrl));
  });
  protected readonly content = computed(() => {
    const { childDecks, deckAttachmentDataList } = this.deck();
    // A missing list adds nothing to the line, while an empty one is counted as 0. The difference
    // matters, because a missing list does not mean an empty deck.
    const counted = (text: string, list?: unknown[] | null) => (list ? [this.texts.t(text, { count: list.length })] : []);
    return inARow([...counted('decksCounted', childDecks), ...counted('deckFilesCounted', deckAttachmentDataList)]);
  });
}
