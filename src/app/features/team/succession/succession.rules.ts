import { type NominationDetails, periods } from './succession.operations';

/** The boxes of the grid, from position 1: by rows of falling potential, each with rising performance. */
export const nineBoxGridValues = [
  'Engima',
  'Growth Employee',
  'Leader',
  'Dilemma',
  'Core Employee',
  'High Impact Performer',
  'Under Performer',
  'Effective',
  'Trusted Professional',
];

export const nineBoxLabel = (position = 0): string | undefined => nineBoxGridValues[position - 1];

/** A name or some boxes of the grid: the server takes only one of them at a time. */
export interface Query {
  searchText?: string;
  positions?: number[];
}

const shortestSearch = 3;

/** One or two letters change nothing, and no text at all brings back the whole list. */
export const afterSearch = (query: Query, searchText: string): Query =>
  searchText.length >= shortestSearch ? { searchText } : searchText ? query : {};

/** What is edited of a nomination. A figure and its unit are one answer: they are never put together from two people's. */
export function nominationOf(details: NominationDetails | null | undefined) {
  const { readiness, period, comments } = details ?? {};
  return { readyIn: { readiness, period: period || periods[0] }, comments };
}
