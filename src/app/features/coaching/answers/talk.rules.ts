import { formatDay } from '@core/dates/days';
import { formatMoment } from '@core/dates/moments';
import type { CoachInDetails } from '@core/records/coach-in';
import { picturesOf } from '../cards/coach-in.rules';
import { fieldLabels } from '../coaching.records';

const usual = ['description', 'goals', 'reality', 'options', 'objective', 'challenges', 'willAndWay', 'nextAction'];
/** These have places of their own. A stored talk can hold its pictures as text as well. */
const elsewhere = ['title', 'location', 'lattitude', 'latitude', 'longitude', 'contentData'];

/** What has been written down about a talk, each with the text key of its label: also under a company's own headings. */
export function notesOf({ data: stored, taskDueDate }: CoachInDetails): { label: string; text: string }[] {
  const data = stored ?? {};
  const own = Object.keys(data).filter(name => ![...usual, ...elsewhere].includes(name));
  const notes = [...[...usual, ...own].map(name => [name, data[name]]), ['taskDueDate', formatDay(taskDueDate)]];
  return notes.flatMap(([name, text]) =>
    text && typeof text === 'string' ? { label: fieldLabels[name as string] ?? (name as string), text } : [],
  );
}

/** Some servers give them as the hub's posts have them, inside the stored talk. */
export const picturesIn = ({ attachmentList, data }: CoachInDetails): string[] =>
  attachmentList?.length ? attachmentList : picturesOf(data?.['contentData']);

export function whenOf({ startTime, endTime }: CoachInDetails): string {
  const start = formatMoment(startTime, 'DD MMM YYYY, h:mm A');
  return start && [start, formatMoment(endTime, 'h:mm A')].filter(Boolean).join(' – ');
}
