import { Component, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { Welcome } from '../welcome/welcome';

/** Entry of the flow in which private people and companies sign in apart. */
@Component({
  selector: 'individual-and-corporate-page',
  imports: [TextPipe, Welcome],
  template: `
    <welcome>
      <button class="button full" type="button" (click)="navigator.push('LoginPage', { from: 'Indivuals' })">
        {{ 'individualUser' | t }}
      </button>
      <button class="button outline full" type="button" (click)="navigator.push('LoginPage', { from: 'Corporate' })">
        {{ 'corporateUser' | t }}
      </button>
    </welcome>
  `,
})
export class IndividualAndCorporatePage {
  protected readonly navigator = inject(Navigator);
}
