/*
 * Builds a tree of measure rows from the section and keeps it in one writable signal, from which
 * the rows, the flags for the template and the table handed to WidgetParent are derived. Opening a
 * row goes through the shared toggle, which calls fetchChildren for the next level and writes what
 * it gains back into that signal. Another fetched section replaces the tree.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { colon } from '@core/texts/language';
import { TextPipe, Texts } from '@core/texts/texts';
import { findNextLevel } from '../../data/drill.rules';
import { extractFilter } from '../../data/request.rules';
import type { pageSection } from '../../data/section.records';
import { autoFormat, toNumber } from '../../numbers.rules';
import type { MeasureRow } from '../../thumbnails/grid.records';
import { createEmptyGridCell } from '../../thumbnails/grid.rules';
import { createIGridChildren, getDimLimit, onerSummaryGrid, recordsOf } from '../../thumbnails/oner.rules';
import { shownRows } from '../../thumbnails/rows.rules';
import { WidgetFrame } from '../frame/widget-frame';
import { RowArrow } from '../table/row-arrow';
import { toggle } from '../table/row-tree';
import { StatusDot } from '../table/status-dot';
import { TrendArrow } from '../table/trend-arrow';
import { WidgetParent } from '../widget-parent';
import { onCard } from '../widget.rules';

/** Measures one under the other. On its page each opens level by level, and leads to its analysis. */
@Component({
  selector: 'widget-oner',
  imports: [RowArrow, StatusDot, TextPipe, TrendArrow, WidgetFrame],
  templateUrl: './one-r.html',
  styleUrl: '../table/measure-rows.css',
})
export class OneRComponent {
  protected readonly widget = inject(WidgetParent);
  private readonly texts = inject(Texts);

  /** Names of measures that come later leave it open. */
  private readonly tree = linkedSignal<pageSection, MeasureRow[]>({
    source: this.widget.fetched,
    computation: (fetched, before) => {
      const fresh = onerSummaryGrid(this.widget.section());
      // A new fetched section drops opened rows together with the old data. When only the
      // section's texts have changed, the rows stay and take over just name and measure. They are
      // matched by index, so the same fetched section has to give the same rows in the same order.
      if (before?.source !== fetched) return fresh;
      return before.value.map((row, index) => ({ ...row, name: fresh[index].name, measure: fresh[index].measure }));
    },
  });
  protected readonly rows = computed(() => (this.widget.isPage() ? shownRows(this.tree()) : this.tree().slice(0, onCard)));
  protected readonly hasMore = computed(() => this.widget.isCard() && this.tree().length > onCard);
  protected readonly isTree = computed(() => this.widget.isPage() && this.tree().some(({ hasDrilldown }) => hasDrilldown));
  /**
   * Group rows do not count; a gap is a measure row whose actual cannot be read as a number.
   */
  protected readonly hasGaps = computed(() => this.tree().some(row => !row.group && toNumber(row.value?.actual) === undefined));

  constructor() {
    // A function and not a value, so that the caller gets the tree as it is at that moment, and on
    // a card too without the cut at onCard.
    this.widget.shownTable = () => ({ rows: shownRows(this.tree()) });
  }

  protected actual({ value, measure, isRolledUp }: MeasureRow): string {
    if (isRolledUp) return '';
    return autoFormat(value?.actual, measure?.formatString) || createEmptyGridCell(this.widget.config()).value.text;
  }

  /** On a card, no change is not worth an arrow. */
  protected hasTrend({ value }: MeasureRow): boolean {
    // `!!` turns away 0 as well as null and undefined, while a page asks only whether the trend
    // can be read as a number.
    return this.widget.isPage() ? toNumber(value?.trend) !== undefined : !!value?.trend;
  }

  protected details({ value, measure, level }: MeasureRow) {
    const { formatString, settings, uom } = measure!;
    // A targetId of 0 leaves `aim` undefined, so target and status both come out without a figure
    // and the filter below is there to drop such empty parts. The unit is added only for a row
    // whose level is 0 or not set.
    const aim = settings.target?.targetId === 0 ? undefined : value;
    const [target, status] = [autoFormat(aim?.target, formatString), autoFormat(aim?.status, formatString)];
    return [
      target && `${this.texts.t('oneRowTarget')}${colon()}${target}`,
      status && `${this.texts.t('oneRowStatus')}${colon()}${status}%`,
      !level && uom && `${this.texts.t('oneRowUnit')}${colon()}${uom}`,
    ].filter(Boolean);
  }

  /**
   * The inner call is to the imported function, not to this method.
   */
  protected toggle(row: MeasureRow) {
    return toggle(
      row,
      change => this.tree.update(change),
      () => this.fetchChildren(row),
    );
  }

  protected triggerLinkedAnalysis({ drill, name }: MeasureRow) {
    this.widget.openLinkedAnalysis(extractFilter(drill), name, true);
  }

  /**
   * Gives what toggle merges into the row. Undefined, for want of a further level or of an answer,
   * leaves the row closed and without children, so the next tap asks again. The row needs a
   * measure and at least one drill entry, as the first entry tells which level it stands on.
   */
  private async fetchChildren(row: MeasureRow): Promise<Partial<MeasureRow> | undefined> {
    const next = findNextLevel(await this.widget.rowLevels(row.measure!.id), row.drill[0].dimension?.d_l_id);
    if (!next) return undefined;
    const levelId = next.level.dimHierarchyLevelId;
    const limit = getDimLimit(row.measure!, levelId);
    const answer = await this.widget.drilldown(extractFilter(row.drill), next, { measureId: row.measure!.id, limit });
    if (!answer) return undefined;
    return {
      children: createIGridChildren(recordsOf(answer, row.measure!), row, levelId, !next.isLast),
      limit: limit ?? undefined,
    };
  }
}
