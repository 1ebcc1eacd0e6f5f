import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';

/** A text in full that its place shows abridged. */
@Component({
  selector: 'scoreDesc-Popover',
  template: '<button class="row" type="button" (click)="closeWith(true)">{{ params().data }}</button>',
  styles: '.row { overflow-wrap: anywhere; }',
})
export class ScoreDescPopover {
  readonly params = input.required<{ data: string }>();
  readonly closeWith = closer<true>();
}
