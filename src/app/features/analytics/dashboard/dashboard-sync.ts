import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Connection } from '@core/server/connection';
import { DataAccess } from '@core/server/data-access';
import { Dropped } from '@core/server/failure';
import { OfflineStore } from '@core/server/offline-store';
import { Catalogue } from '../data/catalogue';
import { DashboardMetaService } from '../data/dashboard-meta.service';
import type { DashboardMeta } from '../data/dashboard.records';
import { RequestActionType } from '../data/filter.records';
import { createFilterConfig } from '../data/filter.rules';
import type { pageSection } from '../data/section.records';
import { SectionLoads } from './section-loads';
import {
  errorsOf,
  getModifiedDashboards,
  getOnlyDashboards,
  isUnchanged,
  type Refresh,
  sectionIdsOf,
  sectionsToFetch,
} from './sync.rules';

/** The dashboards on the phone, and how they keep up with those of the server. One for each visit of the page. */
@Injectable()
export class DashboardSync {
  private readonly catalogue = inject(Catalogue);
  private readonly dataAccess = inject(DataAccess);
  private readonly metaService = inject(DashboardMetaService);
  private readonly offlineStore = inject(OfflineStore);
  private readonly userGone = inject(Connection).userGone;
  private round = 0;
  private isLeft = false;
  /** Somebody wants more while it is loading: what failed or was broken off until then still has to come. */
  private isAskedAgain = false;

  private readonly stored = signal<DashboardMeta[]>([]);
  private readonly listed = signal<DashboardMeta[] | undefined>(undefined);
  private readonly readIds = signal<number[]>([]);

  readonly sections = new SectionLoads(request => this.untilSent(request));
  readonly dashBoardList = computed(() => getOnlyDashboards(this.stored()));
  /** Until the server has answered, the stored ones stand in. */
  readonly serverDashboardList = computed(() => getOnlyDashboards(this.listed() ?? this.stored()));
  readonly isLoading = signal(false);
  readonly listFailed = signal(false);

  constructor() {
    // What an earlier visit left waiting is not sent any more.
    this.dataAccess.resetQueue();
    inject(DestroyRef).onDestroy(() => (this.isLeft = true));
  }

  /** The tabs and the cards of the first one appear together, once their numbers can be written the company's way. */
  async readStored(): Promise<void> {
    const formats = this.catalogue.initialize();
    const list = (await this.offlineStore.getOfflineDashboardList().catch(() => [])) as unknown as DashboardMeta[];
    const first = getOnlyDashboards(list).at(0);
    await Promise.all([formats, first && this.readSections(first.id)]);
    this.stored.set(list);
  }

  async readSections(dashboardId: number): Promise<void> {
    if (this.hasRead(dashboardId)) return;
    this.sections.addStored(dashboardId, (await this.offlineStore.getOfflineDashboardData(dashboardId)) as pageSection[]);
    this.readIds.update(ids => [...ids, dashboardId]);
  }

  hasRead(dashboardId: number | undefined): boolean {
    return this.readIds().some(id => id === dashboardId);
  }

  /** Fetches what has changed, the dashboard on the screen first. A refresh does not wait for an earlier load. */
  async load(shownId: number | undefined, refresh?: Refresh): Promise<void> {
    const wasLoading = this.isLoading();
    this.isAskedAgain = wasLoading && refresh !== 'all';
    if (wasLoading && !refresh) return;
    if (refresh) this.dataAccess.resetQueue();
    await this.run(shownId, refresh);
    if (this.isAskedAgain && !this.isLeft) await this.load(shownId);
  }

  /** Sends something more urgent first. What a load has still to fetch follows behind it. */
  interrupt(urgent: () => void) {
    this.dataAccess.resetQueue();
    urgent();
  }

  private async run(shownId: number | undefined, refresh?: Refresh): Promise<void> {
    const round = ++this.round;
    this.isLoading.set(true);
    this.listFailed.set(false);
    try {
      const listed = await this.list(refresh);
      if (round === this.round) await this.follow(listed, shownId, refresh);
    } catch (failure) {
      if (round === this.round && !(failure instanceof Dropped)) this.listFailed.set(true);
    } finally {
      if (round === this.round) this.isLoading.set(false);
    }
  }

