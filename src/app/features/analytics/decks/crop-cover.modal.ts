/*
 * Shows a picture on a canvas of 480 by 320 and lets the user choose the part to keep by dragging,
 * with arrow keys or with the zoom slider. All three write to the one signal `view`, and an effect
 * draws the canvas anew from it and the loaded picture. The canvas is also the result: the button,
 * disabled until the picture has loaded, closes with the Base64 part of its data URL.
 */
import { Component, effect, type ElementRef, input, signal, viewChild } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { between } from '@core/values/numbers';
import { takeArrow } from '@ui/forms/arrow-keys';
import { pageParts } from '@ui/page/page-parts';
import { cropOf } from './deck.rules';

const pointsPerKey = 10;

/** Cuts a deck's cover out of a picture. Closes with a PNG in Base64. */
@Component({
  selector: 'crop-cover',
  imports: [pageParts],
  template: `
    <page-header title="cropCover"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <img #picture hidden alt="" [src]="params().picture" (load)="loaded.set(picture)" />
        <canvas
          #cover
          width="480"
          height="320"
          tabindex="0"
          role="application"
          [attr.aria-label]="'moveWithArrows' | t"
          (keydown)="nudge($event)"
          (pointerdown)="last = $event"
          (pointermove)="drag($event)"
        ></canvas>
        <p class="small soft centred">{{ 'dragToCrop' | t }}</p>
        <label class="line">
          {{ 'coverZoom' | t }}
          <input
            #zoom
            class="grow"
            type="range"
            min="1"
            max="3"
            step="0.05"
            value="1"
            (input)="view.set({ ...view(), zoom: zoom.valueAsNumber })"
          />
        </label>
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" [disabled]="!loaded()" (click)="closeWith(cover.toDataURL().split(',')[1])">
        {{ 'done' | t }}
      </button>
    </page-footer>
  `,
  styles: 'canvas { width: 100%; border-radius: var(--corner); cursor: move; touch-action: none; }',
})
export class CropCover {
  readonly params = input.required<{ picture: string }>();
  readonly closeWith = closer<string>();

  private readonly cover = viewChild.required<ElementRef<HTMLCanvasElement>>('cover');

  protected readonly loaded = signal<HTMLImageElement | undefined>(undefined);
  /**
   * `x` and `y` are shares from 0 to 1 of the room that the crop leaves in the picture, not
   * pixels. They therefore stay valid when the zoom changes that room.
   */
  protected readonly view = signal({ x: 0.5, y: 0.5, zoom: 1 });
  protected last?: PointerEvent;

  constructor() {
    // `loaded` is read before the early return, so the effect runs again once the picture arrives.
    effect(() => {
      const picture = this.loaded();
      if (!picture) return;
      const canvas = this.cover().nativeElement;
      const { left, top, width, height } = cropOf(picture, this.view());
      canvas.getContext('2d')!.drawImage(picture, left, top, width, height, 0, 0, canvas.width, canvas.height);
    });
  }

  protected drag(event: PointerEvent) {
    // Moving a mouse without a pressed button has no effect.
    if (!this.last || !event.buttons) return;
    this.move(event.clientX - this.last.clientX, event.clientY - this.last.clientY);
    // Each step is measured from the event before it; without this line the whole distance would
    // be added again with every event.
    this.last = event;
  }

  protected nudge(event: KeyboardEvent) {
    const arrow = takeArrow(event);
    if (arrow) this.move(arrow.x * pointsPerKey, arrow.y * pointsPerKey);
  }

  private move(right: number, down: number) {
    const [picture, view] = [this.loaded(), this.view()];
    if (!picture) return;
    const crop = cropOf(picture, view);
    // Turns screen pixels into picture pixels. The width as shown counts here, since the styles
    // stretch the canvas away from its 480.
    const scale = crop.width / this.cover().nativeElement.clientWidth;
    // The part moves against the pointer, so the picture follows the finger. With a crop 900 wide
    // from a picture of 1200, shown 300 wide, the scale is 3 and the room 300: dragging 20 to the
    // right takes 60 / 300 = 0.2 off, and 0.5 becomes 0.3. Without room the share stays, which
    // also avoids dividing by zero.
    const moved = (share: number, by: number, room: number) => (room > 0 ? between(share - (by * scale) / room, 0, 1) : share);
    this.view.set({
      ...view,
      x: moved(view.x, right, picture.width - crop.width),
      y: moved(view.y, down, picture.height - crop.height),
    });
  }
}
