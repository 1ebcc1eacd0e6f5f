import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { FormField } from '@core/records/form-field';
import { coreTestBed } from '../../../test/core';
import { FormRow, TemplateForm } from './template-form';

interface Mission {
  name?: string;
  hours?: number;
  mood?: string;
  days?: string[];
  agreed?: boolean;
  ownerIds: number[];
}

@Component({
  imports: [FormRow, TemplateForm],
  template: `
    <template-form [fields]="fields" [stored]="{ name: 'Ada Lovelace', hours: 12 }" [(draft)]="draft">
      <ng-template row="ownerIds" let-field>
        <button type="button" (click)="draft.set({ ownerIds: [7] })">{{ field.title }}</button>
      </ng-template>
    </template-form>
  `,
})
class MissionPage {
  readonly form = viewChild.required(TemplateForm);
  readonly draft = signal<Mission>({ ownerIds: [] });
  readonly fields: FormField<keyof Mission>[] = [
    { fieldName: 'name', fieldType: 'text', isMandatory: true, maxLength: 5 },
    { fieldName: 'hours', fieldType: 'number', minValue: 1, maxValue: 8 },
    { fieldName: 'mood', fieldType: 'radio', menu: [{ name: 'Good', value: 1 }] },
    {
      fieldName: 'days',
      fieldType: 'checkbox',
      menu: ['Mon', 'Tue', 'Wed'].map(name => ({ name, value: name })),
    },
    { fieldName: 'agreed', fieldType: 'checkbox' },
    { fieldName: 'ownerIds', fieldType: 'text', title: 'Choose', isMandatory: true },
  ];
}

it('gathers one record, and says what is missing', async () => {
  Element.prototype.scrollIntoView = () => undefined;
  await coreTestBed();
  const fixture = TestBed.createComponent(MissionPage);
  const page: HTMLElement = fixture.nativeElement;
  const type = (id: string, text: string) => {
    const control = page.querySelector<HTMLInputElement>(`#${id}`)!;
    control.value = text;
    control.dispatchEvent(new Event('input'));
    return control;
  };
  const tap = (selector: string) => page.querySelectorAll<HTMLElement>(selector).forEach(element => element.click());
  const wrong = () => [...page.querySelectorAll<HTMLElement>('.wrong')].map(element => element.dataset['field']);
  const { form, draft } = fixture.componentInstance;
  await fixture.whenStable();

  expect(form().isComplete()).toBe(false);
  await fixture.whenStable();
  expect(wrong()).toEqual(['name', 'ownerIds']);
  expect([document.activeElement?.id, document.activeElement?.ariaInvalid]).toEqual(['name', 'true']);

  tap('button');
  await fixture.whenStable();
  type('name', 'Ada');
  type('hours', '3');
  type('hours', '3x').dispatchEvent(new Event('change'));
  await fixture.whenStable();
  expect(page.querySelector('[data-field=hours] [role=alert]')!.textContent).toBe('notANumber');
  expect(draft().hours).toBeUndefined();
  expect(type('hours', '3').value).toBe('3');
  tap('[data-field=mood] input, [data-field=days] label:not(:nth-child(2)) input, #agreed');
  await fixture.whenStable();
  expect(draft()).toEqual({ ownerIds: [7], name: 'Ada', hours: 3, mood: '1', days: ['Mon', 'Wed'], agreed: true });
  expect(form().isComplete()).toBe(true);

  const isTaken = async (change: Partial<Mission>) => {
    draft.update(before => ({ ...before, ...change }));
    await fixture.whenStable();
    return form().isComplete();
  };
  expect(await isTaken({ name: 'Ada Lovelace', hours: 12 }), 'It was stored like that').toBe(true);
  expect(await isTaken({ name: 'Ada Lovelac' })).toBe(false);
  expect(await isTaken({ name: 'Ada', hours: 11 })).toBe(false);
});
