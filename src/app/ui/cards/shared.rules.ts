import { cardDate } from '@core/display/display.rules';
import { escapeMarkup } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import type { CardHead, CardTools, KnowRow } from './card-rows';

/** Head of a share: who shared it with whom. The sharer and the one who is named do not count as others. */
export function sharedHead(thread: HubThread, tools: CardTools): CardHead {
  const others = (thread.participantsCount ?? 0) - 2;
  const names = { supervisor: thread.employee?.displayName, name: thread.subEmployee?.displayName };
  return {
    message: others >= 1 ? tools.text('infoSharedWithCount', { ...names, count: others }) : tools.text('infoShared', names),
    person: thread.employee,
    date: thread.createdOn,
    others: Math.max(0, others),
    isShareHead: true,
  };
}

/** Nobody is named on a share that allows nothing. */
export const sharerOfActive = (head: CardHead, { actionList }: HubThread): CardHead =>
  actionList?.length ? head : { ...head, message: '', others: 0 };

/** Who wrote the thread that somebody shared. */
export function sourceAuthor({ reference }: HubThread): Person {
  const { createdBy, createdByImageUrl, employeeId } = (reference ?? {}) as Record<string, never>;
  return { displayName: createdBy ?? '', imageUrl: createdByImageUrl, employeeId };
}

/** Name of the colleague who commented last. */
export const lastCommenter = (thread: HubThread): string | undefined =>
  thread.actions?.findLast(action => action.actionType === 'COMMENT')?.displayName;

/** What the page for sharing wants to know of a card. Its title ends as the head does: with the others and the place. */
export function shareParams(thread: HubThread, row: KnowRow, head: CardHead, text: CardTools['text'], htmlElement?: string) {
  const others = head.others ? ` ${head.others} ${text('others')}` : '';
  const place = head.location ? ` ${text('at')} ${escapeMarkup(String(head.location))}` : '';
  const { employee, date } = row.share ?? {};
  return {
    threadId: thread.id,
    employeeId: (employee === 'own' && (thread.reference?.['employeeId'] as number)) || -999,
    cardTitle: {
      cardDateData: cardDate(date === 'share' ? thread.createdOn : head.date),
      cardMessageData: `${head.message}${others}${place}${others && '.'}`,
      iconSrc: head.person?.imageUrl,
    },
    htmlElement,
  };
}
