import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chatbubbleOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { showComments, showGraph } from '@core/clients/competency.rules';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { ResultCategory } from '@core/records/feedback';
import { Texts } from '@core/texts/texts';
import { pageParts } from '@ui/page/page-parts';
import { CategoryChart } from '@ui/results-360/category-chart';
import type { FullScore } from '@ui/results-360/results.rules';

addIcons({ chatbubbleOutline });

/** The chart of one category, and the way to what the reviewers wrote. */
@Component({
  selector: 'competency-info-scorecard-graph-main',
  imports: [pageParts, CategoryChart],
  template: `
    <page-header [title]="title() || 'resultOrientation'" />
    <ion-content>
      <div class="page">
        @if (hasGraph()) {
          <category-chart class="card" [category]="category()" [height]="450" />
        }
        @if (hasComments()) {
          <button class="button outline full" type="button" (click)="openComments()">
            <ion-icon name="chatbubble-outline" aria-hidden="true" />
            {{ 'feedbackComments' | t }}
          </button>
        } @else if (!hasGraph() || comments.failure()) {
          <list-state [state]="comments.state() === 'ready' ? 'empty' : comments.state()" (retry)="comments.reload()" />
        }
      </div>
    </ion-content>
  `,
})
export class CompetencyInfoScorecardGraphMain {
  readonly params = input.required<FullScore>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);

  protected readonly title = computed(() => plainText(this.params().title));
  protected readonly hasGraph = computed(() => showGraph(this.params().scorecard.showConfigForScoreCommentChart));
  protected readonly category = computed((): ResultCategory => {
    const { title, competencyChartData, competencyChartTitleData, selfScore, selfColor, maxScore } = this.params();
    const titles = (competencyChartTitleData ?? []).map(one => this.translated(one));
    return { categoryName: title, chartData: competencyChartData, titles, selfScore, selfScoreColor: selfColor, maxScore };
  });
  protected readonly comments = latest(this.params, async ({ scorecard: { scorecardId, showConfigForScoreCommentChart } }) =>
    showComments(showConfigForScoreCommentChart) ? this.competencyProvider.ask('getFeedbackCommentsInfo', { scorecardId }) : [],
  );
  protected readonly hasComments = computed(() => !!this.comments.value()?.[0]?.answerComments?.length);

  protected openComments() {
    void this.navigator.push('FeedBackComments', { comments: this.comments.value() });
  }

  /** A title that has no text of its own stays as the company wrote it. */
  private translated(title: string): string {
    const key = String(title).replaceAll(' ', '_').toLowerCase();
    const text = this.texts.tv(key);
    return text === key ? title : text;
  }
}
