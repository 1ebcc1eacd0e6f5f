import { Directive, effect, inject, input, linkedSignal, output } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { edition } from '@core/config/build-config';
import { PictureStore } from './picture-store';

/** Shows a remote picture. A phone shows its own copy; everywhere else the browser's cache does as well. */
@Directive({
  selector: 'img[imageCache]',
  host: { '[attr.src]': 'source() || null', '(error)': 'onError()' },
})
export class ImageCache {
  readonly cache = input<string>();
  /** The picture cannot be shown at all. */
  readonly failed = output();

  private readonly pictures = inject(PictureStore);
  private readonly copies = Capacitor.isNativePlatform() && !edition('PYLON', 'PYLON_UAE');
  protected readonly source = linkedSignal(() => (this.copies && this.isRemote() ? '' : this.cache()));

  constructor() {
    if (this.copies) effect(() => this.isRemote() && void this.showCopy(this.cache()!));
  }

  protected onError() {
    if (this.source() === this.cache()) this.failed.emit();
    else this.source.set(this.cache());
  }

  private isRemote() {
    return /^https?:/.test(this.cache() ?? '');
  }

  private async showCopy(address: string) {
    const copy = await this.pictures.copyOf(address).catch(() => address);
    if (this.cache() === address) this.source.set(copy);
  }
}
