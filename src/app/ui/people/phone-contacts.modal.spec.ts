import { TestBed } from '@angular/core/testing';
import { UserUtils } from '@core/display/user-utils';
import { inModal } from '../../../test/modal';
import { Navigator } from '@core/navigation/navigator';
import { Contacts } from '@device/contacts';
import { PhoneContacts } from './phone-contacts.modal';

it('takes the only number at once, and lets the user choose among several', async () => {
  const close = vi.fn();
  const contacts = [
    { displayName: 'Ann', phoneNumbers: [{ number: '1' }] },
    { displayName: 'Bob', phoneNumbers: [{ number: '2' }, { number: '3' }] },
  ];
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: { onBack: vi.fn() } },
      { provide: UserUtils, useValue: { getImagePath: () => '' } },
      { provide: Contacts, useValue: { list: async () => contacts } },
    ],
  });
  const fixture = TestBed.createComponent(PhoneContacts);
  inModal(fixture, close);
  const settled = async () => {
    await new Promise(resolve => setTimeout(resolve));
    await fixture.whenStable();
  };
  await settled();
  const tap = async (text: string) => {
    const rows: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('li button')];
    rows.find(row => row.textContent!.includes(text))!.click();
    await settled();
  };
  await tap('Ann');
  expect(close).toHaveBeenLastCalledWith({ phoneName: 'Ann', phoneNumber: '1' });
  await tap('Bob');
  expect(close).toHaveBeenCalledTimes(1);
  await tap('3');
  expect(close).toHaveBeenLastCalledWith({ phoneName: 'Bob', phoneNumber: '3' });
});
