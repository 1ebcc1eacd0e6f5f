import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { type CardChoice, CardMenu, type Chosen } from './card-menu';

/** Menu of a card: delete it, and keep it at the top where the card offers that. */
@Component({
  selector: 'announcemnt-popover-page',
  imports: [CardMenu],
  template: '<card-menu [choices]="choices()" (chosen)="closeWith($event)" />',
})
export class AnnouncemntPopoverPage {
  readonly params = input<{ isPinned?: boolean; isRemovable?: boolean; announcement?: boolean }>({});
  readonly closeWith = closer<Chosen>();

  protected readonly choices = computed(() => {
    const { isPinned, isRemovable, announcement } = this.params();
    const choices: CardChoice[] = isRemovable ? ['delete'] : [];
    return announcement ? choices.concat(isPinned ? 'unPin' : 'pin') : choices;
  });
}
