import { Component, computed, inject, input } from '@angular/core';
import { mayView } from '@core/career/may-view';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { JobDetails } from '@core/records/jobs';
import { openOutside } from '@device/open-outside';
import { pageParts } from '@ui/page/page-parts';
import { JobsProvider } from '../jobs.provider';
import { canApply, canWithdraw, ownApplication, stateOf } from '../jobs.rules';
import { JobAssessments } from '../view/job-assessments';
import { JobBadges } from '../view/job-badges';
import { JobView } from '../view/job-view';
import { JobLearnings } from './job-learnings';

/** A job for somebody who may apply for it, or has. */
@Component({
  selector: 'page-job-details',
  imports: [pageParts, JobAssessments, JobBadges, JobLearnings, JobView],
  templateUrl: './job-details.page.html',
})
export class JobDetailsPage {
  /** `type` is the tab that it was opened from, or "fromComponent" for an invitation. */
  readonly params = input<{ jobDetails?: Pick<JobDetails, '_id'>; type?: string }>();

  private readonly jobsProvider = inject(JobsProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  protected readonly job = latest(
    () => this.params()?.jobDetails?._id,
    async id => (id ? this.jobsProvider.getJobDeatails(id) : undefined),
    returns(),
  );
  protected readonly type = computed(() => this.params()?.type);
  protected readonly application = computed(() => ownApplication(this.job.value(), this.profileinfoProvider.known()));
  protected readonly canWithdraw = computed(() => canWithdraw(this.application()));
  protected readonly canApply = computed(() => canApply(this.application()));
  protected readonly state = computed(() => this.application() && stateOf(this.application()!));
  protected readonly mayLearn = mayView('LEARNINGS');

  protected async saveJob({ _id: jobId }: JobDetails) {
    await this.reusableUtils.during(() => this.jobsProvider.change('saveJob', { jobId }));
    this.reusableUtils.showToast('Job Saved');
  }

  protected async consent(jobDetails: JobDetails) {
    if (jobDetails.sourceType === 'MCF') return this.applyOutside(jobDetails);
    await this.reusableUtils.during(() => this.navigator.openModal('ConsentPage', { jobDetails }), { indicator: false });
    await this.leave();
  }

  protected async withDraw({ _id: jobId }: JobDetails) {
    if (!(await this.reusableUtils.confirm({ message: 'confirmationMessage', yes: 'Confirm' }))) return;
    await this.leave.after(() => this.jobsProvider.withdraw(jobId), { toast: 'Withdrawn' });
  }

  protected contact({ emailId, emailIds, jobTitle }: JobDetails) {
    const address = emailId || emailIds?.[0];
    if (!address) return this.reusableUtils.showToast('jobHasNoContact');
    void openOutside(
      `mailto:${encodeURIComponent(address).replace('%40', '@')}?subject=${encodeURIComponent(plainText(jobTitle))}`,
    );
  }

  private async applyOutside({ _id: jobID, externalJobUrl }: JobDetails) {
    if (!(await this.reusableUtils.confirm({ title: 'note', message: 'MCFJobsMessage', yes: 'applyFor' }))) return;
    const address = externalJobUrl ?? '';
    if (!/^https?:\/\//i.test(address)) return this.reusableUtils.showResponseErrorToast('addressNotSafe');
    void openOutside(address);
    const now = new Date().toISOString();
    const { userID: empUserID, email: emailId } = await this.profileinfoProvider.user();
    await this.reusableUtils.during(
      () =>
        this.jobsProvider.change('applyOutsideJob', {
          empUserID,
          recommendedJobStatus: 'Applied',
          createdOn: now,
          updatedOn: now,
          emailId,
          jobID,
          isExternalJob: true,
        }),
      { indicator: false },
    );
    await this.job.reload();
  }
}
