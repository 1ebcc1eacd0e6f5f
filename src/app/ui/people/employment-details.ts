import { Component, computed, input } from '@angular/core';
import type { EmployeeDetails } from '@core/records/employee';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { employmentFacts } from './employment.rules';

/** The facts of somebody's employment, for reading. */
@Component({
  selector: 'employment-details',
  imports: [TextPipe, VariantTextPipe],
  template: `
    <dl class="card flush facts">
      @for (fact of facts(); track fact.label) {
        <div class="row">
          <dt class="soft" [id]="fact.labelId">{{ fact.hasVariant ? (fact.label | tv) : (fact.label | t) }}</dt>
          @for (value of fact.values; track $index) {
            <dd class="strong" [id]="fact.valueId">
              <bdi>
                @for (part of parts(value); track $index) {
                  <span [textContent]="part"></span><wbr />
                }
              </bdi>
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

  /** A mail address that is too long for a line breaks behind its signs, not inside its last word. */
  protected readonly parts = (value: string) => (value.includes('@') ? (value.match(/[^@.]*[@.]?/g) ?? []) : [value]);

  protected readonly facts = computed(() =>
    employmentFacts(this.hidesEmail() ? { ...this.employee(), email: undefined } : this.employee()),
  );
}
