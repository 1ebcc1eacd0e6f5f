import { Component, input } from '@angular/core';
import type { Kudos } from '@core/records/kudos';
import { Markup } from '../text/markup';

/** Badge and words of thanks on their banner. */
@Component({
  selector: 'kudos-panel',
  imports: [Markup],
  template: `
    @let it = kudos();
    <img class="badge-picture" alt="" [src]="'assets/imgs/kudos/' + (it.badge?.code ?? 'badge') + '.svg'" />
    <p class="title">{{ it.badge?.description }}</p>
    <div [markup]="it.content"></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 8px;
      padding: 16px;
      border-radius: var(--corner-small);
      background: var(--accent-soft);
      text-align: center;
    }
    .badge-picture {
      width: 72px;
      height: 72px;
    }
  `,
})
export class KudosPanel {
  readonly kudos = input.required<Kudos>();
}
