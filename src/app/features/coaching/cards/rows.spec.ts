/*
 * Runs the coaching cards through the test helpers of the hub and compares heads, tasks and opened
 * pages. The texts come back as their key followed by the values handed over, so one message shows
 * both which key was chosen and what went into it. The sample threads are by Ana, with Ben as the
 * second person and 100 as the date, unless a case sets its own.
 */
import type { HubThread } from '@core/records/hub';
import { ana, hubOf, thread, todosOpen } from '../../../../test/cards';
import { picturesOf } from './coach-in.rules';
import { coachingCards } from './rows';

const { head, open, todo } = hubOf(coachingCards);

todosOpen(coachingCards, [['COACH_IN_TODO', 'ViewCoachin', task => ({ task }), 'offline']]);

it('takes a request of an unknown kind for an invitation', () => {
  // Only COACH_IN_REQUEST has a wording of its own.
  expect(todo({ type: 'COACH_IN_TODO', employee: ana, coachInType: 'SOMETHING_ELSE' })).toMatchObject({
    message: 'coachInInvitation empName=Ana',
    action: 'coachinActionTitle',
  });
});

const people = (...names: string[]) => names.map((displayName, index) => ({ id: index + 1, displayName }));

describe('head of news', () => {
  // Each case has a name, a thread, the loaded summary and the part of the head to compare;
  // undefined stands for a summary not loaded yet. Coach and coached are never among the others,
  // so 3 people leave 1. The share counts the 5 of its reference and not the 2 of the thread,
  // which leaves 3. Of Eva, Finn and Gus the first is named and two are counted.
  it.each<[string, HubThread, unknown, object]>([
    [
      'counts nobody beside coach and coached',
      thread('COACHIN_NOTIFICATION', { participantsCount: 2 }),
      undefined,
      { message: expect.stringMatching(/^hasCoachedInPost .*count=0/), others: 0 },
    ],
    [
      'counts the third on a coaching talk',
      thread('COACHIN_NOTIFICATION', { participantsCount: 3, ccemployee: true }),
      { data: { location: 'Pier 4' } },
      {
        message: 'hasCCCoachedInPostWithCount supervisor=Ana name=Ben count=1 location=Pier 4',
        others: 1,
        location: 'Pier 4',
        date: 100,
      },
    ],
    [
      'reads a shared coaching talk from its source',
      thread('COACHIN_NOTIFICATION_SHARE', {
        participantsCount: 2,
        reference: { createdBy: 'Cem', createdWith: 'Dee', participantsCount: 5 },
      }),
      { data: { createdOn: 60 } },
      { message: 'hasCoachedInPostWithCount supervisor=Cem name=Dee count=3', others: 3, date: 60 },
    ],
    [
      'tells who was asked to coach',
      thread('COACH_IN_RESPONSE', { coachInType: 'CONDUCTED_AS_COACH' }),
      { coachInEmployeesIdentity: people('Eva', 'Finn', 'Gus') },
      { message: 'coachinNotificationResponseAsCoachWithCount empName=Ben inviteeName=Eva count=2' },
    ],
    [
      'tells who invited whom',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_INVITATION' }),
      { coachInEmployeesIdentity: people('Eva') },
      { message: 'coachinNotificationResponseWithoutCount empName=Ana inviteeName=Eva count=0' },
    ],
    [
      'says little of answers that it does not know',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_INVITATION' }),
      { coachInEmployeesIdentity: [] },
      { message: 'coachInInvitation empName=Ana' },
    ],
    [
      'says nothing of answers before they are read',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_REQUEST' }),
      undefined,
      { message: '' },
    ],
    [
      'tells author and date of a shared meeting as it was',
      thread('MEETING_LOGS_NOTIFICATION_SHARE', {
        reference: { createdBy: 'Cem', createdOn: 50, clientName: 'X', location: 'Kiel' },
      }),
      undefined,
      {
        message: '.meetingLogCardTitleMsg empName=Cem clientName=X location=Kiel',
        person: { displayName: 'Cem' },
        date: 50,
        location: 'Kiel',
      },
    ],
    [
      'dates a shared call that does not tell its date',
      thread('CALL_LOGS_NOTIFICATION_SHARE', { reference: { createdBy: 'Cem', contactName: 'X' } }),
      undefined,
      { message: 'callLogCardTitleMsg contactor=Cem contacted=X', date: 100 },
    ],
  ])('%s', (_, news, loaded, expected) => {
    // Compares only the fields that a case lists, so a head may hold more.
    expect(head(news, loaded)).toMatchObject(expected);
  });
});

it('opens the answers to a coach-in', () => {
  const task = thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_REQUEST', coachInId: 33 });
  // The type and the kind of coach-in are handed over beside the task, although the task holds
  // them too.
  const params = { task, coachInType: 'COACH_IN_REQUEST', type: 'COACH_IN_RESPONSE' };
  expect(open(task)).toEqual({ page: 'ViewCoachin', params });
});

it.each([
  [{ ImageUrl: ['/a.png', '/b.png'] }, ['/a.png', '/b.png']],
  [JSON.stringify({ ImageUrl: JSON.stringify(['/a.png']) }), ['/a.png']],
  ['{"ImageUrl"', []],
  [null, []],
])('reads the pictures of a coaching talk from %j', (contentData, pictures) => {
  // The second case is text inside text and has to be parsed twice. Broken text and null give an
  // empty list and throw nothing.
  expect(picturesOf(contentData)).toEqual(pictures);
});
