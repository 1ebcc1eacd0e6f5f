/** A score with one decimal place, as what stands before and behind the point. */
export const scoreParts = (score: number): [whole: string, decimal: string] =>
  (Math.round(score * 10) / 10).toFixed(1).split('.') as [string, string];
