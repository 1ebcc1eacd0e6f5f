/*
 * Turns its inputs into arcs and draws each as a circle of which a single dash is seen. As
 * pathLength is 100, the percentages from arcs serve as dash lengths without conversion, and the
 * negative offset pushes a dash forward to its start. The svg is turned by -90 degrees to begin at
 * the top.
 */
import { Component, computed, input } from '@angular/core';
import { arcs, type Share } from './shares.rules';

/** Parts of a whole as a small ring: several `shares`, or one `percent`, which then stands in the middle. */
@Component({
  selector: 'share-ring',
  host: { '[style.--size]': "size() / 16 + 'rem'" },
  template: `
    <svg viewBox="0 0 44 44" aria-hidden="true">
      <circle class="track" cx="22" cy="22" r="20" />
      @for (arc of arcs(); track $index) {
        <circle
          cx="22"
          cy="22"
          r="20"
          pathLength="100"
          [style.stroke]="arc.color"
          [attr.stroke-dasharray]="arc.length + ' 100'"
          [attr.stroke-dashoffset]="-arc.start"
        />
      }
    </svg>
    <span dir="ltr">{{ text() }}</span>
  `,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      width: var(--size);
      height: var(--size);
      font-size: calc(var(--size) * 0.24);
      font-weight: 700;
    }
    svg,
    span {
      grid-area: 1 / 1;
    }
    svg {
      width: 100%;
      rotate: -90deg;
      fill: none;
      stroke: var(--accent);
      stroke-width: 4;
    }
    circle {
      transition: stroke-dasharray 0.1s;
    }
    .track {
      stroke: var(--line);
    }
  `,
})
export class ShareRing {
  /**
   * Goes before percent, even as an empty list: then only the track is drawn, without a text.
   */
  readonly shares = input<Share[]>();
  readonly percent = input<number | null>();
  readonly color = input<string | null>();
  /**
   * In pixels at a root font of 16, and growing with that font: 50 becomes 3.125rem.
   */
  readonly size = input(50);

  protected readonly arcs = computed(() => arcs(this.shares() ?? [{ value: this.percent(), color: this.color() }]));
  protected readonly text = computed(() => (this.shares() ? '' : `${Math.round(this.percent() || 0)}%`));
}
