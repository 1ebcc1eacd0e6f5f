import { TestBed } from '@angular/core/testing';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { Places } from '@device/places';
import { type ChosenPlace, PlaceField } from './place-field';

const here = { lat: 1, lng: 2 };
const picked = { lat: 3, lng: 4, name: 'Picked' };
const later = <T>(value: T) => new Promise<T>(resolve => setTimeout(() => resolve(value)));

it.each<[ChosenPlace | undefined, boolean, ChosenPlace]>([
  [undefined, false, { ...here, name: 'Looked up' }],
  [{ name: 'NIL' }, false, { ...here, name: 'Looked up' }],
  [{ name: 'Stored', lat: NaN, lng: NaN }, false, { ...here, name: 'Stored' }],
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
  await later('position');
  await later('name');
  expect(fixture.componentInstance.value()).toEqual(expected);
});
