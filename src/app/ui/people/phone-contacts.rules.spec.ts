import type { PhoneContact } from '@device/contacts';
import { findContacts, inOrder } from './phone-contacts.rules';

const contact = (displayName: string | undefined, ...numbers: string[]): PhoneContact => ({
  displayName,
  phoneNumbers: numbers.map(number => ({ number })),
});
const contacts = inOrder([contact('Bob', '030 12', '0171 99'), contact(undefined, '030 13'), contact('Ann', '0171 14')]);

it('puts contacts in order, nameless ones last', () => {
  expect(contacts.map(({ displayName }) => displayName)).toEqual(['Ann', 'Bob', undefined]);
});

it.each([
  ['', ['Ann', 'Bob']],
  ['An', ['Ann']],
  ['AN', []],
  ['030', ['Bob']],
  ['0171', ['Ann']],
])('finds by name and first number: "%s"', (text, found) => {
  expect(findContacts(contacts, text).map(({ displayName }) => displayName)).toEqual(found);
});
