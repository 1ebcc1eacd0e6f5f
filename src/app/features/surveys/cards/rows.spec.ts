import { hubOf, todosOpen } from '../../../../test/cards';
import { surveyCards } from './rows';

todosOpen(surveyCards, [['SUVEY_FEEDBACK POLL_FEEDBACK', 'SurveyFeedbackDetails', taskData => ({ taskData }), 'opened']]);

it('shows the short name of HR for a survey without a sender', () => {
  expect(hubOf(surveyCards).todo({ type: 'SUVEY_FEEDBACK' }).person).toEqual({ displayName: 'HR', imageUrl: 'HR' });
});
