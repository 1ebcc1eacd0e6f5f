import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { careerSettings } from '@core/career/career-settings';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { titleCase } from '@core/display/shared-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { LearningSkill } from '@core/records/career';
import type { JobDetails } from '@core/records/jobs';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { isMarked } from '@core/values/likeness';
import { ProgressBar } from '@ui/measures/progress-bar';
import { JobsProvider } from '../jobs.provider';

const nameOf = (name: string | undefined) => titleCase(plainText(name));

/** Courses that lead towards a job. */
@Component({
  selector: 'job-learnings',
  imports: [ColonPipe, ProgressBar, TextPipe],
  host: { class: 'stack', '[hidden]': '!rows().length' },
  template: `
    <h3>{{ 'Learning Recommendations' | t }}</h3>
    @for (row of rows(); track $index) {
      <div class="card stack">
        <button class="stack tight" type="button" (click)="navigator.push('LearnSkillPage', { learnSkill: row.skill })">
          <span class="strong">{{ row.name }}</span>
          @if (row.course) {
            <span class="small soft">{{ 'courses' | t | colon }}{{ row.course }}</span>
          }
        </button>
        @if (row.percent) {
          <progress-bar [percent]="row.percent" [attr.aria-label]="row.name" />
        }
        @if (isMarked(row.skill.addedToLearn)) {
          <span class="small strong text-success">{{ 'Added to Learning Plan' | t }}</span>
        } @else {
          <button class="button outline full" type="button" (click)="learnSkill(row.skill)">
            {{ 'addSkillToLearningPlan' | t }}<span class="unseen">: {{ row.name }}</span>
          </button>
        }
      </div>
    }
  `,
})
export class JobLearnings {
  readonly job = input.required<JobDetails>();

  protected readonly isMarked = isMarked;
  protected readonly navigator = inject(Navigator);
  private readonly jobsProvider = inject(JobsProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly settings = careerSettings();

  private readonly answer = latest(
    () => this.settings()?.learningMode,
    async mode => {
      const { jobTitle, skills } = this.job();
      if (mode === 'roleBased') return this.jobsProvider.ask('getRoleBasedCourses', { jobTitle });
      return mode ? this.jobsProvider.ask('getSkillBasedCourses', { skills: skills ?? [] }) : [];
    },
    this.job,
  );
  private readonly learningSkills = linkedSignal(() => this.answer.value() || []);

  protected readonly rows = computed(() =>
    this.learningSkills().map(skill => {
      const begun = skill.courseList?.find(({ modulesCompleted, totalModules }) => modulesCompleted && totalModules);
      const percent = begun && (100 * begun.modulesCompleted) / begun.totalModules;
      return { skill, name: nameOf(skill.skillName), course: nameOf(skill.availableCourses?.[0]?.course), percent };
    }),
  );

  protected async learnSkill(skill: LearningSkill) {
    const { skillName, recommendedLevel, myLevel } = skill;
    const courseDetails = { skillName, recommendedLevel, myLevel, roleType: 'currentRole' as const, addedToLearn: true };
    await this.reusableUtils.during(() => this.profileinfoProvider.saveLearningCourses(courseDetails), {
      one: skill,
    });
    this.learningSkills.update(all => all.map(one => (one === skill ? { ...one, addedToLearn: true } : one)));
    this.reusableUtils.showToast('Added to Learning Plan');
  }
}
