/*
 * Draws a button for a row with hasDrilldown and leaves the host empty for others. It keeps no
 * state: icon, wheel and ARIA attributes follow the row, and a click is only reported, so the
 * parent has to put a changed row in.
 */
import { Component, input, output } from '@angular/core';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import type { IGridRow } from '../../thumbnails/grid.records';

// Runs as the module loads, because the template asks for the icons by name.
addIcons({ chevronDown, chevronForward });

/** Opens and closes the rows under a row. */
@Component({
  selector: 'row-arrow',
  imports: [IonIcon, TextPipe],
  template: `
    @if (row().hasDrilldown) {
      <button
        type="button"
        [attr.aria-label]="'rowsUnder' | t: { name: row().name }"
        [attr.aria-expanded]="!!row().expand"
        [attr.aria-busy]="!!row().loading"
        (click)="$event.stopPropagation(); toggled.emit()"
      >
        @if (row().loading) {
          <span class="wheel"></span>
        } @else {
          <ion-icon [name]="row().expand ? 'chevron-down' : 'chevron-forward'" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      flex: none;
      width: 28px;
    }
    button {
      display: grid;
      place-items: center;
      width: var(--target);
      height: var(--target);
      margin-inline: -12px -4px;
      color: var(--text-soft);
    }
    button ion-icon {
      font-size: 1.125rem;
    }
    .wheel {
      width: 16px;
      height: 16px;
      border-width: 2px;
    }
  `,
})
export class RowArrow {
  readonly row = input.required<IGridRow>();
  /**
   * The click is stopped first, so a click handler on the surrounding row does not run as well.
   * The button stays active while the row is loading; the shared toggle ignores such a row.
   */
  readonly toggled = output();
}
