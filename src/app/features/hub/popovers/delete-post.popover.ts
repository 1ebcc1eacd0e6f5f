import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { CardMenu, type Chosen } from './card-menu';

/** Menu of a card that can only be deleted. */
@Component({
  selector: 'delete-post-popover',
  imports: [CardMenu],
  template: `<card-menu [choices]="['delete']" (chosen)="closeWith($event)" />`,
})
export class DeletePostPopover {
  readonly params = input<{ isPinned?: boolean; isRemovable?: boolean }>({});
  readonly closeWith = closer<Chosen>();
}
