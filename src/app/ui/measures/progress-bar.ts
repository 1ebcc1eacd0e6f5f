import { Component, computed, input } from '@angular/core';
import { drawnPercent } from './shares.rules';

/** How far something has come. Give it an `aria-label`. */
@Component({
  selector: 'progress-bar',
  host: { role: 'progressbar', '[attr.aria-valuenow]': 'drawn()' },
  template: '<span [style.width.%]="drawn()" [style.background-color]="color()"></span>',
  styles: `
    :host,
    span {
      display: block;
      height: 6px;
      border-radius: 3px;
      background-color: var(--line);
    }
    span {
      background-color: var(--accent);
    }
  `,
})
export class ProgressBar {
  readonly percent = input.required<number | null | undefined>();
  /** Any colour of CSS; else the accent. */
  readonly color = input<string | null>();

  protected readonly drawn = computed(() => drawnPercent(this.percent()));
}
