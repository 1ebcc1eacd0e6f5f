/*
 * Derives direction, colour and text from one value and draws an arrow, with the text beside it
 * unless hasText is off. It draws an arrow for whatever it is given, so whether there is a trend
 * to show is decided where it is placed, as value-cell does with show_trend.
 */
import { Component, computed, input } from '@angular/core';
import { arrowDown, arrowUp } from 'ionicons/icons';
import { trendDirection, trendForeColor } from '@core/display/colors';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import { trendText } from '../../thumbnails/measures.rules';

addIcons({ arrowDown, arrowUp });

/** Which way a figure has gone, and by how much. */
@Component({
  selector: 'trend-arrow',
  imports: [IonIcon, TextPipe],
  template: `
    <span role="img" [attr.aria-label]="(direction() === 'up' ? 'trendUp' : 'trendDown') | t">
      <ion-icon [name]="'arrow-' + direction()" />
    </span>
    @if (hasText()) {
      <bdi>{{ text() }}</bdi>
    }
  `,
  styles: `
    :host,
    span {
      display: inline-flex;
      align-items: center;
      gap: 2px;
      white-space: nowrap;
    }
    span ion-icon {
      font-size: 1em;
    }
  `,
  host: { '[style.color]': 'color()' },
})
export class TrendArrow {
  readonly value = input.required<{ trend?: number | null; trendFlag?: string }>();
  readonly hasText = input(true);
  /** On a coloured band the arrow takes the colour of the text. */
  readonly isPlain = input(false);

  /**
   * Completes the icon's name: 'up' gives 'arrow-up'. The label knows two cases, so anything but
   * 'up' is read out as trendDown.
   */
  protected readonly direction = computed(() => trendDirection({ value: this.value() }));
  /**
   * Undefined leaves the host without a colour of its own, and it inherits that of the text around
   * it.
   */
  protected readonly color = computed(() => (this.isPlain() ? undefined : trendForeColor({ value: this.value() })));
  protected readonly text = computed(() => trendText(this.value().trend));
}
