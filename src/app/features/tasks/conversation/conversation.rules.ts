import type { Conversation, TaskComment } from '../task.records';

export interface DayGroup {
  date: string;
  commentsArray: TaskComment[];
}

/** The oldest message first, and what the user has written since at the end of today. */
export function daysOf(conversation: Conversation | undefined, written: TaskComment[]): DayGroup[] {
  const days = Object.entries(conversation ?? {})
    .map(([date, messages]) => ({ date, commentsArray: (messages ?? []).filter(Boolean).reverse() }))
    .reverse();
  const today = days.find(({ date }) => date === 'Today');
  if (today) today.commentsArray.push(...written);
  else if (written.length) days.push({ date: 'Today', commentsArray: written });
  return days;
}
