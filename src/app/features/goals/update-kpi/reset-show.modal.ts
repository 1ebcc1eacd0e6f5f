import { Component, computed, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { CascadeAction } from '@core/records/scorecard';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';

const notes: Partial<Record<CascadeAction, string>> = { OWN: 'ownResetNote', SHARE: 'shareResetNote' };

/** Asks what becomes of the KPIs that hang on a changed one. Closes with the code of the choice. */
@Component({
  selector: 'reset-show-popup',
  imports: [TextPipe, VariantTextPipe],
  template: `
    @let count = params().count;
    <div class="page">
      <h2 id="resetHeading">{{ (count === 1 ? 'resetShowPopupHeading' : 'resetShowPopupHeadingMore') | tv: { count } }}</h2>
      @if (note(); as note) {
        <p class="note small">{{ 'note' | t }}: {{ note | tv }}</p>
      }
      <div class="card flush" role="radiogroup" aria-labelledby="resetHeading">
        @for (choice of params().choiceList; track $index) {
          <label class="row">
            <input type="radio" name="resetOption" [checked]="choice === resetOption()" (change)="resetOption.set(choice)" />
            <span class="grow">{{ choice | t }}</span>
          </label>
        }
      </div>
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith()">{{ 'close' | t }}</button>
        <button class="button grow" type="button" [disabled]="!resetOption()" (click)="closeWith(resetOption())">
          {{ 'update' | t }}
        </button>
      </div>
    </div>
  `,
})
export class ResetShowPopup {
  readonly params = input.required<{ choiceList: string[]; cascadeType?: CascadeAction; count?: number }>();
  readonly closeWith = closer<string>();

  protected readonly resetOption = linkedSignal<string | undefined>(() =>
    this.params().choiceList.find(choice => choice === 'CHANGE_SUBORD_KPI'),
  );
  protected readonly note = computed(() => {
    const { cascadeType } = this.params();
    return cascadeType && notes[cascadeType];
  });
}
