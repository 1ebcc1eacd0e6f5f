import { TitleCasePipe } from '@angular/common';
import { Component, computed, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { browsersOutline } from 'ionicons/icons';
import type { AvailableCourse } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { courseOpener } from './course-opener';
import { moduleCount } from './learning.rules';

addIcons({ browsersOutline });

@Component({
  selector: 'page-course-details',
  imports: [pageParts, TitleCasePipe],
  template: `
    <page-header title="courseDetails" />
    <ion-content>
      <div class="page">
        <section class="card stack">
          <h2>{{ course().course | plain | titlecase }}</h2>
          <p class="soft">{{ moduleCount(course().totalModules) | t: { total: course().totalModules } }}</p>
        </section>
      </div>
    </ion-content>
    <page-footer>
      @if (isStarted()) {
        <button class="button outline full" type="button" (click)="start()">
          <ion-icon name="browsers-outline" aria-hidden="true" />
          {{ 'startYourLearning' | t }}
        </button>
      } @else {
        <div class="line">
          <span class="grow strong">
            @if (course().approxPrice; as price) {
              {{ (price === '0' ? 'courseIsFree' : 'coursePrice') | t: { price } }}
            }
          </span>
          <button class="button" type="button" (click)="start()">{{ 'enroll' | t }}</button>
        </div>
      }
    </page-footer>
  `,
})
export class CourseDetailsPage {
  readonly params = input<{ relatedCourseDescription?: AvailableCourse; isEnrolled?: boolean }>();

  private readonly open = courseOpener();

  protected readonly moduleCount = moduleCount;
  protected readonly course = computed((): Partial<AvailableCourse> => ({ ...this.params()?.relatedCourseDescription }));
  protected readonly isStarted = linkedSignal(() => !!this.params()?.isEnrolled);

  protected start() {
    this.isStarted.set(true);
    return this.open(this.course());
  }
}
