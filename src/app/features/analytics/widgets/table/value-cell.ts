/*
 * Draws one grid cell as plain text or as markup, with an optional trend arrow and the level of
 * its style in an unseen span. The band decides the look: with one, the cell gets padding, its
 * font colour and a plain arrow. A followed link arrives from the markup as an address, is
 * completed in follow and leaves through `link`.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Markup } from '@ui/text/markup';
import type { IGridCell } from '../../thumbnails/grid.records';
import { TrendArrow } from './trend-arrow';

export interface FollowedLink {
  address: string;
  log?: string;
}

/** The content of a table cell, on the band of its colour. */
@Component({
  selector: 'value-cell',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Markup, TrendArrow],
  template: `
    @let value = cell().value;
    @if (value.show_trend) {
      <trend-arrow [value]="value" [hasText]="false" [isPlain]="!!band()" />
    }
    @if (value.isMarkup) {
      <span #markup [markup]="value.text" (link)="follow($event, markup)"></span>
    } @else {
      <bdi>{{ value.text }}</bdi>
    }
    @if (cell().style?.level; as status) {
      <span class="unseen">, {{ status }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: end;
      gap: var(--step);
      max-width: 100%;
    }
    :host(.band) {
      min-width: 3.5em;
      padding: 2px calc(2 * var(--step));
      border-radius: var(--corner-small);
      font-weight: 600;
    }
    span,
    bdi {
      overflow: hidden;
      text-overflow: ellipsis;
    }
  `,
  host: {
    '[class.band]': 'band()',
    '[class.soft]': 'cell().value.isNoData',
    '[style.background-color]': 'band()',
    '[style.color]': 'band() && cell().style?.fontColor',
  },
})
export class ValueCell {
  readonly cell = input.required<IGridCell>();
  readonly link = output<FollowedLink>();

  /**
   * The style's forecolor is painted as the background; the text takes fontColor, and only when
   * there is a band.
   */
  protected readonly band = computed(() => this.cell().style?.forecolor);

  protected follow(address: string, markup: HTMLElement) {
    // The event brings only the address, so the anchor is looked up again for its data-log. The
    // `href` property is the resolved URL, and the address has to match it exactly. Without a
    // match the link is still emitted, with no log; of two anchors with the same address the first
    // counts.
    const anchor = Array.from(markup.querySelectorAll('a')).find(({ href }) => href === address);
    const log = anchor?.dataset['log'];
    // Servers write a missing text out in full.
    this.link.emit({ address, log: log && log !== 'undefined' ? log : undefined });
  }
}
