import { Component, computed, inject, signal } from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { callOutline, chevronBack } from 'ionicons/icons';
import { always, latest } from '@core/lists/latest';
import { closer, Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { Contacts, type PhoneContact } from '@device/contacts';
import { InReach } from '../lists/in-reach';
import { ListState } from '../lists/list-state';
import { SearchField } from '../lists/search-field';
import { plainText } from '@core/display/display.rules';
import { CloseButton } from '../page/close-button';
import { PageHeader } from '../page/page-header';
import { PersonAvatar } from './person-avatar';
import { findContacts, inOrder } from './phone-contacts.rules';

addIcons({ callOutline, chevronBack });

/** One person and one number from the phone's address book. */
@Component({
  selector: 'phone-contacts',
  imports: [CloseButton, InReach, IonContent, IonIcon, ListState, PageHeader, PersonAvatar, SearchField, TextPipe],
  templateUrl: './phone-contacts.modal.html',
})
export class PhoneContacts {
  private readonly contacts = inject(Contacts);
  readonly closeWith = closer<{ phoneName?: string; phoneNumber: string }>();

  protected readonly all = latest(always, async () => inOrder(await this.contacts.list()));
  /** Nothing yet: everybody is shown, whoever has no name too. */
  protected readonly searchedContact = signal<string | undefined>(undefined);
  protected readonly list = computed(() => {
    const [all, text] = [this.all.value() ?? [], this.searchedContact()];
    return text === undefined ? all : findContacts(all, text);
  });
  /** The contact whose numbers are shown. */
  protected readonly chooseContacts = signal<PhoneContact | undefined>(undefined);

  constructor() {
    inject(Navigator).onBack(() => this.back() || this.closeWith());
  }

  /** From the numbers to the contacts. */
  protected back(): boolean {
    const had = !!this.chooseContacts();
    this.chooseContacts.set(undefined);
    return had;
  }

  protected nameOf({ displayName }: PhoneContact) {
    return plainText(displayName);
  }

  protected choose(contact: PhoneContact) {
    if (contact.phoneNumbers.length > 1) this.chooseContacts.set(contact);
    else void this.take(contact, contact.phoneNumbers[0]?.number);
  }

  protected take({ displayName }: PhoneContact, phoneNumber: string) {
    return this.closeWith({ phoneName: displayName, phoneNumber });
  }
}
