/*
 * Draws a coloured dot with a name for screen readers when backgroundColor gives a colour, and
 * nothing otherwise; a missing value is treated as an empty object.
 */
import { Component, input } from '@angular/core';
import { backgroundColor } from '@core/display/colors';
import type { MeasureValue } from '../../data/section.records';
import { statusName } from '../../data/section.rules';

/** The status of a figure, beside it. */
@Component({
  selector: 'status-dot',
  template: `
    @let status = value() ?? {};
    @if (colorOf({ value: status }); as color) {
      <i role="img" [attr.aria-label]="nameOf(status)" [style.background-color]="color"></i>
    }
  `,
  styles: `
    i {
      display: inline-block;
      width: 10px;
      height: 10px;
      border-radius: 50%;
    }
  `,
})
export class StatusDot {
  readonly value = input<MeasureValue>();

  /**
   * Held as a field, since a template reaches members of its component but not imported functions.
   */
  protected readonly colorOf = backgroundColor;
  protected readonly nameOf = statusName;
}
