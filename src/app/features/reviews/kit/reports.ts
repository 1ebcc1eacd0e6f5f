import { computed, inject, signal } from '@angular/core';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { isQualitative } from '@core/records/scorecard';
import { Downloads } from '@ui/files/downloads';
import { PerformanceProvider } from '../performance.provider';
import type { PerformanceReviewInfo } from '../review.records';
import { partOf } from './review-parts';
import type { Role } from './review.rules';

/** The review that they belong to. */
interface Whole {
  review(): PerformanceReviewInfo | undefined;
  role(): Role;
  /** Whether the 360 feedback is in sight. */
  isWanted(): boolean;
}

/** The 360 feedback on the employee, and what a review gives as files. */
export class Reports {
  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly downloads = inject(Downloads);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly results360 = partOf(
    () => this.of.review(),
    () => this.of.isWanted(),
    review => this.getCompetencyScorecards(review),
  );
  /** Place of the 360 program that is shown. */
  readonly myIndex = signal(0);
  readonly formats = computed((): ('PDF' | 'EXCEL')[] =>
    isQualitative(this.of.review()) || this.of.role() === 'employee' ? ['PDF'] : ['PDF', 'EXCEL'],
  );

  constructor(private readonly of: Whole) {}

  /** That of the 360 program which is shown, or of the first while none is. */
  async download360Feedback() {
    const load = () => this.getCompetencyScorecards(this.of.review()!);
    const programs = this.results360.value() ?? (await this.reusableUtils.during(load)) ?? [];
    const program = programs.at(this.myIndex()) ?? programs.at(0);
    if (!program) return this.reusableUtils.showToast('noFeedbackResults');
    return this.downloads.downloadReport(this.formats(), format =>
      this.competencyProvider.downloadFileByScorecard(format, program.scorecardId),
    );
  }

  downloadReport() {
    const { snapshotId, reviewHistoryId } = this.of.review()!;
    return this.downloads.downloadReport(this.formats(), format =>
      this.performanceProvider.downloadFileBySnapshot(snapshotId, reviewHistoryId, format),
    );
  }

  private getCompetencyScorecards({ scorecardId, startDate, endDate }: PerformanceReviewInfo) {
    return this.performanceProvider.getCompetencyScorecards(scorecardId, startDate, endDate);
  }
}
