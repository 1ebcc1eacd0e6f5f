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
