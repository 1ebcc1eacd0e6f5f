import { Component, computed, effect, ElementRef, inject, input, model, untracked } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { attachOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { tellInput } from '@core/navigation/page-marks';
import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { ending } from '@core/server/file-name';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, Texts, type TextValues } from '@core/texts/texts';
import { CameraProvider } from '@device/camera-provider';
import { FileService } from '@device/file-service';
import { MixpanelListener } from '../analytics/mixpanel-listener';
import { AttachmentRows } from '../files/attachment-rows';
import { documentTypes, join } from './attachments.rules';
import { Drafts } from './drafts';

addIcons({ attachOutline });

const sources: Record<Source, string> = { library: 'chooseGallery', camera: 'capturePhoto', document: 'defaultBrowser' };

/** Pictures and documents that go along with something. */
@Component({
  selector: 'attachment-field',
  imports: [AttachmentRows, IonIcon, MixpanelListener, TextPipe],
  templateUrl: './attachment-field.html',
  host: { class: 'stack tight' },
  styles: '.button { align-self: flex-start; }',
})
export class AttachmentField {
  readonly options = input.required<AttachmentOptions>();
  readonly files = model.required<Attachment[]>();
  /** Nothing can be added or removed. */
  readonly readOnly = input(false);
  readonly disabled = input(false);
  /** Off where a button elsewhere calls `attach`. */
  readonly hasButton = input(true);

  private readonly cameraProvider = inject(CameraProvider);
  private readonly drafts = inject(Drafts);
  private readonly element: Element = inject(ElementRef).nativeElement;
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  private readonly form = computed(() => this.drafts.formAround(this.element));

  protected readonly isFull = computed(() => this.files().length >= this.options().most);
  protected readonly canRemove = (file: Attachment) => !this.readOnly() && (this.options().canRemove?.(file) ?? true);
  protected readonly isSaved = (file: Attachment) => file.id !== undefined;

  constructor() {
    effect(() => {
      const form = this.form();
      if (form) void untracked(() => this.bringBackPhoto(form));
    });
  }

  async attach() {
    if (this.isFull()) return this.tellFull();
    const { from, texts, documentsNeedNetwork = false } = this.options();
    const choices = from.map(value => ({ text: sources[value], value }));
    const source = from.length > 1 ? await this.reusableUtils.choose(texts?.sheet ?? 'attachPhotos', choices) : from[0];
    if (!source) return;

    const online = documentsNeedNetwork && source === 'document';
    await this.add(await this.reusableUtils.during(() => this.pick(source), { indicator: false, online }), source);
  }

  private async add(picked: Attachment[], source: Source) {
    const { now } = this.options();
    const { added, problem } = join(picked, this.files(), source, this.options());
    if (problem) this.tell(problem.text, problem.values);
    if (!added.length) return;
    // Not all of them go out: what does, tells by itself that there is no connection.
    if (now) return void (await this.reusableUtils.during(() => now.add(added, source), { online: false }));
    this.files.update(files => [...files, ...added]);
    tellInput(this.element);
  }

  protected async remove(file: Attachment) {
    const { now, texts, asksToRemove = 'saved' } = this.options();
    const asks = asksToRemove === 'all' || (asksToRemove === 'saved' && this.isSaved(file));
    const question = { title: texts?.remove ?? 'removeFile', message: String(file.docName), yes: 'remove' };
    if (asks && !(await this.reusableUtils.confirm(question))) return;
    if (now) await this.reusableUtils.during(() => now.remove(file), { online: false });
    else this.files.update(files => files.filter(other => other !== file));
  }

  private async pick(source: Source): Promise<Attachment[]> {
    if (source === 'document') {
      const file = await this.fileService.pick(this.options().types ?? documentTypes);
      return file ? [{ docName: file.name, docType: ending(file.name), document: file.document }] : [];
    }
    if (source === 'camera') return this.takePhoto();
    const { most, pictureName } = this.options();
    const pictures = await this.cameraProvider.chooseImage(most - this.files().length);
    const now = Date.now();
    return pictures.map((document, index) => ({ docName: pictureName?.() ?? `${now}_${index}`, docType: 'jpeg', document }));
  }

  private async takePhoto(): Promise<Attachment[]> {
    // Nobody waits for this: a browser opens the camera only within the tap.
    void this.storageAccess.setValue('photoFor', this.form());
    try {
      return this.asPhoto(await this.cameraProvider.captureImage(this.pictureType()));
    } finally {
      void this.storageAccess.removeValue('photoFor');
    }
  }

  /** Android has ended the app behind the camera, and this is the form from which that was opened. */
  private async bringBackPhoto(form: string) {
    if ((await this.storageAccess.getValue('photoFor')) !== form) return;
    await this.storageAccess.removeValue('photoFor');
    await this.add(this.asPhoto(await this.cameraProvider.restoredPhoto(this.pictureType())), 'camera');
  }

  private pictureType() {
    return this.options().photoType === 'jpg' ? 'jpeg' : 'png';
  }

  private asPhoto(document?: string): Attachment[] {
    const { photoType = 'png', pictureName } = this.options();
    return document ? [{ docName: pictureName?.() ?? this.files().length + 1, docType: photoType, document }] : [];
  }

  private async tellFull() {
    const { most, whenFull } = this.options();
    const { title, text = 'maximunAttachmentLength' } = typeof whenFull === 'object' ? whenFull : {};
    if (title) await this.reusableUtils.alert(title, this.texts.t(text, { length: most }));
    else this.tell(text, { length: most });
  }

  private tell(text: string, values?: TextValues) {
    this.reusableUtils.showToastWithOk(text, { values });
  }
}
