import { Component, computed, inject, input, signal } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { closer } from '@core/navigation/navigator';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { JobApplication, JobDetails } from '@core/records/jobs';
import { Session } from '@core/server/session';
import { AttachmentField } from '@ui/forms/attachment-field';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { RichTextEditor } from '@ui/text/rich-text-editor';
import type { Tool } from '@ui/text/toolbar';
import { JobsProvider } from '../jobs.provider';

type Uploaded = Attachment & { fileUrl?: string };

/** The application for a job of the company. */
@Component({
  selector: 'page-consent',
  imports: [pageParts, AttachmentField, RichTextEditor, TextInput],
  templateUrl: './consent.modal.html',
})
export class ConsentPage {
  readonly params = input.required<{ jobDetails: JobDetails }>();

  readonly closeWith = closer();
  private readonly jobsProvider = inject(JobsProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly names = htmlEntitiesDecode(inject(Session).employee()?.displayName).split(' ');

  protected readonly tools: Tool[] = ['bold', 'italic', 'underline', { list: 'ordered' }, { list: 'bullet' }, 'link'];
  protected readonly draft = signal({
    consentText: '',
    firstName: this.names[0],
    lastName: this.names.slice(1).join(' '),
    files: [] as Uploaded[],
  });
  protected readonly accepted = signal(false);
  protected readonly acceptCitizenship = signal(false);

  protected readonly asksCitizenship = computed(() => /singapore/i.test(this.params().jobDetails.location));
  protected readonly isComplete = computed(
    () => this.accepted() && !!this.draft().firstName.trim() && !!this.draft().lastName.trim(),
  );

  protected readonly attachments: AttachmentOptions = {
    from: ['document'],
    most: 5,
    button: { label: 'attach' },
    asksToRemove: 'none',
    load: ({ fileUrl }: Uploaded) => this.profileinfoProvider.fileAt(fileUrl),
    now: {
      add: async ([file]) => {
        const [{ fileName, fileUrl }] = await this.profileinfoProvider.saveFiles(file);
        this.set({ files: [...this.draft().files, { id: 0, docName: fileName, docType: file.docType, fileUrl }] });
      },
      remove: async file => this.set({ files: this.draft().files.filter(other => other !== file) }),
    },
  };

  constructor() {
    inject(Drafts).keep(() => `application for job ${this.params().jobDetails._id}`, this.draft);
  }

  protected set(change: Partial<ReturnType<typeof this.draft>>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected async accept() {
    const { consentText, firstName, lastName, files } = this.draft();
    const application: Omit<JobApplication, 'userID' | 'emailId'> = {
      firstName: firstName.trim(),
      lastName: lastName.trim(),
      profileStatus: '',
      consentText,
      acceptCitizenship: this.asksCitizenship() ? this.acceptCitizenship() : undefined,
      resumeAttached: files.map(({ docName, fileUrl = '' }) => ({ fileName: String(docName), fileUrl })),
    };
    const jobId = this.params().jobDetails._id;
    const send = async () => {
      const { userID, email: emailId } = await this.profileinfoProvider.user();
      await this.jobsProvider.applyToJob(jobId, { ...application, userID, emailId });
    };
    await this.closeWith.after(send, { toast: 'appliedSuccessfully' });
  }
}
