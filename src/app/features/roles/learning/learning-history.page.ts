import { Component, computed, inject, input } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { LearningSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { CourseProgress } from '../parts/course-progress';
import { SkillOfRole } from '../parts/skill-of-role';
import { courseRows, isFinished, skillsToAssess } from './learning.rules';

/** The finished courses, and the offer to rate the skills behind them anew. */
@Component({
  selector: 'page-learning-history',
  imports: [pageParts, CourseProgress, SkillOfRole],
  template: `
    <page-header title="learningHistory" />
    <ion-content>
      <div class="page">
        @if (hasNudge()) {
          <button class="card stack" type="button" (click)="selfAssessSkills()">
            <span>{{ 'coursesCompletedNudge' | t }}</span>
            <span class="button full">{{ 'Self Assess Skills' | t }}</span>
          </button>
        }
        <section class="card flush">
          <h2 class="row">{{ 'completedCourses' | t }}</h2>
          @for (row of rows(); track $index) {
            <div class="row stack tight">
              <skill-of-role [entry]="row.entry" />
              <course-progress stage="completed" [name]="row.course.course" />
            </div>
          }
        </section>
        @if (!skills.value()) {
          <list-state [state]="skills.state()" (retry)="skills.reload()" />
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../parts/course-list.css',
})
export class LearningHistoryPage {
  readonly params = input.required<{ learningHistoryCourseList: LearningSkill[] }>();

  private readonly navigator = inject(Navigator);
  private readonly store = inject(CareerProfileStore);

  protected readonly skills = latest(this.params, () => this.store.read('skills'), returns());
  private readonly entries = computed(() => (this.skills.value() ? this.params().learningHistoryCourseList : []));
  protected readonly rows = computed(() => courseRows(this.entries(), isFinished));
  protected readonly hasNudge = computed(() => !!courseRows(this.entries(), ({ progress }) => Number(progress) === 100).length);

  protected selfAssessSkills() {
    return this.navigator.push('SkillSelfAssessPage', { skills: skillsToAssess(this.entries(), this.skills.value() ?? []) });
  }
}
