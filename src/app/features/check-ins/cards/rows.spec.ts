import { ana, hubOf, thread, todosOpen } from '../../../../test/cards';
import { checkInCards } from './rows';

const { head, open, todo } = hubOf(checkInCards);

todosOpen(checkInCards, [
  [
    'CHECKINS_REQUEST CHECKINS_REVERTED CHECK_IN_REJECTED_EVENT CHECK_IN_REJECTED_BY_USER_EVENT',
    'CheckInTodoDetailsPage',
    taskData => ({ taskData }),
    'opened',
  ],
  [
    'CHECKINS_REVIEW CHECKINS_REVIEW_BY_EMP',
    'TeamCheckInDetails',
    task => ({ checkInList: {}, threadGroupId: 10, task }),
    'opened',
  ],
]);

it('says of check-ins without an end since when they are', () => {
  expect(todo({ type: 'CHECKINS_REVIEW', programName: 'Growth', startDate: '01-Jan-2026' })).toMatchObject({
    message: 'doOpenCheckInReview employeeName=Me startDate=01-Jan-2026 pgmName=Growth',
    action: 'reviewTeamCheckIns',
  });
});

it('says of a published open check-in no period, and opens it', () => {
  const news = thread('CHECKINS_REVIEW_PUBLISHED', { reference: { programName: 'Growth', checkinsId: 31 } });
  expect(head(news).message).toBe('infoOpenCheckIn supervisor=Ben pgmName=Growth');
  expect(open(news)).toEqual({ page: 'CheckInInfoDetails', params: { checkinsId: 31 } });
});

it.each([
  ['WEEKLY', 'weekly'],
  ['ONCE', 'once'],
  ['HALF_YEARLY', 'half-yearly'],
])('tells how often by the code %s', (frequency, word) => {
  expect(todo({ type: 'CHECKINS_REQUEST', frequency }).message).toContain(`frequency=${word}`);
});

it('names the author of a check-in who is its only person', () => {
  const news = thread('CHECKINS_REVIEW_PUBLISHED', { subEmployee: undefined });
  expect(head(news)).toMatchObject({ message: 'infoOpenCheckIn supervisor=Ana', person: ana });
});
