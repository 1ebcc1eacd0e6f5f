import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Capacitor } from '@capacitor/core';
import { addIcons, IonIcon } from '@core/ionic';
import { Network } from '@core/server/network';
import { TextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { playCircle } from 'ionicons/icons';
import { embedAddress, stillAddress } from './embed-address';
import { restsInSight } from './in-sight';

addIcons({ playCircle });

/** A video of one of the hosts that may be shown inside the app. */
@Component({
  selector: 'video-frame',
  imports: [IonIcon, TextPipe],
  host: { '[class.plays]': 'address()' },
  template: `
    @if (isLookedAt() && address(); as address) {
      @if (opensOutside) {
        <button
          type="button"
          [attr.aria-label]="'video' | t"
          [style.background-image]="'url(' + stillAddress(address) + ')'"
          (click)="openOutside(link()!)"
        >
          <ion-icon name="play-circle" aria-hidden="true" />
        </button>
      } @else {
        <iframe
          allow="accelerometer; autoplay; encrypted-media; gyroscope; picture-in-picture"
          allowfullscreen
          referrerpolicy="strict-origin-when-cross-origin"
          [title]="'video' | t"
          [src]="trusted()"
        ></iframe>
      }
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
    iframe,
    button {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
    button {
      position: relative;
      background: center / cover;
    }
    ion-icon {
      position: absolute;
      inset: 0;
      margin: auto;
      border-radius: 50%;
      background: #fff;
      color: var(--accent);
      font-size: 56px;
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
  protected readonly address = computed(() => (this.wasOnline() ? embedAddress(this.link()) : undefined));
  /** The host plays only for pages that say where they are. Those of an iPhone's app have no address to tell. */
  protected readonly opensOutside = Capacitor.getPlatform() === 'ios';
  protected readonly openOutside = openOutside;
  protected readonly stillAddress = stillAddress;
  protected readonly trusted = computed(() => {
    const address = this.address();
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });
}
