import { Component, inject, input, output, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { cloudUploadOutline, downloadOutline } from 'ionicons/icons';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Failure } from '@core/server/failure';
import { TextPipe } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { TextInput } from '@ui/forms/text-input';
import type { ParsedJob } from '../jobs.operations';
import { JobsProvider } from '../jobs.provider';
import { isPortalLink } from './job-form.rules';

addIcons({ cloudUploadOutline, downloadOutline });

/** The parser may say what is wrong with a document in plain words, not as a record. */
function inItsOwnWords(failure: unknown): never {
  const isPlain = failure instanceof Failure && /^[^{<]/.test(failure.error);
  throw isPlain ? new Failure(failure.status, JSON.stringify({ message: failure.error })) : failure;
}

/** Three ways to have the form filled: from a document, from the description as typed, from a link to the portal. */
@Component({
  selector: 'job-parser',
  imports: [IonIcon, TextInput, TextPipe],
  host: { class: 'card stack' },
  template: `
    <p class="small soft">{{ 'fillJobForm' | t }}</p>
    <button class="button outline" type="button" (click)="uploadDocument()">
      <ion-icon name="cloud-upload-outline" aria-hidden="true" />
      {{ 'uploadJobDescription' | t }}
    </button>
    <button class="button outline" type="button" [disabled]="!description().trim()" (click)="getJDParser()">
      {{ 'fillFromDescription' | t }}
    </button>
    <div class="field" [class.wrong]="urlNotMatch()">
      <label for="jobPostLink">{{ 'jobPostLink' | t }}</label>
      <div class="line">
        <input
          id="jobPostLink"
          class="control"
          type="url"
          [attr.aria-invalid]="urlNotMatch()"
          [(text)]="jobPostLink"
          (keydown.enter)="urltoJdparser()"
        />
        <button class="icon-button" type="button" [attr.aria-label]="'fillFromLink' | t" (click)="urltoJdparser()">
          <ion-icon name="download-outline" aria-hidden="true" />
        </button>
      </div>
      @if (urlNotMatch()) {
        <span class="hint" role="alert">{{ 'urlNotMatch' | t: { host } }}</span>
      }
    </div>
  `,
})
export class JobParser {
  readonly description = input.required<string>();
  readonly parsed = output<ParsedJob>();

  private readonly fileService = inject(FileService);
  private readonly jobsProvider = inject(JobsProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly host = BuildConfig.jobPortalHost;
  protected readonly jobPostLink = signal('');
  protected readonly urlNotMatch = signal(false);

  protected async uploadDocument() {
    const file = await this.fileService.pick(['doc', 'docx', 'pdf']);
    if (!file) return;
    await this.parse(() =>
      this.jobsProvider.getJDLinkParser({
        JobDescription: '',
        JobOrderFormat: 'FILE',
        JobOrderID: '',
        Payload: {},
        JobOrderBase64Format: file.document,
        JobOrderFileName: file.name,
      }),
    );
  }

  protected getJDParser() {
    const request = { JobOrderFormat: 'TEXT', JobDescription: this.description() } as const;
    return this.parse(async () => ({ ...(await this.jobsProvider.parse('getJDParser', request)), jobDescription: undefined }));
  }

  protected async urltoJdparser() {
    const jobURL = this.jobPostLink().trim();
    this.urlNotMatch.set(!isPortalLink(jobURL, this.host));
    if (this.urlNotMatch()) return;
    await this.parse(() =>
      this.jobsProvider.getJDLinkParser({
        JobOrderFormat: 'JOBURL',
        JobOrderBase64Format: '',
        JobOrderFileName: '',
        jobURL,
        JobDescription: '',
        JobOrderID: '',
        JobDescriptionJson: {},
        Payload: {},
      }),
    );
  }

  private async parse(request: () => Promise<ParsedJob>) {
    this.parsed.emit(await this.reusableUtils.during(() => request().catch(inItsOwnWords)));
  }
}
