import { Component, computed, input, model } from '@angular/core';
import type { PeriodOption } from '@core/records/scorecard';
import { TextPipe } from '@core/texts/texts';

/** The key that stands for "no period". */
export const noPeriod = '-1';

type Periods = PeriodOption[] | null | undefined;

/** The periods that can be asked for: each needs its key. */
export const periodsOf = (periods: Periods) => (periods ?? []).filter(({ key }) => (key ?? '') !== '');

/** The key of the period that the server has preselected. */
export const checkedPeriod = (periods: Periods) =>
  periodsOf(periods)
    .find(({ checked }) => checked)
    ?.key.toString();

/** One of the periods of a scorecard, by its key as text. */
@Component({
  selector: 'period-picker',
  imports: [TextPipe],
  host: { class: 'field' },
  template: `
    <select
      #choice
      class="control"
      [attr.id]="fieldId()"
      [attr.aria-label]="'selectPeriod' | t"
      (change)="value.set(choice.value)"
    >
      @if (offersNone()) {
        <option [value]="noPeriod" [selected]="value() === noPeriod">{{ 'select' | t }}</option>
      } @else if (!isOffered()) {
        <option value="" hidden selected>{{ 'select' | t }}</option>
      }
      @for (period of offered(); track period.key) {
        <option [attr.id]="optionId()?.(period, $index)" [value]="period.key" [selected]="value() === period.key.toString()">
          {{ period.value }}
        </option>
      }
    </select>
  `,
  // A month with its year has room.
  styles: ':host { min-width: min(8rem, 100%); }',
})
export class PeriodPicker {
  readonly periods = input.required<Periods>();
  readonly value = model.required<string | undefined>();
  readonly offersNone = input(false);
  readonly fieldId = input<string>();
  readonly optionId = input<(period: PeriodOption, index: number) => string>();

  protected readonly noPeriod = noPeriod;
  protected readonly offered = computed(() => periodsOf(this.periods()));
  /** Otherwise the first one would seem to be chosen, and could not be. */
  protected readonly isOffered = computed(() => this.offered().some(({ key }) => key.toString() === this.value()));
}
