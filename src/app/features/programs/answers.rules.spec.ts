import { readable } from './answers.rules';

it('reads figures also from texts, leaves names and ids as they are, and drops holes', () => {
  const sent = {
    id: '7',
    name: '2030',
    weightage: '40',
    milestoneProgress: [null, { year: '2026', monthlyProgresses: [{ month: '3', planned: '12.5', actual: '' }, null] }],
    budgetBreakdown: { budgets: [{ name: '1', budgetPeriods: [{ seqNum: '1', budgetedAmount: '0', spentAmount: null }] }] },
  };
  expect(readable(sent)).toEqual({
    id: '7',
    name: '2030',
    weightage: 40,
    milestoneProgress: [{ year: 2026, monthlyProgresses: [{ month: 3, planned: 12.5, actual: null }] }],
    budgetBreakdown: { budgets: [{ name: '1', budgetPeriods: [{ seqNum: 1, budgetedAmount: 0, spentAmount: null }] }] },
  });
});
