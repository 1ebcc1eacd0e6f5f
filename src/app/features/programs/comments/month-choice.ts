import { Component, computed, input, linkedSignal, model } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { byYear, monthAmong, monthName, monthsOf, yearsOf } from '../periods.rules';
import type { Milestone, YearMonth } from '../program.records';

/** A month of a milestone: at first the one handed over, else the first of this year. */
export const chosenMonth = (params: () => { milestone: Milestone; month?: YearMonth }) =>
  linkedSignal(
    () => params().month ?? monthAmong(byYear(params().milestone.milestoneProgress), { year: new Date().getFullYear() }),
  );

@Component({
  selector: 'month-choice',
  imports: [TextPipe],
  host: { class: 'line', '[hidden]': '!value()' },
  template: `
    <label class="field grow">
      <span class="label">{{ 'selectYear' | t }}</span>
      <select #yearList class="control" (change)="choose(+yearList.value, value()?.month)">
        @for (year of years(); track year) {
          <option [value]="year" [selected]="year === value()?.year">{{ year }}</option>
        }
      </select>
    </label>
    <label class="field grow">
      <span class="label">{{ 'selectMonth' | t }}</span>
      <select #monthList class="control" (change)="choose(+yearList.value, +monthList.value)">
        @for (it of months(); track it.month) {
          <option [value]="it.month" [selected]="it.month === value()?.month">{{ monthName(it.month) }}</option>
        }
      </select>
    </label>
  `,
})
export class MonthChoice {
  readonly milestone = input.required<Milestone>();
  readonly value = model.required<YearMonth | undefined>();

  private readonly progress = computed(() => byYear(this.milestone().milestoneProgress));
  protected readonly monthName = monthName;
  protected readonly years = computed(() => yearsOf(this.progress()));
  protected readonly months = computed(() => monthsOf(this.progress(), this.value()?.year));

  protected choose(year: number, month?: number) {
    this.value.set(monthAmong(this.progress(), { year, month }));
  }
}
