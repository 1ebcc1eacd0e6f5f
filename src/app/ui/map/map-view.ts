import { Component, input } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { location } from 'ionicons/icons';

addIcons({ location });

/** A place on a map. */
@Component({
  selector: 'map-view',
  imports: [IonIcon],
  template: `
    <ion-icon name="location" aria-hidden="true" />
    <span class="small">{{ name() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 4px;
      height: 140px;
      border-radius: var(--corner-small);
      background: var(--shade);
    }
  `,
})
export class MapView {
  readonly lat = input.required<number>();
  readonly lng = input.required<number>();
  readonly name = input<string>();
}
