import { computed, inject, linkedSignal, signal } from '@angular/core';
import { type DashboardRequest, RequestActionType } from '../../data/filter.records';
import type { pageSection } from '../../data/section.records';
import type { IGrid, Sort } from '../../thumbnails/grid.records';
import { WidgetParent } from '../widget-parent';

/**
 * The table of a widget with the pages that have been added to it. A reloaded section starts it anew; names of measures
 * that come later only change its headings, as somebody may be reading it.
 * `build` gets the table so far when it is to make a further page.
 */
export function tablePages(build: (section: pageSection, before?: IGrid) => IGrid) {
  const widget = inject(WidgetParent);
  const grid = linkedSignal<pageSection, IGrid>({
    source: widget.fetched,
    computation: (fetched, before) => {
      const fresh = build(widget.section());
      return before?.source === fetched ? { ...before.value, columns: fresh.columns } : fresh;
    },
  });
  const page = linkedSignal({ source: widget.fetched, computation: () => 1 });
  const sort = linkedSignal<pageSection, Sort | undefined>({ source: widget.fetched, computation: () => undefined });
  const isLoading = signal(false);

  const size = computed(() => grid().pageSize || widget.config().pagination?.size || 100);
  const hasMore = computed(() => !!widget.config().pagination?.enable && page() * size() < (grid().rowCount ?? 0));

  async function showMore(extra?: DashboardRequest) {
    if (isLoading()) return;
    const asked = widget.fetched();
    const { afterKey } = grid();
    isLoading.set(true);
    const answer = await widget.fetch({
      ...extra,
      pageInfo: { pageNumber: page() + 1, size: size() },
      metadata: afterKey ? { after_key: afterKey } : {},
      actionType: RequestActionType.IS_PAGE_SWITCH,
    });
    isLoading.set(false);
    if (!answer || widget.fetched() !== asked) return;
    const added = build(answer, grid());
    const rows = added.rows.filter(({ colSumPosition }) => !colSumPosition);
    grid.update(before => ({ ...before, rows: [...before.rows, ...rows], afterKey: added.afterKey ?? afterKey }));
    page.update(number => number + 1);
  }

  return { grid, sort, size, hasMore, isLoading: isLoading.asReadonly(), showMore };
}
