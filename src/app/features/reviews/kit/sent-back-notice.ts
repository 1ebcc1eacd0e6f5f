import { Component, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { Markup } from '@ui/text/markup';
import type { Review } from './review.rules';

/** Who has sent a review back, and why. */
@Component({
  selector: 'sent-back-notice',
  imports: [Markup, TextPipe, VariantTextPipe],
  host: { class: 'card stack tight' },
  template: `
    <h2 class="bad">{{ heading() | tv }}</h2>
    @if (review().verifierName; as name) {
      <p class="small">{{ 'sentBackBy' | t: { name: plainText(name) } }}</p>
    }
    <p [attr.id]="commentsId()">{{ 'comments' | t }}: <span [markup]="review().comments"></span></p>
  `,
  styles: ':host.card { border-color: transparent; background: var(--bad-soft); overflow-wrap: anywhere; }',
})
export class SentBackNotice {
  readonly review = input.required<Review>();
  /** Text key. */
  readonly heading = input.required<string>();
  readonly commentsId = input<string>();

  protected readonly plainText = plainText;
}
