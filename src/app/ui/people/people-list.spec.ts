import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { signedInTestBed } from '../../../test/core';
import { PeopleList } from './people-list';
import { nobody, type PeopleSource } from './selection.rules';

const ana = { id: 1, displayName: 'Ana' };
const ben = { id: 2, displayName: 'Ben' };

async function listOf(source: Partial<PeopleSource>, selection = nobody) {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  await signedInTestBed();
  const fixture = TestBed.createComponent(PeopleList);
  fixture.componentRef.setInput('sources', [{ key: 'team', label: 'myTeam', ...source }]);
  fixture.componentRef.setInput('selection', selection);
  const element: HTMLElement = fixture.nativeElement;
  return { fixture, element, all: () => element.querySelector<HTMLInputElement>('.whole input')! };
}

it('leaves everybody ticked until the server has said who is to be taken out', async () => {
  const answer = new Subject<(typeof ana)[]>();
  const load = async () => ({ items: [ana], more: true });
  const everyone = () => firstValueFrom(answer);
  const { fixture, all } = await listOf({ selectAll: 'flag', load, everyone }, { ...nobody, all: { team: [ana] } });
  await vi.waitFor(() => expect(all().checked).toBe(true));
  all().click();
  await fixture.whenStable();
  expect(all().checked).toBe(true);
  answer.next([ana]);
  await vi.waitFor(() => expect(all().checked).toBe(false));
  expect(fixture.componentInstance.selection().all).toEqual({});
});

it('does not offer whom it is to hide, nor by an id that is a text', async () => {
  const load = async () => ({ items: [{ ...ana, id: '1' as unknown as number }, ben], more: false });
  const { fixture, element } = await listOf({ load });
  fixture.componentRef.setInput('hidden', [1]);
  await vi.waitFor(() => expect(element.textContent).toContain('Ben'));
  expect(element.textContent).not.toContain('Ana');
});

it('offers a group whose id is that of somebody hidden', async () => {
  const { fixture, element } = await listOf({ groups: true, load: async () => ({ items: [ana], more: false }) });
  fixture.componentRef.setInput('hidden', [ana.id]);
  await vi.waitFor(() => expect(element.textContent).toContain('Ana'));
});

it('chooses also those without a row when all are chosen', async () => {
  const load = async () => ({ items: [ana, ben], more: false });
  const { fixture, element, all } = await listOf({ selectAll: 'shown', load, hides: ({ id }) => id === ben.id });
  await vi.waitFor(() => expect(all()).toBeTruthy());
  expect(element.textContent).not.toContain('Ben');
  all().click();
  await fixture.whenStable();
  expect(fixture.componentInstance.selection().people).toEqual([ana, ben]);
  expect(all().checked).toBe(true);
});

it('chooses all only of those who are searched for', async () => {
  const found = new Subject<{ items: (typeof ana)[]; more: boolean }>();
  const load = (search: string) => (search ? firstValueFrom(found) : Promise.resolve({ items: [ana, ben], more: false }));
  const { fixture, element, all } = await listOf({ selectAll: 'shown', load });
  await vi.waitFor(() => expect(all()).toBeTruthy());
  const field = element.querySelector<HTMLInputElement>('search-field input')!;
  field.value = 'an';
  field.dispatchEvent(new Event('input'));
  await vi.waitFor(() => expect(all()).toBeNull());
  await vi.waitFor(() => expect(found.observed).toBe(true));
  found.next({ items: [ana], more: false });
  await vi.waitFor(() => expect(all()).toBeTruthy());
  all().click();
  await fixture.whenStable();
  expect(fixture.componentInstance.selection().people).toEqual([ana]);
});
