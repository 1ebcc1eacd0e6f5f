import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, linkedSignal, signal, TemplateRef } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { emptyPicture, SharePipe } from '../display';
import { monthName, monthsOf, yearAmong, yearsOf } from '../periods.rules';
import type { YearProgress } from '../program.records';
import { FoldRow } from './fold-row';
import { YearBar } from './year-bar';

/** Plan and actual by month. An `<ng-template let-month let-year="year">` inside stands below the figures of the open month. */
@Component({
  selector: 'progress-panel',
  imports: [pageParts, FoldRow, NgTemplateOutlet, SharePipe, YearBar],
  host: { class: 'stack' },
  templateUrl: './progress-panel.html',
  styleUrl: './figures.css',
})
export class ProgressPanel {
  readonly progress = input.required<YearProgress[] | undefined>();
  readonly ofMilestone = input(false);

  protected readonly entry = contentChild(TemplateRef);
  protected readonly emptyPicture = emptyPicture;
  protected readonly monthName = monthName;
  protected readonly chosenYear = signal<number | undefined>(undefined);
  protected readonly years = computed(() => yearsOf(this.progress() ?? []));
  protected readonly year = computed(() => yearAmong(this.years(), this.chosenYear(), new Date().getFullYear()));
  protected readonly months = computed(() => monthsOf(this.progress() ?? [], this.year()));
  protected readonly openMonth = linkedSignal({ source: this.year, computation: (): number | undefined => undefined });

  protected selectMonth(month: number) {
    this.openMonth.update(open => (open === month ? undefined : month));
  }
}
