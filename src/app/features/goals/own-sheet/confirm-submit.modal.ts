import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { Markup } from '@ui/text/markup';
import type { SubmitCheck } from '../goal.records';

/** The last look before a goal sheet is submitted. Errors stand in the way, warnings do not. */
@Component({
  selector: 'confirm-submit',
  imports: [Markup, TextPipe, VariantTextPipe],
  templateUrl: './confirm-submit.modal.html',
  styles: `
    .page {
      max-height: 80vh;
      overflow-y: auto;
    }
    .card {
      border-color: transparent;
      background: var(--warning-soft);
    }
    .card.errors {
      background: var(--bad-soft);
    }
  `,
})
export class ConfirmSubmit1 {
  readonly params = input.required<SubmitCheck>();
  readonly closeWith = closer<boolean>();

  protected readonly lists = computed(() =>
    [
      { heading: 'submitScorecardWarning', messages: this.params().errorMsg ?? [], areErrors: true },
      { heading: 'kpiValidationWarningMsg', messages: this.params().waringMsg ?? [], areErrors: false },
    ].filter(({ messages }) => messages.length),
  );
}
