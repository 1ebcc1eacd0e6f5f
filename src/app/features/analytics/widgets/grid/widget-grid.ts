import { Component, computed, inject } from '@angular/core';
import { Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { findNextLevel } from '../../data/drill.rules';
import { extractFilter } from '../../data/request.rules';
import type { pageSection } from '../../data/section.records';
import { componentsOf, kindOf, readComponent } from '../../data/section.rules';
import type { IGridColumn, IGridRow } from '../../thumbnails/grid.records';
import { buildGrid, type GridOptions } from '../../thumbnails/grid.rules';
import { closed, shownRows, sortColumns, sortCycle } from '../../thumbnails/rows.rules';
import { createSwitchAxes } from '../frame/switches.rules';
import { WidgetFrame } from '../frame/widget-frame';
import { WidgetSwitches } from '../frame/widget-switches';
import { DataTable } from '../table/data-table';
import { toggle } from '../table/row-tree';
import { tablePages } from '../table/table-pages';
import { WidgetParent } from '../widget-parent';
import { onCard } from '../widget.rules';

/** Members down, measures or a second dimension across. On its page it is sorted, opened row by row and turned. */
@Component({
  selector: 'widget-pivot-grid',
  imports: [DataTable, WidgetFrame, WidgetSwitches],
  template: `
    <widget-frame
      [class.table]="widget.isAlone()"
      [hasStrip]="!widget.isAlone()"
      [opens]="!widget.isAlone() && rows().length > 0"
      [noData]="!rows().length"
      [hasMore]="isCut()"
      [isLandscape]="isWide()"
    >
      <data-table
        [attr.id]="widget.isAlone() ? 'gridTable' : null"
        [columns]="columns()"
        [rows]="rows()"
        [isPreview]="!widget.isAlone()"
        [sort]="table.sort()"
        [source]="widget.fetched()"
        [isTappable]="widget.hasLinkedAnalysis()"
        [hasMore]="table.hasMore()"
        [isLoading]="table.isLoading()"
        (sorted)="toggleSortOrder($event)"
        (toggled)="toggle($event)"
        (tapped)="triggerLinkedAnalysis($event.row, $event.column)"
        (more)="table.showMore()"
      />
      @if (widget.isAlone()) {
        <widget-switches [isGrid]="true" />
      }
    </widget-frame>
  `,
})
export class WidgetGrid {
  protected readonly widget = inject(WidgetParent);
  private readonly texts = inject(Texts);

  protected readonly table = tablePages((section, before) =>
    this.build(section, { hasNextLevel: this.opensRows(), categories: before?.categories }),
  );
  protected readonly rows = computed(() => shownRows(sortColumns(this.table.grid().rows, this.table.sort())));
  /** Where a measure unfolds into several columns, a card shows the first of them. */
  protected readonly columns = computed(() => {
    const { columns, categories } = this.table.grid();
    const isUnfolded = !categories && !!this.widget.config().columns?.length;
    return isUnfolded && !this.widget.isAlone() ? columns.slice(0, 2) : columns;
  });
  protected readonly isCut = computed(() => !this.widget.isAlone() && this.rows().length > onCard);
  /** A name and two figures fit an upright phone. */
  protected readonly isWide = computed(() => this.table.grid().columns.length > 3);

  constructor() {
    this.widget.shownTable = () => ({ columns: this.table.grid().columns, rows: this.rows() });
  }

  protected toggleSortOrder(column: IGridColumn) {
    this.table.sort.update(sort => sortCycle(sort, column));
    this.changeRows(rows => rows.map(closed));
  }

  protected toggle(row: IGridRow) {
    return toggle(row, this.changeRows, async () => {
      const next = findNextLevel(this.widget.drillOrder(), row.drill[0].dimension?.d_l_id);
      const answer = next && (await this.widget.drilldown(extractFilter(row.drill), next));
      const { categories } = this.table.grid();
      return answer && { children: this.build(answer, { parent: row, hasNextLevel: !next.isLast, categories }).rows };
    });
  }

  protected triggerLinkedAnalysis(row: IGridRow, { index, type }: IGridColumn) {
    const { value, group_id } = row.cols.at(index);
    if (value.isNoData) return;
    const groupId = this.groupOf(type === 'NAME' ? -1 : group_id);
    const filters = extractFilter(row.drill).map(filter => ({ ...filter, groupId }));
    this.widget.openLinkedAnalysis(filters, row.name);
  }

  /** Where each measure has linked widgets of its own, the server is told whose are meant. */
  private groupOf(tapped: number | undefined): number | undefined {
    const section = this.widget.section();
    const components = componentsOf(section);
    if (components.length === 1 || kindOf(section) === 'analysis') return undefined;
    if (!this.widget.config().measureFilter) return tapped;
    const chosen = this.widget.filter().sup_measures?.[0] ?? components[0].measureId;
    return readComponent(components.find(({ measureId }) => isSame(measureId, chosen))).groupId ?? tapped;
  }

  private opensRows(): boolean {
    const { switchAxis } = this.widget.filter();
    const isOnDrillAxis = createSwitchAxes(this.widget.metadata()).drills.some(
      level => level.dimHierarchyLevelId === switchAxis,
    );
    return this.widget.hasDrilldown() && !isOnDrillAxis && this.widget.isPage();
  }

  private readonly changeRows = (change: (rows: IGridRow[]) => IGridRow[]) =>
    this.table.grid.update(grid => ({ ...grid, rows: change(grid.rows) }));

  private build(section: pageSection, options: Omit<GridOptions, 'words'>) {
    const words = { name: this.texts.t('name'), trend: this.texts.t('trend'), total: this.texts.t('total') };
    return buildGrid(section, { words, ...options });
  }
}
