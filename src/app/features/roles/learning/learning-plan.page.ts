import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, chevronForward } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { CourseProgress } from '../parts/course-progress';
import { CoursesLine } from '../parts/courses-line';
import { RolesProvider } from '../roles.provider';
import { ofRoleType, openCourses, planOf, remaining } from './learning.rules';

addIcons({ add, chevronForward });

const roleTypes = { current_role: 'currentRole', future_role: 'futureRole', others: 'otherRole' } as const;
type Segment = keyof typeof roleTypes;

/** What the user has to learn for the role they hold and for those to come, and the courses that they take. */
@Component({
  selector: 'page-learning-plan',
  imports: [pageParts, CourseProgress, CoursesLine, SegmentBar, TitleCasePipe],
  templateUrl: './learning-plan.page.html',
  styleUrl: '../parts/course-list.css',
  styles: '.counts { align-items: stretch; }',
})
export class LearningPlanPage {
  /** The plan is the signed-in employee's, whoever is named. */
  readonly params = input<{ employeeUniqueKey?: string; isViewOnly?: boolean; segment?: Segment }>();

  protected readonly navigator = inject(Navigator);
  private readonly rolesProvider = inject(RolesProvider);

  protected readonly choices = [
    { value: 'current_role', label: 'currentRoleStatus' },
    { value: 'future_role', label: 'futureRole' },
    { value: 'others', label: 'otherCourses' },
  ] as const;
  protected readonly hasBars = !edition('DEV_UPDATE');
  protected readonly openCourses = openCourses;
  protected readonly remaining = remaining;

  protected readonly segments = linkedSignal<Segment>(() => this.params()?.segment ?? 'current_role');
  protected readonly learnings = latest(
    this.params,
    () => this.rolesProvider.getLearnings(['currentRole', 'futureRole']),
    returns(),
  );
  protected readonly plan = computed(() => planOf(this.learnings.value() ?? { entries: [], others: [] }));
  protected readonly entries = computed(() => ofRoleType(this.plan(), roleTypes[this.segments()]));
  protected readonly state = computed(() =>
    this.learnings.state() === 'ready' && !this.entries().length ? 'empty' : this.learnings.state(),
  );
  protected readonly leadsOn = computed(() => this.learnings.state() === 'ready' && !this.params()?.isViewOnly);

  protected skills() {
    return this.navigator.push('SkillsPage', { pageFrom: 'myLearnings', segment: this.segments() });
  }

  protected activeLearning() {
    const { learningContinueLearningList, learningNeedToLearnList } = this.plan();
    return this.navigator.push('ActiveLearningPage', { learningContinueLearningList, learningNeedToLearnList });
  }

  protected learningHistory() {
    return this.navigator.push('LearningHistoryPage', { learningHistoryCourseList: this.plan().learningHistoryCourseList });
  }
}
