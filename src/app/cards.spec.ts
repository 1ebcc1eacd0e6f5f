import { knowTypes, todoTypes } from '@core/records/type-codes';
import { cards } from './cards';

it('has one row for each kind of hub item', () => {
  const known = cards.know.flatMap(({ codes, shared = [] }) => [...codes, ...shared]);
  expect(known.sort()).toEqual(Object.values(knowTypes).sort());
  const todos = Object.values(todoTypes).filter(code => !code.startsWith('INSIGHT_'));
  expect(cards.todo.flatMap(({ codes }) => codes).sort()).toEqual(todos.sort());
});
