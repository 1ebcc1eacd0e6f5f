// The least that any app on this framework shows: a page of ten rows on its stack. The start is told in times of it.
import { afterNextRender, Component, ElementRef, provideZonelessChangeDetection, viewChild } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonic } from '../../../src/app/core/navigation/provide-ionic';
import { IonApp, IonContent, IonItem, IonList, IonNav } from '@ionic/angular';

@Component({
  selector: 'page-rows',
  imports: [IonContent, IonItem, IonList],
  template: `
    <ion-content>
      <ion-list>
        @for (row of rows; track row) {
          <ion-item>Row {{ row }}</ion-item>
        }
      </ion-list>
    </ion-content>
  `,
})
class Rows {
  protected readonly rows = Array.from({ length: 10 }, (_, index) => index + 1);
}

@Component({ selector: 'app-root', imports: [IonApp, IonNav], template: '<ion-app><ion-nav #nav /></ion-app>' })
class Shell {
  private readonly nav = viewChild.required<unknown, ElementRef<HTMLIonNavElement>>('nav', { read: ElementRef });

  constructor() {
    afterNextRender(() => void this.nav().nativeElement.setRoot(Rows));
  }
}

void bootstrapApplication(Shell, { providers: [provideZonelessChangeDetection(), provideIonic({ mode: 'ios' })] });
