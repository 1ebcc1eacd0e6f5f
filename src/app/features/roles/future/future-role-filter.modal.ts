/*
 * Turns a list of role filters into the ticks of a filter form and, on applying as well as on
 * cancelling, turns the ticks back into a list for the opener.
 */
import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { FilterForm } from '@ui/lists/filter-form';
import { CloseButton } from '@ui/page/close-button';
import type { RoleFilter } from './future.rules';

/** Which kinds of role to show. A tick counts at once, so both buttons hand the ticks back. */
@Component({
  selector: 'page-future-role-filter-modal',
  imports: [CloseButton, FilterForm],
  template: `
    <filter-form
      heading="Filter"
      [options]="params().filters"
      [ticked]="ticked()"
      (applied)="close($event)"
      (cancelled)="close($event)"
      ><close-button
    /></filter-form>
  `,
})
export class FutureRoleFilterModalPage {
  readonly params = input.required<{ filters: RoleFilter[] }>();
  readonly closeWith = closer<RoleFilter[]>();

  protected readonly ticked = computed(() => this.params().filters.flatMap(({ value, checked }) => (checked ? value : [])));

  protected close(ticked: string[]) {
    // Unticked filters stay in the result with `checked` false, so the opener can replace its
    // whole list. The entries are copies, which leaves those in the params as they were.
    return this.closeWith(this.params().filters.map(filter => ({ ...filter, checked: ticked.includes(filter.value) })));
  }
}
