/*
 * Reads and changes decks, their attachments and the people allowed to see them on the server, and
 * puts downloaded attachments into the download folder. Reads unwrap `data` and turn a missing
 * reply into an empty list or undefined. Creating and editing are paired with a check that reads
 * the stored state again when the request fails, because the server may have done the work
 * although its answer got lost. Deletes, moves and the counting of views go without such a check.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived, unlessEmpty } from '@core/server/failure';
import { Http } from '@core/server/http';
import { DownloadFolder } from '@device/download-folder';
import { holdsRole } from '../data/holds-role';
import { deckPaths as paths } from './deck.paths';
import type { AttachmentUpload, Deck, DeckAttachment, DeckMove, DeckToSave, DeckUser, DeckUserAuth } from './deck.records';
import { isStored } from './deck.rules';

interface DeckLevel {
  decks: Deck[];
  files: DeckAttachment[];
}

/** Sends what makes one more, and finds it where only the answer got lost. */
async function adding<T>(alike: () => Promise<unknown[] | undefined>, send: () => Promise<T>): Promise<T | true> {
  // A missing list counts as 0. The count has to be taken before sending, since an equal entry may
  // exist already: 1 before and 2 after means that the new one arrived, 1 and 1 that it did not.
  // If this first count fails, nothing is sent.
  const count = async () => (await alike())?.length ?? 0;
  const before = await count();
  return send().catch(unlessArrived(async () => (await count()) > before));
}

@Injectable({ providedIn: 'root' })
export class DecksMetaService {
  private readonly dataAccess = inject(DataAccess);
  private readonly downloadFolder = inject(DownloadFolder);
  private readonly http = inject(Http);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  /** What lies in a deck; without one, at the top. */
  loadLevel(id: number | undefined): Observable<DeckLevel> {
    // An id of 0 is treated like none. The top level has decks but no files.
    if (!id) return this.dataAccess.show(paths.decks).pipe(map(({ data }) => ({ decks: data ?? [], files: [] })));
    return this.dataAccess
      .show(paths.deck, { id })
      .pipe(map(({ data }) => ({ decks: data?.[0]?.childDecks ?? [], files: data?.[0]?.deckAttachmentDataList ?? [] })));
  }

  async searchDeckByRegex(searchPattern: string, parentDeckId: number | undefined, gridView: boolean): Promise<Deck[]> {
    return (await this.dataAccess.noOfflineGet(paths.search, { searchPattern, parentDeckId, gridView })).data ?? [];
  }

  validateIsAdmin(): Promise<boolean> {
    return holdsRole(this.dataAccess, 'BI_DECK_ADMIN');
  }

  createDeck(deck: DeckToSave) {
    const { parentDeckId } = deck;
    // The new deck is looked for where it would turn up: among the children of its parent, or in
    // the top list if it has none.
    const siblings = async () =>
      parentDeckId ? (await this.getDeck(parentDeckId))?.childDecks : (await this.dataAccess.noOfflineGet(paths.decks)).data;
    return adding(
      async () => (await siblings())?.filter(stored => isStored(stored, deck)),
      () => this.dataAccess.post(paths.create, deck),
    );
  }

  async getDeck(id: number): Promise<Deck | undefined> {
    return (await this.dataAccess.noOfflineGet(paths.deck, { id })).data?.[0];
  }

  /**
   * The change is applied to a deck read just before, not to the copy a page holds. After a
   * failure, a deck sent with entries in `deckAuthorization` is not compared at all, so its
   * failure stands even if name and description match.
   */
  updateDeck(id: number, change: (stored: Deck) => DeckToSave) {
    return changeStored(this.getDeck(id), change, deck => {
      // Who may see it cannot be told from the deck.
      const isThere = async () => !deck.deckAuthorization.length && isStored(await this.getDeck(id), deck);
      return this.dataAccess.post(paths.update, deck, { id }).catch(unlessArrived(isThere));
    });
  }

  deleteDeck(id: number) {
    return this.dataAccess.post(paths.delete, {}, { id });
  }

  async saveAttachment(file: AttachmentUpload, deckId: number, pushNotification: boolean, attachmentName: string) {
    const values = { deckId, attachmentName, pushNotification };
    // Attachments are matched by trimmed name alone, so " Plan " is looked for as "Plan".
    // `unlessEmpty` runs inside the send, so a failure it raises also leads to the second count.
    return adding(
      async () => (await this.files(deckId)).filter(({ name }) => name === attachmentName.trim()),
      async () => unlessEmpty((await this.dataAccess.post(paths.addAttachment, file, values)).success),
    );
  }

  updateAttachment(id: number, name: string, deckId: number) {
    // Id and name must both match: the id exists before the change, so it proves nothing by
    // itself.
    const isThere = async () => (await this.files(deckId)).some(file => file.id === id && file.name === name.trim());
    return this.dataAccess
      .post(paths.updateAttachment, { id, name, deleted: false, deckId }, { id })
      .catch(unlessArrived(isThere));
  }

  deleteAttachment(id: number) {
    return this.dataAccess.post(paths.deleteAttachment, {}, { id });
  }

  moveDecks(move: DeckMove) {
    return this.dataAccess.post(paths.move, move);
  }

  async getAuthByDeckId(id: number): Promise<DeckUserAuth[]> {
    return (await this.dataAccess.noOfflineGet(paths.auth, { id })).data ?? [];
  }

  async manageUsers(nameOrCodeOrEmail: string): Promise<DeckUser[]> {
    return (await this.profileinfoProvider.searchEmployees(nameOrCodeOrEmail))?.content ?? [];
  }

  /** Counts a view, or else a download. */
  updateAttachmentCount({ id, hashKey }: DeckAttachment, viewed: boolean) {
    return this.dataAccess.getToWrite(paths.activity, { viewed, fileKey: hashKey, deckAttachmentId: id });
  }

  async downloadFile({ hashKey, fileUrl }: DeckAttachment): Promise<void> {
    // The bytes are fetched in full before anything is kept, so a failed request leaves no entry
    // under `hashKey`.
    const { data } = await this.http.sendForBytes({ method: 'GET', url: fileUrl });
    await this.downloadFolder.keep(hashKey, data);
  }

  private async files(deckId: number): Promise<DeckAttachment[]> {
    return (await this.getDeck(deckId))?.deckAttachmentDataList ?? [];
  }
}
