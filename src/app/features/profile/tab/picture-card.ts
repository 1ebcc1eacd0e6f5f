import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { UserUtils } from '@core/display/user-utils';
import { ImageCache } from '@device/image-cache';

/** Somebody's picture across the page, with their name and designation laid over its lower edge. */
@Component({
  selector: 'picture-card',
  imports: [ImageCache],
  host: { class: 'card flush', '[class.bare]': '!picture()' },
  template: `
    @if (picture()) {
      <img imageCache alt="" [cache]="picture()" (failed)="picture.set('')" />
    }
    <div class="overlay">
      <h2 class="large">{{ name() }}</h2>
      <p>{{ designation() }}</p>
    </div>
  `,
  styleUrl: './picture-card.css',
})
export class PictureCard {
  readonly displayName = input<string>();
  readonly imageUrl = input<string | null>();
  readonly designation = input<string>();

  private readonly userUtils = inject(UserUtils);

  protected readonly name = computed(() => plainText(this.displayName()));
  protected readonly picture = linkedSignal(() => this.userUtils.getImagePath(this.imageUrl()));
}
