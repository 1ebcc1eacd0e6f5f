/*
 * Lets the user walk through the decks and then moves or copies the selected decks and files into
 * the one reached. The path walked is kept in `chain`; its last deck is the target, and a change
 * of target loads the decks below it. The same chain decides whether moving is allowed, and its
 * emptiness whether files can be placed. Closing with true tells the caller that the selection was
 * dealt with.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { map } from 'rxjs';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import type { Deck, DeckAttachment } from './deck.records';
import { DecksMetaService } from './decks-meta.service';

addIcons({ chevronForward });

/** Walks down the decks to the one that the selection is moved or copied into. */
@Component({
  selector: 'page-moveDecks',
  imports: [pageParts],
  template: `
    <page-header [title]="target()?.name ?? 'chooseDeck'"><close-button /></page-header>
    <ion-content>
      <div class="page">
        @if (childDecks.state() === 'ready') {
          <div class="card flush">
            @for (deck of childDecks.value(); track deck.id) {
              <button
                class="row"
                type="button"
                [disabled]="isLoading() || selectedFolderIds().includes(deck.id)"
                (click)="chain.set([...chain(), deck])"
              >
                <span class="grow">{{ deck.name }}</span>
                <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
              </button>
            }
          </div>
        }
        <list-state
          text="emptyFolder"
          picture="assets/img/decks.svg"
          [state]="childDecks.state()"
          (retry)="childDecks.reload()"
        />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button clear grow" type="button" [disabled]="isLoading()" (click)="closeWith()">
          {{ 'Cancel' | t }}
        </button>
        <button
          class="button clear grow"
          type="button"
          [disabled]="isLoading() || !target()"
          (click)="chain.set(chain().slice(0, -1))"
        >
          {{ 'back' | t }}
        </button>
      </div>
      <div class="line">
        <button class="button outline grow" type="button" [disabled]="!isReady()" (click)="submitFinal(true)">
          {{ 'copy' | t }}
        </button>
        <button class="button grow" type="button" [disabled]="!isReady() || disableMove()" (click)="submitFinal(false)">
          {{ 'move' | t }}
        </button>
      </div>
    </page-footer>
  `,
  styles: '.row:disabled { opacity: 0.5; }',
})
export class MoveDecksPage {
  readonly params = input.required<{ selectedDecks: Deck[]; selectedDeckAttachments: DeckAttachment[] }>();
  readonly closeWith = closer<true>();

  private readonly decksMetaService = inject(DecksMetaService);

  /**
   * The path from the top, empty at the top itself. With decks A and B entered the target is B;
   * going back cuts the last one off and makes it A. It is replaced by a new array each time, as
   * the signal would not notice a change inside the old one.
   */
  protected readonly chain = signal<Deck[]>([]);
  protected readonly isLoading = this.closeWith.isSending;
  protected readonly target = computed(() => this.chain().at(-1));
  /**
   * Without a target the id is undefined, which loads the top level. Files are dropped, because
   * they cannot be a destination.
   */
  protected readonly childDecks = latest(this.target, deck =>
    this.decksMetaService.loadLevel(deck?.id).pipe(map(({ decks }) => decks)),
  );
  /**
   * The rows of these decks are disabled. As they cannot be entered, neither a selected deck nor
   * anything below it, when reached through it, can become the target.
   */
  protected readonly selectedFolderIds = computed(() => this.params().selectedDecks.map(({ id }) => id));
  /**
   * The whole path counts, not just the target, so moving is also off in decks nested below such a
   * deck. Copying stays possible there.
   */
  protected readonly disableMove = computed(() => this.chain().some(({ isMyDownloads }) => isMyDownloads));
  /** The top level holds no files. */
  protected readonly isReady = computed(
    () => !this.isLoading() && (!!this.target() || !this.params().selectedDeckAttachments.length),
  );

  protected submitFinal(copy: boolean) {
    const attachmentIds = this.params().selectedDeckAttachments.map(({ id }) => id);
    // Null stands for the top level. Decks 4 and 5 and file 9 moved into deck 2 give `deckIds` [4,
    // 5], `attachmentIds` [9], `targetDeckId` 2 and `copy` false.
    const move = { deckIds: this.selectedFolderIds(), attachmentIds, targetDeckId: this.target()?.id ?? null, copy };
    const toast = copy ? 'copiedToDeck' : 'movedToDeck';
    return this.closeWith.after(() => this.decksMetaService.moveDecks(move), { toast }, true);
  }
}
