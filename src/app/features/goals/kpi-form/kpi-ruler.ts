import { Component, computed } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { DateField } from '@ui/forms/date-field';
import { NumberInput } from '@ui/forms/number-input';
import { TextInput } from '@ui/forms/text-input';
import { ScaleBadge } from '@ui/kpi/scale-badge';
import { withLevel } from './draft.rules';
import { FieldGroup } from './field-group';
import { choicesOf, KpiSelect } from './kpi-select';
import { dayLimits, levelValue } from './rulers.rules';

/** The scale of a KPI, and the value of each of its levels. */
@Component({
  selector: 'kpi-ruler',
  imports: [DateField, KpiSelect, NumberInput, ScaleBadge, TextInput, TextPipe],
  templateUrl: './kpi-ruler.html',
  styles: `
    /* A whole day has room. */
    .field {
      flex: 0 0 max(46%, 8.5rem);
      min-width: 0;
    }
    .number {
      text-align: var(--end);
    }
  `,
})
export class KpiRuler extends FieldGroup {
  protected readonly levelValue = levelValue;
  protected readonly days = computed(() => dayLimits(this.scorecard()));
  protected readonly scales = computed(() =>
    choicesOf(this.draft().scales?.filter(({ isAbsolute }) => !isAbsolute || this.form().kind() !== 'date')),
  );

  protected updateLevel(place: number, typed = '') {
    this.form().change((draft, context) => withLevel(draft, place, typed, context));
  }
}
