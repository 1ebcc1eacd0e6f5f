import { Component } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { MenuEntries } from '@ui/page/menu-entries';

/** Closes with true when the user wants to see the competencies of a scorecard. */
@Component({
  selector: 'scorecard-actions-popover',
  imports: [MenuEntries],
  template: `<menu-entries [entries]="[{ value: true, text: 'competency' }]" (chosen)="closeWith($event)" />`,
})
export class ScorecardActionsPopover {
  readonly closeWith = closer<boolean>();
}
