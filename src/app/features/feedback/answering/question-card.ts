import { afterRenderEffect, Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { checkmarkCircle, chevronDown, chevronUp, ellipseOutline, removeCircleOutline } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import type { FeedbackQuestion } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '@ui/text/markup';
import { leadTo } from '@ui/forms/lead-to';
import type { AnswerStatus } from './answers.rules';

addIcons({ checkmarkCircle, chevronDown, chevronUp, ellipseOutline, removeCircleOutline });

export const statusMarks: Record<AnswerStatus, { text: string; icon: string }> = {
  ANSWERED: { text: 'answered', icon: 'checkmark-circle' },
  YET_TO_ANSWER: { text: 'yetToAnswer', icon: 'ellipse-outline' },
  NOT_ANSWERED: { text: 'notAnswered', icon: 'remove-circle-outline' },
};

/** A question that folds open. The answers go inside. */
@Component({
  selector: 'question-card',
  imports: [IonIcon, Markup, TextPipe],
  host: { class: 'card flush', '[attr.data-status]': 'status()' },
  template: `
    <button class="row" type="button" [attr.aria-expanded]="isOpen()" (click)="fold.emit()">
      <ion-icon class="mark" role="img" [name]="mark().icon" [attr.aria-label]="mark().text | t" />
      <span class="grow strong" [markup]="question().heading"></span>
      <ion-icon class="soft" aria-hidden="true" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" />
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      scroll-margin: calc(4 * var(--step));
    }
    .mark {
      color: var(--text-soft);
    }
    :host([data-status='ANSWERED']) .mark {
      color: var(--good-text);
    }
    :host([data-status='YET_TO_ANSWER']) .mark {
      color: var(--warning-text);
    }
  `,
})
export class QuestionCard {
  readonly question = input.required<FeedbackQuestion>();
  readonly status = input.required<AnswerStatus>();
  readonly isOpen = input(false);
  /** Whenever it changes, the open question comes into sight again. */
  readonly attempts = input(0);
  readonly fold = output();

  protected readonly mark = computed(() => statusMarks[this.status()]);

  constructor() {
    const card: HTMLElement = inject(ElementRef).nativeElement;
    let isNew = true;
    afterRenderEffect(() => {
      // The page opens at its beginning, however long its first question is.
      const isArrival = isNew && !this.attempts();
      isNew = false;
      if (!this.isOpen() || isArrival) return;
      const gap = this.attempts() ? card.querySelector('answer-row:has([role=alert])') : null;
      card.scrollIntoView({ block: 'nearest' });
      leadTo(gap);
    });
  }
}
