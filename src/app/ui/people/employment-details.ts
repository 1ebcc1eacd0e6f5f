import { Component, computed, input } from '@angular/core';
import type { EmployeeDetails } from '@core/records/employee';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { MailText } from '../text/mail-text';
import { employmentFacts } from './employment.rules';

/** The facts of somebody's employment, for reading. */
@Component({
  selector: 'employment-details',
  imports: [MailText, TextPipe, VariantTextPipe],
  template: `
    <dl class="card flush facts" [hidden]="!facts().length">
      @for (fact of facts(); track fact.label) {
        <div class="row">
          <dt class="soft" [id]="fact.labelId">{{ fact.hasVariant ? (fact.label | tv) : (fact.label | t) }}</dt>
          @for (value of fact.values; track $index) {
            <dd class="strong" [id]="fact.valueId">
              <mail-text [text]="value" />
            </dd>
          }
        </div>
      }
    </dl>
  `,
})
export class EmploymentDetails {
  readonly employee = input<Partial<EmployeeDetails>>({});
  readonly hidesEmail = input(false);

  protected readonly facts = computed(() =>
    employmentFacts(this.hidesEmail() ? { ...this.employee(), email: undefined } : this.employee()),
  );
}