  private async list(refresh?: Refresh): Promise<DashboardMeta[]> {
    const [checked, listed] = await Promise.all([
      this.metaService.validatePages(typeof refresh === 'number' ? refresh : undefined).catch(() => undefined),
      this.listNow(),
    ]);
    return listed.map(dashboard => {
      const copy = this.stored().find(({ id }) => id === dashboard.id);
      return { ...dashboard, pageErrorData: errorsOf(checked, dashboard.id) ?? copy?.pageErrorData };
    });
  }

  /** Once the dashboards are known, their versions are enough as long as those stay the same. */
  private async listNow(): Promise<DashboardMeta[]> {
    const known = this.listed();
    const short = known && (await this.untilSent(() => this.metaService.dashboards(true)));
    return short && isUnchanged(known, short) ? known : this.untilSent(() => this.metaService.dashboards());
  }

  /** Asks again behind a filter that went first, unless a newer load does. */
  private untilSent<T>(request: () => Promise<T>, round = this.round): Promise<T> {
    return request().catch(failure => {
      const isOver = round !== this.round || this.isLeft || this.userGone.aborted;
      if (isOver || !(failure instanceof Dropped)) throw failure;
      return this.untilSent(request, round);
    });
  }

  private async follow(listed: DashboardMeta[], shownId: number | undefined, refresh?: Refresh) {
    const changes = getModifiedDashboards(this.stored(), listed, refresh);
    const renewed = (one: DashboardMeta) => changes.update.find(({ id }) => id === one.id) ?? one;
    this.listed.update(known => (typeof refresh === 'number' ? known?.map(renewed) : listed));
    this.stored.update(stored => stored.filter(({ id }) => !changes.delete.includes(id)));

    const tabs = getOnlyDashboards(listed).map(({ id }) => id);
    const current = shownId && tabs.includes(shownId) ? shownId : tabs[0];
    const turn = ({ id }: DashboardMeta) => (id === current ? -1 : tabs.includes(id) ? tabs.indexOf(id) : tabs.length);
    const wanted = [...changes.update, ...changes.insert].sort((a, b) => turn(a) - turn(b));
    await Promise.all([
      ...changes.delete.map(id => this.write(() => this.offlineStore.deleteDashboards(id))),
      ...wanted.map(dashboard => {
        const copy = this.stored().find(({ id }) => id === dashboard.id);
        const sections = refresh ? sectionIdsOf(dashboard) : sectionsToFetch(dashboard, copy);
        return this.fetch(dashboard, sections, !refresh && dashboard.id === current);
      }),
    ]);
  }

  /** Sections are shown as they arrive, and stored together. Only with all of them the dashboard counts as up to date. */
  private async fetch(dashboard: DashboardMeta, wanted: number[], isFirstRequest: boolean) {
    const [filter, ids] = [createFilterConfig(dashboard), sectionIdsOf(dashboard)];
    const sections: pageSection[] = [];
    let record = { ...dashboard, sectionCount: ids.length, missing: wanted };
    await Promise.all(
      wanted.map(async id => {
        const action = isFirstRequest && id === ids[0] ? RequestActionType.FIRST_REQUEST : undefined;
        const answer = await this.sections.fetch(dashboard.id, id, filter, action);
        if (!answer) return;
        sections.push(...(answer.sections ?? []));
        const missing = record.missing.filter(other => other !== id);
        record = { ...record, missing, preset_filters: answer.preset_filters ?? dashboard.preset_filters };
        this.keep(record);
      }),
    );
    if (wanted.length && !sections.length) return;
    this.keep(record);
    await this.write(() => this.offlineStore.saveOfflineDashboardData(record, sections, ids));
  }

  private keep(dashboard: DashboardMeta) {
    this.stored.update(stored => [...stored.filter(({ id }) => id !== dashboard.id), dashboard]);
  }

  /** Nothing of one user is stored for the next. A phone that cannot store still shows what arrives. */
  private async write(change: () => Promise<unknown>) {
    if (!this.userGone.aborted) await change().catch(error => console.error('Unable to store', error));
  }
}
