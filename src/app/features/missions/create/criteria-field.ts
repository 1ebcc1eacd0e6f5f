import { Component, model } from '@angular/core';
import { addIcons } from '@core/ionic';
import { changedRow, rowKey, withoutRow } from '@core/values/rows';
import { add, trashOutline } from 'ionicons/icons';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import type { Criterion } from '../mission.records';

addIcons({ add, trashOutline });

/** What applicants should be good at, and how good. */
@Component({
  selector: 'criteria-field',
  imports: [pageParts, MixpanelListener, TextInput],
  host: { class: 'stack tight' },
  templateUrl: './criteria-field.html',
  styleUrl: './terms.css',
})
export class CriteriaField {
  readonly criteria = model.required<Criterion[]>();

  protected readonly rowKey = rowKey;
  protected readonly withoutRow = withoutRow;
  protected readonly operators = ['>=', '=', '<='];
  protected readonly levels = ['1', '2', '3', '4', '5'];

  protected addQualCriteria() {
    this.criteria.update(all => [...all, { key: '', operator: '>=', value: '3' }]);
  }

  protected change(criterion: Criterion, part: Partial<Criterion>) {
    this.criteria.update(all => changedRow(all, criterion, part));
  }
}
