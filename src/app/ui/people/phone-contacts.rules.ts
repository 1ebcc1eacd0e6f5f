import type { PhoneContact } from '@device/contacts';

/** By the codes of the names' letters; whoever has no name comes last. */
export const inOrder = (contacts: PhoneContact[]): PhoneContact[] =>
  [...contacts].sort(({ displayName: a }, { displayName: b }) =>
    !a || !b ? Number(!a) - Number(!b) : Number(a > b) - Number(a < b),
  );

/** Contacts whose name or first number holds the text, letter for letter. */
export const findContacts = (contacts: PhoneContact[], text: string): PhoneContact[] =>
  contacts.filter(
    ({ displayName, phoneNumbers: [first] }) =>
      displayName && first && (displayName.includes(text) || first.number.includes(text)),
  );
