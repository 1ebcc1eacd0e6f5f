import { Component, effect, type ElementRef, input, signal, viewChild } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** Infinite scroll: the end of a list that goes on. Loads whenever it is within reach of the screen, until it no longer is. */
@Component({
  selector: 'load-more',
  imports: [TextPipe],
  template: `
    <span #edge class="edge" [style.top.px]="-reach()"></span>
    @if (stalled()) {
      <div class="centred" role="alert">
        <p class="small soft">{{ 'listFailed' | t }}</p>
        <button class="button clear" type="button" (click)="next()">{{ 'retry' | t }}</button>
      </div>
    } @else if (isLoading()) {
      <span class="wheel" role="status" [attr.aria-label]="'loading' | t"></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      position: relative;
      min-height: 56px;
    }
    .edge {
      position: absolute;
      inset: 0;
      visibility: hidden;
    }
  `,
})
export class LoadMore {
  readonly load = input.required<() => Promise<unknown>>();
  /** The last page did not come. Only the user asks for it again. */
  readonly stalled = input(false);
  /** How far below the screen it may be, in points. */
  readonly reach = input(0);

  private readonly edge = viewChild.required<ElementRef<Element>>('edge');
  protected readonly isLoading = signal(false);

  constructor() {
    const observer = new IntersectionObserver(entries => entries.at(-1)!.isIntersecting && void this.next());
    // Watching it anew tells whether there is still room: not before the frame in which a long list has given the rows theirs.
    effect(onCleanup => {
      if (this.isLoading() || this.stalled()) return;
      const frame = requestAnimationFrame(() => observer.observe(this.edge().nativeElement));
      onCleanup(() => {
        cancelAnimationFrame(frame);
        observer.disconnect();
      });
    });
  }

  protected async next() {
    this.isLoading.set(true);
    await this.load()();
    this.isLoading.set(false);
  }
}
