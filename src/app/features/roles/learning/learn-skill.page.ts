import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { stopwatchOutline } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { always, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { LearningCourse, LearningSkill } from '@core/records/career';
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

  protected readonly navigator = inject(Navigator);
  private readonly open = courseOpener();

  protected readonly hasBars = !edition('DEV_UPDATE');
  protected readonly moduleCount = moduleCount;
  protected readonly remaining = remaining;
  private readonly roles = inject(RolesProvider);
  private readonly learnings = latest(always, () => this.roles.getLearnings(['currentRole', 'futureRole']));
  protected readonly learnSkill = computed((): LearningSkill | undefined => {
    const given = this.params()?.learnSkill;
    return (
      this.learnings.value()?.entries.find(({ skillName }) => skillName?.toLowerCase() === given?.skillName?.toLowerCase()) ??
      given
    );
  });
  protected readonly enrolled = computed(() => openCourses(this.learnSkill()?.enrolledCourses));

  protected openInappBrowser(course: LearningCourse) {
    return this.open({ link: linkOf(course, this.learnSkill()!) });
  }
}
