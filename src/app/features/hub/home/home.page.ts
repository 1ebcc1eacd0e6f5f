import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { auditTime, Subject } from 'rxjs';
import { addIcons, IonContent, IonIcon, IonRefresher, IonRefresherContent } from '@core/ionic';
import { cloudOfflineOutline, funnel, funnelOutline } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Preloader } from '@core/navigation/preloader';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { TaskCard } from '@ui/cards/task-card';
import { ThreadCard } from '@ui/cards/thread-card';
import { ListEnd } from '@ui/lists/list-end';
import { ListState } from '@ui/lists/list-state';
import { LongList, LongListRow } from '@ui/lists/long-list';
import { PageHeader } from '@ui/page/page-header';
import { Arrival } from './arrival';
import { HomeHead } from './home-head';
import { HubFeed, taskKey } from './hub-feed';
import { NothingNew } from './nothing-new';
import { filterSettings, nothingLeft } from './quick-filter.rules';
import { UpdateCheck } from './update-check';

addIcons({ cloudOfflineOutline, funnel, funnelOutline });

type Segment = 'know' | 'do';

/** What to know and what to do. The page that people see first each morning. */
@Component({
  selector: 'page-home',
  imports: [
    HomeHead,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    ListState,
    LongList,
    LongListRow,
    NothingNew,
    PageHeader,
    TaskCard,
    TextPipe,
    ThreadCard,
    VariantTextPipe,
  ],
  providers: [HubFeed],
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
})
export class HomePage {
  protected readonly feed = inject(HubFeed);
  protected readonly network = inject(Network);
  protected readonly session = inject(Session);
  private readonly arrival = inject(Arrival);
  private readonly injector = inject(Injector);
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;
  private readonly preloader = inject(Preloader);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly storageAccess = inject(StorageAccess);

  protected readonly logo = edition('DEV_UPDATE') ? 'assets/imgs/home_logo.svg' : undefined;
  protected readonly nothingLeft = nothingLeft;
  protected readonly taskKey = taskKey;

  private readonly chosen = signal<Segment>('know');
  protected readonly hasTodo = computed(() => this.session.employee()?.isTodoEnabled !== false);
  protected readonly tasks = computed(() => (this.hasTodo() ? this.chosen() : 'know'));
  /** Goes up when the head of the page is to be read again. */
  protected readonly scores = signal(0);

  private readonly content = viewChild.required(IonContent);
  private readonly lists = viewChild.required<ElementRef<HTMLElement>>('lists');
  private readonly places: Partial<Record<Segment, number>> = {};
  private hasEntered = false;
  /** Its lists have changed while another page lay above, and are read when this one is seen again. */
  private isStale = false;

  constructor() {
    const events = inject(AppEvents);
    events.on('refreshHomePage', () => void this.bringUpToDate());
    // It may be about a card far down.
    events.on('answerLost', () => void this.bringUpToDate(Infinity));
    // Cards are seen by the screenful, and one count tells of them all.
    const seen = new Subject<void>();
    events.on('isRead', () => seen.next());
    seen
      .pipe(auditTime(300), takeUntilDestroyed())
      .subscribe(() => this.tasks() === 'do' && void this.feed.refreshCounts().catch(() => undefined));
    void this.loadInTurn();
    void this.arrival.openLink();
    void inject(UpdateCheck).checkForForceAppUpdates();

    let wasOnline = true;
    effect(() => {
      const isOnline = this.network.isOnline();
      if (isOnline && !wasOnline) untracked(() => void this.bringUpToDate());
      wasOnline = isOnline;
    });
  }

  ionViewWillEnter() {
    const later = this.hasEntered ? [this.feed.refreshCounts(), this.session.loadMenu()] : [];
    if (this.hasEntered) this.scores.update(round => round + 1);
    this.hasEntered = true;
    const lists = this.isStale ? (['know', 'do'] as const) : [this.tasks()];
    this.isStale = false;
    return this.readAll(this.arrival.enter(), ...lists.map(list => this.refresh(list)), ...later);
  }

  /** Brings the other list to the front, where it was left; the head of the page does not come back for it. */
  protected async show(segment: Segment) {
    const scroller = await this.content().getScrollElement();
    const lists = this.lists().nativeElement;
    const top = lists.offsetTop - lists.previousElementSibling!.clientHeight;
    if (segment !== this.tasks() && scroller.scrollTop > top) {
      this.places[this.tasks()] = scroller.scrollTop;
      const place = Math.max(top, this.places[segment] ?? 0);
      afterNextRender(() => (scroller.scrollTop = place), { injector: this.injector });
    }
    this.feed.hasDoList.update(has => has || segment === 'do');
    this.chosen.set(segment);
    await this.readAll(this.refresh(segment));
  }

  protected async pull({ target }: Event) {
    this.scores.update(round => round + 1);
    if (this.network.checkInternetConnection()) await this.readAll(this.arrival.enter(), this.feed.reload(this.tasks()));
    await (target as HTMLIonRefresherElement).complete();
  }

  protected async filters() {
    const setting = await this.reusableUtils.pick('filterTitle', filterSettings, this.feed.setting() ?? 'all', 'apply');
    if (!setting) return;
    await this.reusableUtils.during(() => this.feed.applyQuickFilter(setting));
    await this.content().scrollToTop(250);
  }

  /** First what is in sight, then the other list, and last what lies behind the tab bar. */
  private async loadInTurn() {
    await this.feed.know.next();
    await this.feed.do.next();
    await this.preloader.load('MoreTabPage', 'PostMenu', 'TaskManagementHub', 'ProfilePage');
  }

  private async refresh(segment: Segment, pages?: number) {
    await this.feed.refresh(segment, pages);
    if (segment === 'do') await this.storageAccess.setValue('isDirty', false);
  }

  /** Nobody has asked for it, so nobody is told when it fails. */
  private async bringUpToDate(pages?: number) {
    this.isStale = !this.page.checkVisibility({ visibilityProperty: true });
    if (this.isStale) return;
    this.scores.update(round => round + 1);
    await Promise.allSettled([this.refresh('know', pages), this.refresh('do')]);
  }

  /** One word about all that fails, and none where the page itself says that it is offline or that nothing came. */
  private async readAll(...reads: Promise<unknown>[]) {
    const failed = (await Promise.allSettled(reads)).find(read => read.status === 'rejected');
    const isTold = !this.network.isOnline() || this.feed[this.tasks()].state() === 'failed';
    if (failed && !isTold) this.reusableUtils.showHttpError(failed.reason);
  }
}
