import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { PeopleQuestion } from './people';
import { PeopleChoice } from './people-choice';
import type { Selection } from './selection.rules';

@Component({
  selector: 'people-picker',
  imports: [PeopleChoice],
  template: '<people-choice [question]="params()" (done)="closeWith($event)" />',
})
export class PeoplePicker {
  readonly params = input.required<PeopleQuestion>();

  readonly closeWith = closer<Selection>();
}
