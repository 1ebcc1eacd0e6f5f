import { Component, computed, input, model } from '@angular/core';
import type { Kpi } from '@core/records/scorecard';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { DateField } from '../forms/date-field';
import { LoneDash } from '../forms/lone-dash';
import { NumberInput } from '../forms/number-input';
import { tellWrong } from '../forms/tell-wrong';
import { TextInput } from '../forms/text-input';
import { type EntryKind, entryKind } from './kpi.rules';

interface ValueLimits {
  /** Decimal places of a number, if they are known. */
  places?: number;
  /** The first and the last day that can be chosen. */
  from?: string;
  until?: string;
}

/** The field for the actual of a KPI: a number, one of its words, free text or a day. Always text; "-" is "no update". */
@Component({
  selector: 'kpi-value',
  imports: [DateField, LoneDash, NumberInput, TextInput, TextPipe, VariantTextPipe],
  host: { class: 'field', '[class.wrong]': 'problem()' },
  templateUrl: './kpi-value.html',
})
export class KpiValue {
  readonly kpi = input.required<Kpi>();
  readonly program = input<{ programKpiType?: string }>();
  /** Where it does not follow from KPI and program. */
  readonly enteredAs = input<EntryKind>();
  readonly limits = input<ValueLimits>({});
  readonly value = model.required<string>();
  /** Text keys, or the texts themselves. */
  readonly label = input('actuals');
  readonly hint = input<string>();
  readonly problem = input<string>();
  readonly fieldId = input('kpiActual');
  readonly labelId = input<string>();
  readonly isMandatory = input(false);
  readonly disabled = input(false);
  /** Among words: whether "no update" is one of the choices. */
  readonly offersDna = input(true);

  protected readonly kind = computed(() => this.enteredAs() ?? entryKind(this.kpi(), this.program()));
  protected readonly areWordsLocked = computed(() => this.disabled() || this.kpi().canEnterActual === false);

  constructor() {
    tellWrong(() => !!this.problem());
  }
}
