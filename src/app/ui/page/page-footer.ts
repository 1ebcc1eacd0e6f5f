import { Component } from '@angular/core';

/** Foot of a page, where the thumb is: its one main action, and what belongs to that. On a tablet it is as wide as the text. */
@Component({
  selector: 'page-footer',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      gap: calc(2 * var(--step));
      padding: calc(3 * var(--step)) max(4 * var(--step), 50% - 304px);
      padding-bottom: calc(3 * var(--step) + var(--ion-safe-area-bottom));
      border-top: 1px solid var(--line);
      background: var(--surface);
    }
  `,
})
export class PageFooter {}
