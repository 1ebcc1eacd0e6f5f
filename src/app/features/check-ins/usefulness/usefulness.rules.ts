/*
 * Checks a rating and turns it into its stored form and back. The stored reasons are the JSON text
 * of a list with one small record for each reason, its name being the key. They count with one
 * star only, both when written and when read.
 */
import type { UsefulnessAnswer } from '../check-in.records';

export interface UsefulnessReason {
  id: number;
  /** Also the key under which the reason is stored, and so the same in every language. */
  itemName: string;
  isChecked?: boolean;
}

export const otherReason: UsefulnessReason = { id: 6, itemName: 'Other' };

export const reasons: UsefulnessReason[] = [
  { id: 1, itemName: 'Time not sufficient' },
  { id: 2, itemName: 'It was more of an update than feedback' },
  { id: 3, itemName: 'My point of view was not heard' },
  { id: 4, itemName: 'The manager was not interested' },
  { id: 5, itemName: 'The Manager was distracted' },
  otherReason,
];

/** How useful somebody found a check-in. Reasons count only with one star. */
export interface Usefulness {
  rating: number;
  selectedItems: UsefulnessReason[];
  othersReason: string;
}

/** A draft that comes back from the phone holds copies of the reasons. */
export const isAmong = (chosen: UsefulnessReason[], { id }: UsefulnessReason) => chosen.some(reason => reason.id === id);

export const notRated: Usefulness = { rating: 0, selectedItems: [], othersReason: '' };

/** Text key of what is missing. */
export function validateFeedBackRating({ rating, selectedItems, othersReason }: Usefulness): string | undefined {
  if (!rating) return 'chooseFeedbackRating';
  // From two stars on no reason is asked for, even if some are still selected.
  if (rating > 1) return undefined;
  if (!selectedItems.length) return 'pleaseSelectReason';
  return isAmong(selectedItems, otherReason) && !othersReason.trim() ? 'pleaseEnterReason' : undefined;
}

export function writeUsefulness({ rating, selectedItems, othersReason }: Usefulness): UsefulnessAnswer {
  const list = reasons.map(reason => {
    // "Other" stores its text in place of a yes. One star with only the first reason gives "yes"
    // under "Time not sufficient", "no" under the next four and an empty text under "Other".
    const [yes, no] = reason === otherReason ? [othersReason, ''] : ['yes', 'no'];
    return { [reason.itemName]: rating === 1 && isAmong(selectedItems, reason) ? yes : no };
  });
  return { feedbackStarRating: rating, feedbackResponse: JSON.stringify(list) };
}

export function readUsefulness({ feedbackStarRating, feedbackResponse }: UsefulnessAnswer): Usefulness {
  const rating = Number(feedbackStarRating ?? 0);
  const saved = rating === 1 ? savedReasons(feedbackResponse) : {};
  const othersReason = String(saved[otherReason.itemName] ?? '');
  // "Other" has no yes to look for, so a text that is not empty marks it as chosen.
  const isChosen = (reason: UsefulnessReason) => (reason === otherReason ? !!othersReason : saved[reason.itemName] === 'yes');
  return { rating, selectedItems: reasons.filter(isChosen), othersReason };
}

function savedReasons(text?: string | null): Record<string, unknown> {
  try {
    // Merges the small records into one. A missing text counts as an empty list, and text that
    // cannot be parsed or spread ends in the catch as no reasons.
    return Object.assign({}, ...JSON.parse(text ?? '[]'));
  } catch {
    return {};
  }
}
