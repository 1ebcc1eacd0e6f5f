import { Component, computed, input, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import type { filterConfig } from '../data/filter.records';
import { getDimSummary, getPeriodSummary } from './summary.rules';

addIcons({ chevronDown, chevronUp });

/** The filter in force, in words. */
@Component({
  selector: 'dashboard-filter-summary',
  imports: [IonIcon, TextPipe],
  template: `
    <button
      class="row small strong"
      type="button"
      [class.ruled]="isRatingScale()"
      [attr.aria-expanded]="isOpen()"
      (click)="isOpen.set(!isOpen())"
    >
      <span class="grow">{{ 'filterSummary' | t }}</span>
      <ion-icon class="soft" aria-hidden="true" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" />
    </button>
    @if (isOpen()) {
      @for (line of levels(); track $index) {
        <p>
          <span class="small strong">{{ 'filterFact' | t: { label: line.label } }}</span>
          @for (name of line.names; track $index) {
            <span class="chip">{{ name }}</span>
          }
        </p>
      }
      @if (period(); as period) {
        <p>
          <span class="small strong">{{ 'filterFact' | t: { label: 'period' | t } }}</span>
          @switch (period.kind) {
            @case ('grain') {
              <span class="chip">{{ 'filterFact' | t: { label: 'dashboardGrain' | t, value: period.grain | t } }}</span>
              <span class="chip">{{ 'filterFact' | t: { label: 'rollingType' | t, value: period.mode | t } }}</span>
              <span class="chip">{{ 'filterFact' | t: { label: 'value' | t, value: period.count } }}</span>
            }
            @case ('custom') {
              <span class="chip">{{ 'filterFact' | t: { label: 'startDate' | t, value: period.start } }}</span>
              <span class="chip">{{ 'filterFact' | t: { label: 'endDate' | t, value: period.end } }}</span>
            }
            @case ('named') {
              <span class="chip">{{ period.text }}</span>
            }
          }
        </p>
      }
    }
  `,
  styles: `
    .row {
      min-height: var(--target);
    }
    .ruled {
      border-top: 1px solid var(--line);
    }
    ion-icon {
      font-size: 1rem;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--step);
      padding: 0 calc(4 * var(--step)) calc(3 * var(--step));
    }
  `,
})
export class DashboardFilterSummary {
  readonly filter = input<filterConfig>();
  /** The legend stands above it. */
  readonly isRatingScale = input(false);

  protected readonly isOpen = signal(true);
  protected readonly levels = computed(() => getDimSummary(this.filter() ?? {}));
  protected readonly period = computed(() => getPeriodSummary(this.filter() ?? {}));
}
