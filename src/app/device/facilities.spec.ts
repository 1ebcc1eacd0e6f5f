import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Failure } from '@core/server/failure';
import { Http } from '@core/server/http';
import { type FakeHttp, signedInTestBed } from '../../test/core';
import { CameraProvider } from './camera-provider';
import { Contacts } from './contacts';
import { Places } from './places';

const phone = vi.hoisted(() => ({
  requestPermissions: vi.fn(),
  getContacts: vi.fn(),
  getCurrentPosition: vi.fn(),
  checkPermissions: vi.fn(),
  takePhoto: vi.fn(),
  addListener: vi.fn(),
  getInfo: vi.fn(),
}));
vi.mock('@capacitor-community/contacts', () => ({ Contacts: phone }));
vi.mock('@capacitor/app', () => ({ App: phone }));
vi.mock('@capacitor/camera', async original => ({ ...(await original<object>()), Camera: phone }));
vi.mock('@capacitor/geolocation', () => ({ Geolocation: phone }));

beforeEach(async () => {
  await signedInTestBed();
  Object.values(phone).forEach(mock => mock.mockReset());
});

afterEach(() => vi.restoreAllMocks());

describe('Contacts', () => {
  const contact = (display: string, ...numbers: string[]) => ({
    name: { display },
    phones: numbers.map(number => ({ number })),
  });

  it('reads the phone once, by name, and leaves out who has no number', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    phone.requestPermissions.mockResolvedValue({ contacts: 'granted' });
    phone.getContacts.mockResolvedValue({ contacts: [contact('Bob', '2', '3'), contact('Nobody'), contact('Ann', '1')] });
    const contacts = TestBed.inject(Contacts);
    await contacts.list();
    expect(await contacts.list()).toEqual([
      { displayName: 'Ann', phoneNumbers: [{ number: '1' }] },
      { displayName: 'Bob', phoneNumbers: [{ number: '2' }, { number: '3' }] },
    ]);
    expect(phone.getContacts).toHaveBeenCalledTimes(1);
  });

  it('says why there are none, and asks again the next time', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    const told = vi.spyOn(TestBed.inject(ReusableUtils), 'showToastWithOk').mockReturnValue();
    phone.requestPermissions.mockResolvedValueOnce({ contacts: 'denied' }).mockResolvedValue({ contacts: 'granted' });
    phone.getContacts.mockResolvedValue({ contacts: [contact('Ann', '1')] });
    const contacts = TestBed.inject(Contacts);
    expect(await contacts.list()).toEqual([]);
    expect(told).toHaveBeenCalledWith('contactsNotAllowed');
    expect(await contacts.list()).toHaveLength(1);
  });
});

describe('Places', () => {
  it.each([
    [{ code: 1 }, 'granted', 'denied'],
    [{ code: 'OS-PLUG-GLOC-0003' }, 'prompt-with-rationale', 'denied'],
    [{ code: 'OS-PLUG-GLOC-0003' }, 'denied', 'never'],
    [{ code: 'OS-PLUG-GLOC-0007' }, 'granted', 'off'],
    [{ code: 3 }, 'granted', 'unknown'],
  ])('takes %j with permission %s for %s', async (error, location, reason) => {
    phone.getCurrentPosition.mockRejectedValue(error);
    phone.checkPermissions.mockResolvedValue({ location });
    const places = TestBed.inject(Places);
    expect(await places.position()).toBeUndefined();
    expect(places.refusal).toBe(reason);
  });
});

