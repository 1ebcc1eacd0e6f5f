import { Component, computed, inject, input } from '@angular/core';
import { EMPTY, map } from 'rxjs';
import { latest } from '@core/lists/latest';
import type { EmployeeDetails } from '@core/records/employee';
import { EmploymentDetails } from '@ui/people/employment-details';
import { ListState } from '@ui/lists/list-state';
import { SettingsProvider } from '../settings/settings.provider';

/** The employment of a person: what is known of it at once, the rest as soon as the server has told it. */
@Component({
  selector: 'loaded-employment',
  imports: [EmploymentDetails, ListState],
  template: `
    <employment-details [employee]="facts()" />
    @if (details.state() !== 'empty') {
      <list-state [state]="details.state()" (retry)="details.reload()" />
    }
  `,
  styles: ':host { display: contents; }',
})
export class LoadedEmployment {
  readonly employee = input<Partial<EmployeeDetails> & { id?: number }>();

  private readonly settingsProvider = inject(SettingsProvider);

  private readonly id = computed(() => this.employee()?.employeeId || this.employee()?.id);
  protected readonly details = latest(this.id, id =>
    id ? this.settingsProvider.getUserDetails(id).pipe(map(({ data }) => data)) : EMPTY,
  );
  protected readonly facts = computed(() => ({ ...this.employee(), ...this.details.value() }));
}
