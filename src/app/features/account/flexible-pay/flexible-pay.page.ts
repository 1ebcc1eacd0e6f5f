import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { BuildConfig } from '@core/config/build-config';
import { leaver } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { PageHeader } from '@ui/page/page-header';

/** Tells what flexible pay is and leads to the form for it. */
@Component({
  selector: 'FlexiblePay',
  imports: [IonContent, PageHeader, TextPipe],
  template: `
    <page-header title="flexiblePay" />
    <ion-content>
      <div class="page centred">
        <img src="assets/imgs/flexible-pay.svg" alt="" />
        <h2 class="large">{{ 'flexiblePayTitle' | t }}</h2>
        <p class="soft">{{ 'flexiblePayText' | t }}</p>
        <button class="button full" type="button" (click)="goToHub()">{{ 'flexiblePayOpen' | t }}</button>
      </div>
    </ion-content>
  `,
  styles: `
    img {
      width: 60%;
      max-width: 240px;
      margin: 8vh auto 0;
    }
  `,
})
export class FlexiblePay {
  private readonly leave = leaver();

  protected async goToHub() {
    await this.leave({ to: 'first' });
    await openOutside(BuildConfig.flexiblePayForm);
  }
}
