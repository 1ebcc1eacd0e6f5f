/*
 * Shows the decks and files of one level, with search, selection for moving, adding, editing and
 * deleting. The level is loaded for `currentDeck`, and opening a deck pushes the same page again
 * with that deck as its parameter. What is displayed comes from the search result or the level,
 * less the items deleted here. A deletion is announced as an event, which makes the listening
 * pages read their lists again; a finished move triggers `returned` on this page.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { add, ellipsisVertical, gridOutline, listOutline, moveOutline } from 'ionicons/icons';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonRefresher, IonRefresherContent } from '@core/ionic';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { DownloadFolder } from '@device/download-folder';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { DeckFile } from './deck-file';
import { DeckItem } from './deck-item';
import type { Deck, DeckAttachment } from './deck.records';
import { DecksMetaService } from './decks-meta.service';

addIcons({ add, ellipsisVertical, gridOutline, listOutline, moveOutline });

type Item = Deck | DeckAttachment;

/**
 * `hashKey` is what tells files from decks, so a deck record must not carry that property, not
 * even with the value undefined.
 */
const isFile = (item: Item): item is DeckAttachment => 'hashKey' in item;
/** A deck and a file can have the same id. */
const isOther = (item: Item) => (one: Item) => one.id !== item.id || isFile(one) !== isFile(item);

/** One level of the library. Each deck that is opened is another of these on the stack. */
@Component({
  selector: 'decks-page',
  imports: [pageParts, DeckFile, DeckItem, IonRefresher, IonRefresherContent, NgTemplateOutlet, SearchField],
  templateUrl: './decks.page.html',
  styles: '.grid { display: grid; grid-template-columns: repeat(auto-fill, minmax(160px, 1fr)); }',
  host: { '(ionViewWillEnter)': 'resetMoveMode()' },
})
export class DecksPage {
  readonly params = input<{ currentDeck?: Deck; gridView?: boolean; disableMove?: boolean }>();

  private readonly decksMetaService = inject(DecksMetaService);
  private readonly downloadFolder = inject(DownloadFolder);
  private readonly events = inject(AppEvents);
  private readonly mixPanelService = inject(MixPanelService);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly currentDeck = computed(() => this.params()?.currentDeck);
  /**
   * Starts with the view handed over by the page before, and can then be switched here without
   * changing that page.
   */
  protected readonly gridView = linkedSignal(() => !!this.params()?.gridView);
  protected readonly searchQuery = signal('');
  protected readonly moveMode = signal(false);
  protected readonly selected = signal<Item[]>([]);
  /** Gone at once, however long the lists take to be read again. */
  private readonly deleted = signal<Item[]>([]);

  protected readonly isAdmin = latest(this.params, () => this.decksMetaService.validateIsAdmin()).value;
  /** Others change the library, too. */
  private readonly returned = returns();
  protected readonly level = latest(this.currentDeck, deck => this.decksMetaService.loadLevel(deck?.id), this.returned);
  protected readonly kept = latest(this.currentDeck, () => this.downloadFolder.kept(), this.level.value).value;
  /**
   * Blank text gives an empty string instead of a list, which lets `decks` fall back to the level.
   */
  private readonly found = latest(
    () => this.searchQuery().trim(),
    async text =>
      text && this.reusableUtils.told(this.decksMetaService.searchDeckByRegex(text, this.currentDeck()?.id, this.gridView())),
    this.returned,
    { keeps: true },
  );

  /**
   * An empty array is truthy, so a search without hits shows no decks rather than the whole level.
   * Files are not searched: those of the level stay in view.
   */
  protected readonly decks = computed(() => this.left(this.found.value() || (this.level.value()?.decks ?? [])));
  protected readonly files = computed(() => this.left(this.level.value()?.files ?? []));
  /**
   * As long as anything can be shown the state is 'ready', even if the level is loading or has
   * failed. A loaded level with nothing left, such as after its last item was deleted, becomes
   * 'empty'.
   */
  protected readonly state = computed(() => {
    if (this.decks().length || this.files().length) return 'ready';
    return this.level.state() === 'ready' ? 'empty' : this.level.state();
  });

