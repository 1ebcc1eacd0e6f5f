import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import { AttachmentRows } from '@ui/files/attachment-rows';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { type KpiParams, ReviewKpiForm } from '../kit/kpi/review-kpi-form';
import { hasDocument } from '../kit/review.rules';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

/** The supervisor's value and comment for one KPI, above what colleagues have said of it. Closes with the KPI once saved. */
@Component({
  selector: 'performance-review-kpi-modal',
  imports: [pageParts, AttachmentRows, Markup, PersonAvatar, ReviewKpiForm, StarBar],
  templateUrl: './review-kpi.modal.html',
  styles: '.line { align-items: flex-start; overflow-wrap: anywhere; } star-bar { align-self: flex-start; }',
})
export class PerformanceReviewKPIModal {
  readonly params = input.required<KpiParams>();
  readonly closeWith = closer<ReviewKpi>();

  private readonly performanceProvider = inject(PerformanceProvider);

  protected readonly feedback = latest(this.params, ({ kpi }) => this.performanceProvider.getKPIFeedback(kpi.kpiId));
  protected readonly kpiFeedback = computed(() =>
    (this.feedback.value() || [])
      .filter(({ rating }) => rating)
      .map(entry => ({ ...entry, files: hasDocument(entry) ? [{ docId: entry.docId!, docName: entry.fileName ?? '' }] : [] })),
  );
  protected readonly download = ({ docId }: { docId: number | string }) => this.performanceProvider.downloadFile(docId);
}
