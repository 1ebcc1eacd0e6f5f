import { TestBed } from '@angular/core/testing';
import { concat, of, throwError } from 'rxjs';
import { Failure } from '@core/server/failure';
import { coreTestBed } from '../../../test/core';
import { CARDS } from './card-rows';
import { Cards } from './cards';

async function start() {
  TestBed.configureTestingModule({ providers: [{ provide: CARDS, useValue: async () => ({ know: [], todo: [] }) }] });
  await coreTestBed();
  return TestBed.inject(Cards);
}

it('takes back what was stored when the server does not give it to this user any more', async () => {
  const cards = await start();
  const shown: object[] = [];
  const read = (status: number) => () =>
    concat(
      of({ score: 4 }),
      throwError(() => new Failure(status)),
    );
  for (const status of [500, 403]) cards.load({}, read(status)).subscribe(value => shown.push(value));
  expect(shown).toEqual([{ score: 4 }, { score: 4 }, {}]);
});

it('reads what a card shows once, and anew when the user pulls the list', async () => {
  const [cards, thread] = [await start(), {}];
  let version = 0;
  const makeCard = () => {
    const shown: number[] = [];
    cards.load(thread, () => of(++version)).subscribe(value => shown.push(value));
    return shown;
  };
  const first = makeCard();
  cards.loadAgain();
  expect([first.at(-1), makeCard()]).toEqual([2, [2]]);
});
