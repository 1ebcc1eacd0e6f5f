import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReusableUtils } from '@core/messages/reusable-utils';

/** Somebody from the phone's address book. */
export interface PhoneContact {
  displayName?: string;
  phoneNumbers: { number: string }[];
}

/** Some browsers let the user choose contacts for a page; none hands over all of them. */
interface ContactPicker {
  select(properties: ['name', 'tel'], options: { multiple: true }): Promise<{ name: string[]; tel: string[] }[]>;
}

const samples: [name: string, ...numbers: string[]][] = [
  ['Beatriz Nunes', '+351 21 555 0148'],
  ['Carl Østergaard', '+45 32 55 01 77', '+45 20 55 01 78'],
  ['Harbour Café', '040 555 0199'],
  ['Mina Tanaka', '+81 3 5550 0112', '+81 90 5550 0113', '+81 3 5550 0114'],
  ['Viktor Hahn', '+49 30 555 0121'],
];

const contact = (displayName: string | null | undefined, numbers: (string | null)[] = []): PhoneContact => ({
  displayName: displayName ?? undefined,
  phoneNumbers: numbers.flatMap(number => (number ? { number } : [])),
});

/**
 * The phone's contacts that have a number, by name. In a browser that knows none `phoneContacts` on the window stands
 * for them, or a few samples.
 */
@Injectable({ providedIn: 'root' })
export class Contacts {
  private readonly reusableUtils = inject(ReusableUtils);
  private known?: PhoneContact[];

  /** Read once in a run of the app. Without permission there are none, and the user is told. */
  async list(): Promise<PhoneContact[]> {
    if (this.known) return this.known;
    const contacts = Capacitor.isNativePlatform() ? await this.ofPhone() : await ofBrowser();
    const found = contacts.filter(({ phoneNumbers }) => phoneNumbers.length).sort(byName);
    if (found.length) this.known = found;
    return found;
  }

  private async ofPhone(): Promise<PhoneContact[]> {
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts: permission } = await Contacts.requestPermissions();
    if (permission !== 'granted' && permission !== 'limited') {
      this.reusableUtils.showToastWithOk('contactsNotAllowed');
      return [];
    }
    const { contacts } = await Contacts.getContacts({ projection: { name: true, phones: true } });
    return contacts.map(({ name, phones }) =>
      contact(
        name?.display,
        phones?.map(({ number }) => number),
      ),
    );
  }
}

async function ofBrowser(): Promise<PhoneContact[]> {
  const { contacts: picker } = navigator as { contacts?: ContactPicker };
  const { phoneContacts } = globalThis as { phoneContacts?: PhoneContact[] };
  if (phoneContacts || !picker) return phoneContacts ?? samples.map(([name, ...numbers]) => contact(name, numbers));
  return (await picker.select(['name', 'tel'], { multiple: true })).map(({ name, tel }) => contact(name[0], tel));
}

const byName = ({ displayName: a = '' }: PhoneContact, { displayName: b = '' }: PhoneContact) => Number(a > b) - Number(a < b);
