import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward, createOutline, ellipsisVertical, peopleOutline, trashOutline } from 'ionicons/icons';
import { freshRecord } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { JobDetails } from '@core/records/jobs';
import { pageParts } from '@ui/page/page-parts';
import { JobsProvider } from '../jobs.provider';
import { JobAssessments } from '../view/job-assessments';
import { JobView } from '../view/job-view';
import { jobActions } from './job-actions';

addIcons({ chevronForward, createOutline, ellipsisVertical, peopleOutline, trashOutline });

const menu = [
  { value: 'edit', text: 'edit', icon: 'create-outline' },
  { value: 'delete', text: 'deleteAction', icon: 'trash-outline' },
];

/** A job for its poster: `JobDetails3Page` while it is a draft, `JobDetails2Page` once it was posted. */
@Component({
  selector: 'page-own-job',
  imports: [pageParts, JobAssessments, JobView],
  templateUrl: './own-job.page.html',
})
export class OwnJobPage {
  readonly params = input.required<{ jobDetails: JobDetails }>();

  protected readonly run = jobActions();
  protected readonly navigator = inject(Navigator);
  private readonly jobsProvider = inject(JobsProvider);

  protected readonly job = freshRecord(
    () => this.params().jobDetails,
    ({ _id }) => this.jobsProvider.getJobDeatails(_id),
    returns(),
  ).value;
  protected readonly isDraft = computed(() => this.job().status === 'Saved');
  protected readonly ways = [
    { text: 'seeRoleSkills', open: () => this.navigator.push('SkillsPage') },
    { text: 'seeSkillLevels', open: () => this.navigator.openModal('SkillDescriptionPage', undefined, { sheet: true }) },
    { text: 'learnASkill', open: () => this.navigator.push('LearnSkillPage') },
    { text: 'seeLearningPlan', open: () => this.navigator.push('LearningPlanPage') },
  ];

  protected editJob() {
    return this.navigator.replace('CreateJobPage', { jobDetails: this.job() });
  }

  protected async openMenu(event: Event) {
    const chosen = await this.navigator.openPopover('MenuPopover', { entries: menu }, event);
    if (chosen === 'edit') await this.editJob();
    if (chosen === 'delete') await this.run('deleteJob', this.job());
  }
}
