import { Component, computed, inject, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import type { FormField } from '@core/records/form-field';
import { TextPipe, Texts } from '@core/texts/texts';
import { changedRow, rowKey, withoutRow } from '@core/values/rows';
import { TemplateForm } from '@ui/forms/template-form';
import type { Risk } from '../program.records';
import { ListHead } from './list-head';

addIcons({ trashOutline });

const text = { fieldType: 'textarea', maxLength: 255, showsLength: true } as const;

@Component({
  selector: 'risk-fields',
  imports: [IonIcon, ListHead, TemplateForm, TextPipe],
  host: { class: 'stack' },
  template: `
    <div class="card"><list-head [button]="button()" [field]="{ title: 'keyRisks/Challengs' }" (add)="addRisk()" /></div>
    @for (risk of risks(); track rowKey(risk)) {
      @let name = 'riskNumber' | t: { number: $index + 1 };
      <section class="card stack tight" [attr.aria-label]="name">
        <div class="line">
          <span class="grow strong">{{ name }}</span>
          <button
            class="icon-button"
            type="button"
            [attr.aria-label]="'removeNamed' | t: { name }"
            (click)="risks.set(withoutRow(risks(), risk))"
          >
            <ion-icon name="trash-outline" aria-hidden="true" />
          </button>
        </div>
        <template-form
          [fields]="fields()[$index]"
          [draft]="risk"
          (draftChange)="risks.set(changedRow(risks(), risk, $event))"
        />
      </section>
    }
  `,
})
export class RiskFields {
  readonly risks = model.required<Risk[]>();
  /** Text key. */
  readonly button = input.required<string>();

  private readonly texts = inject(Texts);

  protected readonly rowKey = rowKey;
  protected readonly changedRow = changedRow;
  protected readonly withoutRow = withoutRow;
  protected readonly fields = computed(() => {
    const menu = ['HIGH', 'MEDIUM', 'LOW'].map(value => ({ value, name: this.texts.t(value) }));
    const fields: FormField<keyof Risk>[] = [
      { ...text, fieldName: 'description', title: 'riskDescription' },
      { ...text, fieldName: 'mitigationPlan' },
      { fieldName: 'probability', fieldType: 'radio', menu },
      { fieldName: 'impact', fieldType: 'radio', menu },
    ];
    return this.risks().map((_, index) => fields.map(field => ({ ...field, controlId: `risk${index}-${field.fieldName}` })));
  });

  protected addRisk() {
    this.risks.update(risks => [...risks, { description: '', mitigationPlan: '', probability: 'MEDIUM', impact: 'MEDIUM' }]);
  }
}
