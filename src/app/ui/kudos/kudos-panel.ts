import { Component, input } from '@angular/core';
import type { Kudos } from '@core/records/kudos';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '../text/markup';

/** Badge and words of thanks on their banner. */
@Component({
  selector: 'kudos-panel',
  imports: [Markup, TextPipe],
  host: { '[attr.data-banner]': 'kudos().banner?.code' },
  template: `
    @let it = kudos();
    <div class="badge-side small strong">
      <img alt="" [src]="'assets/imgs/kudos/' + (it.badge?.code ?? 'badge') + '.svg'" />
      {{ it.badge?.description }}
    </div>
    <div class="grow stack tight">
      <p class="strong">{{ 'Congratulations' | t }}{{ name() ? ', ' + name() : '' }}</p>
      <div [markup]="it.content"></div>
      @if (it.competencyTitle) {
        <p class="small strong">{{ it.competencyTitle }}</p>
      }
    </div>
  `,
  styleUrl: './kudos-panel.css',
})
export class KudosPanel {
  readonly kudos = input.required<Kudos>();
  /** Who is congratulated. */
  readonly name = input<string>();
}
