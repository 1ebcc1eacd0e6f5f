import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { UserUtils } from '@core/display/user-utils';
import { ImageCache } from '@device/image-cache';
import { Markup } from '../text/markup';
import type { Tile } from './card-rows';

addIcons({ chevronForward });

/** The line of a card that opens its page. */
@Component({
  selector: 'card-tile',
  imports: [IonIcon, ImageCache, Markup],
  template: `
    @let it = tile();
    <button
      class="tile"
      type="button"
      [attr.id]="it.id"
      [attr.aria-describedby]="headingId()"
      [disabled]="!leads()"
      (click)="opened.emit()"
    >
      @if (it.cover) {
        <img imageCache class="cover" alt="" loading="lazy" [cache]="cover()" (failed)="broken.set(true)" />
      }
      @if (it.picture) {
        <img class="picture" alt="" loading="lazy" [attr.id]="it.pictureId" [src]="it.picture" />
      }
      <span class="grow" [attr.id]="it.textId" [markup]="it.text"></span>
      @if (it.badge) {
        <span class="chip">{{ it.badge }}</span>
      }
      @if (leads()) {
        <ion-icon name="chevron-forward" [attr.id]="it.arrowId" />
      }
    </button>
  `,
  styleUrl: './tile.css',
})
export class CardTile {
  readonly tile = input.required<Tile>();
  /** There is a page behind it. */
  readonly leads = input(false);
  /** Id of the heading of the card. Many cards have the same line. */
  readonly headingId = input.required<string>();
  readonly opened = output();

  private readonly userUtils = inject(UserUtils);

  protected readonly broken = linkedSignal({ source: () => this.tile().cover?.address, computation: () => false });
  protected readonly cover = computed(() => {
    const { address, otherwise } = this.tile().cover!;
    return (!this.broken() && this.userUtils.getImagePath(address)) || otherwise;
  });
}
