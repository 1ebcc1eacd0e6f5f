import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { JobApplication, JobDetails } from '@core/records/jobs';
import { AttachmentRows } from '@ui/files/attachment-rows';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { JobsProvider } from '../jobs.provider';
import { profileOf, stateOf } from '../jobs.rules';
import { CandidateRow } from './candidate-row';

/** One application, and what becomes of it. */
@Component({
  selector: 'page-application',
  imports: [pageParts, AttachmentRows, CandidateRow, Markup],
  templateUrl: './application.page.html',
  styles: '.written { overflow-wrap: anywhere; }',
})
export class ApplicationPage {
  readonly params = input.required<{ jobDetails: JobDetails; usersApplied: JobApplication }>();

  protected readonly navigator = inject(Navigator);
  private readonly jobsProvider = inject(JobsProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly leave = leaver();

  protected readonly application = computed(() => this.params().usersApplied);
  protected readonly profileOf = profileOf;
  protected readonly state = computed(() => stateOf(this.application()));
  protected readonly choices = (['underReview', 'select', 'reject'] as const).map(profileStatus => ({
    profileStatus,
    label: stateOf({ profileStatus })!.label,
  }));
  protected readonly chosen = linkedSignal(() => this.application().profileStatus);
  protected readonly files = computed(() =>
    (this.application().resumeAttached ?? []).map(({ fileName, fileUrl }) => ({ docName: fileName, fileUrl })),
  );
  protected readonly load = ({ fileUrl }: { fileUrl: string }) => this.profileinfoProvider.fileAt(fileUrl);

  protected async save() {
    const { jobDetails, usersApplied } = this.params();
    const send = () => this.jobsProvider.updateApplicationStatus(jobDetails._id, usersApplied, this.chosen());
    await this.leave.after(send, { toast: 'updated successfully' });
  }
}
