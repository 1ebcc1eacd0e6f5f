import { Component, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { MenuEntries, type MenuEntry } from './menu-entries';

/** A menu that needs no name of its own. Closes with the value of the chosen entry. */
@Component({
  selector: 'menu-popover',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="params().entries" (chosen)="navigator.close($event)" />',
})
export class MenuPopover {
  readonly params = input.required<{ entries: MenuEntry<string>[] }>();

  protected readonly navigator = inject(Navigator);
}
