import { Component, ElementRef, inject, input, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronBack } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';

addIcons({ chevronBack });

/** Title bar of a page, with a way back when there is one. Buttons go inside. */
@Component({
  selector: 'page-header',
  imports: [IonIcon, TextPipe],
  templateUrl: './page-header.html',
  styleUrl: './page-header.css',
})
export class PageHeader {
  /** A text key, or the title itself. None for a page whose content begins with a heading. */
  readonly title = input<string>();
  readonly titleId = input<string>();
  /** A picture in the place of the title. */
  readonly logo = input<string>();

  protected readonly navigator = inject(Navigator);
  protected readonly hasBack = signal(false);

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    queueMicrotask(() => {
      const page = element.closest('.ion-page');
      // While somebody comes back, the page that they leave still counts for `canGoBack`.
      page?.addEventListener('ionViewWillEnter', async () => {
        const first = await element.closest('ion-nav')?.getByIndex(0);
        this.hasBack.set(!!first && (first.element !== page || !!page.closest('.visit')));
      });
    });
  }
}
