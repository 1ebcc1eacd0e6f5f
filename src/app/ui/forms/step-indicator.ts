import { Component, computed, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** Where somebody is in a form of several steps. */
@Component({
  selector: 'step-indicator',
  imports: [TextPipe],
  host: { class: 'stack tight' },
  template: `
    <p class="line small">
      <span class="grow strong">{{ label() | t }}</span>
      <span class="soft">{{ 'stepOf' | t: { step: step(), steps: of() } }}</span>
    </p>
    <div class="bars">
      @for (isReached of reached(); track $index) {
        <span class="grow" [class.reached]="isReached"></span>
      }
    </div>
  `,
  styles: `
    .bars {
      display: flex;
      gap: var(--step);
      height: var(--step);
    }
    .bars span {
      border-radius: 2px;
      background: var(--line);
    }
    .bars .reached {
      background: var(--accent);
    }
  `,
})
export class StepIndicator {
  /** From 1. */
  readonly step = input.required<number>();
  readonly of = input.required<number>();
  /** Text key of what this step is about. */
  readonly label = input('');

  protected readonly reached = computed(() => Array.from({ length: this.of() }, (_, place) => place < this.step()));
}
