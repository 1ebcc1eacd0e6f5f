import type { Competency360, ResultCategory } from '@core/records/feedback';

/** What `CompetencyInfoScorecardGraphMain` takes to show a category. */
export const fullScoreOf = (scorecard: Competency360, category: ResultCategory, empId?: number) => ({
  scorecard,
  competencyChartData: category.chartData,
  selfScore: category.selfScore,
  selfColor: category.selfScoreColor,
  title: category.categoryName,
  competencyChartTitleData: category.titles,
  maxScore: category.maxScore,
  programID: scorecard.programID ?? scorecard.programId,
  empId,
});

export type FullScore = ReturnType<typeof fullScoreOf>;

/** With scores alone there is nothing behind a category. */
export const hasFullScore = ({ showConfigForScoreCommentChart }: Competency360) => showConfigForScoreCommentChart !== 'SCORE';
