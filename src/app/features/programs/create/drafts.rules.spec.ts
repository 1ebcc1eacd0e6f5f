import { describe, expect, it } from 'vitest';
import { withoutRow } from '@core/values/rows';
import { areTooLarge } from '../comments/uploads.rules';
import { type BudgetDraft, newBudget, newPlan, plannedProblem, validateDates, withinDates } from './drafts.rules';
import { firstFields, hasTexts, secondFields } from './template.rules';

const dates = (start: string, end: string) => ({ plannedStartDate: `2025-${start}`, plannedEndDate: `2025-${end}` });
const [outside, reversed, unnamed] = [
  'initiativeDateshouldNotExceedProgramDates',
  'StartDateshouldbelessthanEndDate',
  'PleaseEnterMandatorydetails!',
];

describe('the first step', () => {
  const program = { plannedStartDate: '2025-02-01T00:00:00Z', plannedEndDate: '2025-11-30T00:00:00Z' };

  it.each([
    ['02-01', '11-30', []],
    ['03-01', '03-01', []],
    ['03-01', '02-28', [reversed]],
    ['03-01', '12-01', [outside]],
    ['01-20', '01-10', [outside, reversed]],
  ])('of an initiative from %s to %s', (start, end, problems) =>
    expect(validateDates({ ...dates(start, end), budgets: [] }, program)).toEqual(problems),
  );

  it('of a program looks at the names of budgets once the dates are right', () => {
    const budgets = [newBudget([])];
    expect(validateDates({ ...dates('03-01', '02-01'), budgets })).toEqual([reversed]);
    expect(validateDates({ ...dates('03-01', '03-01'), budgets })).toEqual([unnamed]);
  });

  it('gives a new budget the id and the type that are free', () => {
    const first = newBudget([]);
    const second: BudgetDraft = newBudget([first]);
    expect([first, second, newBudget([second])].map(({ id, budgetType }) => id + budgetType)).toEqual([
      '1CAPEX',
      '2OPEX',
      '1CAPEX',
    ]);
  });

  it('removes a budget also by a tap that has left a date on its way', () => {
    const budget = newBudget([]);
    const { budgets } = withinDates({ ...newPlan('2025-03-01'), budgets: [budget] });
    expect(withoutRow(budgets, budget)).toEqual([]);
  });
});

describe('a template', () => {
  const names = ' name ,motto,weightage,budgets,risks,employeesToBeMembers'.split(',');
  const template = names.map(fieldName => ({
    fieldName,
    fieldType: /name|motto/.test(fieldName) ? 'text' : '',
    isMandatory: true,
  }));

  it.each([
    ['program', 'name motto budgets', 'risks'],
    ['initiative', 'name weightage budgets', 'risks employeesToBeMembers'],
  ] as const)('is spread over the steps of a %s', (kind, first, second) => {
    const steps = [firstFields(template, kind), secondFields(template, kind)];
    expect(steps.map(fields => fields.map(field => field.fieldName).join(' '))).toEqual([first, second]);
    expect(steps[1][0].isMandatory).toBe(false);
  });

  it('asks for those texts only that it has', () => {
    const plan = { ...newPlan('2025-03-01'), name: 'Bees' };
    expect(hasTexts(plan, template)).toBe(true);
    expect(hasTexts({ ...plan, name: ' ' }, template)).toBe(false);
    expect(hasTexts(plan, [...template, { fieldName: 'description ', fieldType: 'text' }])).toBe(false);
  });
});

it.each([
  ['0,50,50,100', undefined],
  ['9,50,100,100', undefined],
  ['20,60,40,100', 'plannedValuesShouldBeIncremental'],
  ['20,50,70,90', 'plannedValueShouldBe100'],
  ['60,,40,90', unnamed],
  ['20,50,100', unnamed],
])('a plan of %s', (values, problem) => {
  const planned = Object.fromEntries(values.split(',').map((value, index) => [`2025-${index + 1}`, value]));
  expect(plannedProblem({ ...dates('01-15', '04-10'), planned })).toBe(problem);
});

it('takes files of 5.00 MB and refuses 5.01', () => {
  const file = (document: string) => [{ docName: 'plan.pdf', docType: 'pdf', document }];
  expect(areTooLarge(file('A'.repeat(6_990_507) + '='))).toBe(false);
  expect(areTooLarge(file('A'.repeat(7_000_000)))).toBe(true);
});
