import { Component, computed, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { imageOutline } from 'ionicons/icons';
import type { LinkPreview } from '../mission.records';
import { safePicture } from './discussion.rules';

addIcons({ imageOutline });

@Component({
  selector: 'link-preview',
  imports: [IonIcon],
  host: { class: 'line' },
  template: `
    @if (picture()) {
      <img alt="" loading="lazy" referrerpolicy="no-referrer" [src]="picture()" />
    } @else {
      <ion-icon class="soft" name="image-outline" aria-hidden="true" />
    }
    <div class="grow">
      <p class="strong one-line">{{ preview().title }}</p>
      <p class="small soft one-line">{{ preview().description }}</p>
    </div>
  `,
  styles: `
    :host {
      padding: calc(2 * var(--step));
      border-radius: var(--corner-small);
      background: var(--shade);
    }
    img {
      width: 48px;
      height: 48px;
      border-radius: var(--step);
      object-fit: cover;
    }
  `,
})
export class LinkPreviewCard {
  readonly preview = input.required<LinkPreview>();

  protected readonly picture = computed(() => safePicture(this.preview().imageLink));
}
