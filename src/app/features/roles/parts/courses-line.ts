import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import type { LearningSkill } from '@core/records/career';
import { ColonPipe, TextPipe } from '@core/texts/texts';

/** The courses that there are for a skill, in short. */
@Component({
  selector: 'courses-line',
  imports: [ColonPipe, PlainPipe, TextPipe, TitleCasePipe],
  host: { class: 'small soft', '[hidden]': '!courses().length' },
  template: `{{ 'courses' | t | colon }}{{ courses().at(0)?.course | plain | titlecase }}{{ further() }}`,
})
export class CoursesLine {
  readonly entry = input.required<LearningSkill>();

  protected readonly courses = computed(() => this.entry().availableCourses ?? []);
  protected readonly further = computed(() => (this.courses().length > 1 ? `, +${this.courses().length - 1}` : ''));
}
