import { TitleCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { TextPipe } from '@core/texts/texts';
import { ProgressBar } from '@ui/measures/progress-bar';

const stages = {
  waiting: { text: 'needToStart', chip: '', color: 'var(--info)' },
  running: { text: 'inProgress', chip: 'warning', color: 'var(--warning)' },
  completed: { text: 'Completed', chip: 'good', color: 'var(--good)' },
};

/** A course with how far it has come. What is put inside stands above the bar. */
@Component({
  selector: 'course-progress',
  imports: [PlainPipe, ProgressBar, TextPipe, TitleCasePipe],
  host: { class: 'stack tight' },
  template: `
    <span class="line">
      <span class="grow">{{ name() | plain | titlecase }}</span>
      @if (hasStatus()) {
        <span class="chip" [class]="stages[stage()].chip">{{ stages[stage()].text | t }}</span>
      }
    </span>
    <ng-content />
    @if (hasBar()) {
      <progress-bar [percent]="percent()" [color]="stages[stage()].color" [attr.aria-label]="name() | plain" />
    }
  `,
  styles: '.chip { flex: none; } .grow { overflow-wrap: anywhere; } progress-bar { margin-top: var(--step); }',
})
export class CourseProgress {
  readonly name = input.required<string | undefined>();
  readonly stage = input.required<keyof typeof stages>();
  /** How much of the bar is filled. */
  readonly percent = input(100);
  readonly hasStatus = input(true);
  readonly hasBar = input(true);

  protected readonly stages = stages;
}
