/** They come as numbers or as texts, an amount as it was once sent. Texts cannot be added up or compared. */
const figures = new Set([
  ...['year', 'month', 'seqNum', 'maxLength', 'createdOn', 'weightage'],
  ...['planned', 'actual', 'variance', 'currentPlanned', 'currentActual', 'overallPlanned', 'overallActual'],
  ...['onTrack', 'delay', 'offTrack', 'overallBudget', 'budgetedAmount', 'spentAmount'],
]);

function figureOf(text: string) {
  if (!text.trim()) return null;
  return Number.isNaN(Number(text)) ? text : Number(text);
}

/** A record of the server as the pages read it. A `null` in a list is no entry, however deep in a record the list lies. */
export function readable<T>(value: T): T {
  if (Array.isArray(value)) return value.filter(entry => entry !== null).map(readable) as T;
  if (!value || typeof value !== 'object') return value;
  const read = ([name, part]: [string, unknown]) =>
    [name, figures.has(name) && typeof part === 'string' ? figureOf(part) : readable(part)] as const;
  return Object.fromEntries(Object.entries(value).map(read)) as T;
}
