import { EnvironmentInjector, inject, Injectable } from '@angular/core';
import type { Controllers } from './overlay-controllers';

/** Lazy loading of all that lies above the pages: it is half of the widgets' weight, so it comes after the first screen. */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly injector = inject(EnvironmentInjector);
  private controllers?: Promise<Controllers>;

  load() {
    return (this.controllers ??= import('./overlay-controllers').then(m => m.makeControllers(this.injector)));
  }
}
