import { Component, computed, inject, input, linkedSignal, model } from '@angular/core';
import { chatbubbleOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { showComments, showGraph } from '@core/clients/competency.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import type { Competency360 } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { ListState } from '../lists/list-state';
import { CategoryChart } from './category-chart';
import { CategoryScores } from './category-scores';
import { ResultHead } from './result-head';

addIcons({ chatbubbleOutline });

/** Somebody's 360 results inside another page: one program at a time, with the chart of the chosen category. */
@Component({
  selector: 'results-360',
  imports: [CategoryChart, CategoryScores, IonIcon, ListState, ResultHead, TextPipe],
  host: { class: 'stack' },
  templateUrl: './results-360.html',
})
export class Results360 {
  readonly programs = input.required<Competency360[] | null | undefined>();
  /** Place of the program that is shown. A page that binds it keeps the choice while its segments change. */
  readonly myIndex = model(0);
  /** In which the report can be had. */
  readonly formats = input<('PDF' | 'EXCEL')[]>([]);

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly showGraph = showGraph;
  protected readonly showComments = showComments;
  protected readonly competencyDetails = computed(() => this.programs()?.at(this.myIndex()) ?? this.programs()?.at(0));
  private readonly scorecardId = computed(() => this.competencyDetails()?.scorecardId);
  protected readonly categoryIndex = linkedSignal({ source: this.scorecardId, computation: () => 0 });
  protected readonly category = computed(() => this.competencyDetails()?.competencyChartDataList?.at(this.categoryIndex()));

  protected async getFeedbackComments({ scorecardId }: Competency360) {
    const comments = await this.reusableUtils.during(() =>
      this.competencyProvider.ask('getFeedbackCommentsInfo', { scorecardId }),
    );
    await this.navigator.push('FeedBackComments', { comments, '360': true });
  }
}
