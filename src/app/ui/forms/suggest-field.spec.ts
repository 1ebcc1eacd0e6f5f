import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../test/core';
import { SuggestField } from './suggest-field';

it('suggests for the newest text only, and no more after a pick', async () => {
  await coreTestBed();
  const answers = new Map<string, (found: string[]) => void>();
  const suggest = (text: string) => new Promise<string[]>(resolve => answers.set(text, resolve));
  const fixture = TestBed.createComponent(SuggestField);
  for (const [name, value] of Object.entries({ id: 'city', label: 'City', offersTyped: true, suggest }))
    fixture.componentRef.setInput(name, value);
  const field: HTMLElement = fixture.nativeElement;
  const shown = async () => {
    await new Promise(resolve => setTimeout(resolve));
    await fixture.whenStable();
    return [...field.querySelectorAll('button')].map(button => button.textContent!.trim());
  };
  const type = (text: string) => {
    Object.assign(field.querySelector('input')!, { value: text }).dispatchEvent(new Event('input'));
    return shown();
  };
  await shown();

  await type('B');
  await type('Be ');
  answers.get('Be')!(['Bern']);
  answers.get('B')!(['Basel', 'Bern']);
  expect(await shown()).toEqual(['Bern']);
  expect(field.querySelector('[role=status]')!.textContent!.trim()).toBe('suggestionCount');

  field.querySelector('button')!.click();
  expect(await shown()).toEqual([]);
  expect([fixture.componentInstance.text(), [...answers.keys()]]).toEqual(['Bern', ['B', 'Be']]);

  await type('Bex');
  answers.get('Bex')!([]);
  expect(await shown()).toEqual(['Bex']);
});
