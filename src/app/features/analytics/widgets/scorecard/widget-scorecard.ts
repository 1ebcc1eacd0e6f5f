/*
 * Reduces the section to one list of measure rows, from which a page gets all and a card at most
 * the first onCard. The list is derived only: nothing is fetched or opened here, and a changed
 * section simply builds it anew.
 */
import { Component, computed, inject } from '@angular/core';
import { ColonPipe, TextPipe, Texts } from '@core/texts/texts';
import { extractFilter } from '../../data/request.rules';
import { formatMeasure } from '../../numbers.rules';
import type { MeasureRow } from '../../thumbnails/grid.records';
import { onerSummaryGrid } from '../../thumbnails/oner.rules';
import { WidgetFrame } from '../frame/widget-frame';
import { StatusDot } from '../table/status-dot';
import { WidgetParent } from '../widget-parent';
import { onCard } from '../widget.rules';

/** Measures against their targets. */
@Component({
  selector: 'widget-scorecard',
  imports: [ColonPipe, StatusDot, TextPipe, WidgetFrame],
  templateUrl: './widget-scorecard.html',
  styleUrl: '../table/measure-rows.css',
})
export class WidgetScorecard {
  protected readonly widget = inject(WidgetParent);
  private readonly texts = inject(Texts);

  private readonly all = computed(() => onerSummaryGrid(this.widget.section()));
  protected readonly rows = computed(() => (this.widget.isPage() ? this.all() : this.all().slice(0, onCard)));
  /**
   * False on a page, where both lists are the same. If onCard is 3, a card with 5 measures
   * compares 5 with 3 and gives true.
   */
  protected readonly hasMore = computed(() => this.all().length > this.rows().length);
  /**
   * One row with a value is enough to count as data; an empty list has none, as `some` is false on
   * it.
   */
  protected readonly noData = computed(() => !this.all().some(({ value }) => value));

  constructor() {
    // Hands over the whole list, even where a card shows only its start.
    this.widget.shownTable = () => ({ rows: this.all() });
  }

  protected figure({ value, measure }: MeasureRow, which: 'actual' | 'target' | 'gap'): string {
    return formatMeasure(value?.[which], measure) || this.texts.t('notAvailable');
  }

  protected triggerLinkedAnalysis({ drill, name }: MeasureRow) {
    this.widget.openLinkedAnalysis(extractFilter(drill), name);
  }
}
