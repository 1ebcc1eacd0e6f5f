import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { coreTestBed } from '../../test/core';
import { CameraProvider } from './camera-provider';
import { Contacts } from './contacts';
import { Places } from './places';

const phone = vi.hoisted(() => ({
  requestPermissions: vi.fn(),
  getContacts: vi.fn(),
  getCurrentPosition: vi.fn(),
  checkPermissions: vi.fn(),
  takePhoto: vi.fn(),
}));
vi.mock('@capacitor-community/contacts', () => ({ Contacts: phone }));
vi.mock('@capacitor/camera', async original => ({ ...(await original<object>()), Camera: phone }));
vi.mock('@capacitor/geolocation', () => ({ Geolocation: phone }));

beforeEach(async () => {
  await coreTestBed();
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
});
