import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { Places } from '@device/places';
import type { FormField } from '@core/records/form-field';
import { coreTestBed } from '../../../test/core';
import { FormRow, TemplateForm } from '../forms/template-form';
import { type ChosenPlace, PlaceField } from './place-field';

const here = { lat: 1, lng: 2 };
const picked = { lat: 3, lng: 4, name: 'Picked' };
/**
 * Answers in a timer rather than at once, so that a click made right after rendering comes first.
 */
const later = <T>(value: T) => new Promise<T>(resolve => setTimeout(() => resolve(value)));

// The name 'NIL' and coordinates of NaN count as lacking and are filled in. Zero is a real
// coordinate, so that place stays as it is, without isFound.
it.each<[ChosenPlace | undefined, boolean, ChosenPlace]>([
  [undefined, false, { ...here, name: 'Looked up', isFound: true }],
  [{ name: 'NIL' }, false, { ...here, name: 'Looked up', isFound: true }],
  [{ name: 'Stored', lat: NaN, lng: NaN }, false, { ...here, name: 'Stored', isFound: true }],
  [{ name: 'Stored', lat: 0, lng: 0 }, false, { name: 'Stored', lat: 0, lng: 0 }],
  [undefined, true, picked],
  [here, true, picked],
])('%j (picking meanwhile: %s) becomes %j', async (value, picks, expected) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: { openModal: async () => picked } },
      { provide: ReusableUtils, useValue: {} },
      { provide: Places, useValue: { position: () => later(here), nameOf: () => later('Looked up') } },
    ],
  });
  const fixture = TestBed.createComponent(PlaceField);
  fixture.componentRef.setInput('value', value);
  fixture.detectChanges();
  if (picks) fixture.nativeElement.querySelector('button').click();
  // These timers start after those of the field, so they also end after them: one wait for the
  // position, one for the name that is asked for next.
  await later('position');
  await later('name');
  expect(fixture.componentInstance.value()).toEqual(expected);
});

@Component({
  imports: [FormRow, PlaceField, TemplateForm],
  template: `
    <template-form [fields]="fields" [(draft)]="draft">
      <ng-template row="location"><place-field [value]="draft().location" (valueChange)="find($event)" /></ng-template>
    </template-form>
  `,
})
class TalkPage {
  readonly fields: FormField<'title' | 'location'>[] = [
    { fieldName: 'title', fieldType: 'text' },
    { fieldName: 'location', fieldType: 'list' },
  ];
  readonly draft = signal<{ title?: string; location?: ChosenPlace }>({});

  find(location?: ChosenPlace) {
    this.draft.update(draft => ({ ...draft, location }));
  }
}

it('a place whose name arrives between two keys keeps it', async () => {
  let tellName: (name: string) => void = () => undefined;
  const nameOf = () => new Promise<string>(resolve => (tellName = resolve));
  TestBed.overrideProvider(Places, { useValue: { position: () => later(here), nameOf } });
  await coreTestBed();
  const fixture = TestBed.createComponent(TalkPage);
  await fixture.whenStable();
  // Only when the position has answered does the field ask for the name, and only then is tellName
  // the real resolver.
  await later('position');
  await fixture.whenStable();
  const title: HTMLInputElement = fixture.nativeElement.querySelector('#title');
  tellName('Library');
  // Lets promises go on, but no timer. The form can know the new location by now only through the
  // tick in PlaceField.find; without it, the key below would write back a location without its
  // name.
  for (let turn = 0; turn < 5; turn++) await Promise.resolve();
  title.value = 'Saying no';
  title.dispatchEvent(new Event('input'));
  expect(fixture.componentInstance.draft()).toEqual({
    title: 'Saying no',
    location: { ...here, name: 'Library', isFound: true },
  });
});