describe('Places of a build with a maps key', () => {
  beforeEach(() => void (BuildConfig.googleMapKey = 'key & more'));
  afterEach(() => void (BuildConfig.googleMapKey = ''));
  const http = () => TestBed.inject(Http) as FakeHttp;
  const anker = { formattedAddress: 'Pier Street 12, Harbourtown', location: { latitude: 53.5, longitude: 9.9 } };

  it('are found by the maps service, which learns nothing of the user', async () => {
    const places = [{ ...anker, displayName: { text: 'Café Anker' } }, anker];
    http().on('places:searchText', { data: JSON.stringify({ places }) }, { data: '{}' }, new Failure(403));
    const search = (text: string) => TestBed.inject(Places).search(text, { lat: 53, lng: 10 });
    expect(await search('anker')).toEqual([
      { lat: 53.5, lng: 9.9, name: 'Café Anker', description: 'Café Anker, Pier Street 12, Harbourtown' },
      { lat: 53.5, lng: 9.9, name: anker.formattedAddress, description: anker.formattedAddress },
    ]);
    const [{ headers, body }] = http().requests;
    expect(headers).toMatchObject({ 'X-Goog-Api-Key': 'key & more' });
    expect(headers).not.toHaveProperty('x-auth-token');
    expect(body).toMatchObject({ textQuery: 'anker', locationBias: { circle: { center: { latitude: 53, longitude: 10 } } } });
    expect(await search('nowhere')).toEqual([]);
    await expect(search('anker')).rejects.toThrow();
  });

  const part = (long_name: string, ...types: string[]) => ({ long_name, types });
  const town = [part('12', 'street_number'), part('Harbourtown', 'locality', 'political')];
  it.each([
    ['its part of the town', 'OK', [...town, part('Old Docks', 'political', 'sublocality')], 'Old Docks'],
    ['its town', 'OK', town, 'Harbourtown'],
    ['nothing', 'ZERO_RESULTS', undefined, undefined],
  ])('are called after: %s', async (_, status, address_components, name) => {
    const results = address_components ? [{ address_components }] : [];
    http().on('geocode/json', { data: JSON.stringify({ status, results }) });
    expect(await TestBed.inject(Places).nameOf({ lat: 53.5, lng: 9.9 })).toBe(name);
    const { searchParams } = new URL(http().requests[0].url);
    expect([searchParams.get('latlng'), searchParams.get('key')]).toEqual(['53.5,9.9', 'key & more']);
  });

  it('have no name after a refusal, which is told as one', async () => {
    http().on('geocode/json', { data: '{"status":"REQUEST_DENIED","results":[]}' });
    await expect(TestBed.inject(Places).nameOf({ lat: 53.5, lng: 9.9 })).rejects.toThrow(Failure);
  });
});

describe('CameraProvider', () => {
  it.each([
    ['OS-PLUG-CAMR-0006', []],
    ['OS-PLUG-CAMR-0003', ['picturesNotAllowed']],
  ])('gives no picture after %s', async (code, messages) => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    const told: string[] = [];
    vi.spyOn(TestBed.inject(ReusableUtils), 'showToastWithOk').mockImplementation(text => void told.push(text));
    phone.takePhoto.mockRejectedValue({ code });
    expect(await TestBed.inject(CameraProvider).captureImage()).toBeUndefined();
    expect(told).toEqual(messages);
  });

  it('leaves out what cannot be read and tells its name, and lets go of the rest', async () => {
    const files = ['1.png', '2.heic', '3.png', '4.png', '5.png'].map(name => new File(['x'], name));
    vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
      Object.defineProperty(this, 'files', { value: files });
      this.dispatchEvent(new Event('change'));
    });
    const close = vi.fn();
    vi.stubGlobal('createImageBitmap', async ({ name }: File) => {
      if (name.endsWith('heic')) throw new Error('InvalidStateError');
      return { width: 1, height: 1, close };
    });
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ fillRect: vi.fn(), drawImage: vi.fn() } as never);
    vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/jpeg;base64,small');
    const told = vi.spyOn(TestBed.inject(ReusableUtils), 'showToastWithOk').mockReturnValue();
    // The third is one too many, and whoever asked says so.
    expect(await TestBed.inject(CameraProvider).chooseImage(2)).toEqual(['small', 'small', 'small']);
    expect(told).toHaveBeenCalledExactlyOnceWith('picturesNotRead', { values: { count: 1, names: '2.heic' } });
    expect(close).toHaveBeenCalledTimes(3);
    vi.unstubAllGlobals();
  });

  it.each([
    [{ methodName: 'getPhoto', success: true, data: { dataUrl: 'data:,photo' } }, 'small photo'],
    [{ methodName: 'getPhoto', success: false, data: null }, undefined],
    [undefined, undefined],
  ])('brings back what Android tells the next start: %j', async (result, photo) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
    vi.spyOn(HTMLImageElement.prototype, 'src', 'set').mockReturnValue();
    Object.assign(HTMLImageElement.prototype, { decode: () => Promise.resolve() });
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ fillRect: vi.fn(), drawImage: vi.fn() } as never);
    vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/jpeg;base64,small photo');
    const remove = vi.fn();
    phone.addListener.mockImplementation((_, tell: (event: object) => void) => {
      if (result) phone.getInfo.mockImplementation(() => Promise.resolve(tell(result)));
      return { remove };
    });
    expect(await TestBed.inject(CameraProvider).restoredPhoto()).toBe(photo);
    expect(remove).toHaveBeenCalled();
  });
});
