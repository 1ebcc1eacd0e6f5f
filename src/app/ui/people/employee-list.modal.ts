import { Component, computed, input } from '@angular/core';
import type { Person } from '@core/records/people';
import { isSame } from '@core/values/likeness';
import { PeoplePage } from './people-page';

/** Everybody whom a card or page only counts. */
@Component({ selector: 'employee-list', imports: [PeoplePage], template: '<people-page [people]="people()" />' })
export class EmployeeList {
  readonly params = input<{ empMap?: Person[] | null; currentEmpId?: number }>({});

  protected readonly people = computed(() => {
    const { empMap, currentEmpId } = this.params();
    return (empMap ?? []).filter(person => person && !isSame(person.id, currentEmpId));
  });
}
