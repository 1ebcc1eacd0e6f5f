import { Component, inject, input } from '@angular/core';
import { downloadOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { formatDay } from '@core/dates/days';
import { addIcons, IonIcon } from '@core/ionic';
import type { Competency360 } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { Downloads } from '../files/downloads';

addIcons({ downloadOutline });

/** Name and period of a program's results, and the way to its report. */
@Component({
  selector: 'result-head',
  imports: [IonIcon, TextPipe],
  host: { class: 'row' },
  template: `
    <div class="grow">
      <h2>{{ result().scorecardName }}</h2>
      @if (result().startDate && result().endDate) {
        <p class="small soft">
          <bdi>{{ formatDay(result().startDate) | t }}</bdi> {{ 'to' | t }} <bdi>{{ formatDay(result().endDate) | t }}</bdi>
        </p>
      }
    </div>
    @if (formats().length) {
      <button class="icon-button" type="button" [attr.aria-label]="'Download' | t" (click)="download360Feedback()">
        <ion-icon name="download-outline" aria-hidden="true" />
      </button>
    }
  `,
  styles: ':host { padding-block: calc(3 * var(--step)); border-bottom: 1px solid var(--line); }',
})
export class ResultHead {
  readonly result = input.required<Competency360>();
  readonly formats = input<('PDF' | 'EXCEL')[]>([]);

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly downloads = inject(Downloads);

  /** Reviews have them as days, the results themselves in words. */
  protected readonly formatDay = formatDay;

  protected download360Feedback() {
    return this.downloads.downloadReport(this.formats(), format =>
      this.competencyProvider.downloadFileByScorecard(format, this.result().scorecardId),
    );
  }
}
