import { Directive, ElementRef, inject, signal } from '@angular/core';
import { type Point, validatePosition } from './annotation.rules';

/** Lies on the drawing and follows the finger. */
@Directive({
  selector: '[placed]',
  host: {
    '[style.left.px]': 'at().x',
    '[style.top.px]': 'at().y',
    '(pointerdown)': 'take($event)',
    '(document:pointermove)': 'move($event)',
    '(document:pointerup)': 'drop()',
    '(document:pointercancel)': 'drop()',
  },
})
export class Placed {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected readonly at = signal<Point>({ x: 50, y: 50 });
  private grip?: Point;

  protected take({ clientX, clientY }: PointerEvent) {
    this.grip = { x: this.at().x - clientX, y: this.at().y - clientY };
  }

  protected move({ clientX, clientY }: PointerEvent) {
    if (this.grip) this.at.set({ x: clientX + this.grip.x, y: clientY + this.grip.y });
  }

  protected drop() {
    if (!this.grip) return;
    this.grip = undefined;
    const [item, area] = [this.element, this.element.parentElement!].map(one => one.getBoundingClientRect());
    this.at.update(at => validatePosition(at, item, area));
  }
}
