import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { FilterForm } from '@ui/lists/filter-form';
import type { RoleFilter } from './future.rules';

/** Which kinds of role to show. A tick counts at once, so both buttons hand the ticks back. */
@Component({
  selector: 'page-future-role-filter-modal',
  imports: [FilterForm],
  template: `
    <filter-form
      heading="Filter"
      [options]="params().filters"
      [ticked]="ticked()"
      (applied)="close($event)"
      (cancelled)="close($event)"
    />
  `,
})
export class FutureRoleFilterModalPage {
  readonly params = input.required<{ filters: RoleFilter[] }>();
  readonly closeWith = closer<RoleFilter[]>();

  protected readonly ticked = computed(() => this.params().filters.flatMap(({ value, checked }) => (checked ? value : [])));

  protected close(ticked: string[]) {
    return this.closeWith(this.params().filters.map(filter => ({ ...filter, checked: ticked.includes(filter.value) })));
  }
}
