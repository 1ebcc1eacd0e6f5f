import { Component, computed, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { funnelOutline, settingsOutline } from 'ionicons/icons';
import { EMPTY, map, type Observable, of } from 'rxjs';
import { viewReporter } from '@core/analytics/report-view';
import { ProfileProvider } from '@core/clients/profile.provider';
import { plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { tellFailures } from '@core/messages/tell-failures';
import { addIcons, IonContent, IonRefresher, IonRefresherContent } from '@core/ionic';
import { latest } from '@core/lists/latest';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import type { TeamMember } from '@core/records/scores';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { getPlatform, hasTabletScreen } from '@device/platform';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { ThreadCard } from '@ui/cards/thread-card';
import { ActiveScorecardProfile } from '@ui/kpi/active-scorecard-profile';
import { pageParts } from '@ui/page/page-parts';
import { EmploymentDetails } from '@ui/people/employment-details';
import { ScoresComponent } from '@ui/people/scores-component';
import { EmployeeCard } from '../employee-card';
import { CompetencyProgramInfo } from './competency-program-info';
import { MyTeamScores } from './my-team-scores';
import { PictureCard } from './picture-card';
import { getWidgetOrders, noticeFor, yearChoices } from './profile.rules';
import { ScoreGauges } from './score-gauges';
import { TeamCard } from './team-card';

addIcons({ funnelOutline, settingsOutline });

/** How one employee is doing, year by year: the user, or the one who is named. */
@Component({
  selector: 'page-profile',
  imports: [
    pageParts,
    ActiveScorecardProfile,
    CompetencyProgramInfo,
    EmployeeCard,
    EmploymentDetails,
    IonRefresher,
    IonRefresherContent,
    MixpanelListener,
    MyTeamScores,
    PictureCard,
    ScoreGauges,
    ScoresComponent,
    TeamCard,
    ThreadCard,
  ],
  host: { '(ionSelected)': 'content().scrollToTop(500)' },
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.css',
})
export class ProfilePage {
  readonly params = input<{ employee?: TeamMember; fromMyTeam?: boolean }>();

  protected readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly reportView = viewReporter();

  protected readonly content = viewChild.required(IonContent);
  protected readonly isTablet = hasTabletScreen();
  protected readonly scrolling = signal(false);
  protected readonly currentYear = signal(new Date().getFullYear());
  /** Goes up when all is to be read again. */
  protected readonly round = signal(0);
  private hasEntered = false;
  /** The user has done something since the cards of the year were read, in the hub or to one of them. */
  protected isOutdated = false;

  protected readonly isSubordinate = computed(() => !!this.params()?.employee);
  private readonly known = computed(() => this.params()?.employee ?? this.session.employee());
  protected readonly presentEmpId = computed(() => this.known()?.employeeId);
  /** Requests about the user name nobody. */
  private readonly otherId = computed(() => this.params()?.employee?.employeeId);

  protected readonly record = latest(this.presentEmpId, id => this.getUserDetailsById(id), this.round);
  protected readonly user = computed(() => this.record.value() || this.known());
  protected readonly displayData = computed(() => plainText(this.user()?.displayName));

  protected readonly scorecards = latest(
    this.currentYear,
    year => this.about(this.profileProvider.getActivePerformanceScorecards(year, this.otherId())),
    this.round,
  );
  protected readonly competencies = latest(
    this.currentYear,
    year => this.about(this.profileProvider.getCompetencyScorecards(year, this.otherId())),
    this.round,
  );
  protected readonly published = pagedList<HubThread>(
    page =>
      this.about(this.profileProvider.getProfileInfo(this.currentYear(), this.otherId(), page)).pipe(
        map(answer => ({ items: toPage(answer, page).items, more: this.isSubordinate() && !!answer?.hasNextPage })),
      ),
    { id: ({ id }) => id },
  );
  protected readonly widgets = computed(() => getWidgetOrders(this.published.items()));

  private readonly members = latest(
    () => !this.isTablet() && getPlatform() === 'mobile' && this.session.can('MY_TEAM'),
    isWanted => (isWanted ? this.about(this.profileProvider.getMyTeamMembers(this.otherId())) : of([])),
    this.round,
  );
  protected readonly team = computed(() => this.members.value() || []);

  protected readonly notice = computed(() =>
    noticeFor({
      states: [this.scorecards, this.competencies, this.published].map(list => list.state()),
      scorecards: this.scorecards.value()?.data,
      otherCards: (this.competencies.value()?.length ?? 0) + this.widgets().length,
      hasTeam: this.team().length > 0,
    }),
  );

  constructor() {
    const page: HTMLElement = inject(ElementRef).nativeElement;
    const events = inject(AppEvents);
    events.on('refreshHomePage', () => (this.isOutdated = true));
    events.on('backAfterAWhile', () => page.checkVisibility() && this.refreshPage());
    const reads = [this.record, this.scorecards, this.competencies, this.published, this.members];
    tellFailures(
      () => reads.map(read => read.failure()),
      () => this.network.isOnline(),
    );
  }

  ionViewWillEnter() {
    if (!this.hasEntered) void this.getAllData();
    else if (this.isOutdated) void this.refreshPage();
    else void this.record.reload();
    this.hasEntered = true;
  }

  protected async filters() {
    const choices = yearChoices(new Date().getFullYear()).map(value => ({ text: value, value }));
    const year = await this.reusableUtils.pick('Select Year', choices, String(this.currentYear()), 'apply');
    if (!year) return;
    this.currentYear.set(Number(year));
    this.published.change(() => undefined);
    await this.refreshPage();
  }

  protected async doRefresh({ target }: Event) {
    if (this.network.checkInternetConnection()) await this.refreshPage();
    await (target as HTMLIonRefresherElement).complete();
  }

  protected refreshPage() {
    this.isOutdated = false;
    this.round.update(round => round + 1);
    return this.getAllData();
  }

  private getAllData() {
    this.reportView('Tap_Team_Widget', 'Tap_Widget', 'Tap_Team_Profile', 'Tap_Profile_Details');
    return this.published.reload();
  }

  /** The user has no id as long as their own record has never come. */
  private getUserDetailsById(id?: number) {
    if (id) return this.profileProvider.getEmployeeInfo(id);
    return this.isSubordinate() ? EMPTY : this.session.loadEmployee();
  }

  /** Without an id the server would answer about the user, and that would stand under somebody else's name. */
  private about<T>(read: Observable<T>): Observable<T> {
    return this.isSubordinate() && !this.otherId() ? EMPTY : read;
  }
}