  constructor() {
    this.events.on('fromDeleteItem', () => void this.loadFiles());
  }

  protected async loadFiles(refresher?: Event) {
    // Both lists must be read before the refresher is completed. When the call comes from the
    // delete event there is no refresher, and the last step does nothing.
    await Promise.all([this.level.reload(), this.found.reload()]);
    await (refresher?.target as HTMLIonRefresherElement | undefined)?.complete();
  }

  protected viewDeck(deck: Deck) {
    this.mixPanelService.logEvent('User_Click_Desks_Folder', { platfrom: 'Mobile' });
    // Passed on from page to page, so moving stays disabled in every deck opened below a
    // `isMyDownloads` deck.
    const disableMove = this.params()?.disableMove || deck.isMyDownloads;
    void this.navigator.push('DecksPage', { currentDeck: deck, gridView: this.gridView(), disableMove });
  }

  protected async addFileOrFolder() {
    const currentDeck = this.currentDeck();
    const kinds = [
      { text: 'addFile', value: 'file' },
      { text: 'addFolder', value: 'folder' },
    ];
    // At the top level there is no question, because files need a deck to lie in. A dismissed
    // choice is falsy and opens nothing.
    const kind = currentDeck ? await this.reusableUtils.pick('', kinds) : 'folder';
    if (kind) await this.navigator.push('CreateDeck', { currentDeck, isFileUpload: kind === 'file' });
  }

  protected async moreActions(event: Event, item: Item) {
    const isFileUpload = isFile(item);
    // Three outcomes: no choice does nothing, `edit` true opens the form, and `edit` false deletes
    // without asking again, as the popover has already asked.
    const choice = await this.navigator.openPopover('MoreActions', { isFileUpload }, event);
    if (choice?.edit)
      await this.navigator.push('CreateDeck', { currentDeck: this.currentDeck(), isFileUpload, currentItem: item });
    else if (choice) await this.deleteItem(item);
  }

  protected selectItem(item: Item, isChecked: boolean) {
    // Unchecking compares id and kind, not object identity, so it still works if the lists were
    // read again in between: unchecking file 7 leaves deck 7 selected.
    this.selected.update(items => (isChecked ? [...items, item] : items.filter(isOther(item))));
  }

  /**
   * The selection is dropped when the mode is switched on as well as off. Entering the page calls
   * this without an argument, which ends a move begun earlier.
   */
  protected resetMoveMode(isOn = false) {
    this.moveMode.set(isOn);
    this.selected.set([]);
  }

  protected async moveDecks() {
    if (!this.selected().length) return this.reusableUtils.showToast('selectFileOrFolder');
    const selectedDecks = this.selected().filter((item): item is Deck => !isFile(item));
    const selectedDeckAttachments = this.selected().filter(isFile);
    // Closing the dialog without a result keeps mode and selection, so the user can go on
    // choosing.
    if (!(await this.navigator.openModal('MoveDecksPage', { selectedDecks, selectedDeckAttachments }))) return;
    this.resetMoveMode();
    this.returned.again();
  }

  private left<T extends Item>(items: T[]): T[] {
    return items.filter(item => this.deleted().every(isOther(item)));
  }

  private async deleteItem(item: Item) {
    await this.reusableUtils.during(() =>
      isFile(item) ? this.decksMetaService.deleteAttachment(item.id) : this.decksMetaService.deleteDeck(item.id),
    );
    // Reached once the request has succeeded. The item is hidden before the event is published, so
    // it is out of sight while the lists are still being read.
    this.deleted.update(items => [...items, item]);
    this.events.publish('fromDeleteItem', true);
    this.reusableUtils.showToast(isFile(item) ? 'fileDeletedSuccessFully' : 'deckDeletedSuccessFully');
  }
}
