import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { MenuEntries } from '@ui/page/menu-entries';
import type { Task } from '../task.records';

type Choice = Partial<Record<'canEdit' | 'canClone' | 'canDelete', true>>;

const options: { right: keyof Task; text: string; value: Choice }[] = [
  { right: 'canEditTask', text: 'edit', value: { canEdit: true } },
  { right: 'canCloneTask', text: 'cloneTask', value: { canClone: true } },
  { right: 'canDeleteTask', text: 'taskDelete', value: { canDelete: true } },
];

@Component({
  selector: 'task-options',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="entries()" (chosen)="closeWith($event)" />',
})
export class TaskManagementViewTaskPopOver {
  readonly params = input.required<{ taskDetails: Task }>();
  readonly closeWith = closer<Choice>();

  protected readonly entries = computed(() =>
    options.filter(({ right }) => this.params().taskDetails[right]).map(option => ({ ...option, name: 'Delete_Post' })),
  );
}
