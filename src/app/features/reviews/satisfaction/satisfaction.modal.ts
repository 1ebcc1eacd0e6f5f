import { Component, computed, inject, input } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { AttachmentRows } from '@ui/files/attachment-rows';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { hasDocument } from '../kit/review.rules';
import type { AppraisalSatisfaction } from '../review.records';

/** What an employee has said of their appraisal, for those who verify it. */
@Component({
  selector: 'appraisal-satisfaction-modal',
  imports: [pageParts, AttachmentRows, StarBar],
  template: `
    @let answer = params().appraisalSatisfactionData;
    <page-header [title]="'satisfactionFeedbackHeader' | tv"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <section class="card stack">
          <star-bar [rate]="answer.satisfactionRating" />
          <p class="typed">{{ answer.comment }}</p>
        </section>
        @if (files().length) {
          <section class="card field">
            <span class="label">{{ 'attachments' | t }}</span>
            <attachment-rows [files]="files()" [load]="download" />
          </section>
        }
      </div>
    </ion-content>
  `,
})
export class AppraisalSatisfactionModal {
  readonly params = input.required<{ appraisalSatisfactionData: AppraisalSatisfaction }>();

  private readonly scorecardProvider = inject(ScorecardProvider);

  protected readonly files = computed(() => {
    const answer = this.params().appraisalSatisfactionData;
    return hasDocument(answer) ? [{ docId: answer.docId!, docName: answer.docName ?? '' }] : [];
  });
  protected readonly download = ({ docId }: { docId: number }) => this.scorecardProvider.downloadFile(docId);
}
