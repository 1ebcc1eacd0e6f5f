/*
 * Describes the cards for meeting and call logs: their type codes, how the head is put together
 * and which body they show. Both use the same body, which tells the two kinds apart by the type of
 * the thread. The heads take all they need from the thread, so neither row has a load step.
 */
import { knowTypes as types } from '@core/records/type-codes';
import type { KnowRow } from '@ui/cards/card-rows';
import { authorOf, dateOf, referenceOf } from '@ui/cards/thread.rules';
import type { CallLog, MeetingLog } from './log.rules';

/**
 * The import sits in a function, so the module is fetched when a body is first asked for.
 */
const logBody = () => import('./log-body').then(m => m.LogBody);

/** What colleagues note about meetings and calls. */
export const logRows: KnowRow[] = [
  {
    codes: [types.MEETING_LOGS_NOTIFICATION],
    shared: [types.MEETING_LOGS_NOTIFICATION_SHARE],
    encodedWords: [types.MEETING_LOGS_NOTIFICATION_SHARE],
    head: (thread, tools) => {
      const { clientName, location } = referenceOf<MeetingLog>(thread);
      // For a share this is the author of the log, named in its reference.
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
