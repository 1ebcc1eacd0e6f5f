import type { HubTask, HubThread } from '@core/records/hub';
import { knowTypes, todoTypes } from '@core/records/type-codes';
import { ana, tools } from '../test/cards';
import { cards } from './cards';

it('has one row for each kind of hub item', () => {
  const known = cards.know.flatMap(({ codes, shared = [] }) => [...codes, ...shared]);
  expect(known.sort()).toEqual(Object.values(knowTypes).sort());
  const todos = Object.values(todoTypes).filter(code => !code.startsWith('INSIGHT_'));
  expect(cards.todo.flatMap(({ codes }) => codes).sort()).toEqual(todos.sort());
});

/** Some servers send null for whatever they do not have. */
const bare = <T extends object>(known: Partial<T>) =>
  new Proxy(known as T, { get: (item, field) => (field in item ? Reflect.get(item, field) : null) });

const { know, todo } = cards;

it.each(know.flatMap(row => [...row.codes, ...(row.shared ?? [])].map(type => ({ type, row }))))(
  'a $type with nothing in it is shown',
  ({ type, row }) => {
    const thread = bare<HubThread>({ id: 1, type });
    row.ids?.(thread);
    row.tile?.(thread, tools);
    expect(row.head(thread, tools, 'hub').message).not.toContain('undefined');
  },
);

it.each(todo.flatMap(row => row.codes.map(type => ({ type, row }))))('so is a $type', async ({ type, row }) => {
  const task = bare<HubTask>({ threadGroupId: 1, type });
  const loaded = row.load ? await row.load(task, { ...tools, ask: async <T>() => null as T }) : {};
  row.ids?.(task);
  row.people?.(task);
  row.person(task, tools);
  expect(row.message(task, tools) + row.action(task, tools, loaded)).not.toContain('undefined');
});

it.each(todo.flatMap(row => row.codes.map(type => ({ type, row }))))(
  'a $type reads figures that come as texts',
  ({ type, row }) => {
    const words = (figure: (value: number) => unknown) => {
      const figures = { programCount: figure(1), totalUserCount: figure(1) } as Partial<HubTask>;
      const task: HubTask = { threadGroupId: 1, type, createdOn: 0, programName: 'Growth', userInfoList: [ana], ...figures };
      return row.message(task, tools) + row.action(task, tools, {});
    };
    expect(words(String)).toBe(words(Number));
  },
);
