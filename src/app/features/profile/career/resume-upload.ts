import { Component, inject, input } from '@angular/core';
import { cloudUploadOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { resumeTypes } from '../resume.operations';
import { ResumeProvider } from '../resume.provider';

addIcons({ cloudUploadOutline });

/** Hands the user's résumé to the career service, which fills their profile from it. */
@Component({
  selector: 'resume-upload',
  imports: [IonIcon, TextPipe],
  host: { class: 'stack tight' },
  template: `
    <button class="button outline full" type="button" [disabled]="disabled()" (click)="uploadDocument()">
      <ion-icon name="cloud-upload-outline" aria-hidden="true" />
      {{ (replaces() ? 'ReplaceProfileUpload' : 'profileUpload') | t }}
    </button>
    <p class="small soft centred">{{ 'supportedFormats' | t: { types } }}</p>
  `,
})
export class ResumeUpload {
  /** One has been read before. */
  readonly replaces = input(false);
  readonly disabled = input(false);

  private readonly fileService = inject(FileService);
  private readonly resumeProvider = inject(ResumeProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly store = inject(CareerProfileStore);

  protected readonly types = resumeTypes.join(', ');

  protected async uploadDocument() {
    if (this.replaces() && !(await this.reusableUtils.confirm({ message: 'replaceCompleteProfile' }))) return;
    const file = await this.fileService.pick(resumeTypes);
    if (!file) return;
    const { name: fileName, document } = file;
    await this.reusableUtils.during(() => this.resumeProvider.send('uploadResume', { fileName, document }));
    this.store.touch();
    this.reusableUtils.showToast('resumeRead');
  }
}
