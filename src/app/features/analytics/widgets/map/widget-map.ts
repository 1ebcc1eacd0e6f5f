/*
 * Turns the section held by the surrounding WidgetParent into places and draws them on a map
 * inside the common widget frame. The places are worked out again when the section or the labels
 * change, and an empty list sets the frame's noData. The map is live on a page only.
 */
import { Component, computed, inject } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { PlacesMap } from '@ui/map/places-map';
import { sourceOf } from '../../charts/chart-source';
import { placesOf } from '../../charts/places';
import { WidgetFrame } from '../frame/widget-frame';
import { WidgetParent } from '../widget-parent';

/** The members of a dimension where they are. On a card the map is a picture. */
@Component({
  selector: 'widget-google-mp',
  imports: [PlacesMap, WidgetFrame],
  template: `
    <widget-frame [noData]="!places().length" [hasStrip]="parent.isCard()" [isLandscape]="true">
      <places-map [places]="places()" [live]="parent.isPage()" [class.fills]="parent.isAlone()" />
    </widget-frame>
  `,
  styles: `
    .fills {
      height: clamp(220px, 100dvh - 130px, 560px);
    }
  `,
})
export class WidgetMap {
  protected readonly parent = inject(WidgetParent);
  private readonly userUtils = inject(UserUtils);

  protected readonly places = computed(() => {
    // Wrapped in an arrow function, so that getImagePath is called on its service and keeps its
    // `this`.
    const imagePath = (address: string) => this.userUtils.getImagePath(address);
    return placesOf(sourceOf(this.parent.section(), { labels: this.parent.labels(), imagePath }));
  });
}
