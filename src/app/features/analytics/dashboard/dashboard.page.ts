import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { addIcons, IonContent, IonRefresher, IonRefresherContent } from '@core/ionic';
import { alertCircleOutline, searchOutline } from 'ionicons/icons';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { loadFamily } from '@ui/chart/kinds/families';
import { LoadMore } from '@ui/lists/load-more';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { IAmInterested } from '@ui/people/i-am-interested';
import { DashboardMetaService } from '../data/dashboard-meta.service';
import type { filterConfig } from '../data/filter.records';
import { FilterComponent } from '../filter/filter-component';
import { WidgetHost } from '../widgets/widget-host';
import { DashboardHead } from './dashboard-head';
import { DashboardSync } from './dashboard-sync';
import { MissingCard } from './missing-card';
import { ShownDashboard } from './shown-dashboard';
import { isMostlyEmpty } from './sync.rules';

addIcons({ alertCircleOutline, searchOutline });

// Nearly every dashboard needs these charts. They come along when the page is loaded ahead, which does not wait for them.
void loadFamily('axes').catch(() => undefined);

const cardsAtATime = 4;

/** The user's dashboards: from the phone at once, and brought up to date behind that. */
@Component({
  selector: 'page-dashboard',
  imports: [
    pageParts,
    DashboardHead,
    FilterComponent,
    IAmInterested,
    IonRefresher,
    IonRefresherContent,
    LoadMore,
    MissingCard,
    SegmentBar,
    WidgetHost,
  ],
  providers: [DashboardSync, ShownDashboard],
  templateUrl: './dashboard.page.html',
  styleUrl: './dashboard.page.css',
})
export class DashboardPage {
  private readonly metaService = inject(DashboardMetaService);
  private readonly mixPanelService = inject(MixPanelService);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly content = viewChild.required(IonContent);
  /** A page of its own lies above it. Coming back from there reloads nothing. */
  private isCovered = false;

  protected readonly network = inject(Network);
  protected readonly user = inject(Session).employee;
  protected readonly sync = inject(DashboardSync);
  protected readonly shown = inject(ShownDashboard);

  /** The phone has been asked what it holds. */
  protected readonly isRead = signal(false);
  private readonly isInternet = computed(() => this.network.isOnline());
  private readonly refusedOffline = linkedSignal({ source: this.isInternet, computation: () => false });
  private readonly indexOfCards = linkedSignal({ source: this.shown.id, computation: () => cardsAtATime });

  protected readonly tabs = computed(() =>
    this.sync.serverDashboardList().map(({ id, name }) => ({
      value: id,
      label: name || 'dashboard',
      disabled: this.sync.isLoading() && id !== this.shown.id() && !this.sync.dashBoardList().some(stored => stored.id === id),
    })),
  );
  protected readonly canSearch = computed(() => this.tabs().length > 0 && this.tabs().every(({ disabled }) => !disabled));
  protected readonly wizardList = computed(() => {
    const cards = this.shown.cards().slice(0, this.indexOfCards());
    // Before the stored sections have been read, every card would seem to be missing.
    return this.sync.hasRead(this.shown.id()) || cards.some(({ section }) => section) ? cards : [];
  });
  protected readonly firstTimeLoad = computed(() => this.sync.isLoading() && !this.sync.dashBoardList().length);
  protected readonly serverError = computed(() => {
    const isOutOfReach = this.isInternet() ? this.sync.listFailed() : this.refusedOffline() || !this.tabs().length;
    // A card without data says so itself; one with older data does not.
    return isOutOfReach || this.shown.cards().some(({ failed, section }) => failed && section);
  });

  constructor() {
    void this.open();
    // Where another page lies above it, this has it read again on the way back.
    inject(AppEvents).on('backAfterAWhile', () => this.ionViewWillEnter());
    effect(() => {
      if (!this.isRead() || !this.isInternet()) return;
      untracked(() => {
        this.shown.fetchMissing();
        this.loadDashboard();
      });
    });
    effect(() => {
      const id = this.shown.id();
      if (id) untracked(() => this.loadThumbnails(id));
    });
  }

  ionViewWillEnter() {
    if (!this.isCovered && this.isRead() && this.isInternet()) this.loadDashboard();
    this.isCovered = false;
  }

  ionViewWillLeave() {
    this.isCovered = true;
  }

  protected async choose(id: number) {
    if (id === this.shown.id()) this.loadThumbnails(id);
    this.shown.choose(id);
    this.metaService.logDashboard(id, this.shown.dashboard()!.name);
    await this.sync.readSections(id);
    if (this.isInternet() && !this.sync.isLoading() && isMostlyEmpty(this.shown.sections())) await this.sync.load(id, id);
  }

  protected async dashboardsearch() {
    const params = { sections: this.sync.serverDashboardList(), currentDashboardId: this.shown.id() };
    const id = await this.navigator.openModal('DashboardSearchModal', params);
    if (id) await this.choose(id);
  }

  protected async selectWidgets() {
    const id = await this.navigator.openModal('SectionListModal', { sections: this.shown.sections() });
    if (!id) return;
    const position = this.shown.cards().findIndex(card => card.id === id);
    this.indexOfCards.update(drawn => Math.max(drawn, position + cardsAtATime));
    afterNextRender(() => this.element.querySelector(`#section_${Number(id)}`)?.scrollIntoView(), { injector: this.injector });
  }

  protected loadData(filter: filterConfig) {
    this.indexOfCards.set(cardsAtATime);
    this.shown.apply(filter);
    void this.content().scrollToTop();
  }

  protected readonly doInfinite = async () => this.indexOfCards.update(drawn => drawn + cardsAtATime);

  protected doRefresh(event: Event) {
    void (event.target as HTMLIonRefresherElement).complete();
    return this.refresh();
  }

  protected async refresh() {
    if (!this.shown.cards().length) return this.loadDashboard();
    const choice = await this.reusableUtils.pick('Refresh', [
      { text: 'refreshAllDashboard', value: 'all' },
      { text: 'refreshCurrentDashboard', value: 'current' },
    ]);
    if (!choice) return;
    if (!this.isInternet()) return this.refusedOffline.set(true);
    this.mixPanelService.logEvent(choice === 'all' ? 'Refresh_All_Dashboard' : 'Refresh_Current_Dashboard');
    this.shown.clearFilters();
    await this.sync.load(this.shown.id(), choice === 'all' ? choice : this.shown.id());
  }

  protected loadDashboard() {
    if (this.isInternet()) void this.sync.load(this.shown.id());
  }

  private async open() {
    await this.sync.readStored();
    this.isRead.set(true);
    if (this.isInternet()) this.shown.isAdmin.set(await this.metaService.validateIsAdmin());
  }

  private loadThumbnails(id: number) {
    this.mixPanelService.logEvent('Load_Dashboard');
    void this.content().scrollToTop();
    void this.sync.readSections(id);
  }
}
