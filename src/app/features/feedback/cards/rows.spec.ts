import { hubOf, thread, todosOpen } from '../../../../test/cards';
import { feedbackCards } from './rows';

const { head, open } = hubOf(feedbackCards);

todosOpen(feedbackCards, [
  ['INVITE_FEEDBACK', 'SubordinateInvitationInfo', ({ type }) => ({ threadGroupId: 10, threadType: type }), 'shown'],
  [
    'INVITE_FEEDBACK_SELF INVITE_FEEDBACK_PARTIAL',
    'AddInvitee',
    ({ type }) => ({ subordinateId: 7, programId: 5, scorecardId: 6, threadType: type }),
    'opened',
  ],
  ['PROVIDE_FEEDBACK PROVIDE_FEEDBACK_MANDATORY', 'ApproveInvitees', taskData => ({ taskData }), 'opened'],
]);

it('tells whom the feedback of colleagues is about, and opens who answered', () => {
  const news = thread('COMPETENCY_FEEDBACK_PROVIDED');
  expect(head(news).message).toContain('name=Ana');
  expect(open(news)).toEqual({ page: 'FeedbackEmployeeListPage', params: { task: news, markAsRead: true } });
});

it('opens shared results', () => {
  const target = { page: 'CompetencySnapshotPage', params: { isPush: true, threadId: 5 } };
  expect(open(thread('PUBLISHED_COMPETENCY_SHARE'))).toEqual(target);
});
