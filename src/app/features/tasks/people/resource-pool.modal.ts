import { Component, computed, ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { PeopleList } from '@ui/people/people-list';
import { chooseAll, chosenOf, nobody, type Selection } from '@ui/people/selection.rules';
import { TaskPeople } from './task-people';

/** Assignees from the user's team and from outside it. */
@Component({
  selector: 'resource-pool',
  imports: [pageParts, ChosenPeople, PeopleList],
  templateUrl: './resource-pool.modal.html',
})
export class TaskManagementResourcePool {
  readonly params = input.required<{
    internalFlag: boolean;
    externalFlag: boolean;
    EditTask?: boolean;
    selection?: Selection;
  }>();
  readonly closeWith = closer<Selection>();

  private readonly people = inject(TaskPeople);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly list = viewChild.required(PeopleList);

  protected readonly sources = computed(() => {
    const { internalFlag, externalFlag } = this.params();
    return [...(internalFlag ? [this.people.myTeam] : []), ...(externalFlag ? [this.people.extTeam] : [])];
  });
  protected readonly selection = linkedSignal(() => this.params().selection ?? nobody);
  protected readonly hasChosen = computed(() => chosenOf(this.selection(), this.sources()).length > 0);

  ionViewDidEnter() {
    this.element.querySelector('input')?.focus();
  }

  protected take(person: Person) {
    return this.closeWith({ ...nobody, people: [person] });
  }

  protected chooseAll(on: boolean) {
    const list = this.list();
    this.selection.update(selection => chooseAll(selection, list.source(), on, list.shown(), this.sources()));
  }
}
