import { computed, Injectable, signal } from '@angular/core';
import type { DashboardMeta } from './dashboard.records';
import type { filterConfig } from './filter.records';

/** The dashboard on the screen and its filter. The dashboard page sets both, and takes them along when it goes. */
@Injectable({ providedIn: 'root' })
export class FiltersService {
  readonly currentDashboard = signal<DashboardMeta | undefined>(undefined);
  readonly globalFilter = signal<filterConfig | undefined>(undefined);

  /** Sections whose settings the server found fault with, by `pageSectionCode`. */
  readonly invalidWidgets = computed(() => this.currentDashboard()?.pageErrorData?.isSectionInValidInPageMap ?? {});
}
