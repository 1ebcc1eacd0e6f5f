import { Component, computed, inject, input } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { ImageCache } from '@device/image-cache';

/** One, two or three pictures; a tap shows all of them large, behind the last the rest from the start. */
@Component({
  selector: 'picture-grid',
  imports: [ImageCache, TextPipe],
  template: `
    @for (picture of shown(); track $index) {
      <button type="button" (click)="open($index === 2 && rest() ? 0 : $index)">
        <span class="unseen">{{ 'enlarge' | t }} {{ shown().length > 1 ? $index + 1 + '/' + pictures().length : '' }}</span>
        <img imageCache alt="" loading="lazy" [id]="'images' + $index" [cache]="picture" />
        @if ($index === 2 && rest()) {
          <span class="rest" [attr.id]="restIds()[0]">
            <span
              ><span [attr.id]="restIds()[1]">+{{ rest() }}</span
              >&nbsp;<span [attr.id]="restIds()[2]">{{ 'more' | t }}</span></span
            >
          </span>
        }
      </button>
    }
  `,
  styleUrl: './picture-grid.css',
})
export class PictureGrid {
  readonly pictures = input.required<string[]>();
  /** Of the tile that counts the rest, of its number and of its word. */
  readonly restIds = input<string[]>([]);

  private readonly navigator = inject(Navigator);
  private readonly userUtils = inject(UserUtils);

  protected readonly shown = computed(() =>
    this.pictures()
      .slice(0, 3)
      .map(picture => this.userUtils.getImagePath(picture)),
  );
  protected readonly rest = computed(() => Math.max(0, this.pictures().length - 3));

  protected open(index: number) {
    return this.navigator.openModal('EnlargeAndSave', { images: this.pictures(), index });
  }
}
