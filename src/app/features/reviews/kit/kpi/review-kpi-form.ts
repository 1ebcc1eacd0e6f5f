import { Component, computed, ElementRef, inject, input, signal, untracked } from '@angular/core';
import { variant } from '@core/config/build-config';
import { today } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { closer } from '@core/navigation/navigator';
import type { ScorecardPerspective } from '@core/records/scorecard';
import { draftFrom } from '@core/records/stored-record';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { KpiDocument } from '@ui/kpi/kpi-document';
import { KpiValue } from '@ui/kpi/kpi-value';
import { entryKind, targetTypes } from '@ui/kpi/kpi.rules';
import { TargetTypeField } from '@ui/kpi/target-type-field';
import { pageParts } from '@ui/page/page-parts';
import { PerformanceProvider } from '../../performance.provider';
import type { PerformanceReviewInfo, ReviewKpi } from '../../review.records';
import { needsDocument } from '../obstacles.rules';
import { hasDocument } from '../review.rules';
import { entryOf, type EntryProblem, entryProblem, formOf, latestDayOf, savedKpi, scoreRow, takesDna } from './entry.rules';
import { KpiSoFar } from './kpi-so-far';
import { type Desk, type KpiEntry, totalBefore, type Writer } from './writers.rules';

export interface KpiParams {
  kpi: ReviewKpi;
  scorecard: PerformanceReviewInfo;
  /** The period in which it is looked at. */
  periodKey: string;
  group: ScorecardPerspective<ReviewKpi>;
  threadGroupType?: string;
}

type FormIds = Partial<
  Record<'score' | 'bar' | 'value' | 'day' | 'attach' | 'attachIcon' | 'open' | 'download' | 'remove' | 'save', string>
>;

const labels = {
  employee: { value: 'actuals', status: 'status', comment: 'yourComment' },
  reviewer: { value: 'supervisorActual', status: 'supStatus', comment: 'yourComment' },
  verifier: { value: 'actuals', status: 'supStatus', comment: 'verifierComment' },
};

/** A whole screen for one KPI of a review: what the others have said, and the user's own part. What goes inside stands last. */
@Component({
  selector: 'review-kpi-form',
  imports: [pageParts, KpiDocument, KpiSoFar, KpiValue, TargetTypeField],
  templateUrl: './review-kpi-form.html',
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ReviewKpiForm {
  readonly params = input.required<KpiParams>();
  readonly writer = input.required<Writer>();
  readonly ids = input<FormIds>({});
  /** Takes the KPI as it was saved. */
  readonly closeWith = input.required<ReturnType<typeof closer<ReviewKpi>>>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  private readonly kpi = freshRecord(
    () => this.params().kpi,
    () => this.performanceProvider.getKpi(this.params()),
  );
  protected readonly desk = computed(() => this.deskFor(this.kpi.value()));
  protected readonly form = computed(() => formOf(this.desk()));
  protected readonly owesDocument = computed(
    () => this.writer() === 'employee' && needsDocument(this.desk().review, this.desk().kpi),
  );
  protected readonly entry = draftFrom(this.desk, desk => this.entryAt(desk));
  protected readonly problem = signal<EntryProblem | undefined>(undefined);
  protected readonly problemText = computed(() => this.textOf(this.problem()));

  protected readonly shown = computed(() => {
    const { kpi, review, role } = this.desk();
    const { name } = this.params().group;
    const isOwn = role === 'employee';
    const places = {
      employee: Math.min(review.tdp ?? Infinity, review.decimalPref ?? Infinity),
      reviewer: review.tdp,
      verifier: review.decimalPref,
    }[role];
    return {
      isOwn,
      group: name?.includes('KPI') ? this.texts.tv('KPIs') : plainText(name),
      labels: labels[role],
      counts: !kpi.isZeroWeightageKpi,
      takesDna: takesDna(this.desk()),
      before: this.form().canEnter ? totalBefore(this.desk()) : undefined,
      valueId: (entryKind(kpi, review) === 'date' ? this.ids().day : this.ids().value) ?? 'kpiActual',
      limits: { places, from: review.startDate, until: latestDayOf(review, today()) },
      hasDocument: isOwn ? !kpi.isSystemKpi : hasDocument(kpi),
      document: hasDocument(kpi) ? kpi : {},
    };
  });

  protected readonly download = (docId: number) => this.performanceProvider.downloadFile(docId);
  protected readonly documentIds = () => this.ids();

  /** One person's part in one KPI of one period. */
  private readonly keptAs = computed(() => {
    const { kpi, scorecard } = this.params();
    return ['kpi', this.writer(), scorecard.snapshotId, kpi.periodId, kpi.kpiId].join(' ');
  });

  constructor() {
    inject(Drafts).keep(this.keptAs, this.entry, this.entry.opened);
  }

  protected change(change: Partial<KpiEntry>) {
    this.entry.update(entry => ({ ...entry, ...change }));
    if ((this.problem()?.field ?? '') in change) this.problem.set(undefined);
  }

  protected save() {
    const { canEnter, canComment } = this.form();
    if (!canEnter && !canComment) return this.reusableUtils.showToast('kpiCannotBeChanged');
    const problem = entryProblem(this.desk(), this.entry(), today(), variant('KVT'));
    this.problem.set(problem);
    if (problem) return this.tell(problem);

    const send = () =>
      this.performanceProvider.performanceReviewSaveScore(this.params(), stored => {
        const desk = this.deskFor(stored);
        return scoreRow(desk, this.entry.over(desk));
      });
    return this.closeWith().after(send, {}, savedKpi(this.desk(), this.entry()));
  }

  private deskFor(kpi: ReviewKpi): Desk {
    const { scorecard, threadGroupType } = this.params();
    return { kpi, review: scorecard, role: this.writer(), type: threadGroupType };
  }

  private entryAt(desk: Desk): KpiEntry {
    const usual = targetTypes(untracked(this.session.employee)).usual;
    return { ...entryOf(desk), targetType: desk.kpi.kpiYTDActualType || usual };
  }

  private textOf(problem: EntryProblem | undefined) {
    return problem && this.texts.tv(problem.text, { kpiName: plainText(this.params().kpi.kpiName), ...problem.values });
  }

  private tell(problem: EntryProblem) {
    this.reusableUtils.showToast(this.textOf(problem)!);
    const id = { value: this.shown().valueId, status: 'kpiStatus', comment: 'kpiComment' }[problem.field];
    this.element.querySelector<HTMLElement>(`#${id}`)?.focus();
  }
}
