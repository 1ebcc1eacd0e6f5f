import { afterRenderEffect, Component, computed, ElementRef, input, model, output, viewChild } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { IonContent } from '@core/ionic';
import { isQualitative, type PeriodOption } from '@core/records/scorecard';
import { toggled } from '@core/values/lists';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { getKpiMeta } from '@ui/kpi/kpi.rules';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { PeriodPicker } from '@ui/kpi/period-picker';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { Results360 } from '@ui/results-360/results-360';
import { leadTo } from '@ui/forms/lead-to';
import { FigurePipe } from '@ui/text/figure';
import type { ReviewKpi } from '../review.records';
import { type ActionName, actionsFor, type Situation } from './actions.rules';
import { ScorecardCompetencyTodo } from './competencies/competency-ratings';
import { KpiMarks } from './kpi/kpi-marks';
import { kpiElement } from './obstacles.rules';
import { ReviewQuestions } from './questions/review-questions';
import { isScored, overallScoreOf, readsAnswers, type ReviewSegment } from './review.rules';
import type { ReviewStore } from './review.store';

export type FrameIds = Partial<Record<ReviewSegment | 'segments' | 'kpis' | 'answers' | 'periodLabel' | 'period', string>> & {
  periodOption?(period: PeriodOption, index: number): string;
};

/** All of a review below the title bar: score, segments and buttons. What goes inside stands above the KPIs, or below them as `belowKpis`. */
@Component({
  selector: 'review-frame',
  imports: [
    pageParts,
    FigurePipe,
    KpiList,
    KpiMarks,
    PeriodPicker,
    Results360,
    ReviewQuestions,
    ScorecardCompetencyTodo,
    SegmentBar,
  ],
  templateUrl: './review-frame.html',
  styleUrl: './review-frame.css',
})
export class ReviewFrame {
  readonly store = input.required<ReviewStore>();
  readonly situation = input<Situation>({});
  readonly listOptions = input<KpiListOptions<ReviewKpi>>({});
  readonly ids = input<FrameIds>({});
  /** The name of the employee, for those who go through several reviews. */
  readonly whose = input<string>();
  /** Where the review stands, in place of its label. */
  readonly about = input<string>();
  /** While there is a list, each KPI has a box to tick. */
  readonly kpiIds = model<number[]>();
  readonly openKpi = output<KpiRow<ReviewKpi>>();
  /** A button at the foot. The way back is the frame's own business. */
  readonly act = output<ActionName>();

  private readonly content = viewChild(IonContent, { read: ElementRef });

  protected readonly isScored = isScored;
  protected readonly plainText = plainText;
  protected readonly kpiElement = kpiElement;
  protected readonly heading = computed(() => {
    const { programName, reviewLabel } = this.store().shown();
    const [title, ...rest] = [this.whose(), programName, this.about() ?? reviewLabel].map(plainText).filter(Boolean);
    return { title, rest: rest.join(' · ') };
  });
  protected readonly isMeasured = computed(() => !isQualitative(this.store().review()));
  protected readonly isReading = computed(() => readsAnswers(this.store().role()));
  protected readonly hasKpis = computed(() => blocksOf(this.store().shown().perspectiveList).length > 0);
  protected readonly overall = computed(() => overallScoreOf(this.store().shown(), this.store().role()));
  protected readonly segments = computed(() => {
    const isReader = this.store().role() === 'reader';
    const comments = isReader || this.store().review()?.isFinal ? 'performanceReview' : 'interimReview';
    const labels = {
      scorecard: 'scorecard',
      competency: 'competency',
      comments,
      '360feedback': isReader ? '360feedback' : 'behavioralFeedback',
    };
    return this.store()
      .segments()
      .map(value => ({ value, label: labels[value], id: this.ids()[value] }));
  });
  protected readonly options = computed((): KpiListOptions<ReviewKpi> => ({
    leads: !this.kpiIds(),
    score: this.isMeasured(),
    bar: this.isMeasured(),
    perspectiveScore: 'above0',
    themeScore: true,
    // Groups begin with what their KPIs begin with.
    meta: getKpiMeta,
    ...this.listOptions(),
    ids: row => ({ name: kpiElement(row.kpi), ...this.listOptions().ids?.(row) }),
  }));
  protected readonly sought = computed(() => {
    const at = this.store().obstacle()?.at ?? [];
    return (kpi: ReviewKpi) => at.includes(kpiElement(kpi));
  });
  protected readonly actions = computed(() => {
    const store = this.store();
    const situation = { ...this.situation(), isChoosing: !!this.kpiIds(), segments: store.segments() };
    return store.review() ? actionsFor(store.shown(), store.role(), store.segment(), situation) : [];
  });

  constructor() {
    // Each segment begins at its top, unless the user is sent to something in it.
    afterRenderEffect(() => {
      const [segment, obstacle] = [this.store().segment(), this.store().obstacle()];
      const content: HTMLIonContentElement | undefined = this.content()?.nativeElement;
      const element = obstacle?.segment === segment && content?.querySelector(`#${obstacle.at[0]}`);
      if (element) leadTo(element.closest('li') ?? element);
      else void content?.scrollToTop?.(0);
    });
  }

  protected tap(name: ActionName) {
    if (name === 'back') this.store().step(-1);
    else this.act.emit(name);
  }

  protected selectOrRemove({ kpiId }: ReviewKpi) {
    this.kpiIds.update(ids => toggled(ids ?? [], kpiId));
  }
}
