/*
 * Lets the user choose the people who may see a deck, or open it to everybody. The list starts
 * from choices not yet saved or from the entries on the server, and is edited in memory here;
 * nothing is written to the server. Removed entries can remain in `authorizedUsers` with a mark,
 * while `shown` leaves them out.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { close } from 'ionicons/icons';
import { EMPTY } from 'rxjs';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import type { Deck, DeckUser, DeckUsers } from './deck.records';
import { withoutUser, withUser } from './deck.rules';
import { DecksMetaService } from './decks-meta.service';

addIcons({ close });

/** Who may see a deck: everybody, or the people chosen here. */
@Component({
  selector: 'manage-user',
  imports: [pageParts, PersonRow, SearchField],
  templateUrl: './manage-user.modal.html',
})
export class ManageUser {
  readonly params = input.required<{ currentItem?: Deck; tempUserData: DeckUsers }>();
  readonly closeWith = closer<DeckUsers>();

  private readonly decksMetaService = inject(DecksMetaService);
  private readonly reusableUtils = inject(ReusableUtils);

  /**
   * Entries handed over win over those on the server, so earlier unsaved choices survive
   * reopening. A new deck has no id to ask for and starts with the empty list.
   */
  protected readonly before = latest(this.params, async ({ currentItem, tempUserData: { users } }) =>
    currentItem && !users.length ? this.decksMetaService.getAuthByDeckId(currentItem.id) : users,
  );
  protected readonly authorizedUsers = linkedSignal(() => this.before.value() ?? []);
  protected readonly shown = computed(() => this.authorizedUsers().filter(({ deleted }) => !deleted));
  /**
   * `??` lets an explicit false stand: with false handed over and true on the deck, the result is
   * false.
   */
  protected readonly includeAllUsers = linkedSignal(
    () => this.params().tempUserData.includeAllUsers ?? !!this.params().currentItem?.includeAllUsers,
  );

  protected readonly searchText = signal('');
  protected readonly employees = latest(
    () => this.searchText().trim(),
    text => (text ? this.reusableUtils.told(this.decksMetaService.manageUsers(text)) : EMPTY),
    undefined,
    { keeps: true },
  ).value;

  protected isChosen({ id }: DeckUser) {
    return this.shown().some(({ userId }) => userId === id);
  }

  protected selectEmployee(employee: DeckUser) {
    // A person marked as deleted is not in `shown` and so counts as not chosen. Saved entry 12 is
    // marked when deselected and unmarked when selected again, keeping its id; an entry without an
    // id is dropped and made anew.
    if (this.isChosen(employee)) this.removeUserFromAuth(employee.id);
    else this.authorizedUsers.update(users => withUser(users, employee, this.params().currentItem?.id));
  }

  protected removeUserFromAuth(userId: number) {
    this.authorizedUsers.update(users => withoutUser(users, userId));
  }
}
