/*
 * Draws the form row in which a task gets its assignees and keeps the outcome in the two-way
 * `value` model. The codes in the config decide which ways are offered: a tick box for the user, a
 * button that opens a search, or both. Each way replaces the whole value, so ticking oneself and
 * choosing others exclude each other. The button awaits a modal and hands what comes back to the
 * same method that takes changes from the list of chosen people.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { nobody, type Selection } from '@ui/people/selection.rules';
import type { TaskConfig } from '../task.records';
import type { Assignees } from './assignees.rules';
import { TaskPeople } from './task-people';

/** The row of a form that says who gets the task, by the ways that the company allows. */
@Component({
  selector: 'assignee-field',
  imports: [ChosenPeople, TextPipe],
  host: { class: 'field' },
  template: `
    <span class="label mandatory" [id]="'createTaskOwnerNameLbl_' + index()">{{ field().title ?? field().fieldName | t }}</span>
    <div class="card stack">
      @if (access().self) {
        <label class="line">
          <span class="grow">{{ 'assignToMe' | t }}</span>
          <input type="checkbox" [checked]="value().self" (change)="assignToSelf()" />
        </label>
      }
      <chosen-people
        idPrefix="coachinEditDetailsSelectEmp_"
        [sources]="sources"
        [selection]="value().chosen"
        (selectionChange)="take($event)"
      />
      @if (access().internalFlag || access().externalFlag || access().globalFlag) {
        <button
          class="button outline"
          type="button"
          [id]="'createTaskSearchTxt_' + index()"
          [disabled]="value().self && !one()"
          (click)="choose()"
        >
          {{ (one() ? 'taskChooseAssignee' : 'addEmployee') | t }}
        </button>
      }
    </div>
  `,
})
export class AssigneeField {
  readonly field = input.required<FormField>();
  readonly index = input.required<number>();
  readonly config = input.required<TaskConfig>();
  /** A task that exists has one assignee. */
  readonly one = input(false);
  readonly value = model.required<Assignees>();

  private readonly navigator = inject(Navigator);

  protected readonly sources = inject(TaskPeople).all;
  protected readonly access = computed(() => {
    // A config without an access set counts as an empty one, so what remains is the tick box, and
    // that just when `addSupAsAssignee` is set.
    const codes = this.config().taskAccessSet ?? [];
    return {
      self: codes.includes('SELF') || !!this.config().addSupAsAssignee,
      internalFlag: codes.includes('INTERNAL'),
      externalFlag: codes.includes('EXTERNAL'),
      globalFlag: codes.includes('GLOBAL'),
    };
  });

  protected assignToSelf() {
    // Either direction of the tick empties the choice: ticking drops the people picked before, and
    // unticking leaves nobody assigned instead of bringing them back.
    this.value.update(({ self }) => ({ self: !self, chosen: nobody }));
  }

  protected take(chosen: Selection) {
    // Any change of the chosen people, even removing one, clears the tick.
    this.value.set({ self: false, chosen });
  }

  protected async choose(): Promise<void> {
    const { internalFlag, externalFlag, globalFlag } = this.access();
    const [one, selection] = [this.one(), this.value().chosen];
    // The global flag wins over the other two. With INTERNAL and GLOBAL both set, the company-wide
    // search opens and the team flags are not passed on; with INTERNAL alone, the resource pool
    // opens. Both get the present selection to start from, and the limit to one person under their
    // own parameter name.
    const chosen = globalFlag
      ? await this.navigator.openModal('TaskManagementSearchEmployee', {
          title: 'taskChooseAssignee',
          selection,
          disableMultipleAssignee: one,
        })
      : await this.navigator.openModal('TaskManagementResourcePool', { internalFlag, externalFlag, selection, EditTask: one });
    // A modal that closes without a selection leaves the value, and with it the tick, as it was.
    if (chosen) this.take(chosen);
  }
}
