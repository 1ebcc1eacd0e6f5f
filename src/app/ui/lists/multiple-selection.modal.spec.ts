import { TestBed } from '@angular/core/testing';
import { inModal } from '../../../test/modal';
import { Navigator } from '@core/navigation/navigator';
import { MultipleSelectionPage } from './multiple-selection.modal';

const close = vi.fn();
const options = [
  { id: 1, name: 'Growth', className: 'lvl1', isDisabled: true },
  ...[3, 5, 7].map(id => ({ id, name: `Perspective ${id}`, className: 'lvl2' })),
];

async function open(selectedOption: number[]) {
  TestBed.configureTestingModule({ providers: [{ provide: Navigator, useValue: {} }] });
  const fixture = TestBed.createComponent(MultipleSelectionPage);
  inModal(fixture, close);
  fixture.componentRef.setInput('params', { selectionData: { title: 'My goal', options, selectedOption } });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  return {
    page,
    async tick(...ids: number[]) {
      for (const id of ids) {
        const row = [...page.querySelectorAll('label')].find(label => label.textContent!.includes(String(id)));
        row!.querySelector('input')!.click();
        await fixture.whenStable();
      }
    },
    press: (text: string) => [...page.querySelectorAll('button')].find(button => button.textContent!.trim() === text)!.click(),
  };
}

it('gives the ids in the order in which they were ticked', async () => {
  const given = [3];
  const { page, tick, press } = await open(given);
  expect(page.querySelectorAll('input')).toHaveLength(3);
  await tick(7, 5);
  press('select');
  expect(close).toHaveBeenLastCalledWith([3, 7, 5]);
  await tick(3);
  press('select');
  expect(close).toHaveBeenLastCalledWith([7, 5]);
  press('selectNone');
  expect(close).toHaveBeenLastCalledWith([]);
  expect(given).toEqual([3]);
});
