import { Component, computed, inject, input, model, signal } from '@angular/core';
import { Texts } from '@core/texts/texts';
import { NumberInput } from '@ui/forms/number-input';
import { YearBar } from '../panels/year-bar';
import {
  type Dates,
  keyOf,
  monthName,
  periodsBetween,
  type PeriodUnit,
  type PeriodValues,
  yearAmong,
  yearsOf,
} from '../periods.rules';

/** A whole number for each month or quarter between two dates, a year at a time. */
@Component({
  selector: 'period-fields',
  imports: [NumberInput, YearBar],
  host: { class: 'stack' },
  template: `
    <year-bar [years]="years()" [year]="year()" (chosen)="chosenYear.set($event)" />
    <div class="periods" [class.wide]="unit() === 'quarter'">
      @for (period of shown(); track period.key) {
        <label class="field">
          <span class="label">{{ period.name }}</span>
          <input
            class="control"
            whole
            [placeholder]="period.name"
            [max]="max()"
            [number]="values()[period.key]"
            (numberChange)="type(period.key, $event)"
          />
        </label>
      }
    </div>
  `,
  styles: `
    .periods {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: calc(2 * var(--step));
    }
    /* An amount is longer than a percentage. */
    .wide {
      grid-template-columns: repeat(2, minmax(0, 1fr));
    }
    .field .control {
      padding-inline: calc(1.5 * var(--step));
    }
  `,
})
export class PeriodFields {
  readonly dates = input.required<Dates>();
  readonly unit = input.required<PeriodUnit>();
  readonly values = model.required<PeriodValues>();
  readonly max = input<number>();

  private readonly texts = inject(Texts);
  private readonly periods = computed(() => periodsBetween(this.dates(), this.unit()));
  protected readonly chosenYear = signal<number | undefined>(undefined);
  protected readonly years = computed(() => yearsOf(this.periods()));
  protected readonly year = computed(() => yearAmong(this.years(), this.chosenYear()));
  protected readonly shown = computed(() =>
    this.periods()
      .filter(({ year }) => year === this.year())
      .map(period => ({
        key: keyOf(period),
        name:
          this.unit() === 'month' ? monthName(period.number, 'MMM') : this.texts.t('quarterShort', { number: period.number }),
      })),
  );

  protected type(key: string, value = '') {
    this.values.update(values => ({ ...values, [key]: value }));
  }
}
