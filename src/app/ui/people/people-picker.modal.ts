import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonContent } from '@core/ionic';
import { closer } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { CloseButton } from '../page/close-button';
import { PageFooter } from '../page/page-footer';
import { PageHeader } from '../page/page-header';
import { ChosenPeople } from './chosen-people';
import type { PeopleQuestion } from './people';
import { PeopleList } from './people-list';
import { chosenOf, nobody, type Selection } from './selection.rules';

@Component({
  selector: 'people-picker',
  imports: [ChosenPeople, CloseButton, IonContent, PageFooter, PageHeader, PeopleList, TextPipe],
  template: `
    @let it = params();
    <page-header [title]="it.title"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <people-list
          [sources]="it.sources"
          [one]="!!it.one"
          [hidden]="it.hidden ?? []"
          [fixed]="it.fixed ?? []"
          [(selection)]="selection"
          (picked)="take($event)"
        />
      </div>
    </ion-content>
    @if (!it.one) {
      <page-footer>
        <chosen-people [sources]="it.sources" [(selection)]="selection" />
        <button class="button full" type="button" [disabled]="!mayEnd()" (click)="closeWith(selection())">
          {{ it.done ?? 'select' | t }}
        </button>
      </page-footer>
    }
  `,
})
export class PeoplePicker {
  readonly params = input.required<PeopleQuestion>();

  readonly closeWith = closer<Selection>();
  protected readonly selection = linkedSignal(() => this.params().selection ?? nobody);
  protected readonly mayEnd = computed(
    () => this.params().optional || chosenOf(this.selection(), this.params().sources).length > 0,
  );

  protected take(person: Person) {
    return this.closeWith({ ...nobody, people: [person] });
  }
}
