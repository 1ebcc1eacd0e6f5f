import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { ellipsisVertical, globeOutline, locationOutline, lockClosedOutline, peopleOutline } from 'ionicons/icons';
import { cardDate } from '@core/display/display.rules';
import { Network } from '@core/server/network';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '../analytics/mixpanel-listener';
import { PersonAvatar } from '../people/person-avatar';
import { Markup } from '../text/markup';
import type { CardHead as Head } from './card-rows';
import { headIds } from './head.rules';

addIcons({ ellipsisVertical, globeOutline, locationOutline, lockClosedOutline, peopleOutline });

const privacies = [
  { postType: 'PRIVATE', icon: 'lock-closed-outline', text: 'private' },
  { postType: 'PUBLIC', icon: 'globe-outline', text: 'public' },
  { postType: 'SHARED', icon: 'people-outline', text: 'sharedWithSome' },
];

/**
 * First lines of a card: who, what and when, and the way to the card's menu. With the class `slim`, the date and what is put
 * inside share the last line of the message.
 */
@Component({
  selector: 'card-head',
  imports: [IonIcon, Markup, MixpanelListener, PersonAvatar, TextPipe],
  templateUrl: './card-head.html',
  styleUrl: './card-head.css',
})
export class CardHead {
  readonly head = input.required<Head>();
  /** Follows "cardTitle_" and the like in the ids of the elements. */
  readonly cardTitleId = input('');
  readonly hasMenu = input(false);
  /** The card is new to the user. */
  readonly isNew = input(false);
  /** Of the heading, for controls that say to which card they belong. */
  readonly headingId = input<string>();
  /** Of the heading: one card may stand inside another. */
  readonly level = input(2);
  readonly showOthers = output();
  readonly openMenu = output<Event>();

  private readonly network = inject(Network);

  protected readonly ids = computed(() => headIds(this.head(), this.cardTitleId()));
  protected readonly privacy = computed(() => privacies.find(({ postType }) => postType === this.head().postType));
  protected readonly date = computed(() => cardDate(this.head().date));

  protected menu(event: Event) {
    if (this.network.checkInternetConnection()) this.openMenu.emit(event);
  }

  protected others() {
    if (this.network.checkInternetConnection()) this.showOthers.emit();
  }
}
