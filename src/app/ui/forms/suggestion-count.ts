import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** Says how many suggestions there are to whoever cannot see them. It has to stand there before they come. */
@Component({
  selector: 'suggestion-count',
  imports: [TextPipe],
  host: { class: 'unseen', role: 'status' },
  template: `
    @if (count() !== undefined) {
      {{ (count() ? 'suggestionCount' : none()) | t: { count: count() } }}
    }
  `,
})
export class SuggestionCount {
  /** Nothing while there is no list, or none yet. */
  readonly count = input.required<number | undefined>();
  /** Text key for an empty list. */
  readonly none = input('suggestionCount');
}
