import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, chevronDown, chevronUp } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { JobDetails } from '@core/records/jobs';
import { PillList } from '@ui/lists/pill-list';
import { pageParts } from '@ui/page/page-parts';
import { JobsProvider } from '../jobs.provider';
import { skillNames, skillsOf } from '../jobs.rules';
import { draftOf, jobBody, withSkills } from '../posting/job-form.rules';
import { JobAssessments } from '../view/job-assessments';
import { ApplicationList } from './application-list';
import { jobActions } from './job-actions';

addIcons({ add, chevronDown, chevronUp });

/** A posted job with its applications. */
@Component({
  selector: 'page-job-details1',
  imports: [pageParts, ApplicationList, JobAssessments, PillList],
  templateUrl: './job-applications.page.html',
})
export class JobDetails1Page {
  readonly params = input<{ jobDetails?: JobDetails }>();

  protected readonly run = jobActions();
  private readonly jobsProvider = inject(JobsProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly job = latest(
    () => this.params()?.jobDetails?._id,
    async id => (id ? this.jobsProvider.getJobDeatails(id) : undefined),
    returns(),
  );
  protected readonly isOn = signal(true);
  /** Names of skills that are not saved yet. */
  protected readonly added = signal<string[]>([]);
  protected readonly skillNames = computed(() => skillNames(this.withAdded(this.job.value())).filter(Boolean));
  protected readonly owners = computed(() => (this.job.value()?.selectedOwners ?? []).map(one => one.displayName ?? ''));

  protected async addSkills() {
    const names = await this.navigator.openModal('AddskillsCreateJobPage', { skills: this.skillNames() });
    if (names) this.added.update(before => [...before, ...names]);
  }

  protected async saveSkills({ _id }: JobDetails) {
    await this.reusableUtils.during(async () => {
      await this.jobsProvider.postingJob(_id, stored =>
        jobBody({ ...draftOf(stored), skills: this.withAdded(stored) }, stored!.status, stored!, new Date()),
      );
      await this.job.reloadAfter(shown => ({ ...shown, skills: this.withAdded(shown) }));
    });
    this.added.set([]);
    this.reusableUtils.showToast('Job Saved');
  }

  private withAdded(job: JobDetails | undefined) {
    return withSkills(job?.skills ?? [], skillsOf(this.added()));
  }
}
