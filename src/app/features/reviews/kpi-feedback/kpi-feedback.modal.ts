import { Component, computed, inject, input, signal } from '@angular/core';
import { formatDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { Kpi } from '@core/records/scorecard';
import { AttachmentField } from '@ui/forms/attachment-field';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';
import { KpiDocument } from '@ui/kpi/kpi-document';
import { KpiList } from '@ui/kpi/kpi-list';
import { KpiValue } from '@ui/kpi/kpi-value';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { hasDocument, isMissing } from '../kit/review.rules';
import { PerformanceProvider } from '../performance.provider';
import type { KpisForFeedback, SubmittedKpiFeedback } from './kpi-feedback.records';
import { actualKind, feedbackListOptions, withChildren } from './kpi-feedback.rules';

interface FeedbackModalParams {
  kpi: Kpi;
  /** The feedback is read, not given. It comes as `kpiList` then. */
  thingsToKnow?: boolean;
  kpiList?: SubmittedKpiFeedback;
  emp?: { employeeId: number };
  programId?: number;
  kpiListData?: KpisForFeedback;
}

/** A colleague's stars, actual, comment and file for one KPI. */
@Component({
  selector: 'kpi-feedback-review-modal',
  imports: [pageParts, AttachmentField, FigurePipe, KpiDocument, KpiList, KpiValue, StarBar, TextInput],
  templateUrl: './kpi-feedback.modal.html',
  styles: `
    .stars {
      justify-content: space-between;
      min-height: var(--target);
    }
  `,
})
export class KpiFeedbackReviewModal {
  readonly params = input.required<FeedbackModalParams>();
  readonly closeWith = closer<{ flag: true }>();

  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  /** Goes with the modal, and stays when the system ends the app behind the choice of a file. */
  protected readonly feedback = signal({ rating: 0, actual: '', comments: '' });
  protected readonly attachments = signal<Attachment[]>([]);

  protected readonly listOptions = feedbackListOptions;
  protected readonly oneDocument = computed((): AttachmentOptions => {
    const { kpiId } = this.params().kpi;
    return {
      from: ['document'],
      most: 1,
      button: { id: `kpiFeedbackAttach${kpiId}`, iconId: `kpiFeedbackAttachIcon${kpiId}` },
      whenFull: 'hidden',
      rowIds: () => ({ remove: 'kpiFeedbackAttach_0' }),
    };
  });
  protected readonly shown = computed(() => {
    const { kpi, kpiList = {}, kpiListData } = this.params();
    const kind = actualKind(kpi);
    return {
      groups: withChildren(kpi),
      // Whoever is asked may say what they think was reached, also where the employee cannot.
      entered: { ...kpi, canEnterActual: true },
      kind,
      limits: { from: kpiListData?.startDate, until: today(), places: Infinity },
      hasDocument: hasDocument(kpi),
      actual: isMissing(kpiList.actual) ? undefined : kind === 'date' ? formatDay(String(kpiList.actual)) : kpiList.actual,
      file: hasDocument(kpiList) ? { docId: kpiList.docId, docName: kpiList.fileName } : undefined,
      fileName: kpiList.fileName,
    };
  });

  protected readonly downloadFile = (docId: number) => this.performanceProvider.downloadFile(docId);
  protected readonly documentIds = () => {
    const id = (part: string) => `approveScorecardReviewDetails${part}_${this.params().kpi.kpiId}`;
    return { name: id('DocName'), open: id('ViewIcon'), download: id('ConfirmIcon') };
  };

  constructor() {
    const name = () => (this.params().thingsToKnow ? undefined : `kpi feedback ${this.params().kpi.kpiId}`);
    inject(Drafts).keep(name, this.feedback);
  }

  protected change(change: Partial<ReturnType<typeof this.feedback>>) {
    this.feedback.update(feedback => ({ ...feedback, ...change }));
  }

  /** The supervisor is shown no feedback that has no stars. */
  protected save() {
    const { kpi, emp, programId } = this.params();
    const { rating: starRating, actual, comments } = this.feedback();
    if (!starRating) return this.reusableUtils.showToast('pleaseGiveStars');
    const feedback = {
      ...{ kpiId: kpi.kpiId, employeeId: emp!.employeeId, starRating, actual },
      ...{ comments: comments || null, attachment: this.attachments()[0] ?? null },
    };
    const told = { tellHub: true, toast: 'CommentAddedSuccess' };
    return this.closeWith.after(() => this.performanceProvider.saveKpiFeedback(feedback, programId!), told, { flag: true });
  }
}
