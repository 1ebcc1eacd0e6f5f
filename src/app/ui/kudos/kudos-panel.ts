import { Component, computed, input, linkedSignal } from '@angular/core';
import type { Kudos } from '@core/records/kudos';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '../text/markup';

/** Badge and words of thanks on their banner. */
@Component({
  selector: 'kudos-panel',
  imports: [Markup, TextPipe],
  host: { class: 'kudosPreview', '[class]': 'banner()' },
  template: `
    @let it = kudos();
    <div class="badge-side">
      <img alt="" [src]="'assets/imgs/kudos/' + badge() + '.svg'" (error)="badge.set('badge')" />
      <p class="small strong">{{ it.badge?.description }}</p>
    </div>
    <div class="words">
      <p class="title">{{ 'congratulations' | t }}{{ name() ? ', ' + name() : '' }}</p>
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

  protected readonly banner = computed(
    () => /^KUDOS_(BANNER[1-4])$/.exec(this.kudos().banner?.code ?? '')?.[1].toLowerCase() ?? '',
  );
  /** A badge that the app has no picture of gets the common one. */
  protected readonly badge = linkedSignal(() => encodeURIComponent(this.kudos().badge?.code || 'badge'));
  /** One is named, several are not. */
  protected readonly name = computed(() => {
    const { count = 1, sampleEmployee } = this.kudos();
    return count > 1 ? undefined : sampleEmployee?.displayName;
  });
}
