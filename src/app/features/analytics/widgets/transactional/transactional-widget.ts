/*
 * Draws records as a table, as a preview on a card and with paging when the widget has the screen
 * to itself. Grid, sort and loading state live in `table`, which the template reads and the
 * methods change. Sorting goes one of two ways, depending on the config: over the rows already
 * loaded, or by a new request through the WidgetParent. Loading more rows has to follow the same
 * way, or old and new rows would stand in different orders.
 */
import { Component, computed, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { RequestActionType, type SortOrder } from '../../data/filter.records';
import { lacksData, noDataText } from '../../data/section.rules';
import type { IGridColumn, IGridRow, Sort } from '../../thumbnails/grid.records';
import { sortColumns, sortCycle } from '../../thumbnails/rows.rules';
import { tabularGrid } from '../../thumbnails/tabular.rules';
import { WidgetFrame } from '../frame/widget-frame';
import { DataTable } from '../table/data-table';
import { tablePages } from '../table/table-pages';
import { WidgetParent } from '../widget-parent';
import { onCard } from '../widget.rules';

/**
 * A cleared sort, or a column with neither id, gives an empty list, so the request names no order.
 * A level id goes before a measure id.
 */
function sortOrdersOf(sort: Sort | undefined): SortOrder[] {
  const { sort_type: type, metadata } = sort?.column ?? {};
  const id = metadata?.dimHierarchyLevelId ?? metadata?.measureId;
  return sort && id ? [{ type, id, direction: sort.order }] : [];
}

/** The records behind the figures, page by page. */
@Component({
  selector: 'widget-transactional',
  imports: [DataTable, WidgetFrame],
  template: `
    <widget-frame
      [class.table]="widget.isAlone()"
      [hasStrip]="!widget.isAlone()"
      [opens]="!widget.isAlone()"
      [noData]="noData()"
      [hasGaps]="!table.grid().rows.length"
      [hasMore]="isCut()"
      [isLandscape]="true"
    >
      <data-table
        [attr.id]="widget.isAlone() ? 'transTable' : null"
        [columns]="table.grid().columns"
        [rows]="table.grid().rows"
        [isPreview]="!widget.isAlone()"
        [sort]="table.sort()"
        [source]="widget.fetched()"
        [emptyText]="emptyText()"
        [isTappable]="true"
        [hasMore]="table.hasMore()"
        [isLoading]="table.isLoading()"
        (sorted)="toggleSortOrder($event)"
        (tapped)="showDetails($event.row)"
        (link)="widget.trackTxnWidgetClick($event.address, $event.log)"
        (more)="showMore()"
      />
    </widget-frame>
  `,
})
export class TransactionalWidget {
  protected readonly widget = inject(WidgetParent);
  private readonly navigator = inject(Navigator);

  protected readonly table = tablePages(section => tabularGrid(section, !this.widget.isPage()));
  /**
   * Without columns there is nothing to draw. With columns but no rows it depends on lacksData, so
   * that an empty table can still appear with its `emptyText`.
   */
  protected readonly noData = computed(() => {
    const { columns, rows } = this.table.grid();
    return !columns.length || (!rows.length && lacksData(this.widget.section()));
  });
  /**
   * Exactly `onCard` rows still count as complete; one more makes the card say that there is more.
   */
  protected readonly isCut = computed(() => !this.widget.isAlone() && this.table.grid().rows.length > onCard);
  protected readonly emptyText = computed(() => noDataText(this.widget.section()));
  /**
   * True when rows are sorted here, false when a request has to bring them in order.
   */
  private readonly sortsHere = computed(() => !!this.widget.config().columnSorting?.enable);

  protected async toggleSortOrder(column: IGridColumn) {
    const sort = sortCycle(this.table.sort(), column);
    if (this.sortsHere()) {
      // Must come before sortRows, which reads the sort from the table.
      this.table.sort.set(sort);
      return this.sortRows();
    }
    // Another order changes which rows belong on which page, so loading starts over at page 1 with
    // the page size kept.
    const pageInfo = { pageNumber: 1, size: this.table.grid().pageSize };
    const request = { pageInfo, sortOrders: sortOrdersOf(sort), actionType: RequestActionType.IS_WIDGET_SORT };
    // The sort is recorded only when the new section has arrived. After a failure, or when a later
    // reload has overtaken this one, updateFilters gives false and the table keeps showing the
    // sort it had.
    if (await this.widget.updateFilters(this.widget.filter(), request)) this.table.sort.set(sort);
  }

  protected async showMore() {
    // When a request does the sorting, each further page must be asked for in the same order as
    // those before, or rows could repeat or be left out.
    await this.table.showMore({ sortOrders: this.sortsHere() ? [] : sortOrdersOf(this.table.sort()) });
    // The rows just added do not follow the user's order yet, so the whole list is sorted again.
    if (this.sortsHere()) this.sortRows();
  }

  protected showDetails({ cols }: IGridRow) {
    // The modal pairs cells with columns by position, so both have to come from the same grid.
    const params = { rowData: cols.all(), columns: this.table.grid().columns, parent: this.widget };
    void this.navigator.openModal('TransactionRowDetailModal', params);
  }

  /** Without a sort the rows stay as they are. */
  private sortRows() {
    this.table.grid.update(grid => ({ ...grid, rows: sortColumns(grid.rows, this.table.sort()) }));
  }
}
