import type { HubTask } from '@core/records/hub';
import { ana, ben, hubOf, thread, todosOpen } from '../../../../test/cards';
import { goalCards } from './rows';

const { open, todo } = hubOf(goalCards);
const group = { threadGroupId: 10 };

todosOpen(goalCards, [
  ['UPDATE_PERFORMANCE', 'UpdatePerformanceDetails', () => group, 'opened'],
  ['PUSH_KPI_WIDGET', 'PushKpi', () => group, 'opened'],
  [
    'UPDATE_SCORECARD UPDATE_REJECTED_SCORECARD HR_REVERT_UPDATE_SCORECARD',
    'UpdateScorecardPage',
    taskData => ({ ...group, taskData }),
    'opened',
  ],
  [
    'VERIFY_SCORECARD HR_REVERT_VERIFY_SCORECARD',
    'ApproveScorecardSubordinateList',
    () => ({ ...group, page: 'Verify_Scorecard' }),
    'opened offline',
  ],
  [
    'APPROVE_SCORECARD HR_REVERT_APPROVE_SCORECARD VERIFIER_REJECTED_TO_APPROVER',
    'ApproveScorecardSubordinateList',
    () => group,
    'opened',
  ],
]);

it('opens the goals that came back', () => {
  const target = { page: 'UpdateScorecardPage', params: { scorecardId: 32 } };
  expect(open(thread('SCORECARD_REJECTED_INFO', { reference: { scorecardId: 32 } }))).toEqual(target);
});

it.each<[string, Partial<HubTask> & { type: string }, message: string, action: string]>([
  [
    'goals to verify in two programs, worded alike in all variants',
    { type: 'VERIFY_SCORECARD', programName: 'Growth', programCount: 2, userInfoList: [ana, ben] },
    'verifyScorecardHubTitleWithCount employee=Ana programName=Growth count=1',
    '.verifyScorecardHubCardMessage',
  ],
  [
    'goals of one person that HR gives back to the verifier',
    { type: 'HR_REVERT_VERIFY_SCORECARD', isHRCreated: true, userInfoList: [ben] },
    '.hrVerifyScorecardHubTitle hr=Company HR empName1=Ben count=0',
    '.verifyScorecardHubCardMessageSingleBody',
  ],
])('%s', (_, task, message, action) => {
  expect(todo(task)).toMatchObject({ message, action });
});

it('shows the signed-in employee who is asked for results', () => {
  const person = { displayName: 'Ana', imageUrl: 'me.png' };
  expect(todo({ type: 'UPDATE_PERFORMANCE', employee: ana }).person).toEqual(person);
});
