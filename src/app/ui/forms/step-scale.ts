import { Component, computed, input, model } from '@angular/core';

interface Step {
  label: string;
  color?: string | null;
}

let scales = 0;

/** One of a few steps in a row. Unlike a slider it can stand on none of them. Give it an `aria-label`. */
@Component({
  selector: 'step-scale',
  host: { class: 'stack tight', role: 'radiogroup' },
  templateUrl: './step-scale.html',
  styleUrl: './step-scale.css',
})
export class StepScale {
  readonly steps = input.required<Step[]>();
  /** Place of the chosen step, from 0. */
  readonly value = model<number>();
  readonly disabled = input(false);
  /** The names of all steps can be read beside it. */
  readonly isNamed = input(false);

  protected readonly name = `step-scale-${scales++}`;
  protected readonly chosen = computed((): Step | undefined => this.steps()[this.value() ?? -1]);
}
