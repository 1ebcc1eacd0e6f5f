import { Directive, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { sum } from '@core/values/numbers';
import { moved, type Point, type View, whole, zoomed } from './zoom.rules';

/** Pinch to zoom: two fingers or a double tap enlarge a picture, one finger moves it then. Otherwise that one turns the page. */
@Directive({
  selector: '[zoom]',
  host: {
    '[style.transform]': "'translate(' + view().x + 'px, ' + view().y + 'px) scale(' + view().scale + ')'",
    '[style.touch-action]': "view().scale > 1 ? 'none' : 'pan-x'",
    '(touchstart)': 'touch($event)',
    '(touchmove)': 'touch($event)',
    '(touchend)': 'touch($event)',
    '(click)': 'tap($event)',
  },
})
export class Zoom {
  /** A picture that leaves the screen gets its usual size back. */
  readonly zoom = input.required<boolean>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private fingers: Point[] = [];
  private lastTap = 0;

  protected readonly view = linkedSignal<boolean, View>({ source: this.zoom, computation: () => whole });

  protected touch(event: TouchEvent) {
    const before = this.fingers;
    this.fingers = [...event.touches].map(({ clientX: x, clientY: y }) => ({ x, y }));
    if (this.fingers.length > 1) event.preventDefault();
    if (event.type !== 'touchmove' || before.length !== this.fingers.length) return;

    const [from, to] = [middle(before), middle(this.fingers)];
    const frame = this.frame();
    if (before.length === 2)
      this.view.update(view => zoomed(view, distance(this.fingers) / (distance(before) || 1), to, frame));
    if (this.view().scale > 1) this.view.update(view => moved(view, { x: to.x - from.x, y: to.y - from.y }, frame));
  }

  protected tap({ timeStamp, clientX: x, clientY: y }: MouseEvent) {
    const isDouble = timeStamp - this.lastTap < 300;
    this.lastTap = isDouble ? 0 : timeStamp;
    if (isDouble) this.view.update(view => (view.scale > 1 ? whole : zoomed(view, 2.5, { x, y }, this.frame())));
  }

  /** The element's own box follows what is drawn, so the one around it counts. */
  private frame() {
    return this.element.parentElement!.getBoundingClientRect();
  }
}

const middle = (points: Point[]): Point => ({
  x: sum(points.map(({ x }) => x)) / points.length,
  y: sum(points.map(({ y }) => y)) / points.length,
});

const distance = ([a, b]: Point[]) => Math.hypot(a.x - b.x, a.y - b.y);
