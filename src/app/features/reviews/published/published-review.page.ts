/*
 * Shows a review for reading, opened from within the app or through a link. The store is made for
 * the role `reader` and loads by the thread id from the parameters or, failing that, from the
 * link. The step in `from` selects the header, and the header in turn decides whether the comments
 * are offered. Tapping a KPI leads to its own page.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { downloadOutline } from 'ionicons/icons';
import { takeDeepLink } from '@core/navigation/deep-link';
import { Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import { stateLabel } from '@ui/kpi/active-scorecard.rules';
import type { KpiListOptions, KpiRow } from '@ui/kpi/kpi-list';
import { ScorecardOptions } from '@ui/kpi/scorecard-options';
import { SentBackNotice } from '@ui/kpi/sent-back-notice';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { type FrameIds, ReviewFrame } from '../kit/review-frame';
import { ReviewStore } from '../kit/review.store';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

// Runs when the module loads, so the icon is registered before the template asks for it by name.
addIcons({ downloadOutline });

/**
 * All fields are optional, since a page opened through a link may get none of them.
 */
interface PublishedReviewParams {
  threadId?: number | string;
  page?: string;
  /** The step that has led here. Without one the reviewers' answers are not offered. */
  from?: string;
  employee?: Person;
  isPush?: boolean;
}

/**
 * From the step to the text key of the header. A step that isn't listed gives `undefined`, which
 * also takes the comments away, so a new step has to be entered here to offer them.
 */
const headers: Partial<Record<string, string>> = {
  PUBLISH: 'reviewPublished',
  APPROVE: 'reviewSubmitted',
  VERIFY: 'performanceVerify',
  REJECT_APPROVE_SCORECARD_REVIEW: 'reviewSubmitted',
};

const ids: FrameIds = {
  segments: 'approveScoreCardTabSegment',
  scorecard: 'approveScoreCardScoreTabSegment',
  comments: 'approveScoreCardReviewTabSegment',
  kpis: 'approveScoreCardScoreView',
  answers: 'approveScoreCardReviewSwitch',
  periodLabel: 'approveScoreCardPeriodLbl',
  period: 'approveScoreCardPeriodSlct',
  // Counts by position, not by period: the third option ends in `_2`, whatever its key.
  periodOption: (_, index) => `approveScoreCardPeriodSlctOpt_${index}`,
};

const listOptions: KpiListOptions<ReviewKpi> = {
  score: true,
  barWithoutFigure: true,
  zeroWeightMark: 'outsideThemes',
  headingIds: ({ id }) => ({ name: `verifyScorecardReviewDetailsGroupName_${id}` }),
  // A child may have its own id in `kpi`; without one, `kpiId` steps in. For a child with `kpiId`
  // 7 and `kpi` 70, name and score end in `_70`, while meta and bar end in `_7`.
  ids: ({ kpi: { kpiId, kpi = kpiId }, isChild }) => ({
    name: isChild ? `verifyScorecardReviewDetailschildKpiName_${kpi}` : `verifyScorecardReviewDetailsKpiName_${kpiId}`,
    meta: `verifyScorecardReviewDetailsChildMeta_${kpiId}`,
    score: `verifyScorecardReviewDetailsCurrAvchivement_${isChild ? kpi : kpiId}`,
    bar: `verifyScorecardReviewDetailsPerc_${kpiId}`,
  }),
};

/** A review to be read, as far as it has come. */
@Component({
  selector: 'published-scorecard-review-details',
  imports: [pageParts, Markup, ReviewFrame, ScorecardOptions, SentBackNotice],
  templateUrl: './published-review.page.html',
})
export class PublishedScorecardReviewDetails {
  readonly params = input<PublishedReviewParams>();

  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly session = inject(Session);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  /** A link is read once, and has to outlast a second try. */
  private link?: ReturnType<typeof takeDeepLink>;

  protected readonly ids = ids;
  protected readonly listOptions = listOptions;
  /**
   * A missing `from` is looked up as an empty string, which the map doesn't hold, so there is no
   * header.
   */
  protected readonly header = computed(() => headers[this.params()?.from ?? '']);
  /**
   * `params` may be undefined, hence the `?.` in the loader. The employee given in the parameters
   * goes before the one signed in. Without a header, `comments` is named as a part to leave out.
   */
  protected readonly store = new ReviewStore(
    signal('reader'),
    this.params,
    params => this.getPerformanceReviewInformation(params?.threadId),
    {
      employeeId: () => this.params()?.employee?.id ?? this.session.employee()?.employeeId,
      without: () => (this.header() ? [] : ['comments']),
    },
  );
  /**
   * Without a label nothing is translated, and the result stays empty.
   */
  protected readonly scorecardState = computed(() => {
    const label = stateLabel(this.store.shown());
    return label && this.texts.tv(label);
  });

  /**
   * Passes the id of the KPI along with the whole review, which has to be loaded by then.
   */
  protected openKpiModal({ kpi }: KpiRow<ReviewKpi>) {
    return this.navigator.push('AboutKpi', { kpi: kpi.kpiId, scorecard: this.store.review()! });
  }

  private async getPerformanceReviewInformation(given?: number | string) {
    // `??=` keeps the promise and not its result, so loads that overlap wait for the same reading
    // of the link. A thread id from the parameters leaves the link untouched.
    const threadId = given ?? (await (this.link ??= takeDeepLink(this.storageAccess))).params?.threadId;
    // Without an id from either source the server isn't asked, and the store gets `undefined`.
    return threadId ? this.performanceProvider.getPerformanceReviewInformation(threadId) : undefined;
  }
}
