/*
 * Shows one string as markup inside a widget frame: the text of an info card or the summary that a
 * section carries. Text and background are both computed from the injected WidgetParent, so they
 * follow when another section comes in. An empty text makes the frame report that there is no
 * data.
 */
import { Component, computed, inject } from '@angular/core';
import { listOf } from '@core/values/lists';
import { Markup } from '@ui/text/markup';
import { WidgetFrame } from '../frame/widget-frame';
import { WidgetParent } from '../widget-parent';

/** Words of the designer's, or the last label of an info card, on a colour. */
@Component({
  selector: 'widget-text',
  imports: [Markup, WidgetFrame],
  template: `
    <widget-frame [noData]="!text()" [warns]="false" [opens]="false" [hasHeader]="!widget.isInsight()" [hasStrip]="false">
      <div
        class="textCard written"
        [class.text-all]="bgColor()"
        [style.background-color]="bgColor()"
        [markup]="text()"
        [decode]="true"
        (link)="track($event)"
      ></div>
    </widget-frame>
  `,
  styles: `
    .textCard {
      padding: calc(4 * var(--step));
      border-radius: var(--corner-small);
      background: var(--shade);
      overflow-wrap: anywhere;
    }
    .text-all {
      --accent: currentColor;
      color: var(--surface);
    }
  `,
})
export class WidgetText {
  protected readonly widget = inject(WidgetParent);

  /**
   * An info card takes its last label: labels A and B give B, and an empty list gives '-', so it
   * still has something to show. Other sections read only the en_US summary, and a missing one
   * becomes ''.
   */
  protected readonly text = computed(() => {
    const { labels, content } = this.widget.section();
    return String(
      this.widget.config().isInfoCard ? (listOf(labels).at(-1)?.label ?? '-') : (content?.textSummary?.['en_US'] ?? ''),
    );
  });
  /**
   * A section's 'none' does not fall back to the config's colour, because ?? passes over only null
   * and undefined. With undefined, neither the class nor the inline colour applies.
   */
  protected readonly bgColor = computed(() => {
    const color = this.widget.section().bgColor ?? this.widget.config().bgColor;
    return color === 'none' ? undefined : color;
  });

  protected track(address: string) {
    if (!/^(mailto|tel):/.test(address)) this.widget.trackTxnWidgetClick(address);
  }
}
