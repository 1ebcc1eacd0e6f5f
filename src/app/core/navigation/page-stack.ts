import { afterNextRender, Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonNav } from '@core/ionic';
import { Navigator } from './navigator';
import { inputsFor, type PageName } from './page-register';

/** Pages on top of each other. The outer stack holds the whole app, each tab has its own. */
@Component({
  selector: 'page-stack',
  imports: [IonNav],
  template: '<ion-nav #nav [swipeGesture]="false" />',
})
export class PageStack {
  /** The tab it belongs to. */
  readonly tab = input<string>();
  readonly root = input<PageName>();
  readonly params = input<object>();

  private readonly nav = viewChild.required('nav', { read: ElementRef<HTMLIonNavElement> });

  constructor() {
    const navigator = inject(Navigator);
    afterNextRender(async () => {
      const stack: HTMLIonNavElement = this.nav().nativeElement;
      const [root, params] = [this.root(), this.params()];
      const first = root && (await navigator.load(root));
      if (first) await stack.setRoot(first, inputsFor(first, params));
      navigator.addStack(stack, this.tab());
    });
  }
}
