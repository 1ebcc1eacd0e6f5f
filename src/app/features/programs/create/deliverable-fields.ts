import { Component, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { changedRow, rowKey, withoutRow } from '@core/values/rows';
import { TextInput } from '@ui/forms/text-input';
import type { Deliverable } from '../program.records';
import { ListHead } from './list-head';

addIcons({ trashOutline });

@Component({
  selector: 'deliverable-fields',
  imports: [IonIcon, ListHead, TextInput, TextPipe],
  host: { class: 'card stack tight' },
  template: `
    <list-head button="addDeliverables" [field]="{ title: 'keyDeliverables', isMandatory: isMandatory() }" (add)="add()" />
    @for (deliverable of deliverables(); track rowKey(deliverable)) {
      @let name = 'deliverableNumber' | t: { number: $index + 1 };
      <div class="line">
        <span class="field grow">
          <input
            class="control"
            maxlength="255"
            [attr.aria-label]="name"
            [placeholder]="name"
            [text]="deliverable.keyDeliverable"
            (textChange)="deliverables.set(changedRow(deliverables(), deliverable, { keyDeliverable: $event }))"
          />
        </span>
        <button
          class="icon-button"
          type="button"
          [attr.aria-label]="'removeNamed' | t: { name }"
          (click)="deliverables.set(withoutRow(deliverables(), deliverable))"
        >
          <ion-icon name="trash-outline" aria-hidden="true" />
        </button>
      </div>
    }
  `,
})
export class DeliverableFields {
  readonly deliverables = model.required<Deliverable[]>();
  readonly isMandatory = input<boolean | undefined>(true);

  protected readonly rowKey = rowKey;
  protected readonly changedRow = changedRow;
  protected readonly withoutRow = withoutRow;

  protected add() {
    this.deliverables.update(deliverables => [...deliverables, { keyDeliverable: '' }]);
  }
}
