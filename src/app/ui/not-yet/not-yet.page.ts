import { Component, input } from '@angular/core';
import { IonContent } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { CloseButton } from '../page/close-button';
import { PageHeader } from '../page/page-header';

/** Stands in for a page that is still to be built. */
@Component({
  selector: 'not-yet-page',
  imports: [CloseButton, IonContent, PageHeader, TextPipe],
  template: `
    <page-header title="notAvailableYet"><close-button /></page-header>
    <ion-content>
      <div class="page centred">
        <img class="picture" src="assets/imgs/not-yet.svg" alt="" />
        <p class="soft">{{ 'notAvailableYetText' | t }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    /* As a modal it has no page to go back to. */
    close-button {
      display: none;
    }
    :host-context(ion-modal) close-button {
      display: block;
    }
    .picture {
      width: 45%;
      margin: 15vh auto 16px;
    }
  `,
})
export class NotYetPage {
  readonly params = input<object>();
}
