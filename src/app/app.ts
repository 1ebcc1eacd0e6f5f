import { Component, inject } from '@angular/core';
import { IonApp } from '@core/ionic';
import { Starter } from './starter';
import { keepFocusInFront } from '@core/navigation/page-focus';
import { PageStack } from '@core/navigation/page-stack';
import { keepKeysForWords } from '@core/texts/conversion';
import { fitTextFields } from './ui/forms/fit-text-fields';

/** The one component that lives as long as the app. */
@Component({
  selector: 'app-root',
  imports: [IonApp, PageStack],
  template: '<ion-app><page-stack /></ion-app>',
})
export class App {
  constructor() {
    keepFocusInFront();
    keepKeysForWords();
    fitTextFields();
    void inject(Starter).start();
  }
}
