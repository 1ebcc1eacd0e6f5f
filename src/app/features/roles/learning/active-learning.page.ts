/*
 * Sorts the courses from two lists in the params onto two cards, those in progress and those not
 * yet started, by how much of them remains. The page requests nothing itself; it rearranges what
 * the opener brings. A row keeps the learning entry next to its course, so the texts, the progress
 * and the page behind a tap come from the same row.
 */
import { Component, computed, inject, input } from '@angular/core';
import { edition } from '@core/config/build-config';
import { Navigator } from '@core/navigation/navigator';
import type { LearningSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { CourseProgress } from '../parts/course-progress';
import { CoursesLine } from '../parts/courses-line';
import { SkillOfRole } from '../parts/skill-of-role';
import { courseRows, isRunning, remaining } from './learning.rules';

/** The courses under way and those still to start. Here a bar shows what is left. */
@Component({
  selector: 'page-active-learning',
  imports: [pageParts, CourseProgress, CoursesLine, FigurePipe, SkillOfRole],
  template: `
    <page-header title="activeLearningNew" />
    <ion-content>
      <div class="page">
        @for (card of cards(); track card.stage) {
          <section class="card flush">
            <h2 class="row">{{ card.heading | t }}</h2>
            @for (row of card.rows; track $index) {
              @let left = remaining(row.course);
              <button class="row stack tight" type="button" (click)="learnSkill(row.entry)">
                <skill-of-role [entry]="row.entry" />
                <courses-line [entry]="row.entry" />
                <course-progress
                  [name]="row.course.course"
                  [stage]="card.stage"
                  [percent]="left"
                  [hasStatus]="false"
                  [hasBar]="hasBars"
                >
                  @if (hasBars) {
                    <span class="small soft">{{ 'remaining' | t }} - {{ left.toFixed(2) | figure }}%</span>
                  }
                </course-progress>
              </button>
            }
          </section>
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../parts/course-list.css',
})
export class ActiveLearningPage {
  /**
   * The params and both lists may be missing; a missing list reaches `courseRows` as undefined.
   */
  readonly params = input<{ learningContinueLearningList?: LearningSkill[]; learningNeedToLearnList?: LearningSkill[] }>();

  private readonly navigator = inject(Navigator);

  /**
   * In the 'DEV_UPDATE' edition both the bar and the remaining percentage are left out, and the
   * course line stays.
   */
  protected readonly hasBars = !edition('DEV_UPDATE');
  /**
   * A template can reach only members of its class, so the imported function is exposed as a
   * field. Sorting and display thus use the same figure.
   */
  protected readonly remaining = remaining;
  protected readonly cards = computed(() => {
    const { learningContinueLearningList, learningNeedToLearnList } = this.params() ?? {};
    // A course with 40 left gets a row here, and one with 0 left is dropped as done.
    const running = courseRows(learningContinueLearningList, course => isRunning(course) && remaining(course) > 0);
    // Demands exactly 100, so a course of this list that has been begun, say with 99.5 left, gets
    // no row on the second card.
    const waiting = courseRows(learningNeedToLearnList, course => isRunning(course) && remaining(course) === 100);
    // Both cards are present even without rows, so their headings stay. `stage` serves as the
    // track key of the outer loop and must differ between the cards; `as const` keeps it as a
    // literal type instead of a string.
    return [
      { heading: 'inProgress', stage: 'running', rows: running },
      { heading: 'needToStart', stage: 'waiting', rows: waiting },
    ] as const;
  });

  /**
   * Takes the entry and not the course, so two courses of one entry open the page with the same
   * data.
   */
  protected learnSkill(learnSkill: LearningSkill) {
    return this.navigator.push('LearnSkillPage', { learnSkill });
  }
}
