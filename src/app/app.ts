import { afterNextRender, Component, ElementRef, inject, viewChild } from '@angular/core';
import { IonApp } from '@core/ionic';
import { Starter } from './starter';
import { keepFocusInFront, lockWhatIsCovered } from '@core/navigation/page-focus';
import { PageStack } from '@core/navigation/page-stack';
import { steadyTaps } from '@core/navigation/steady-taps';
import { keepKeysForWords } from '@core/texts/conversion';
import { fitTextFields } from './ui/forms/fit-text-fields';

/** The one component that lives as long as the app. */
@Component({
  selector: 'app-root',
  imports: [IonApp, PageStack],
  template: '<ion-app><page-stack #pages /></ion-app>',
})
export class App {
  private readonly pages = viewChild.required<string, ElementRef<HTMLElement>>('pages', { read: ElementRef });

  constructor() {
    keepFocusInFront();
    steadyTaps();
    afterNextRender(() => lockWhatIsCovered(this.pages().nativeElement));
    keepKeysForWords();
    fitTextFields();
    void inject(Starter).start();
  }
}
