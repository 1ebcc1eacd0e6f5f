import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Dropped, Failure } from '../server/failure';
import { everyPage, type Page, toPage } from './page';
import { type PagedList, pagedList } from './paged-list';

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

  it('asks for no other page after one that was given up', async () => {
    const list = make();
    const walk = list.next();
    asked[0].answer.error(new Dropped());
    await walk;
    expect(asked).toHaveLength(1);
    expect(list.state()).toBe('loading');
  });

  it('ends where every page brings the same', async () => {
    let asked = 0;
    const always = () => Promise.resolve(toPage({ content: [{ id: 1 }, { id: 2 }] }, asked++));
    const list = TestBed.runInInjectionContext(() => pagedList<Row>(always, { id: row => row.id }));
    await list.next();
    await list.next();
    expect(list.items()).toHaveLength(2);
    expect([list.more(), asked]).toEqual([false, 3]);
    expect(await everyPage(always)).toHaveLength(2);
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

  it('leaves no rows of the search before when the new one fails', () => {
    const list = make();
    void list.next();
    give(0, page([1, 2]));
    list.search('anna');
    asked[1].answer.error(new Error());
    expect([list.state(), list.items()]).toEqual(['failed', []]);
  });

  it('takes back a list that is not for this user any more, but not for a page behind its end', () => {
    const list = make();
    void list.next();
    give(0, page([1, 2]));
    void list.next();
    asked[1].answer.error(new Failure(404));
    expect(list.items()).toHaveLength(2);
    void list.reload();
    asked[2].answer.error(new Failure(403));
    expect([list.state(), list.items()]).toEqual(['failed', []]);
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

  it('reads its pages once when two refreshes come together', async () => {
    const list = make();
    for (const number of [0, 1]) {
      void list.next();
      give(number, page([number]));
    }
    const both = Promise.all([list.refresh(), list.refresh()]);
    give(2, page([0]));
    give(3, page([0]));
    await vi.waitFor(() => give(4, page([2], false)));
    expect(asked.map(one => one.page)).toEqual([0, 1, 0, 0, 1]);
    await both;
    expect(list.items()).toEqual([{ id: 0 }, { id: 2 }]);
  });

  it('searches for the first and the last text of a burst', () => {
    vi.useFakeTimers();
    const list = make();
    ['a', 'an', 'ann', 'anna'].forEach(list.search);
    vi.runAllTimers();
    expect(asked.map(one => one.search)).toEqual(['a', 'anna']);
    vi.useRealTimers();
  });

  it('says what was searched for, although somebody types on meanwhile', () => {
    vi.useFakeTimers();
    const list = make();
    ['a', 'anna'].forEach(list.search);
    give(0, page([1, 2]));
    void list.next();
    expect([list.shownSearch(), asked[1].search]).toEqual(['a', 'a']);
    vi.runAllTimers();
    give(2, page([2], false));
    expect(list.shownSearch()).toBe('anna');
    vi.useRealTimers();
  });
});

describe('pagedList, while the list changes on the server', () => {
  let rows: number[];
  let list: PagedList<Row>;
  const make = (options = {}) => {
    rows = [1, 2, 3, 4, 5, 6, 7, 8, 9];
    const load = async (number: number) => page(rows.slice(number * 2, number * 2 + 2), rows.length > number * 2 + 2);
    list = TestBed.runInInjectionContext(() => pagedList<Row>(load, { id: row => row.id, ...options }));
  };
  const shown = () => list.items().map(row => row.id);
  const readOn = async (times = 20) => {
    for (let time = 0; time < times && list.more(); time++) await list.next();
  };

  it.each([
    ['rows in front', [-2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9], 3],
    ['one moved to the front', [5, 1, 2, 3, 4, 6, 7, 8, 9], 1],
    ['one gone from the pages that were read', [1, 2, 4, 5, 6, 7, 8, 9], 3],
    ['two gone from the only page that is read again', [3, 4, 5, 6, 7, 8, 9], 1],
    ['nothing but new ones', [11, 12, 13, 14, 15, 16, 17, 18], 1],
  ])('takes up %s, and still comes to the end of it', async (_, changed, most) => {
    make();
    await readOn(3);
    rows = changed;
    await list.refresh(most);
    expect(shown().slice(0, 2)).toEqual(changed.slice(0, 2));
    await readOn();
    expect(shown()).toEqual(changed);
  });

  it('keeps the place of whoever has scrolled down, and the rows that are as they were', async () => {
    make();
    await readOn(3);
    const [, second] = list.items();
    rows = [0, ...rows];
    await list.refresh(1);
    expect(shown()).toEqual([0, 1, 2, 3, 4, 5, 6]);
    expect(list.items()[2]).toBe(second);
  });

  it('misses nothing behind a row that the user removes', async () => {
    make();
    await readOn(2);
    rows = rows.filter(id => id !== 2);
    list.change(row => (row.id === 2 ? undefined : row));
    await readOn();
    expect(shown()).toEqual(rows);
  });

  it('keeps the rest when the user removes a row of the only page', async () => {
    make();
    await readOn(1);
    rows = rows.slice(1);
    list.change(row => (row.id === 1 ? undefined : row));
    await list.refresh();
    expect(shown()).toEqual([2, 3]);
  });

  it('misses nothing when rows leave the list by being read', async () => {
    make({ shrinks: () => true });
    for (let time = 0; time < 5; time++) {
      await list.next();
      rows = rows.filter(id => !shown().includes(id));
    }
    expect(shown()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  });
});

it('reads all pages a few at a time, in their order, and minds no failure behind the last one', async () => {
  const asked: number[] = [];
  let [running, most] = [0, 0];
  const load = async (number: number) => {
    asked.push(number);
    most = Math.max(most, ++running);
    await new Promise(done => setTimeout(done, number % 3));
    running--;
    if (number > 20) throw new Error('No such page');
    return page([number], number < 20);
  };
  expect(await everyPage(load)).toEqual(Array.from({ length: 21 }, (_, id) => ({ id })));
  expect(most).toBe(6);
  expect(asked.length).toBeLessThan(27);
});

it.each([
  [{ tasks: [1], hasNextPage: true }, 0, 0, true],
  [{ content: [1], last: true }, 0, 0, false],
  [{ content: [1], totalPages: 2 }, 1, 1, true],
  [{ content: [1], totalPages: 2 }, 1, 0, false],
  [{ content: [1], totalPages: '10' }, 9, 1, true],
  [{ content: [1, 2], totalElements: 3, last: null }, 0, 0, true],
  [{ dataList: [3, 4], totalCount: 4 }, 2, 1, false],
  [{ dataList: [3, null], totalCount: 4 }, 2, 1, false],
  [{ content: null, totalCount: 4 }, 0, 0, false],
  [{ content: [1] }, 0, 0, true],
  [{ content: [1], last: null }, 5, 1, true],
  [{ content: [] }, 1, 0, false],
  [{ tasks: [1] }, 0, 0, false],
  [undefined, 0, 0, false],
] as const)('reads the end of a list from %o', (answer, number, first, more) => {
  const read = toPage(answer as never, number, first);
  expect(read.more).toBe(more);
  expect(read.items).not.toContain(null);
});
