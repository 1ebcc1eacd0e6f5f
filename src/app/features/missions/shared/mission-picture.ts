import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { ImageCache } from '@device/image-cache';
import type { Mission } from '../mission.records';

/** The mission's own picture, else ours. Small, or with the class `cover` as wide as its card. */
@Component({
  selector: 'mission-picture',
  imports: [ImageCache],
  template: `<img imageCache alt="" loading="lazy" [cache]="picture()" (failed)="isBroken.set(true)" />`,
  styles: `
    :host {
      flex: none;
      width: 64px;
      height: 64px;
      border-radius: var(--corner-small);
      background: var(--accent-soft);
      overflow: hidden;
    }
    :host(.cover) {
      display: block;
      width: 100%;
      height: 160px;
      border-radius: 0;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class MissionPicture {
  readonly mission = input.required<Mission>();

  private readonly userUtils = inject(UserUtils);
  private readonly own = computed(() => this.userUtils.getImagePath(this.mission().imageUrl));

  protected readonly isBroken = linkedSignal({ source: this.own, computation: () => false });
  protected readonly picture = computed(() => (!this.isBroken() && this.own()) || 'assets/imgs/mission-board.svg');
}
