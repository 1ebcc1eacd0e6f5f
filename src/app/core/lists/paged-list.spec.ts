import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { type Page, pagedList, toPage } from './paged-list';

interface Row {
  id: number;
}
const page = (ids: number[], more = true): Page<Row> => ({ items: ids.map(id => ({ id })), more });

describe('pagedList', () => {
  let asked: { page: number; search: string; answer: Subject<Page<Row>> }[];
  const make = () => {
    asked = [];
    const load = (number: number, search: string) => {
      const answer = new Subject<Page<Row>>();
      asked.push({ page: number, search, answer });
      return answer;
    };
    return TestBed.runInInjectionContext(() => pagedList<Row>(load, { id: row => row.id }));
  };
  const give = (index: number, ...pages: Page<Row>[]) => {
    pages.forEach(one => asked[index].answer.next(one));
    asked[index].answer.complete();
  };

  it('puts the answer in the place of the stored copy, page by page', () => {
    const list = make();
    void list.next();
    give(0, page([1, 2]), page([1, 2, 3]));
    void list.next();
    asked[1].answer.next(page([4, 5]));
    expect(list.items().map(row => row.id)).toEqual([1, 2, 3, 4, 5]);
    give(1, page([3, 4, 6], false));
    expect(list.items().map(row => row.id)).toEqual([1, 2, 3, 4, 6]);
    expect(list.more()).toBe(false);
  });

  it('drops the answer to an older search', () => {
    const list = make();
    list.search('an');
    void list.reload();
    give(1, page([7], false));
    give(0, page([1, 2]));
    expect(asked[1].search).toBe('an');
    expect(list.items()).toEqual([{ id: 7 }]);
  });

  it('asks again for a page that failed, and goes on from there', async () => {
    const list = make();
    const first = list.next();
    asked[0].answer.error(new Error());
    await first;
    expect(list.state()).toBe('failed');
    void list.next();
    give(1, page([1]));
    void list.next();
    asked[2].answer.error(new Error());
    expect([list.state(), list.stalled(), asked[2].page]).toEqual(['ready', true, 1]);
    void list.next();
    expect(asked[3].page).toBe(1);
  });

  it('searches for the first and the last text of a burst', () => {
    vi.useFakeTimers();
    const list = make();
    ['a', 'an', 'ann', 'anna'].forEach(list.search);
    vi.runAllTimers();
    expect(asked.map(one => one.search)).toEqual(['a', 'anna']);
    vi.useRealTimers();
  });
});

it.each([
  [{ tasks: [1], hasNextPage: true }, 0, 0, true],
  [{ content: [1], last: true }, 0, 0, false],
  [{ content: [1], totalPages: 2 }, 1, 1, true],
  [{ content: [1], totalPages: 2 }, 1, 0, false],
  [undefined, 0, 0, false],
] as const)('reads the end of a list from %o', (answer, number, first, more) => {
  expect(toPage(answer as never, number, first).more).toBe(more);
});
