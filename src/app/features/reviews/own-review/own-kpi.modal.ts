import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import { TextPipe } from '@core/texts/texts';
import { AttachmentField } from '@ui/forms/attachment-field';
import { type KpiParams, ReviewKpiForm } from '../kit/kpi/review-kpi-form';
import { hasDocument } from '../kit/review.rules';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

/** The employee's actual, comment and document for one KPI. A system KPI takes only the document, and that at once. */
@Component({
  selector: 'submit-scorecard-review-kpi-modal',
  imports: [AttachmentField, ReviewKpiForm, TextPipe],
  template: `
    <review-kpi-form writer="employee" [params]="params()" [ids]="ids()" [closeWith]="closeWith">
      @if (params().kpi.isSystemKpi) {
        <section class="card">
          <div class="field">
            <span class="label" [class.mandatory]="params().scorecard.systemKpiAttachmentMandatory">{{
              'attachment' | t
            }}</span>
            <attachment-field [options]="attaching()" [files]="files()" />
          </div>
        </section>
      }
    </review-kpi-form>
  `,
})
export class SubmitScorecardReviewDetailsKPIModal {
  readonly params = input.required<KpiParams>();
  readonly closeWith = closer<ReviewKpi>();

  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly ids = computed(() => {
    const { kpiId } = this.params().kpi;
    const [own, shared] = ['submitscorecardReviewDetails', 'updatePerformanceDetails'];
    return {
      ...{ score: `${own}CurrAvchivement_${kpiId}`, bar: `${own}Perc_${kpiId}`, save: `${own}Info_${kpiId}` },
      ...{
        value: `${own}Actual_${kpiId}`,
        day: `${own}DateTime_${kpiId}`,
        attach: `${own}Bttn_${kpiId}`,
        attachIcon: `${own}Icon_${kpiId}`,
      },
      ...{
        open: `${shared}ViewIcon_${kpiId}`,
        download: `${shared}ConfirmIcon_${kpiId}`,
        remove: `${shared}RemoveIcon_${kpiId}`,
      },
    };
  });
  protected readonly files = linkedSignal((): Attachment[] => {
    const { kpi } = this.params();
    return kpi.docName ? [{ id: hasDocument(kpi) ? kpi.docId! : undefined, docName: kpi.docName, docType: '' }] : [];
  });
  protected readonly attaching = computed((): AttachmentOptions => ({
    from: ['document'],
    most: 1,
    types: ['doc', 'docx', 'pdf', 'jpg', 'jpeg', 'png'],
    button: { id: this.ids().attach, iconId: this.ids().attachIcon },
    whenFull: 'hidden',
    rowIds: this.ids,
    load: ({ id }) => this.performanceProvider.downloadFile(id!),
    now: { add: ([file]) => this.saveAttachmentDetails(file), remove: () => this.saveAttachmentDetails() },
  }));

  /** Without a file, takes away the one that is there. */
  private async saveAttachmentDetails(file?: Attachment) {
    const { kpi, scorecard } = this.params();
    const answer = await this.performanceProvider.saveSystemKpiAttachment({
      ...{ snapshotId: scorecard.snapshotId, scorecardId: scorecard.scorecardId, kpiId: kpi.kpiId, docId: null },
      ...{ docName: file?.docName ?? null, docType: file?.docType ?? null, kpiDocument: file?.document ?? null },
    });
    const stored = answer?.attachment;
    if (!file) this.files.set([]);
    else if (stored) this.files.set([{ docName: `${stored.docName}.${stored.docType}`, docType: stored.docType }]);
  }
}
