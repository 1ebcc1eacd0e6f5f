/*
 * Runs one form for four jobs, which `params` tells apart: `isFileUpload` chooses between a file
 * and a deck, and `currentItem` between changing and adding. The draft is made from the stored
 * item, while the people, the chosen file and its notification flag are held beside it. Pictures
 * and people come back from modals and change only this state. Nothing is sent before `save`,
 * which checks the input first and then hands the matching request to `leave.after`.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { cameraOutline, documentOutline, imageOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonSpinner } from '@core/ionic';
import { freshRecord } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { draftFrom } from '@core/records/stored-record';
import { CameraProvider } from '@device/camera-provider';
import { chooseFiles, FileService } from '@device/file-service';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import type { AttachmentUpload, Deck, DeckAttachment, DeckUsers } from './deck.records';
import * as rules from './deck.rules';
import { DecksMetaService } from './decks-meta.service';

addIcons({ cameraOutline, documentOutline, imageOutline });

const nothingYet: Deck = { id: 0, name: '' };

/** Creates or edits a deck, or adds or renames a file. */
@Component({
  selector: 'create-deck',
  imports: [pageParts, IonSpinner, TextInput],
  templateUrl: './create-deck.page.html',
  styles: 'img { width: 100%; height: 200px; border-radius: var(--corner); object-fit: cover; }',
})
export class CreateDeck {
  readonly params = input.required<{ currentDeck?: Deck; isFileUpload?: boolean; currentItem?: Deck | DeckAttachment }>();

  protected readonly navigator = inject(Navigator);
  private readonly cameraProvider = inject(CameraProvider);
  private readonly decksMetaService = inject(DecksMetaService);
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly leave = leaver();
  /**
   * Starts with the item that was handed over, or with an empty deck of id 0 when something new is
   * made. `readItem` supplies the stored one.
   */
  private readonly item = freshRecord(
    (): Deck => this.params().currentItem ?? nothingYet,
    given => this.readItem(given),
  ).value;
  protected readonly words = computed(() => {
    const { isFileUpload, currentItem } = this.params();
    if (currentItem) return { title: isFileUpload ? 'editFile' : 'editDeck', confirm: 'update' };
    return isFileUpload ? { title: 'addFile', confirm: 'add' } : { title: 'createDeck', confirm: 'create' };
  });

  protected readonly backToimg = rules.backToimg;
  protected readonly draft = draftFrom(this.item, rules.draftOf);
  /**
   * The last answer of the people modal. It is not part of the draft, so it must be passed to
   * `deckToSave` separately, both on creating and on updating.
   */
  private tempUserData: DeckUsers = { users: [] };

  /** Without data when it is too large to be sent. */
  protected readonly attachmentFile = signal<AttachmentUpload | undefined>(undefined);
  protected readonly fileNotification = signal(true);
  protected readonly filterSpinner = signal(false);

