import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';
import { Connection } from '@core/server/connection';
import { openOutside } from '@device/open-outside';
import { cleanMarkup } from './clean-markup';

/** Sanitized HTML: shows markup that people or the server wrote. Links in it open outside the app. */
@Directive({ selector: '[markup]', host: { '(click)': 'follow($event)' } })
export class Markup {
  readonly markup = input.required<string | undefined | null>();
  /** The text may be percent-encoded. */
  readonly decode = input(false);
  readonly link = output<string>();

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const connection = inject(Connection);
    effect(() => {
      element.innerHTML = cleanMarkup(this.markup() ?? '', connection.domain, this.decode());
    });
  }

  protected follow(event: Event) {
    const anchor = (event.target as Element).closest?.('a[href]');
    if (!anchor) return;
    event.preventDefault();
    event.stopPropagation();
    const address = (anchor as HTMLAnchorElement).href;
    this.link.emit(address);
    void openOutside(address);
  }
}
