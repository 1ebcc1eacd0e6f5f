import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { embedAddress } from './embed-address';

/** A video of one of the hosts that may be shown inside the app. */
@Component({
  selector: 'video-frame',
  template: `
    @if (address(); as src) {
      <iframe title="Video" loading="lazy" allowfullscreen [src]="src"></iframe>
    }
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      border: 0;
      border-radius: var(--corner-small);
      background: var(--shade);
    }
  `,
})
export class VideoFrame {
  readonly link = input.required<string | undefined>();

  private readonly sanitizer = inject(DomSanitizer);

  protected readonly address = computed(() => {
    const address = embedAddress(this.link());
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });
}