  protected change(change: Partial<rules.DeckDraft>) {
    // A new object is set each time, because a signal does not notice a change inside the old one.
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  /**
   * Picks a picture, has it cropped, and puts the cover into the draft. Stopping at either step
   * leaves the former cover in place.
   */
  protected async choosePicture(source: 'camera' | 'library') {
    const { cameraProvider, reusableUtils } = this;
    // The library answers with a list, and its first entry is undefined when nothing was chosen.
    // The camera gives the picture itself.
    const pick = async () => (source === 'camera' ? cameraProvider.captureImage() : (await cameraProvider.chooseImage(1))[0]);
    const picture = await reusableUtils.during(pick, { indicator: false, online: false });
    const cover = picture && (await this.navigator.openModal('CropCover', { picture: `data:image/jpeg;base64,${picture}` }));
    if (!cover) return;
    // Four Base64 characters carry three bytes, so the length times 0.75 is the size in bytes:
    // 4096 characters are 3072 bytes, or 3 KB. A cover of exactly the largest size is still
    // accepted.
    if ((cover.length * 0.75) / 1024 <= rules.largestCover) this.change({ thumbnailImage: cover });
    else reusableUtils.showToast('coverTooLarge');
  }

  protected async manageUser() {
    // For a new deck the modal gets undefined and not the empty deck with id 0, which `item` holds
    // in that case.
    const currentItem = this.params().currentItem && this.item();
    const answer = await this.navigator.openModal('ManageUser', { currentItem, tempUserData: this.tempUserData });
    // Closing the modal without an answer keeps the people chosen before.
    this.tempUserData = answer ?? this.tempUserData;
  }

  protected async uploadFile() {
    this.filterSpinner.set(true);
    const [file] = await chooseFiles(rules.acceptedTypes, false);
    // Choosing no file keeps the earlier one, but a file of an unsupported type clears it, since
    // `read` then returns undefined.
    if (file) this.attachmentFile.set(await this.read(file));
    this.filterSpinner.set(false);
  }

  protected async save() {
    const problem = this.problem();
    if (problem) return this.reusableUtils.showToastWithOk(problem);
    // The work is passed as a function, so the request begins only when `leave.after` calls it.
    await this.leave.after(() => (this.params().isFileUpload ? this.saveFile() : this.saveDeck()));
  }

  private async read(file: File): Promise<AttachmentUpload | undefined> {
    // Takes what follows the last dot: "plan.v2.pdf" gives "pdf". A name without a dot gives the
    // whole name, so the result is never undefined.
    const fileExtension = file.name.split('.').pop()!;
    if (!rules.validType(fileExtension)) {
      this.reusableUtils.showToast('File type not supported');
      return undefined;
    }
    const upload = { fileName: file.name, fileExtension };
    // The file is not read at all. Its empty data is the mark by which `problem` later answers
    // "fileSizelimit", and a file of exactly the largest size already counts as too large.
    if (file.size >= rules.largestFile) return { ...upload, data: '' };
    const data = await this.fileService.read(file);
    return data ? { ...upload, data } : undefined;
  }

  /**
   * A file is found by loading its whole deck and searching the attachments there. The result is
   * undefined when the deck or the file is no longer found.
   */
  private async readItem(given: Deck): Promise<Deck | undefined> {
    const { currentItem, currentDeck, isFileUpload } = this.params();
    if (!currentItem) return given;
    if (!isFileUpload) return this.decksMetaService.getDeck(given.id);
    const deck = await this.decksMetaService.getDeck(currentDeck!.id);
    return deck?.deckAttachmentDataList?.find(({ id }) => id === given.id);
  }

  /**
   * Gives the text key of the first obstacle, or undefined when the form can be sent. For files
   * the order is: nothing chosen, then a bad name, then a file that is too large.
   */
  private problem(): string | undefined {
    const [{ isFileUpload, currentItem }, file] = [this.params(), this.attachmentFile()];
    if (!isFileUpload) return rules.deckNameProblem(this.draft().name);
    if (!currentItem && !file) return 'selectFiletoAdd';
    return rules.fileNameProblem(this.draft().name) ?? (file && !file.data ? 'fileSizelimit' : undefined);
  }

  private saveDeck() {
    const { currentItem, currentDeck } = this.params();
    if (!currentItem)
      return this.decksMetaService.createDeck({
        ...rules.deckToSave({}, this.draft(), this.tempUserData),
        parentDeckId: currentDeck?.id,
      });
    // The draft is laid over the record that `updateDeck` passes in, not over the one this page
    // was opened with.
    return this.decksMetaService.updateDeck(currentItem.id, stored =>
      rules.deckToSave(stored, this.draft.over(stored), this.tempUserData),
    );
  }

  private async saveFile() {
    const { currentItem, currentDeck } = this.params();
    if (currentItem) return this.decksMetaService.updateAttachment(currentItem.id, this.draft().name, currentDeck!.id);
    // Present at this point, because `save` asks `problem` first, and that refuses a new file
    // without a choice.
    const file = this.attachmentFile()!;
    return this.decksMetaService.saveAttachment(file, currentDeck!.id, this.fileNotification(), this.draft().name);
  }
}
