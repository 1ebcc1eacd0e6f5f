/*
 * Holds the rating as a two-way model and changes it by putting a new value in place of the old.
 * The reasons are picked in a modal, whose answer is turned back into entries of the shared list.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import type { Problem } from '@ui/forms/form.rules';
import { RatingCard } from '../answers/answer-parts';
import { CommentBox } from '../comment-box';
import { isAmong, otherReason, reasons, type Usefulness } from './usefulness.rules';

addIcons({ add });

/** The last question: how useful was it, and if not at all, why. */
@Component({
  selector: 'usefulness-card',
  imports: [CommentBox, IonIcon, RatingCard, TextPipe],
  templateUrl: './usefulness-card.html',
})
export class UsefulnessCard {
  readonly value = model.required<Usefulness>();
  readonly number = input.required<number>();
  readonly readOnly = input(false);
  readonly problem = input<Problem>();

  private readonly navigator = inject(Navigator);

  protected readonly hasOther = computed(() => isAmong(this.value().selectedItems, otherReason));
  /** To a reader the words say more than "Other". */
  protected readonly pills = computed(() =>
    this.value().selectedItems.filter(reason => !this.readOnly() || reason.id !== otherReason.id),
  );

  protected change(changes: Partial<Usefulness>) {
    // Fields that are not named keep their values, so a change of the reasons leaves the stars
    // alone.
    this.value.update(value => ({ ...value, ...changes }));
  }

  protected async reason() {
    const { selectedItems } = this.value();
    const list = await this.navigator.openModal('FeedbackReasonModalPage', { dropdownList: reasons, selectedItems });
    // The modal keeps the order it was given, so place 2 there is place 2 in reasons. Saving with
    // no tick empties the choice, while closing without a list leaves it as it was.
    if (list) this.change({ selectedItems: reasons.filter((_, place) => list[place].isChecked) });
  }
}
