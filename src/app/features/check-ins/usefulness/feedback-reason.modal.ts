/*
 * Shows the reasons as checkboxes and hands back the whole list when it is saved. The ticks live
 * in a local copy made from the params, so the opener's reasons stay untouched until it reads the
 * result. Each tick rewrites that copy, and the box for all of them follows from it.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { isAmong, type UsefulnessReason } from './usefulness.rules';

/** Closes with all the reasons, each ticked or not. */
@Component({
  selector: 'feedback-reason-modal-page',
  imports: [pageParts],
  template: `
    <page-header title="specifyReason"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card flush">
          <label class="row strong">
            <span class="grow">{{ 'selectAll' | t }}</span>
            <input #all type="checkbox" [checked]="selectAll()" (change)="tick(all.checked)" />
          </label>
          @for (reason of list(); track reason.id) {
            <label class="row">
              <span class="grow">{{ reason.itemName | t }}</span>
              <input #box type="checkbox" [checked]="reason.isChecked" (change)="tick(box.checked, reason)" />
            </label>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <button class="button" type="button" (click)="closeWith(list())">{{ 'save' | t }}</button>
    </page-footer>
  `,
})
export class FeedbackReasonModalPage {
  readonly params = input.required<{ dropdownList: UsefulnessReason[]; selectedItems: UsefulnessReason[] }>();

  readonly closeWith = closer<UsefulnessReason[]>();
  /**
   * Made anew when the params change, which drops the ticks set since. The order of dropdownList
   * is kept, because the opener matches the result to its own list by place.
   */
  protected readonly list = linkedSignal(() => {
    const { dropdownList, selectedItems } = this.params();
    return dropdownList.map(reason => ({ ...reason, isChecked: isAmong(selectedItems, reason) }));
  });
  protected readonly selectAll = computed(() => this.list().every(({ isChecked }) => isChecked));

  /** One reason, or all of them. */
  protected tick(isChecked: boolean, only?: UsefulnessReason) {
    // New objects in a new array, so that the signal sees a change and selectAll is worked out
    // again.
    this.list.update(list => list.map(reason => (!only || reason.id === only.id ? { ...reason, isChecked } : reason)));
  }
}
