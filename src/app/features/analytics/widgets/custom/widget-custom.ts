import { Component, computed, inject } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Http } from '@core/server/http';
import { decoded } from '@core/values/encoded';
import { ImageCache } from '@device/image-cache';
import { ListState } from '@ui/lists/list-state';
import { PlacesMap } from '@ui/map/places-map';
import { embedAddress } from '@ui/media/embed-address';
import { VideoFrame } from '@ui/media/video-frame';
import { Markup } from '@ui/text/markup';
import { WidgetFrame } from '../frame/widget-frame';
import { WidgetParent } from '../widget-parent';
import { readKml } from './kml.rules';

/** What the app loads by itself comes over https, or from where the app came. */
function loadable(address: string | undefined): string | undefined {
  if (!address || !URL.canParse(address, location.href)) return undefined;
  const { protocol, origin, href } = new URL(address, location.href);
  return protocol === 'https:' || origin === location.origin ? href : undefined;
}

/** What a designer placed among the data: a text, a video, a picture or a map. */
@Component({
  selector: 'widget-custom',
  imports: [ImageCache, ListState, Markup, PlacesMap, VideoFrame, WidgetFrame],
  templateUrl: './widget-custom.html',
  styleUrl: './widget-custom.css',
})
export class WidgetCustom {
  protected readonly widget = inject(WidgetParent);
  private readonly http = inject(Http);

  protected readonly kind = computed(() => this.widget.config().type);
  /** The text or the address that its kind needs. Empty when that is missing; nothing for a kind that we do not know. */
  protected readonly source = computed(() => {
    const { content, videoURL, imageUrl, fileURL } = this.widget.config();
    switch (this.kind()) {
      case 'customText':
        return decoded(String(content ?? ''), decodeURI);
      case 'video':
        return embedAddress(videoURL) ?? '';
      case 'image':
        return loadable(imageUrl) ?? '';
      case 'staticMap':
        return loadable(fileURL) ?? '';
      default:
        return undefined;
    }
  });
  /** Without a height it is only a heading among the cards. */
  protected readonly isHeightEnabled = computed(() => this.widget.config().dimension?.height !== 0);
  /** The picture of an annotated chart has its title in it. */
  protected readonly isAnnotated = computed(() => String(this.widget.config().imageUrl).includes('ANNOTATED_CHART_IMAGE'));

  protected readonly layer = latest(
    () => (this.kind() === 'staticMap' ? this.source() : undefined),
    async url => readKml(url ? (await this.http.send({ method: 'GET', url })).data : ''),
  );
}
