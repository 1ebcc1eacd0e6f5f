import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { close, documentTextOutline, downloadOutline, eyeOutline, trashOutline } from 'ionicons/icons';
import type { FileContent, FileRowIds } from '@core/records/attachment';
import { TextPipe } from '@core/texts/texts';
import { Downloads } from './downloads';
import { fullName, type NamedFile } from './downloads.rules';

addIcons({ close, documentTextOutline, downloadOutline, eyeOutline, trashOutline });

/** The files of a record. A tap opens one. */
@Component({
  selector: 'attachment-rows',
  imports: [IonIcon, NgTemplateOutlet, TextPipe],
  host: { '[hidden]': '!rows().length', '[class.strip]': 'isStrip()' },
  templateUrl: './attachment-rows.html',
  styleUrl: './attachment-rows.css',
})
export class AttachmentRows<F extends NamedFile & { document?: string | null }> {
  readonly files = input.required<F[] | null | undefined>();
  /** Where the content comes from. Without it the files are only listed. */
  readonly load = input<(file: F) => Promise<FileContent>>();
  readonly canOpen = input<(file: F) => boolean>(() => true);
  readonly canDownload = input<boolean | ((file: F) => boolean)>(true);
  readonly canRemove = input<(file: F) => boolean>(() => false);
  readonly ids = input<(file: F, index: number) => FileRowIds>();
  /** Photos, which nobody knows by a name. */
  readonly photos = input(false);
  readonly remove = output<F>();

  protected readonly downloads = inject(Downloads);

  protected readonly rows = computed(() =>
    (this.files() ?? []).map((file, index) => {
      const [load, canDownload] = [this.load(), this.canDownload()];
      const isPicture = /^(jpe?g|png)$/.test(file.docType ?? '') && file.document;
      return {
        file,
        name: file.docName || fullName(file),
        picture: isPicture ? `data:image/${file.docType};base64,${file.document}` : '',
        request: load && this.canOpen()(file) ? () => load(file) : undefined,
        canDownload: typeof canDownload === 'function' ? canDownload(file) : canDownload,
        ids: this.ids()?.(file, index) ?? {},
      };
    }),
  );
  protected readonly isStrip = computed(() => this.photos() && this.rows().every(({ picture }) => picture));
}
