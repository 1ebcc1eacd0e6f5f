import { Component, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** End of a list that goes on. Loads as soon as it is on the screen, until it no longer is. */
@Component({
  selector: 'load-more',
  imports: [TextPipe],
  template: `
    @if (stalled()) {
      <button class="button clear" type="button" (click)="next()">{{ 'retry' | t }}</button>
    } @else {
      <span class="wheel" role="status" [attr.aria-label]="'loading' | t"></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 56px;
    }
  `,
})
export class LoadMore {
  readonly load = input.required<() => Promise<unknown>>();
  /** The last page did not come. */
  readonly stalled = input(false);

  private readonly element: Element = inject(ElementRef).nativeElement;
  private readonly observer = new IntersectionObserver(([{ isIntersecting }]) => {
    if (isIntersecting && !this.stalled()) void this.next();
  });

  constructor() {
    this.observer.observe(this.element);
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  protected async next() {
    this.observer.unobserve(this.element);
    await this.load()();
    // Watching it anew tells whether there is still room on the screen.
    this.observer.observe(this.element);
  }
}
