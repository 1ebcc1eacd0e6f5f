import type { HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import type { CardHead, CardTools } from './card-rows';

/** Head of a share: who shared it with whom. The sharer and the one who is named do not count as others. */
export function sharedHead(thread: HubThread, tools: CardTools): CardHead {
  const others = (thread.participantsCount ?? 0) - 2;
  const names = { supervisor: thread.employee?.displayName, name: thread.subEmployee?.displayName };
  return {
    message: others >= 1 ? tools.text('infoSharedWithCount', { ...names, count: others }) : tools.text('infoShared', names),
    person: thread.employee,
    date: thread.createdOn,
    others: Math.max(0, others),
  };
}

/** Who wrote the thread that somebody shared. */
export function sourceAuthor({ reference = {} }: HubThread): Person {
  const { createdBy, createdByImageUrl, employeeId } = reference as Record<string, never>;
  return { displayName: createdBy ?? '', imageUrl: createdByImageUrl, employeeId };
}

/** Name of the colleague who commented last. */
export const lastCommenter = (thread: HubThread): string | undefined =>
  thread.actions?.findLast(action => action.actionType === 'COMMENT')?.displayName;
