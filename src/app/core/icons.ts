import { Component, input } from '@angular/core';

export { addIcons } from './icon-element';

@Component({ selector: 'ion-icon', template: '', host: { '[attr.name]': 'name()' } })
export class IonIcon {
  readonly name = input<string>();
}
