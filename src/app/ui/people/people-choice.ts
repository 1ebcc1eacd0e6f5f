import { Component, computed, input, linkedSignal, output } from '@angular/core';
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

/** A whole screen on which people are chosen. A modal with a name and a result of its own shows nothing but this. */
@Component({
  selector: 'people-choice',
  imports: [ChosenPeople, CloseButton, IonContent, PageFooter, PageHeader, PeopleList, TextPipe],
  template: `
    @let it = question();
    <page-header [title]="it.title"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <people-list
          #people
          [sources]="it.sources"
          [one]="!!it.one"
          [hidden]="it.hidden ?? []"
          [fixed]="it.fixed ?? []"
          [wholeRow]="!it.separate"
          [keepsSearch]="!!it.separate"
          [(selection)]="selection"
          (picked)="take($event)"
        />
      </div>
    </ion-content>
    @if (!it.one) {
      <page-footer>
        <chosen-people [sources]="it.sources" [(selection)]="selection" />
        <div class="line">
          @if (it.separate) {
            <span class="grow">
              <!-- All is the whole list, never just what a search has found. -->
              @if (people.shown().length && !people.text()) {
                @let isWhole = !!selection().all[people.source().key];
                <button class="button clear" type="button" (click)="people.chooseAll(!isWhole)">
                  {{ (isWhole ? 'removeAll' : 'selectAll') | t }}
                </button>
              }
            </span>
            <button class="button outline" type="button" (click)="cancel()">{{ 'cancel' | t }}</button>
          }
          <button
            class="button"
            type="button"
            [class.full]="!it.separate"
            [disabled]="!mayEnd()"
            (click)="done.emit(selection())"
          >
            {{ it.done ?? 'select' | t }}
          </button>
        </div>
      </page-footer>
    }
  `,
  styles: ':host { display: contents; }',
})
export class PeopleChoice {
  readonly question = input.required<PeopleQuestion>();
  readonly done = output<Selection>();

  protected readonly selection = linkedSignal(() => this.question().selection ?? nobody);
  protected readonly mayEnd = computed(
    () => this.question().optional || chosenOf(this.selection(), this.question().sources).length > 0,
  );

  protected readonly cancel = closer();

  protected take(person: Person) {
    this.done.emit({ ...nobody, people: [person] });
  }
}
