import { Directive, effect, ElementRef, inject, input, model } from '@angular/core';
import type { Point } from './annotation.rules';

export interface Stroke {
  color: string;
  width: number;
  points: Point[];
}

/** A picture with strokes on it, drawn by finger or mouse. They are kept in the picture's own pixels. */
@Directive({
  selector: 'canvas[picture]',
  host: {
    '(pointerdown)': 'start($event)',
    '(pointermove)': 'moved($event)',
    '(pointercancel)': 'cancel($event)',
  },
})
export class PenCanvas {
  readonly picture = input.required<ImageBitmap | undefined>();
  readonly color = input.required<string>();
  readonly brushSize = input.required<number>();
  readonly strokes = model.required<Stroke[]>();

  private readonly canvas: HTMLCanvasElement = inject(ElementRef).nativeElement;

  constructor() {
    effect(() => this.draw());
  }

  protected start(event: PointerEvent) {
    if (!event.isPrimary) return;
    this.canvas.setPointerCapture(event.pointerId);
    const stroke = { color: this.color(), width: this.brushSize() * this.scale(), points: [this.pointOf(event)] };
    this.strokes.update(strokes => [...strokes, stroke]);
  }

  protected moved(event: PointerEvent) {
    const last = this.strokes().at(-1);
    if (!last || !this.canvas.hasPointerCapture(event.pointerId) || !event.isPrimary) return;
    this.strokes.update(strokes => strokes.with(-1, { ...last, points: [...last.points, this.pointOf(event)] }));
  }

  /** A second finger has made a scroll of it. */
  protected cancel({ isPrimary }: PointerEvent) {
    if (isPrimary) this.strokes.update(strokes => strokes.slice(0, -1));
  }

  private scale() {
    return this.canvas.width / this.canvas.clientWidth;
  }

  private pointOf({ offsetX, offsetY }: PointerEvent): Point {
    return { x: offsetX * this.scale(), y: offsetY * this.scale() };
  }

  private draw() {
    const picture = this.picture();
    if (!picture) return;
    [this.canvas.width, this.canvas.height] = [picture.width, picture.height];
    const pen = this.canvas.getContext('2d')!;
    pen.drawImage(picture, 0, 0);
    pen.lineJoin = pen.lineCap = 'round';
    for (const { color, width, points } of this.strokes()) {
      [pen.strokeStyle, pen.lineWidth] = [color, width];
      pen.beginPath();
      pen.moveTo(points[0].x, points[0].y);
      for (const { x, y } of points) pen.lineTo(x, y);
      pen.stroke();
    }
  }
}
