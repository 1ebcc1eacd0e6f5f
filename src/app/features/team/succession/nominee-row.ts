/*
 * Draws one nominee as a person row that also holds a ring for the score and up to two markers.
 * The `nominee` input feeds all of it: each marker appears only while its flag is true, and
 * `person` recasts the name and picture for the row. `second` is passed on untouched.
 */
import { Component, computed, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { ShareRing } from '@ui/measures/share-ring';
import { PersonRow } from '@ui/people/person-row';
import type { Nominee } from './succession.operations';

/** Somebody who could take over a position, with what speaks for and against them. */
@Component({
  selector: 'nominee-row',
  imports: [PersonRow, ShareRing, TextPipe],
  template: `
    <person-row [person]="person()" [second]="second()">
      <span class="detail markers small soft">
        @if (nominee().aspirationRole) {
          <span><img alt="" src="assets/imgs/sp-icons/sp-star.svg" /> {{ 'Aspirational Role' | t }}</span>
        }
        @if (nominee().isUnderPip) {
          <span><img alt="" src="assets/imgs/audit-icons/checkin.svg" /> {{ 'Under PIP' | t }}</span>
        }
      </span>
      <share-ring [percent]="nominee().score" />
    </person-row>
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
    }
    .markers {
      display: flex;
      flex-wrap: wrap;
      column-gap: calc(3 * var(--step));
    }
    img {
      width: 15px;
      vertical-align: -2px;
    }
  `,
})
export class NomineeRow {
  readonly nominee = input.required<Nominee>();
  readonly second = input<string>();

  /**
   * A nominee has its name in `empDisplayName`, while the row is handed `displayName`. Being
   * computed, the object is built anew only after `nominee` changes.
   */
  protected readonly person = computed(() => ({
    displayName: this.nominee().empDisplayName,
    imageUrl: this.nominee().imageUrl,
  }));
}
