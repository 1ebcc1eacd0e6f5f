import { Component, computed } from '@angular/core';
import type { FieldKind, FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';
import { DateField } from '@ui/forms/date-field';
import { FormFieldControl } from '@ui/forms/form-field';
import { NumberInput } from '@ui/forms/number-input';
import { FigurePipe } from '@ui/text/figure';
import { withTarget } from './draft.rules';
import { FieldGroup } from './field-group';
import { typedTarget } from './kpi-draft';
import { KpiSelect, type Choice } from './kpi-select';
import { dayLimits } from './rulers.rules';

/** What a KPI measures: its unit, its target in that unit, and how it is scored. */
@Component({
  selector: 'kpi-target',
  imports: [DateField, FigurePipe, FormFieldControl, KpiSelect, NumberInput, TextPipe],
  templateUrl: './kpi-target.html',
})
export class KpiTarget extends FieldGroup {
  protected readonly days = computed(() => dayLimits(this.scorecard()));
  protected readonly target = computed(() => typedTarget(this.draft(), this.scorecard()));
  protected readonly units = computed((): Choice<string>[] => {
    const { uomList, uomUnit = '' } = this.draft();
    if (this.locked()) return [{ value: uomUnit, name: uomUnit }];
    return (uomList ?? []).map(({ id, name }) => ({ value: name, name, id: `createKPIUOMName_${id}` }));
  });
  protected readonly textFields = computed(() => {
    const text = (fieldName: string, title: string, fieldType: FieldKind = 'text'): FormField => ({
      fieldName,
      title,
      fieldType,
      isDisabled: this.locked(),
    });
    return {
      original: text('originalTarget', 'originalTarget'),
      target: { ...text('target', 'target', 'textarea'), controlId: 'createKPITargetInput', isMandatory: true },
      basis: text('createKPIScoreInput', 'basisOfScoring'),
    };
  });

  protected updateTarget(target = '') {
    this.form().change((draft, context) => withTarget(draft, target, context));
  }
}
