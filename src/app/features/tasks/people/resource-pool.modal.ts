/*
 * Lets the user pick assignees from the team, the external team or both, as the opener's flags
 * allow. The parameters become one question for the shared people chooser, and its `done` event
 * closes the modal with the selection, which the opener is waiting for.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import type { Selection } from '@ui/people/selection.rules';
import { TaskPeople } from './task-people';

/** Assignees from the user's team and from outside it. */
@Component({
  selector: 'resource-pool',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question()" (done)="closeWith($event)" />',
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

  protected readonly question = computed((): PeopleQuestion => {
    const { internalFlag, externalFlag, EditTask: one, selection } = this.params();
    // The team comes before the external team when both flags are set; with neither flag the list
    // of sources is empty.
    const sources = [...(internalFlag ? [this.people.myTeam] : []), ...(externalFlag ? [this.people.extTeam] : [])];
    return { title: 'taskChooseAssignee', done: 'add', separate: true, sources, one, selection };
  });

  ionViewDidEnter() {
    // Ionic calls this hook once the opening transition has ended. Without any input in the modal,
    // nothing is focused.
    this.element.querySelector('input')?.focus();
  }
}
