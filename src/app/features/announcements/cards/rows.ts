import { escapeName } from '@core/display/escape';
import { knowTypes as types } from '@core/records/type-codes';
import type { CardTables, KnowRow } from '@ui/cards/card-rows';
import { authorOf, isShare, referenceOf } from '@ui/cards/thread.rules';

const announcement: KnowRow = {
  codes: [types.ANNOUNCEMENT_NOTIFICATION],
  shared: [types.ANNOUNCEMENT_NOTIFICATION_SHARE],
  encodedWords: [types.ANNOUNCEMENT_NOTIFICATION_SHARE],
  head: (thread, tools) => {
    const person = authorOf(thread, tools);
    const isKnown = isShare(thread) || thread.isHRCreated || thread.employee;
    return {
      message: isKnown
        ? `<b>${escapeName(person.displayName ?? '')}</b> ${tools.text('hasShared')}`
        : (thread.description ?? ''),
      person: isKnown ? person : tools.sender(false),
      date: isShare(thread) ? referenceOf<{ createdOn: number }>(thread).createdOn : thread.createdOn,
    };
  },
  body: () => import('./announcement-body').then(m => m.AnnouncementBody),
  pins: true,
  ids: ({ id }) => ({
    title: `announcement_${id}`,
    sharer: `announcementShare_${id}`,
    words: `announcementHubMsg_${id}`,
    commented: `announcementCommentTitle_${id}`,
  }),
};

export const announcementCards: CardTables = { know: [announcement], todo: [] };
