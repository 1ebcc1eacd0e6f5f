import { Component, input } from '@angular/core';
import type { Competency360 } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { Results360 } from '@ui/results-360/results-360';

/** Somebody's latest 360 results, as their supervisor sees them. */
@Component({
  selector: 'feedback-section',
  imports: [Results360, TextPipe],
  template: `
    @if (competencyScorecardView()?.at(0)?.competencyChartDataList?.length) {
      <results-360 [programs]="competencyScorecardView()" [brief]="true" />
    } @else {
      <p id="chartContainer360" class="card small soft">{{ 'No Data' | t }}</p>
    }
  `,
})
export class FeedbackSection {
  readonly competencyScorecardView = input<Competency360[] | null>();
}
