import { TestBed } from '@angular/core/testing';
import { inModal } from '../../../test/modal';
import { Navigator } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { Places } from '@device/places';
import type { Point } from '@device/places.records';
import { LocationSelect } from './location-select.modal';
import { MapView } from './map-view';

const [here, there, elsewhere] = [1, 2, 3].map(lat => ({ lat, lng: 0 }));

it('gives the place that was tapped last, whatever is answered later', async () => {
  const close = vi.fn();
  let tellPosition!: (point: Point) => void;
  const names = new Map<number, (name?: string) => void>();
  const places = {
    search: async () => [{ ...here, name: 'Office', description: 'Office' }],
    position: () => new Promise<Point>(resolve => (tellPosition = resolve)),
    nameOf: ({ lat }: Point) => new Promise<string | undefined>(resolve => names.set(lat, resolve)),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: {} },
      { provide: Network, useValue: { isOnline: () => true } },
      { provide: Places, useValue: places },
    ],
  });
  const fixture = TestBed.createComponent(LocationSelect);
  inModal(fixture, close);
  const settled = async () => {
    await new Promise(resolve => setTimeout(resolve));
    await fixture.whenStable();
  };
  await settled();
  const button: HTMLButtonElement = fixture.nativeElement.querySelector('page-footer button');
  const map = fixture.debugElement.query(({ componentInstance }) => componentInstance instanceof MapView).componentInstance;
  expect([map.lat(), button.disabled]).toEqual([here.lat, true]);

  map.pick.emit(there);
  await settled();
  map.pick.emit(elsewhere);
  await settled();
  names.get(elsewhere.lat)!('Mill Lane 3');
  names.get(there.lat)!('Too late');
  tellPosition(here);
  await settled();
  button.click();
  expect(close).toHaveBeenCalledWith({ ...elsewhere, name: 'Mill Lane 3' });

  map.pick.emit(there);
  await settled();
  names.get(there.lat)!(undefined);
  await settled();
  button.click();
  expect(close).toHaveBeenLastCalledWith({ ...there, name: '2.00000, 0.00000' });
});
