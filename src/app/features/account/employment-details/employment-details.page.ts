import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@core/ionic';
import { asRecord } from '@core/records/as-record';
import type { EmployeeDetails } from '@core/records/employee';
import { Session } from '@core/server/session';
import { PageHeader } from '@ui/page/page-header';
import { LoadedEmployment } from './loaded-employment';

@Component({
  selector: 'employment-details-page',
  imports: [IonContent, LoadedEmployment, PageHeader],
  template: `
    <page-header title="employmentDetails" />
    <ion-content>
      <div class="page"><loaded-employment [employee]="employee()" /></div>
    </ion-content>
  `,
})
export class EmploymentDetailsPage {
  /** Without an employee it is about the signed-in user. */
  readonly params = input<{ employee?: Partial<EmployeeDetails> | string }>({});

  private readonly session = inject(Session);

  protected readonly employee = computed(() => asRecord(this.params().employee) ?? this.session.employee());
}
