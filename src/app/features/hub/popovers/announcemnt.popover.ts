import { Component, computed, input } from '@angular/core';
import { type CardChoice, CardMenu } from './card-menu';

/** Menu of a card: delete it, and keep it at the top where the card offers that. */
@Component({ selector: 'announcemnt-popover-page', imports: [CardMenu], template: '<card-menu [choices]="choices()" />' })
export class AnnouncemntPopoverPage {
  readonly params = input<{ isPinned?: boolean; isRemovable?: boolean; announcement?: boolean }>({});

  protected readonly choices = computed(() => {
    const { isPinned, isRemovable, announcement } = this.params();
    const choices: CardChoice[] = isRemovable ? ['delete'] : [];
    return announcement ? choices.concat(isPinned ? 'unPin' : 'pin') : choices;
  });
}
