import { Component, input } from '@angular/core';
import type { Kudos } from '@core/records/kudos';
import { KudosPanel } from '@ui/kudos/kudos-panel';

/** The badge and the words that came with it. */
@Component({
  selector: 'kudos-body',
  imports: [KudosPanel],
  template: '<kudos-panel [kudos]="loaded()" />',
})
export class KudosBody {
  readonly loaded = input.required<Kudos>();
}
