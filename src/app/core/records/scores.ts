import type { Person } from './people';

/** How an employee and their team stand over all. Percentages fill bars and gauges. */
export interface OverallScore {
  showScore: boolean;
  myScore?: string | number;
  myScorePercentage?: number;
  myScoreColor?: string;
  ratingLabel?: string;
  teamScore?: string | number;
  teamScorePercentage?: number;
  teamScoreColor?: string;
}

/** One of the ratings of a year. */
export interface AnnualScore {
  annualScoreRating: string | number;
  annualScoreRatingColor: string;
  annualScoreLabel: string;
}

export interface TeamMember extends Person {
  employeeId: number;
  /** A number, or words where there is a `ratingLabel`. */
  score?: string | number;
  scoreColor?: string;
  ratingLabel?: string | boolean;
}
