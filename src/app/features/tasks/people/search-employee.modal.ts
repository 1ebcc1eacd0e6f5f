/*
 * Searches the whole company for assignees or viewers through the shared people chooser. The
 * parameters are turned into its question, and the finished selection goes back to the opener
 * through `closeWith`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { PeopleChoice } from '@ui/people/people-choice';
import type { Selection } from '@ui/people/selection.rules';
import { TaskPeople } from './task-people';

interface SearchEmployeeParams {
  title: string;
  selection?: Selection;
  /** Ids of those who are on the task already. */
  fixed?: unknown[];
  disableMultipleAssignee?: boolean;
  forViewers?: boolean;
}

/** Assignees or viewers from the whole company. */
@Component({
  selector: 'search-employee',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question()" (done)="closeWith($event)" />',
})
export class TaskManagementSearchEmployee {
  readonly params = input.required<SearchEmployeeParams>();
  readonly closeWith = closer<Selection>();

  private readonly people = inject(TaskPeople);

  protected readonly question = computed(() => {
    // These two names are translated below, so they are kept out of the rest. Title, selection and
    // `fixed` pass through unchanged.
    const { disableMultipleAssignee, forViewers, ...question } = this.params();
    // Both sources page through the same search. They differ in "select all": viewers are fetched
    // by name, while the directory is marked with a flag.
    const source = forViewers ? this.people.viewers : this.people.directory;
    return { ...question, done: 'add', sources: [source], one: disableMultipleAssignee };
  });
}
