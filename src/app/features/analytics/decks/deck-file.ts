/*
 * Shows one attachment with its numbers of views and downloads, and handles viewing, listing the
 * viewers and downloading. The download state starts from the inputs and is then moved on locally,
 * so the card changes at once. The views come from the `file` input alone, so a new view shows up
 * only when the parent passes in a fresh record; `viewed` gives it the occasion.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { checkmarkCircleOutline, downloadOutline, eyeOutline } from 'ionicons/icons';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon, IonSpinner } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { DownloadFolder } from '@device/download-folder';
import { openOutside } from '@device/open-outside';
import type { DeckAttachment } from './deck.records';
import { getImageFromType, shortCount, titleOf, typeOf, viewAddress } from './deck.rules';
import { DecksMetaService } from './decks-meta.service';

addIcons({ checkmarkCircleOutline, downloadOutline, eyeOutline });

/** A file of a deck: to view, to download, and who has seen it. */
@Component({
  selector: 'deck-file',
  imports: [IonIcon, IonSpinner, TextPipe],
  template: `
    @let name = file().name;
    <button class="main" type="button" (click)="goToViewer()">
      <img alt="" [src]="picture()" />
      <span class="strong">{{ name }}</span>
    </button>
    <div class="actions">
      <button class="count small soft" type="button" (click)="showViewers()">
        <span class="unseen">{{ 'viewersOf' | t: { name } }}</span>
        <ion-icon name="eye-outline" aria-hidden="true" />{{ shortCount(views().length) }}
      </button>
      <button class="count small soft" type="button" [disabled]="isLoading()" (click)="download()">
        <span class="unseen">{{ (downloaded() ? 'openNamed' : 'downloadNamed') | t: { name } }}</span>
        @if (isLoading()) {
          <ion-spinner name="crescent" />
        } @else {
          <ion-icon
            aria-hidden="true"
            [class.text-success]="downloaded()"
            [name]="downloaded() ? 'checkmark-circle-outline' : 'download-outline'"
          />
          {{ shortCount(downloadCount()) }}
        }
      </button>
      <ng-content />
    </div>
  `,
  styleUrl: './deck-item.css',
  host: { class: 'card flush' },
})
export class DeckFile {
  readonly file = input.required<DeckAttachment>();
  /** A copy lies in the download folder. */
  readonly isKept = input(false);
  readonly viewed = output();

  private readonly decksMetaService = inject(DecksMetaService);
  private readonly downloadFolder = inject(DownloadFolder);
  private readonly mixPanelService = inject(MixPanelService);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly shortCount = shortCount;
  protected readonly picture = computed(() => getImageFromType(typeOf(this.file())));
  protected readonly views = computed(() => this.file().deckActivityDataList ?? []);
  /**
   * The local additions last until `file` changes; then the number of the new record replaces
   * them.
   */
  protected readonly downloadCount = linkedSignal(() => Number(this.file().downloadCount ?? 0));
  /**
   * Can be set here after a download, and follows `isKept` again when that input changes.
   */
  protected readonly downloaded = linkedSignal(() => this.isKept());
  protected readonly isLoading = signal(false);

  protected async goToViewer() {
    const address = viewAddress(this.file(), BuildConfig.documentViewer);
    // Some types have no address to show: a DOCX file, for example, needs a document viewer to be
    // configured, while a PDF does not.
    if (!address) return this.reusableUtils.showToast('currentlyPreviewUnavailable');
    await this.reusableUtils.during(async () => {
      await openOutside(address);
      // Comes second, so a view is not counted when opening the address fails.
      await this.decksMetaService.updateAttachmentCount(this.file(), true);
    });
    this.viewed.emit();
  }

  protected showViewers() {
    // The map keeps one entry for each person: views by the employees 7, 7 and 9 list two people,
    // although the button counts three views. Views without an employee are left out of the list.
    const viewers = new Map(this.views().flatMap(({ employee }) => (employee ? [[employee.id, employee] as const] : [])));
    if (viewers.size) void this.navigator.openModal('EmployeeList', { empMap: [...viewers.values()] });
  }

  /**
   * Fetches the file unless a copy is there, counts the download, and then offers to open it. When
   * `fetch` rejects, neither the counting nor the question follows.
   */
  protected async download() {
    const file = this.file();
    this.mixPanelService.logEvent('User_Download_File', { platfrom: 'Mobile' });
    if (!this.downloaded()) await this.fetch(file);
    // Neither awaited nor reported: a failed count must not keep the user from opening the file.
    this.decksMetaService.updateAttachmentCount(file, false).catch(() => undefined);
    this.downloadCount.update(count => count + 1);
    // The copy is found by its key, and `titleOf` supplies a readable name with an ending, such as
    // "Plan.pdf" for a PDF named "Plan".
    if (await this.reusableUtils.confirm({ title: 'DoYouWantToOpenDownloadedFile', yes: 'yes', no: 'no' }))
      await this.downloadFolder.open(file.hashKey, titleOf(file));
  }

  private async fetch(file: DeckAttachment) {
    this.isLoading.set(true);
    try {
      await this.reusableUtils.during(() => this.decksMetaService.downloadFile(file), { indicator: false, one: file.hashKey });
      // Reached only when the download resolved, so a rejected one leaves the button offering the
      // download.
      this.downloaded.set(true);
    } finally {
      // Runs after a failure too; otherwise the button would stay disabled behind its spinner.
      this.isLoading.set(false);
    }
  }
}
