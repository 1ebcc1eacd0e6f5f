import { Component, computed, inject, input, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { Competency360, ResultCategory } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { CategoryScores } from '@ui/results-360/category-scores';
import { ResultHead } from '@ui/results-360/result-head';
import { fullScoreOf, hasFullScore } from '@ui/results-360/results.rules';

const shortForm = 2;

/** The results of one 360 program, by category. */
@Component({
  selector: 'competency-program-info',
  imports: [CategoryScores, ResultHead, TextPipe],
  host: { class: 'card flush' },
  template: `
    <result-head [result]="taskData()" [formats]="['PDF', 'EXCEL']" />
    <category-scores
      [result]="taskData()"
      [most]="most()"
      [ids]="ids"
      [canOpen]="canOpen()"
      (open)="openCompetencyFullScore($event.category)"
    />
    @if (hasMore()) {
      <button
        class="button clear full"
        type="button"
        [id]="(isOn() ? 'competencyInfoScorecardMoreBtn_' : 'competencyInfoScorecardlessBtn_') + taskData().id"
        (click)="isOn.set(!isOn())"
      >
        {{ (isOn() ? 'moreInfo' : 'less') | t }}
      </button>
    }
  `,
})
export class CompetencyProgramInfo {
  readonly taskData = input.required<Competency360>();
  readonly empId = input<number>();

  private readonly navigator = inject(Navigator);

  /** Only the first categories are shown. */
  protected readonly isOn = signal(true);
  protected readonly most = computed(() => (this.isOn() ? shortForm : undefined));
  protected readonly hasMore = computed(() => (this.taskData().competencyChartDataList?.length ?? 0) > shortForm);
  protected readonly canOpen = computed(() => hasFullScore(this.taskData()));

  protected readonly ids = (index: number) => ({
    row: `competencyInfoScorecardFullScore_${this.taskData().id}_${index}`,
    name: `competencyInfoScorecardCatName_${this.taskData().id}_${index}`,
    score: `competencyInfoScorecardFullScorePercent_${this.taskData().id}_${index}`,
  });

  protected openCompetencyFullScore(category: ResultCategory) {
    return this.navigator.push('CompetencyInfoScorecardGraphMain', fullScoreOf(this.taskData(), category, this.empId()));
  }
}
