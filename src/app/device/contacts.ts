import { Injectable } from '@angular/core';

/** Somebody from the phone's address book. */
export interface PhoneContact {
  displayName?: string;
  phoneNumbers: { number: string }[];
}

const samples: [name: string, ...numbers: string[]][] = [
  ['Beatriz Nunes', '+351 21 555 0148'],
  ['Carl Østergaard', '+45 32 55 01 77', '+45 20 55 01 78'],
  ['Harbour Café', '040 555 0199'],
  ['Mina Tanaka', '+81 3 5550 0112', '+81 90 5550 0113', '+81 3 5550 0114'],
  ['Viktor Hahn', '+49 30 555 0121'],
];

/**
 * The phone's contacts that have a number, by name. In the browser `phoneContacts` on the window stands for them, or a
 * few samples.
 */
@Injectable({ providedIn: 'root' })
export class Contacts {
  async list(): Promise<PhoneContact[]> {
    const { phoneContacts } = globalThis as { phoneContacts?: PhoneContact[] };
    return (
      phoneContacts ??
      samples.map(([displayName, ...numbers]) => ({ displayName, phoneNumbers: numbers.map(number => ({ number })) }))
    );
  }
}
