/*
 * Lets the user pick a comparison and, for 'CSPP', a period with two days. The choices start from
 * `params`, live in writable signals while the modal is open, and reach the caller only through
 * `apply`, which closes with them or shows a toast. Leaving by the close button changes nothing
 * outside.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { DateField } from '@ui/forms/date-field';
import { pageParts } from '@ui/page/page-parts';
import { dateFormat, difference, toDay } from '../../data/date-utils';
import type { CalendarDay, Compare, filterConfig } from '../../data/filter.records';

type Comparison = Pick<filterConfig, 'compare' | 'tsd' | 'ted'>;

/**
 * The date fields work with text, so a day is written out here and `apply` reads it back with
 * toDay. A missing day becomes '', and the field starts blank.
 */
const written = (day?: CalendarDay): string => (day ? dateFormat(day, 'YYYY-MM-DD') : '');

/** Which period a widget's figures are held against, in the place of their targets. */
@Component({
  selector: 'comparePopup',
  imports: [pageParts, DateField],
  template: `
    <page-header title="compareWith"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card flush">
          @for (option of options; track option.key) {
            <label class="row" [for]="option.key">
              <span class="grow">{{ option.name | t }}</span>
              <input
                type="radio"
                name="range"
                [id]="option.key"
                [value]="option.key"
                [checked]="selectedCompare() === option.key"
                (change)="selectedCompare.set(option.key)"
              />
            </label>
          }
        </div>
        @if (selectedCompare() === 'CSPP') {
          <div class="card stack">
            <div class="field">
              <label for="compareFrom">{{ 'compareFrom' | t }}</label>
              <date-field id="compareFrom" [(value)]="from" />
            </div>
            <div class="field">
              <label for="compareTo">{{ 'compareTo' | t }}</label>
              <date-field id="compareTo" [(value)]="to" />
            </div>
          </div>
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="apply()">{{ 'apply' | t }}</button>
    </page-footer>
  `,
})
export class ComparePopup {
  readonly params = input.required<Comparison>();
  readonly closeWith = closer<Comparison>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly options: { key: Compare; name: string }[] = [
    { key: 'none', name: 'compareNothing' },
    { key: 'CYPP', name: 'comparePeriodBefore' },
    { key: 'LYPP', name: 'compareLastYear' },
    { key: 'CSPP', name: 'compareOwnPeriod' },
  ];
  /**
   * A linkedSignal can be set by the radio buttons and still takes its start from `params`; new
   * params would replace the user's choice. Without a comparison so far, 'none' is ticked.
   */
  protected readonly selectedCompare = linkedSignal(() => this.params().compare ?? 'none');
  protected readonly from = linkedSignal(() => written(this.params().tsd));
  protected readonly to = linkedSignal(() => written(this.params().ted));

  protected apply() {
    const [compare, tsd, ted] = [this.selectedCompare(), toDay(this.from()), toDay(this.to())];
    // The days are left out of this answer. A caller that spreads it over a filter, as
    // WidgetTools.openCompare does, therefore keeps the tsd and ted that the filter had.
    if (compare !== 'CSPP') void this.closeWith({ compare });
    else if (tsd && ted && difference(tsd, ted) <= 0) void this.closeWith({ compare, tsd, ted });
    else this.reusableUtils.showToastWithOk('comparePeriodInvalid');
  }
}
