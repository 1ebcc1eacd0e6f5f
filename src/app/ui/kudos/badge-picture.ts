import { Component, input, linkedSignal } from '@angular/core';

/** A badge that the app has no picture of gets the common one. */
@Component({
  selector: 'badge-picture',
  template: `<img alt="" [src]="'assets/imgs/kudos/' + name() + '.svg'" (error)="name.set('badge')" />`,
  styles: `
    :host {
      display: contents;
    }
    img {
      width: 100%;
      max-width: 72px;
    }
  `,
})
export class BadgePicture {
  readonly code = input<string>();

  protected readonly name = linkedSignal(() => encodeURIComponent(this.code() || 'badge'));
}
