import { Component, computed, effect, ElementRef, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { arrowDown, arrowUp, swapVertical } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import { InReach } from '@ui/lists/in-reach';
import type { IGridColumn, IGridRow, Sort } from '../../thumbnails/grid.records';
import { RowArrow } from './row-arrow';
import { TrendArrow } from './trend-arrow';
import { type FollowedLink, ValueCell } from './value-cell';
import { onCard } from '../widget.rules';

addIcons({ arrowDown, arrowUp, swapVertical });

const marks = {
  asc: { icon: 'arrow-up', role: 'ascending' },
  desc: { icon: 'arrow-down', role: 'descending' },
  none: { icon: 'swap-vertical', role: null },
};

/** So many cells are drawn at a time. */
const cells = 60;

/** The table of a widget: a preview of three rows and three columns, or all of it under a head that stays in sight. */
@Component({
  selector: 'data-table',
  imports: [InReach, IonIcon, RowArrow, TextPipe, TrendArrow, ValueCell],
  templateUrl: './data-table.html',
  styleUrl: './data-table.css',
  host: { '[class.preview]': 'isPreview()', '(window:resize)': 'widths.set([])' },
})
export class DataTable {
  readonly columns = input.required<IGridColumn[]>();
  readonly rows = input.required<IGridRow[]>();
  readonly isPreview = input(false);
  readonly sort = input<Sort>();
  /** The table starts at its top again when this changes, as it does when it is sorted. */
  readonly source = input<unknown>();
  /** A tap on a cell leads somewhere. */
  readonly isTappable = input(false);
  /** Key of what stands under the head of a table without rows. */
  readonly emptyText = input('NoDatatodisplay');
  readonly hasMore = input(false);
  readonly isLoading = input(false);

  readonly sorted = output<IGridColumn>();
  readonly toggled = output<IGridRow>();
  readonly tapped = output<{ row: IGridRow; column: IGridColumn }>();
  readonly link = output<FollowedLink>();
  readonly more = output();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly near = viewChild.required(InReach);
  private readonly order = computed(() => [this.sort(), this.source()]);

  /** A league has one measure, and its trend stands under the figure, not in a column of its own. */
  protected readonly isLeague = computed(() => this.columns()[0]?.type === 'TREND');
  protected readonly shownColumns = computed(() => {
    const columns = this.columns()
      .filter(({ width }) => width !== 0)
      .slice(this.isLeague() ? 1 : 0);
    return this.isPreview() ? columns.slice(0, onCard) : columns;
  });
  protected readonly shownRows = computed(() => (this.isPreview() ? this.rows().slice(0, onCard) : this.rows()));
  protected readonly helping = computed(() => Math.ceil(cells / (this.shownColumns().length || 1)));
  /** Rows come and go while somebody scrolls: the columns stay as wide as they have been. */
  protected readonly widths = linkedSignal<unknown, number[]>({ source: this.shownColumns, computation: () => [] });
  protected readonly isTree = computed(() => !this.isPreview() && this.rows().some(({ hasDrilldown }) => hasDrilldown));

  constructor() {
    // Setting the position makes the browser lay out the page, which a table that nobody moved is spared.
    let hasScrolled = false;
    this.element.addEventListener('scroll', () => (hasScrolled = true), { passive: true });
    effect(() => {
      this.order();
      if (!hasScrolled) return;
      hasScrolled = false;
      this.element.scrollTop = 0;
      this.near().restart();
    });
  }

  protected holdWidths() {
    this.widths.set(Array.from(this.element.querySelectorAll('th'), head => head.getBoundingClientRect().width));
  }

  protected markOf({ index }: IGridColumn) {
    const sort = this.sort();
    return marks[sort?.column.index === index ? sort.order : 'none'];
  }

  protected tap(row: IGridRow, column: IGridColumn) {
    if (this.isTappable() && !this.isPreview()) this.tapped.emit({ row, column });
  }
}
