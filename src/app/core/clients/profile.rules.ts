import type { OverallScore } from '../records/scores';
import { showNumber } from '../values/typed-numbers';

/** The company may keep its people's scores to itself. */
export const shownScores = (scores: OverallScore | undefined) => (scores?.showScore === false ? undefined : scores);

/** What a small gauge shows: its filling in per cent, its colour and the text in the middle. */
export interface ScoreGauge {
  status: number;
  color?: string;
  title: string;
}

const gauge = (score?: string | number, percentage = 0, color?: string): ScoreGauge | undefined =>
  score === undefined || score === null
    ? undefined
    : { status: Math.round(percentage), color, title: showNumber(score) || '-' };

/** Nothing where there is no score to show. */
export const ownGauge = (s: OverallScore) => gauge(s.myScore, s.myScorePercentage, s.myScoreColor);
export const teamGauge = (s: OverallScore) => gauge(s.teamScore, s.teamScorePercentage, s.teamScoreColor);
