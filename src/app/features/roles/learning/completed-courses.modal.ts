import { Component, input } from '@angular/core';
import type { CareerSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { CourseProgress } from '../parts/course-progress';

/** What somebody has completed for one skill. */
@Component({
  selector: 'page-completed-courses',
  imports: [pageParts, CourseProgress],
  template: `
    <page-header title="completedCourses"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <section class="card flush">
          <h2 class="row">{{ params().skill.text | plain }}</h2>
          @for (name of params().skill.completedCourses; track $index) {
            <course-progress class="row small" stage="completed" [name]="name" />
          }
        </section>
        <list-state [state]="params().skill.completedCourses?.length ? 'ready' : 'empty'" />
      </div>
    </ion-content>
  `,
  styleUrl: '../parts/course-list.css',
})
export class CompletedCoursesPage {
  readonly params = input.required<{ skill: CareerSkill }>();
}
