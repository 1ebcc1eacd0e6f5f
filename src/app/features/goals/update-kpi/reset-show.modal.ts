import { Component, computed, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { ColonPipe, TextPipe, VariantTextPipe } from '@core/texts/texts';
import type { CascadeAction } from '../goal.records';
import { ChoiceSheet } from '../kpi-form/choice-sheet';

const notes: Partial<Record<CascadeAction, string>> = { OWN: 'ownResetNote', SHARE: 'shareResetNote' };

/** Asks what becomes of the KPIs that hang on a changed one. Closes with the code of the choice. */
@Component({
  selector: 'reset-show-popup',
  imports: [ChoiceSheet, ColonPipe, TextPipe, VariantTextPipe],
  template: `
    @let count = +(params().count ?? 0);
    <choice-sheet
      submit="update"
      [heading]="(count === 1 ? 'resetShowPopupHeading' : 'resetShowPopupHeadingMore') | tv: { count }"
      [choices]="choices()"
      [(value)]="resetOption"
      (done)="closeWith($event)"
    >
      @if (note(); as note) {
        <p class="note small">{{ 'note' | t | colon }}{{ note | tv }}</p>
      }
    </choice-sheet>
  `,
})
export class ResetShowPopup {
  readonly params = input.required<{ choiceList: string[]; cascadeType?: CascadeAction; count?: number }>();
  readonly closeWith = closer<string>();

  protected readonly choices = computed(() => this.params().choiceList.map(code => ({ value: code, name: code })));
  protected readonly resetOption = linkedSignal<string | undefined>(() =>
    this.params().choiceList.find(choice => choice === 'CHANGE_SUBORD_KPI'),
  );
  protected readonly note = computed(() => {
    const { cascadeType } = this.params();
    return cascadeType && notes[cascadeType];
  });
}
