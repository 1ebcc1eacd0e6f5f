import { computed, inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Source } from '@core/records/attachment';
import { ending } from '@core/server/file-name';
import { sum } from '@core/values/numbers';
import { CameraProvider } from '@device/camera-provider';
import { FileService } from '@device/file-service';
import { documentTypes, join, megabytes } from '@ui/forms/attachments.rules';
import type { AnnouncementFile } from '../announcement.records';

const limits = { most: 10, totalMb: 10 };
const ownWords: Record<string, string> = {
  maximunAttachmentLength: 'maxAttachementAllowed',
  maxFilesSize: 'maxAttachemntSize',
};

const twoDecimals = (size: number) => Math.round(size * 100) / 100;
const entry = (docName: string, docType: string, document: string): AnnouncementFile => ({
  docName,
  docType,
  document,
  documentSize: twoDecimals(megabytes(document)),
});

/** Pictures and files of one announcement. What would break a limit is never taken, so nothing is checked later. */
export class Attachments {
  private readonly cameraProvider = inject(CameraProvider);
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly pictures = signal<AnnouncementFile[]>([]);
  readonly files = signal<AnnouncementFile[]>([]);
  readonly all = computed(() => [...this.pictures(), ...this.files()]);
  readonly finalSize = computed(() => twoDecimals(sum(this.all().map(file => file.documentSize))));

  async addPictures() {
    const room = limits.most - this.all().length;
    if (!room)
      return this.reusableUtils.showResponseErrorToast(
        this.reusableUtils.getTranslatedString('imageAttachLimitError', { count: limits.most }),
      );
    const source = await this.reusableUtils.choose<Source>('attachPhotos', [
      { text: 'chooseGallery', value: 'library' },
      { text: 'capturePhoto', value: 'camera' },
    ]);
    if (!source) return;
    if (this.finalSize() >= limits.totalMb) return this.reusableUtils.showToastWithOk('maxAttachemntSize');
    const pick = () => (source === 'camera' ? this.capture() : this.choose(room));
    this.take(await this.reusableUtils.during(pick, { indicator: false, online: false }), source);
  }

  async addFile() {
    if (this.all().length >= limits.most) return this.reusableUtils.showToastWithOk('maxAttachementAllowed');
    const file = await this.reusableUtils.during(() => this.fileService.pick(documentTypes), { indicator: false });
    if (file) this.take([entry(file.name, ending(file.name), file.document)], 'document');
  }

  remove(file: AnnouncementFile) {
    for (const list of [this.pictures, this.files]) list.update(all => all.filter(other => other !== file));
  }

  private async choose(most: number) {
    const pictures = await this.cameraProvider.chooseImage(most);
    return pictures.map((picture, place) => entry(`${Date.now()}_${place}`, 'jpeg', picture));
  }

  private async capture() {
    const picture = await this.cameraProvider.captureImage();
    return picture ? [entry(String(Date.now()), 'jpg', picture)] : [];
  }

  private take(picked: AnnouncementFile[], source: Source) {
    const { added, problem } = join(picked, this.all(), source, { ...limits, from: [source] });
    const isFile = source === 'document';
    (isFile ? this.files : this.pictures).update(all => [...all, ...picked.filter(one => added.includes(one))]);
    if (problem) this.reusableUtils.showToastWithOk(ownWords[problem.text] ?? problem.text, { values: problem.values });
  }
}
