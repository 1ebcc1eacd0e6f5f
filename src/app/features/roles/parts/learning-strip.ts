import { TitleCasePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import type { LearningEntry } from '../learning/learning.rules';
import { CoursesLine } from './courses-line';

addIcons({ chevronForward });

/** Skills to learn, side by side. A tile leads to the courses of its skill, the heading to the learning plan. */
@Component({
  selector: 'learning-strip',
  imports: [ColonPipe, CoursesLine, IonIcon, PlainPipe, TextPipe, TitleCasePipe],
  host: { class: 'card flush' },
  template: `
    <button class="row" type="button" (click)="learningPlan()">
      <span class="title grow">{{ 'learnings' | t }}</span>
      @if (hasArrow()) {
        <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
      }
    </button>
    <div class="strip" [hidden]="!entries().length">
      @for (entry of entries(); track $index) {
        <button class="card stack tight" type="button" (click)="navigator.push('LearnSkillPage', { learnSkill: entry })">
          <span class="strong">{{ entry.skillName | plain | titlecase }}</span>
          <courses-line class="grow" [entry]="entry" />
          <span class="small">{{ 'enrolled' | t | colon: ' : ' }}{{ entry.enrolledCount }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    .strip {
      display: flex;
      gap: calc(3 * var(--step));
      padding: 0 calc(4 * var(--step)) calc(4 * var(--step));
      overflow-x: auto;
    }
    .strip > .card {
      flex: 0 0 max(75%, min(10rem, 100%));
      align-items: stretch;
      overflow-wrap: anywhere;
    }
  `,
})
export class LearningStrip {
  readonly entries = input.required<LearningEntry[]>();
  /** Where the learning plan opens. */
  readonly segment = input<'current_role' | 'future_role'>('future_role');
  readonly isViewOnly = input(false);
  readonly hasArrow = input(true);

  protected readonly navigator = inject(Navigator);

  protected learningPlan() {
    return this.navigator.push('LearningPlanPage', { segment: this.segment(), isViewOnly: this.isViewOnly() });
  }
}
