import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { sameName } from '@core/career/career.rules';
import { addIcons } from '@core/ionic';
import { stopwatchOutline } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { freshRecord } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { AvailableCourse, LearningCourse, LearningSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { CourseProgress } from '../parts/course-progress';
import { RolesProvider } from '../roles.provider';
import { courseOpener } from './course-opener';
import { linkOf, moduleCount, openCourses, remaining } from './learning.rules';

addIcons({ stopwatchOutline });

/** The courses for one skill: those that the user takes, and those that there are. */
@Component({
  selector: 'page-learn-skill',
  imports: [pageParts, CourseProgress, FigurePipe, TitleCasePipe],
  templateUrl: './learn-skill.page.html',
  styleUrl: '../parts/course-list.css',
})
export class LearnSkillPage {
  readonly params = input<{ learnSkill?: LearningSkill }>();

  private readonly navigator = inject(Navigator);
  private readonly open = courseOpener();
  private readonly rolesProvider = inject(RolesProvider);

  protected readonly hasBars = !edition('DEV_UPDATE');
  protected readonly moduleCount = moduleCount;
  protected readonly remaining = remaining;

  /** Only a learning plan gives the courses that the user takes with it. */
  private readonly learning = freshRecord(
    () => this.params()?.learnSkill,
    skill => this.rolesProvider.getLearning(skill),
    returns(),
  );
  protected readonly learnSkill = this.learning.value;
  protected readonly isReading = computed(
    () => !!this.learnSkill() && !this.learnSkill()?.enrolledCourses && !this.learning.failure(),
  );
  protected readonly enrolled = computed(() => openCourses(this.learnSkill()?.enrolledCourses));

  protected courseDetails(relatedCourseDescription: AvailableCourse) {
    const isEnrolled = this.learnSkill()?.enrolledCourses?.some(({ course }) =>
      sameName(course, relatedCourseDescription.course),
    );
    return this.navigator.push('CourseDetailsPage', { relatedCourseDescription, isEnrolled });
  }

  protected openInappBrowser(course: LearningCourse) {
    return this.open({ link: linkOf(course, this.learnSkill()!) });
  }
}
