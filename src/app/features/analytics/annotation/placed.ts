import { Directive, ElementRef, inject, signal } from '@angular/core';
import { takeArrow } from '@ui/forms/arrow-keys';
import { type Point, validatePosition } from './annotation.rules';

const pointsPerKey = 10;

/** Lies on the drawing and follows the finger, or the arrow keys. Give it an `aria-label`. */
@Directive({
  selector: '[placed]',
  host: {
    role: 'application',
    tabindex: '0',
    '(keydown)': 'nudge($event)',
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
    this.putAt(this.at());
  }

  protected nudge(event: KeyboardEvent) {
    // In a text the arrows move the caret.
    const arrow = event.target === this.element && takeArrow(event);
    if (arrow) this.putAt({ x: this.at().x + arrow.x * pointsPerKey, y: this.at().y + arrow.y * pointsPerKey });
  }

  private putAt(point: Point) {
    const [item, area] = [this.element, this.element.parentElement!].map(one => one.getBoundingClientRect());
    this.at.set(validatePosition(point, item, area));
  }
}
