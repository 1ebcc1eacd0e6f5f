import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Network } from '@core/server/network';
import { TextPipe } from '@core/texts/texts';
import { embedAddress } from './embed-address';
import { restsInSight } from './in-sight';

/** A video of one of the hosts that may be shown inside the app. */
@Component({
  selector: 'video-frame',
  imports: [TextPipe],
  host: { '[class.plays]': 'address()' },
  template: `
    @if (isLookedAt() && address(); as src) {
      <iframe
        allow="accelerometer; autoplay; encrypted-media; gyroscope; picture-in-picture"
        allowfullscreen
        referrerpolicy="strict-origin-when-cross-origin"
        [title]="'video' | t"
        [src]="src"
      ></iframe>
    }
  `,
  styles: `
    :host(.plays) {
      display: block;
      aspect-ratio: 16 / 9;
      border-radius: var(--corner-small);
      overflow: hidden;
      background: var(--shade);
    }
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
})
export class VideoFrame {
  readonly link = input.required<string | undefined>();

  private readonly network = inject(Network);
  private readonly sanitizer = inject(DomSanitizer);

  /** A player is a whole page of its own: making one for a card that only flies by would stall the list. */
  protected readonly isLookedAt = restsInSight();
  /** Comes with the connection, and stays when that breaks: the video may be running. */
  private readonly wasOnline = linkedSignal<boolean, boolean>({
    source: () => this.network.isOnline(),
    computation: (isOnline, before) => isOnline || !!before?.value,
  });
  protected readonly address = computed(() => {
    const address = this.wasOnline() && embedAddress(this.link());
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });
}
