import { cardDate } from '@core/display/display.rules';
import { escapeMarkup } from '@core/display/escape';
import { knowTypes as types } from '@core/records/type-codes';
import type { KnowRow } from '@ui/cards/card-rows';
import type { CallLog, MeetingLog } from './log.rules';
import { isShare, referenceOf } from '../thread.rules';
import { authorOf, dateOf } from './work.rules';

const logBody = () => import('./log-body').then(m => m.LogBody);

/** What colleagues post: announcements, and notes on meetings and calls. */
export const postRows: KnowRow[] = [
  {
    codes: [types.ANNOUNCEMENT_NOTIFICATION],
    shared: [types.ANNOUNCEMENT_NOTIFICATION_SHARE],
    head: (thread, tools) => {
      const person = authorOf(thread, tools);
      const isKnown = isShare(thread) || thread.isHRCreated || thread.employee;
      return {
        message: isKnown
          ? `<b>${escapeMarkup(person.displayName ?? '')}</b> ${tools.text('hasShared')}`
          : (thread.description ?? ''),
        person: isKnown ? person : tools.sender(false),
        date: isShare(thread) ? cardDate(referenceOf<{ createdOn: number }>(thread).createdOn) : thread.createdOn,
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
  },
  {
    codes: [types.MEETING_LOGS_NOTIFICATION],
    shared: [types.MEETING_LOGS_NOTIFICATION_SHARE],
    head: (thread, tools) => {
      const { clientName, location } = referenceOf<MeetingLog>(thread);
      const person = authorOf(thread, tools);
      return {
        message: tools.variantText('meetingLogCardTitleMsg', { empName: person.displayName, clientName, location }),
        person,
        date: dateOf(thread),
        location,
      };
    },
    body: logBody,
    share: { employee: 'own' },
    ids: () => ({ title: 'MeetingLogCard', sharer: 'MeetingLogCard', commented: 'MeetingLogCard' }),
  },
  {
    codes: [types.CALL_LOGS_NOTIFICATION],
    shared: [types.CALL_LOGS_NOTIFICATION_SHARE],
    head: (thread, tools) => {
      const person = authorOf(thread, tools);
      const contacted = referenceOf<CallLog>(thread).contactName;
      const message = tools.text('callLogCardTitleMsg', { contactor: person.displayName, contacted });
      return { message, person, date: dateOf(thread) };
    },
    body: logBody,
    readOnArrival: true,
    share: { employee: 'own' },
    ids: () => ({ title: 'callLogCard', sharer: 'callLogCard', commented: 'callLogCard' }),
  },
];
