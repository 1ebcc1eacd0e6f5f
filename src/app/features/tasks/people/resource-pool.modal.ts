import { Component, computed, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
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

  protected readonly question = computed(() => {
    const { internalFlag, externalFlag, EditTask, selection } = this.params();
    const sources = [...(internalFlag ? [this.people.myTeam] : []), ...(externalFlag ? [this.people.extTeam] : [])];
    return { title: 'taskChooseAssignee', done: 'add', sources, one: EditTask, selection };
  });
}
