import { formatDay } from '@core/dates/days';
import { formatMoment } from '@core/dates/moments';
import type { CoachIn } from '@core/records/coach-in';
import { fieldLabels } from '../coaching.records';

const texts = ['description', 'goals', 'reality', 'options', 'objective', 'challenges', 'willAndWay', 'nextAction'] as const;

/** What has been written down about a talk, each with the text key of its label. */
export function notesOf(talk: CoachIn): { label: string; text: string }[] {
  const notes = [...texts.map(name => [name, talk[name]]), ['taskDueDate', formatDay(talk.taskDueDate)]];
  return notes.flatMap(([name, text]) => (text ? { label: fieldLabels[name!] ?? name!, text } : []));
}

export function whenOf({ startTime, endTime }: CoachIn): string {
  const start = formatMoment(startTime, 'DD MMM YYYY, h:mm A');
  return start && [start, formatMoment(endTime, 'h:mm A')].filter(Boolean).join(' – ');
}
