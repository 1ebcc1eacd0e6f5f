import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { HubTask, HubThread } from '@core/records/hub';
import { KpiList } from '@ui/kpi/kpi-list';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewSubordinate } from '../review.records';
import type { SubmittedKpiFeedback } from './kpi-feedback.records';
import { feedbackListOptions, kpisOfFeedback, rowsOf } from './kpi-feedback.rules';

type FeedbackParams =
  | { ThingsToKnow: true; threadData: HubThread; emp?: undefined }
  | { ThingsToKnow?: false; threadData?: HubTask; emp: ReviewSubordinate };

const programIdOf = ({ emp, threadData }: Extract<FeedbackParams, { emp: ReviewSubordinate }>) =>
  threadData?.programId ?? emp.programId;

/** The KPIs of a colleague that wait for the user's feedback, or the user's own on which feedback has come. */
@Component({
  selector: 'kpi-feedback-review',
  imports: [pageParts, KpiList, PersonRow],
  template: `
    <page-header titleId="kpiFeedbackReviewHeader" [title]="'reviewKpi' | tv" />
    <ion-content>
      <div class="page">
        @if (person(); as person) {
          <div class="card flush"><person-row [person]="person" [second]="purpose() | tv" /></div>
        }
        <kpi-list [groups]="groups()" [options]="listOptions" (open)="show($event.kpi.kpiId)" />
        <list-state [state]="state()" (retry)="loaded.reload()" />
      </div>
    </ion-content>
  `,
})
export class KpiFeedbackReview {
  readonly params = input.required<FeedbackParams>();

  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly loaded = latest(
    this.params,
    (params): Promise<SubmittedKpiFeedback> =>
      params.ThingsToKnow
        ? this.performanceProvider.sumittedKpiReview(params.threadData.referenceId!)
        : this.performanceProvider.getKpiListForFeedback(params.emp.employeeId, programIdOf(params)),
    returns(),
  );
  private readonly kpiList = linkedSignal(() => {
    const kpis = this.loaded.value()?.kpiDataList;
    return this.params().ThingsToKnow ? kpisOfFeedback(kpis) : (kpis ?? []);
  });

  protected readonly listOptions = { ...feedbackListOptions, leads: true };
  protected readonly groups = computed(() => rowsOf(this.kpiList()));
  protected readonly state = computed(() =>
    this.loaded.state() === 'ready' && !this.kpiList().length ? 'empty' : this.loaded.state(),
  );
  protected readonly person = computed(() => this.params().emp ?? this.params().threadData?.employee);
  protected readonly purpose = computed(() => plainText(this.params().emp?.scorecardName) || 'gaveThisFeedback');

  constructor() {
    effect(() => {
      const isThrough = !this.params().ThingsToKnow && this.loaded.value()?.kpiDataList && !this.kpiList().length;
      if (isThrough) untracked(() => void this.leave());
    });
  }

  protected async show(kpiId: number) {
    const kpi = this.kpiList().find(one => one.kpiId === kpiId)!;
    const [params, answer] = [this.params(), this.loaded.value()];
    const result = await this.navigator.openModal(
      'KpiFeedbackReviewModal',
      params.ThingsToKnow
        ? { kpi, thingsToKnow: true, kpiList: answer }
        : { kpi, emp: params.emp, programId: programIdOf(params), kpiListData: answer },
    );
    if (result?.flag) this.kpiList.update(kpis => kpis.filter(other => other.kpiId !== kpiId));
    // It can have arrived although no answer came.
    else if (!params.ThingsToKnow) await this.loaded.reload();
  }
}
