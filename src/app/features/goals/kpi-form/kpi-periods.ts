import { Component, computed, inject } from '@angular/core';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { NumberInput } from '@ui/forms/number-input';
import { withPeriodTarget, withSplit } from './draft.rules';
import { FieldGroup } from './field-group';
import { KpiSelect, type Choice } from './kpi-select';

/** How often a KPI is measured, and the target of each period. */
@Component({
  selector: 'kpi-periods',
  imports: [KpiSelect, NumberInput, TextPipe, VariantTextPipe],
  templateUrl: './kpi-periods.html',
  styles: `
    label.line {
      min-height: var(--target);
    }
    .periods {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(96px, 1fr));
      gap: calc(3 * var(--step)) calc(2 * var(--step));
    }
  `,
})
export class KpiPeriods extends FieldGroup {
  private readonly texts = inject(Texts);

  protected readonly frequencies = computed((): Choice<string>[] =>
    (this.draft().frequencyList ?? []).map(({ id, key, name }, place) =>
      this.isNew()
        ? { value: key, name: this.texts.t(key), id: `createKPIFrequencyName_${id}` }
        : { value: key, name, id: `updateKpiFrequency_${place}` },
    ),
  );

  protected updateChange(targetAddsUp: boolean) {
    this.form().change((draft, context) => withSplit({ ...draft, targetAddsUp }, context));
  }

  protected updateTargetSplit(place: number, target: string) {
    this.form().change(draft => withPeriodTarget(draft, place, target));
  }
}
