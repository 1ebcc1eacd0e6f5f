import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { coreTestBed } from '../../../test/core';
import { CARDS } from './card-rows';
import { Cards } from './cards';

it('reads what a card shows once, and anew when the user pulls the list', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: CARDS, useValue: async () => ({ know: [], todo: [] }) }] });
  await coreTestBed();
  const [cards, thread] = [TestBed.inject(Cards), {}];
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
