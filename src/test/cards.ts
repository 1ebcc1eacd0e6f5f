import { EMPTY } from 'rxjs';
import type { HubTask, HubThread } from '../app/core/records/hub';
import type { CardHost, CardTables, CardTools } from '../app/ui/cards/card-rows';

export const hr = { displayName: 'Company HR', imageUrl: 'hr.png' };
export const [ana, ben, cleo] = ['Ana', 'Ben', 'Cleo'].map((displayName, index) => ({ id: index + 1, displayName }));

/** Texts as key and values, so that a case shows which of them a card takes. */
const told = (key: string, values: object = {}) =>
  [
    key,
    ...Object.entries(values)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => `${name}=${value}`),
  ].join(' ');

export const tools: CardTools = {
  text: told,
  variantText: (key, values) => `.${told(key, values)}`,
  user: { displayName: 'Me', employeeId: 7, imageUrl: 'me.png' },
  sender: (isHRCreated, otherwise) => (isHRCreated ? hr : (otherwise ?? { displayName: 'HR', imageUrl: 'HR' })),
  ask: () => Promise.reject(new Error('Nothing is asked here')),
  askWith: () => Promise.reject(new Error('Nothing is asked here')),
  read: () => EMPTY,
};

/** News of Ana about Ben. */
export const thread = (type: string, more: Partial<HubThread> = {}): HubThread => ({
  id: 5,
  type,
  createdOn: 100,
  employee: ana,
  subEmployee: ben,
  ...more,
});

/** A feature's cards, as the hub would show them. */
export function hubOf({ know, todo }: CardTables) {
  const newsRow = (type: string) => know.find(({ codes, shared = [] }) => [...codes, ...shared].includes(type))!;
  return {
    newsRow,
    head: (news: HubThread, loaded?: unknown, host: CardHost = 'hub') => newsRow(news.type).head(news, tools, host, loaded),
    open: (news: HubThread, own = tools) => newsRow(news.type).open!(news, own, 'hub'),
    todo(fields: Partial<HubTask> & { type: string }, own = tools) {
      const task: HubTask = { threadGroupId: 10, createdOn: 0, ...fields };
      const row = todo.find(({ codes }) => codes.includes(task.type))!;
      return {
        message: row.message(task, own),
        action: row.action(task, own, {}),
        person: row.person(task, own),
        when: [row.read, row.offline && 'offline'].filter(Boolean).join(' '),
        open: () => row.open(task, own, {}),
      };
    },
  };
}

/**
 * Codes of to-dos, the page that they open and its parameters. Then when the server learns that they were seen, and whether
 * the page opens offline.
 */
type TodoTarget = [codes: string, page: string, params?: (task: HubTask) => unknown, when?: string];

export function todosOpen(cards: CardTables, targets: TodoTarget[]) {
  const cases = targets.flatMap(([codes, ...rest]) => codes.split(' ').map((code): TodoTarget => [code, ...rest]));
  it.each(cases)('%s opens %s', (type, page, params, when = '') => {
    const task = { type, threadGroupId: 10, createdOn: 0, taskId: 3, missionId: 4, programId: 5, scorecardId: 6 };
    const card = hubOf(cards).todo(task);
    expect(card.open()).toEqual({ page, params: params?.(task) });
    expect(card.when).toBe(when);
  });
}
