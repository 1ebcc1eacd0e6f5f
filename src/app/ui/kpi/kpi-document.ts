import { Component, computed, inject, input, model } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { addIcons, IonIcon } from '@core/ionic';
import { attachOutline } from 'ionicons/icons';
import type { Attachment, FileContent, FileRowIds } from '@core/records/attachment';
import type { Kpi } from '@core/records/scorecard';
import { ending } from '@core/server/file-name';
import { Network } from '@core/server/network';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { AttachmentRows } from '../files/attachment-rows';
import { documentTypes } from '../forms/attachments.rules';

addIcons({ attachOutline });

/** What is to become of the document of a KPI when that is saved: it stays, it goes, or this one takes its place. */
export type DocumentChange = 'kept' | 'removed' | Attachment;

/** The one document that backs an actual. Nothing is sent from here. */
@Component({
  selector: 'kpi-document',
  imports: [AttachmentRows, IonIcon, TextPipe, VariantTextPipe],
  host: { class: 'stack tight' },
  template: `
    <attachment-rows
      [files]="files()"
      [load]="fetch"
      [canOpen]="isStored"
      [canRemove]="canRemove"
      [ids]="ids()"
      (remove)="removeDoc()"
    />
    @if (value() === 'removed') {
      <p class="small soft" role="status">{{ 'pleaseSaveKPI' | tv }}</p>
    } @else if (value() !== 'kept' && kpi().docName) {
      <p class="small soft">{{ 'replacesDocument' | t: { name: kpi().docName } }}</p>
    }
    @if (!readOnly() && (canReplace() || !files().length)) {
      <button class="button outline" type="button" [attr.id]="buttonId()" (click)="uploadFile()">
        <ion-icon name="attach-outline" aria-hidden="true" [attr.id]="iconId()" />{{ 'attachFile' | t }}
      </button>
    }
  `,
  styles: '.button { align-self: flex-start; }',
})
export class KpiDocument {
  readonly kpi = input.required<Pick<Kpi, 'docId' | 'docName'>>();
  readonly value = model<DocumentChange>('kept');
  readonly readOnly = input(false);
  /** Otherwise a document has to be removed before another can be attached. */
  readonly canReplace = input(true);
  /** Where the stored document comes from, when not from goal setting. */
  readonly load = input<(docId: number) => Promise<FileContent>>();
  /** Nothing is sent from here, but goals are not changed without a connection. */
  readonly needsConnection = input(true);
  readonly buttonId = input<string>();
  readonly iconId = input<string>();
  readonly ids = input<() => FileRowIds>();

  private readonly fileService = inject(FileService);
  private readonly scorecardProvider = inject(ScorecardProvider);
  private readonly network = inject(Network);
  /** What is to become of it, should the picked file be taken back. */
  private stored: 'kept' | 'removed' = 'kept';

  protected readonly files = computed((): Attachment[] => {
    const [value, { docId, docName }] = [this.value(), this.kpi()];
    if (typeof value === 'object') return [value];
    return value === 'kept' && docId ? [{ id: docId, docName: docName ?? '', docType: '' }] : [];
  });
  protected readonly isStored = ({ id }: Attachment) => id !== undefined;
  protected readonly canRemove = () => !this.readOnly();
  protected readonly fetch = ({ id }: Attachment) => this.load()?.(id!) ?? this.scorecardProvider.downloadFile(id!);

  protected async uploadFile() {
    if (!this.mayChange()) return;
    const file = await this.fileService.pick(documentTypes);
    if (!file) return;
    const value = this.value();
    if (typeof value !== 'object') this.stored = value;
    this.value.set({ docName: file.name, docType: ending(file.name), document: file.document });
  }

  /** Taking back a picked file leaves the stored one as it was. */
  protected removeDoc() {
    if (this.mayChange()) this.value.update(value => (typeof value === 'object' ? this.stored : 'removed'));
  }

  private mayChange() {
    return !this.needsConnection() || this.network.checkInternetConnection();
  }
}
