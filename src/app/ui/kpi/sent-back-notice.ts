import { Component, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { ColonPipe, TextPipe, VariantTextPipe } from '@core/texts/texts';

/** Who has sent a goal sheet or a review back. Their comment goes inside. */
@Component({
  selector: 'sent-back-notice',
  imports: [ColonPipe, TextPipe, VariantTextPipe],
  host: { class: 'card stack tight' },
  template: `
    <h2 class="bad">{{ heading() | tv }}</h2>
    @if (by(); as name) {
      <p class="small">{{ 'sentBackBy' | t: { name: plainText(name) } }}</p>
    }
    <p [attr.id]="commentsId()">
      {{ 'comment' | t | colon }}<bdi><ng-content /></bdi>
    </p>
  `,
  styles: `
    :host.card {
      border-color: transparent;
      background: var(--bad-soft);
      overflow-wrap: anywhere;
    }
    bdi {
      white-space: pre-line;
    }
  `,
})
export class SentBackNotice {
  /** Text key. */
  readonly heading = input.required<string>();
  readonly by = input<string>();
  readonly commentsId = input<string>();

  protected readonly plainText = plainText;
}
