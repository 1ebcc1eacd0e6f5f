import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { signedInTestBed } from '../../../test/core';
import { PeopleList } from './people-list';
import { nobody, type PeopleSource } from './selection.rules';

it('leaves everybody ticked until the server has said who is to be taken out', async () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  await signedInTestBed();
  const ana = { id: 1, displayName: 'Ana' };
  const answer = new Subject<(typeof ana)[]>();
  const team: PeopleSource = {
    key: 'team',
    label: 'myTeam',
    selectAll: 'flag',
    load: async () => ({ items: [ana], more: true }),
    everyone: () => firstValueFrom(answer),
  };
  const fixture = TestBed.createComponent(PeopleList);
  fixture.componentRef.setInput('sources', [team]);
  fixture.componentRef.setInput('selection', { ...nobody, all: { team: [ana] } });
  const all = () => (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>('.whole input')!;
  await vi.waitFor(() => expect(all().checked).toBe(true));
  all().click();
  await fixture.whenStable();
  expect(all().checked).toBe(true);
  answer.next([ana]);
  await vi.waitFor(() => expect(all().checked).toBe(false));
  expect(fixture.componentInstance.selection().all).toEqual({});
});
