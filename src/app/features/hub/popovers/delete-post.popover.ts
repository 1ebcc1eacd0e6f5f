import { Component, input } from '@angular/core';
import { CardMenu } from './card-menu';

/** Menu of a card that can only be deleted. */
@Component({ selector: 'delete-post-popover', imports: [CardMenu], template: `<card-menu [choices]="['delete']" />` })
export class DeletePostPopover {
  readonly params = input<{ isPinned?: boolean; isRemovable?: boolean }>({});
}
