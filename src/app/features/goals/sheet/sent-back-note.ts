import { Component, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { Scorecard } from '@core/records/scorecard';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';

/** Who has sent a goal sheet back, and why. */
@Component({
  selector: 'sent-back-note',
  imports: [TextPipe, VariantTextPipe],
  host: { class: 'card stack tight' },
  template: `
    <h2 class="bad">{{ heading() | tv }}</h2>
    @if (scorecard().declinerSupervisorData?.displayName; as name) {
      <p class="small">{{ 'sentBackBy' | t: { name: plainText(name) } }}</p>
    }
    <p>{{ 'comments' | t }}: {{ scorecard().comments }}</p>
  `,
  styles: ':host.card { border-color: transparent; background: var(--bad-soft); overflow-wrap: anywhere; }',
})
export class SentBackNote {
  readonly scorecard = input.required<Scorecard>();
  /** Text key. */
  readonly heading = input.required<string>();

  protected readonly plainText = plainText;
}
