import { changedDateProblem, datesProblem, newMission, payloadOf, rewardsProblem } from './create.rules';

const dates = { startDate: '2031-03-10', applicationDueDate: '2031-03-15', endDate: '2031-03-20' };

it.each([
  [{ startDate: '2031-03-21' }, false, 'startDateErrMsg1', 'endDateErrMsg'],
  [{ startDate: '2031-03-16' }, false, 'startDateErrMsg2', 'dueDateErrMsg'],
  [{ startDate: '2031-03-16' }, true, undefined, undefined],
  [{ endDate: '2031-03-09' }, true, 'endDateErrMsg1', 'endDateErrMsg'],
  [{ endDate: '2031-03-14' }, false, 'endDateErrMsg2', 'dueDateErrMsg'],
  [{ applicationDueDate: '2031-03-09' }, false, 'dueDateErrMsg1', 'dueDateErrMsg'],
  [{ applicationDueDate: '2031-03-21' }, false, 'dueDateErrMsg2', 'dueDateErrMsg'],
  [{ startDate: '2031-03-15', endDate: '2031-03-15' }, false, undefined, undefined],
])('%o, private %s: says %s at once, and %s on going on', (change, isPrivate, atOnce, goingOn) => {
  expect(changedDateProblem(dates, { ...dates, ...change }, isPrivate)).toBe(atOnce);
  expect(datesProblem({ ...dates, ...change }, isPrivate)).toBe(goingOn);
});

it('does not repeat itself while something else is typed', () => {
  const wrong = { ...dates, endDate: '2031-03-01' };
  expect(changedDateProblem(wrong, wrong, false)).toBeUndefined();
});

it.each([
  [{ name: 'Points', min: '9', max: '10' }, undefined],
  [{ name: 'Points', min: '0', max: '' }, 'rewardIncomplete'],
  [{ name: 'Points', min: '10', max: '9' }, 'rewardMinAboveMax'],
])('judges the reward %o', (reward, problem) => expect(rewardsProblem([reward])).toBe(problem));

it('sends nothing of a public mission once it has become private', () => {
  const rewards = [{ name: 'Points', min: '9', max: '10' }];
  const draft = { ...newMission('2031-03-10', false), rewards };
  expect(payloadOf(draft, [7])).toMatchObject({
    ...{ missionType: 'PUBLIC', applicationDueDate: '2031-03-10', rewards },
    ...{ employeesToBeInvited: [7], employeesToBeAdded: [] },
  });
  const payload = payloadOf({ ...draft, privateKpi: true }, [7]);
  expect(payload).toMatchObject({ missionType: 'PRIVATE', rewards: [], employeesToBeInvited: [], employeesToBeAdded: [7] });
  expect(payload).not.toHaveProperty('applicationDueDate');
});
