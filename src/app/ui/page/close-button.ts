import { Component } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { close } from 'ionicons/icons';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';

addIcons({ close });

/** Leaves a modal without a result. Stands in its title bar. */
@Component({
  selector: 'close-button',
  imports: [IonIcon, TextPipe],
  template: `
    <button class="icon-button" type="button" [attr.aria-label]="'close' | t" (click)="closeWith()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
})
export class CloseButton {
  protected readonly closeWith = closer();
}
