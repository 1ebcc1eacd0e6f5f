import { inject, signal } from '@angular/core';
import { Dropped } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import { DashboardMetaService } from '../data/dashboard-meta.service';
import type { ThumbnailResponse } from '../data/dashboard.records';
import type { filterConfig, RequestActionType } from '../data/filter.records';
import { parseWidgets } from '../data/layout.rules';
import type { pageSection } from '../data/section.records';

/** What there is of one section. While it loads, and after that failed, the one from before may still be there. */
interface SectionLoad {
  section?: pageSection;
  state?: 'loading' | 'failed';
}

const keyOf = (dashboardId: number, sectionId: number) => `${dashboardId}/${sectionId}`;

/** Sections as they arrive, each with a request of its own. */
export class SectionLoads {
  private readonly metaService = inject(DashboardMetaService);
  private readonly loads = signal<Record<string, SectionLoad>>({});
  /** Only the answer to the latest request for a section counts. */
  private readonly latest = new Map<string, symbol>();

  constructor(private readonly send = <T>(request: () => Promise<T>) => request()) {}

  of(dashboardId: number, sectionId: number): SectionLoad {
    return this.loads()[keyOf(dashboardId, sectionId)] ?? {};
  }

  /** Gives the answer, or nothing when it failed or is no longer wanted. */
  async fetch(
    dashboardId: number,
    sectionId: number,
    filter: filterConfig,
    action?: RequestActionType,
  ): Promise<ThumbnailResponse | undefined> {
    const [key, request] = [keyOf(dashboardId, sectionId), Symbol()];
    this.latest.set(key, request);
    this.change(key, { state: 'loading' });
    try {
      const answer = await this.send(() => this.metaService.thumbnail(dashboardId, filter, [sectionId], action));
      if (this.latest.get(key) !== request) return undefined;
      const found = answer.sections?.find(section => isSame(section?.id, sectionId)) ?? { id: sectionId, isLeftOut: true };
      const sections = [{ ...found, filterConfig: filter }];
      this.change(key, { section: parseWidgets(dashboardId, sections)[0], state: undefined });
      return { ...answer, sections };
    } catch (failure) {
      const isDropped = failure instanceof Dropped;
      if (this.latest.get(key) === request) this.change(key, { state: isDropped ? undefined : 'failed' });
      if (!isDropped) this.metaService.logMoreInfo(`clearDashboardData-unableToConnect::${failure}`);
      return undefined;
    }
  }

  /** Takes in stored sections, but never in place of one that has just arrived. */
  addStored(dashboardId: number, sections: pageSection[]) {
    const missing = sections.filter(({ id }) => !this.of(dashboardId, id).section);
    for (const section of parseWidgets(dashboardId, missing)) this.change(keyOf(dashboardId, section.id), { section });
  }

  clear() {
    this.latest.clear();
    this.loads.set({});
  }

  private change(key: string, load: SectionLoad) {
    this.loads.update(loads => ({ ...loads, [key]: { ...loads[key], ...load } }));
  }
}
