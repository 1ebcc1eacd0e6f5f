import { Component, computed, inject, input, signal } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Failure } from '@core/server/failure';
import { ending } from '@core/server/file-name';
import { Http } from '@core/server/http';
import { FileService } from '@device/file-service';
import { nameAt } from '@ui/media/files.rules';
import { pageParts } from '@ui/page/page-parts';

interface ListedFile {
  address: string;
  name: string;
  ending: string;
}

/** The documents of a posted announcement, to be ticked and kept. */
@Component({
  selector: 'annoucement-attached-files',
  imports: [pageParts],
  templateUrl: './attached-files.modal.html',
  styles: 'li + li > .row { border: 0; }',
})
export class AnnoucementAttachedFiles {
  readonly params = input.required<{ files: string[] }>();

  private readonly fileService = inject(FileService);
  private readonly http = inject(Http);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly userUtils = inject(UserUtils);

  protected readonly files = computed(() =>
    this.params().files.map(address => {
      const name = nameAt(address);
      return { address, name, ending: ending(name) };
    }),
  );
  protected readonly selectedFiles = signal<ListedFile[]>([]);

  protected onFileSelection(file: ListedFile, on: boolean) {
    this.selectedFiles.update(files => (on ? [...files, file] : files.filter(other => other !== file)));
  }

  /** What has arrived loses its tick, so that another try fetches only the rest. */
  protected download() {
    return this.reusableUtils.during(async () => {
      for (const file of this.selectedFiles()) {
        const url = this.userUtils.getImagePath(file.address);
        if (!url) throw new Failure(404);
        const { data } = await this.http.sendForBytes({ method: 'GET', url });
        if (await this.fileService.save({ name: file.name, type: data.type, data })) this.onFileSelection(file, false);
      }
    });
  }
}
