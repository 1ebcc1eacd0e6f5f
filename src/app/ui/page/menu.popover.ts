import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { MenuEntries, type MenuEntry } from './menu-entries';

/** A menu that needs no name of its own. Closes with the value of the chosen entry. */
@Component({
  selector: 'menu-popover',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="params().entries" (chosen)="closeWith($event)" />',
})
export class MenuPopover {
  readonly params = input.required<{ entries: MenuEntry<string>[] }>();
  readonly closeWith = closer<string>();
}
