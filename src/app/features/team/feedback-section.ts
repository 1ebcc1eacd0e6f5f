import { Component, computed, input, signal } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { CategoryChart } from '@ui/results-360/category-chart';
import { CategoryScores } from '@ui/results-360/category-scores';
import type { CategoryView } from './succession/succession.operations';

/** Somebody's latest 360 results, as their supervisor sees them: with all scores, whatever the program shows to others. */
@Component({
  selector: 'feedback-section',
  imports: [CategoryChart, CategoryScores, TextPipe],
  host: { class: 'stack' },
  template: `
    @if (category(); as category) {
      <section class="card flush">
        <category-scores
          [result]="competencyScorecardView()![0]"
          [chosen]="categoryIndex()"
          [isScored]="true"
          (open)="categoryIndex.set($event.index)"
        />
      </section>
      @if (category.chartData?.length) {
        <category-chart id="chartContainer360" class="card" [category]="category" />
      }
    } @else {
      <p id="chartContainer360" class="card small soft">{{ 'No Data' | t }}</p>
    }
  `,
})
export class FeedbackSection {
  readonly competencyScorecardView = input<CategoryView[] | null>();

  protected readonly categoryIndex = signal(0);
  protected readonly category = computed(() =>
    this.competencyScorecardView()?.at(0)?.competencyChartDataList?.at(this.categoryIndex()),
  );
}
