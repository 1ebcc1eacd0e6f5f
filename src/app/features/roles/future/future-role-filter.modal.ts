import { Component, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import type { RoleFilter } from './future.rules';

/** Which kinds of role to show. A tick counts at once, so both buttons hand the ticks back. */
@Component({
  selector: 'page-future-role-filter-modal',
  imports: [pageParts],
  template: `
    <page-header title="Filter" />
    <ion-content>
      <div class="page">
        <div class="card flush">
          @for (filter of filters(); track filter.value) {
            <div>
              <label class="row">
                <span class="grow">{{ filter.name | t }}</span>
                <input type="checkbox" [checked]="filter.checked" (change)="addRemoveFilter(filter)" />
              </label>
            </div>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith(filters())">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="closeWith(filters())">{{ 'Filter' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class FutureRoleFilterModalPage {
  readonly params = input.required<{ filters: RoleFilter[] }>();
  readonly closeWith = closer<RoleFilter[]>();

  protected readonly filters = linkedSignal(() => this.params().filters);

  protected addRemoveFilter(filter: RoleFilter) {
    this.filters.update(filters => filters.map(one => (one === filter ? { ...one, checked: !one.checked } : one)));
  }
}
