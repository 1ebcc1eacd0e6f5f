/*
 * Two buttons that know no zoom themselves: the map says through the inputs whether an end is
 * reached, and adds to its own zoom the step that comes back, 1 or -1.
 */
import { Component, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** Nearer and farther, in the corner of a map. */
@Component({
  selector: 'zoom-buttons',
  imports: [TextPipe],
  template: `
    <button
      class="icon-button"
      type="button"
      [attr.aria-label]="'zoomIn' | t"
      [disabled]="isNearest()"
      (click)="zoomed.emit(1)"
    >
      +
    </button>
    <button
      class="icon-button"
      type="button"
      [attr.aria-label]="'zoomOut' | t"
      [disabled]="isFarthest()"
      (click)="zoomed.emit(-1)"
    >
      −
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset-inline-end: 0;
      inset-block-end: 0;
      display: grid;
      border: 1px solid var(--line);
      border-radius: var(--corner);
      background: var(--surface);
      font-size: var(--size-large);
    }
    :disabled {
      opacity: 0.35;
    }
  `,
})
export class ZoomButtons {
  /**
   * At its end a button is disabled and fires no click, so no step is emitted beyond the limit.
   */
  readonly isNearest = input.required<boolean>();
  readonly isFarthest = input.required<boolean>();
  /** One step nearer, or one back. */
  readonly zoomed = output<1 | -1>();
}
