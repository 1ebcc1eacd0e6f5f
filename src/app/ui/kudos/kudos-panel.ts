import { Component, computed, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { Kudos } from '@core/records/kudos';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '../text/markup';
import { BadgePicture } from './badge-picture';

/** Badge and words of thanks on their banner. What is put inside takes the place of the words. */
@Component({
  selector: 'kudos-panel',
  imports: [BadgePicture, Markup, TextPipe],
  host: { class: 'kudosPreview', '[class]': 'banner()' },
  template: `
    @let it = kudos();
    <div class="badge-side">
      <badge-picture [code]="it.badge?.code" />
      <p class="small strong">{{ it.badge?.description }}</p>
    </div>
    <div class="words">
      <p class="title">{{ (name() ? 'congratulationsTo' : 'congratulations') | t: { name: name() } }}</p>
      <ng-content><div [markup]="it.content"></div></ng-content>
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
  /** One is named, several are not. */
  protected readonly name = computed(() => {
    const { count = 1, sampleEmployee } = this.kudos();
    return count > 1 ? undefined : plainText(sampleEmployee?.displayName);
  });
}
