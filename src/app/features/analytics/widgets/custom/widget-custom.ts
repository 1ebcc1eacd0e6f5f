import { Component, computed, inject, linkedSignal } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { latest } from '@core/lists/latest';
import { Failure } from '@core/server/failure';
import { Http } from '@core/server/http';
import { TextPipe } from '@core/texts/texts';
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

/** What a designer placed among the data: a text, a video, a picture or a map. */
@Component({
  selector: 'widget-custom',
  imports: [ImageCache, ListState, Markup, PlacesMap, TextPipe, VideoFrame, WidgetFrame],
  templateUrl: './widget-custom.html',
  styleUrl: './widget-custom.css',
})
export class WidgetCustom {
  protected readonly widget = inject(WidgetParent);
  private readonly http = inject(Http);
  private readonly userUtils = inject(UserUtils);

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
        return this.userUtils.getImagePath(imageUrl);
      case 'staticMap':
        return this.userUtils.getImagePath(fileURL);
      default:
        return undefined;
    }
  });
  /** A picture or a map whose address may not be opened is there all the same. */
  protected readonly hasSource = computed(() => {
    const { imageUrl, fileURL } = this.widget.config();
    return this.source() !== '' || !!{ image: imageUrl, staticMap: fileURL }[this.kind() ?? ''];
  });
  protected readonly isBroken = linkedSignal({ source: this.source, computation: () => false });
  /** Without a height it is only a heading among the cards. */
  protected readonly isHeightEnabled = computed(() => this.widget.config().dimension?.height !== 0);
  /** The picture of an annotated chart has its title in it. */
  protected readonly isAnnotated = computed(() => String(this.widget.config().imageUrl).includes('ANNOTATED_CHART_IMAGE'));

  protected readonly layer = latest(
    () => (this.kind() === 'staticMap' ? this.source() : undefined),
    async url => {
      if (!url) throw new Failure(0);
      return readKml((await this.http.send({ method: 'GET', url })).data);
    },
  );
}
