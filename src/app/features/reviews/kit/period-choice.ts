import { computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { returns } from '@core/navigation/on-return';
import { checkedPeriod, noPeriod } from '@ui/kpi/period-picker';
import { PerformanceProvider } from '../performance.provider';
import type { PerformanceReviewInfo, ReviewKpi, ReviewPeriod } from '../review.records';

/** The period of a review that the user looks at. */
export class PeriodChoice {
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly answered = signal<{ key: string; answer: ReviewPeriod } | undefined>(undefined);
  private readonly shownKey = computed(() => this.answered()?.key ?? checkedPeriod(this.review()?.months) ?? noPeriod);
  private requests = 0;

  /** KPIs that were saved, until an answer has come that knows of it. */
  readonly saved = signal<ReviewKpi[]>([]);
  /** What the picker shows. */
  readonly key = linkedSignal(() => this.shownKey());
  /** The KPIs and the score that take the place of the review's own. */
  readonly part = computed(() => {
    const answer = this.answered()?.answer;
    return answer && { perspectiveList: answer.perspectiveMobileList, score: answer.score, scoreColor: answer.scoreColor };
  });

  constructor(private readonly review: () => PerformanceReviewInfo | undefined) {
    const returned = returns();
    effect(() => {
      // The review's own KPIs are read again with the review.
      if (returned() && untracked(() => this.answered() || this.saved().length))
        untracked(() => void this.selectChanged(this.key(), false));
    });
  }

  /** Only the period that was chosen last is shown. When it does not come, the picker goes back to the one that is. */
  async selectChanged(key: string, indicator = true) {
    const { strategyId, snapshotId } = this.review()!;
    const request = ++this.requests;
    this.key.set(key);
    try {
      const load = () => this.performanceProvider.performanceReviewGetApplicableKpiList(strategyId, snapshotId, key);
      const answer = await this.reusableUtils.during(load, { one: Symbol(), online: false, indicator });
      if (request !== this.requests) return;
      this.answered.set({ key, answer: answer || {} });
      this.saved.set([]);
    } finally {
      if (request === this.requests) this.key.set(this.shownKey());
    }
  }
}
