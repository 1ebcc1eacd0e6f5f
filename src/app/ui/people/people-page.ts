import { Component, input, output } from '@angular/core';
import { IonContent } from '@core/ionic';
import { plainText } from '@core/display/display.rules';
import type { ListState as State } from '@core/lists/paged-list';
import { leaver } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { InReach } from '../lists/in-reach';
import { ListState } from '../lists/list-state';
import { PageFooter } from '../page/page-footer';
import { PageHeader } from '../page/page-header';
import { PersonRow } from './person-row';

/** A page that shows people and nothing else. */
@Component({
  selector: 'people-page',
  imports: [InReach, IonContent, ListState, PageFooter, PageHeader, PersonRow, TextPipe],
  template: `
    <page-header title="employeeList" />
    <ion-content>
      <div class="page">
        @if (people().length) {
          <ul #near="inReach" class="card flush" [inReach]="people()">
            @for (person of near.rows(); track $index) {
              <li><person-row [person]="person" [second]="second(person)" /></li>
            }
          </ul>
        }
        <list-state [state]="state() === 'ready' && !people().length ? 'empty' : state()" (retry)="retry.emit()" />
      </div>
    </ion-content>
    <page-footer>
      <button class="button outline full" type="button" (click)="leave()">{{ 'close' | t }}</button>
    </page-footer>
  `,
  styles: ':host { display: contents; }',
})
export class PeoplePage {
  readonly people = input.required<Person[]>();
  readonly state = input<State>('ready');
  readonly retry = output();

  /** It lies on a stack or above it, as the opener likes. */
  protected readonly leave = leaver();

  /** Some lists bring a second line of their own as `name`. */
  protected second({ displayName, name }: Person) {
    return displayName && name && name !== displayName ? plainText(name) : undefined;
  }
}
