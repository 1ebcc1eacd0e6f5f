import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { location } from 'ionicons/icons';
import { BuildConfig } from '@core/config/build-config';
import { address } from '@core/server/address';
import type { Point } from '@device/places.records';
import { type Spot, staticMaps, streetPlan, tilt, toPoint, toSpot, zoom } from './map.rules';

addIcons({ location });

/** A finger that moves less than this means the place under it. */
const tap = 8;

/** A place on a map. A live one can be moved, and tells where it was tapped. Without a maps key the streets are made up. */
@Component({
  selector: 'map-view',
  imports: [IonIcon],
  templateUrl: './map-view.html',
  styleUrl: './map-view.css',
  host: {
    '[class.live]': 'live()',
    '(pointerdown)': 'start($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'grip.set(undefined)',
  },
})
export class MapView {
  readonly lat = input.required<number>();
  readonly lng = input.required<number>();
  readonly name = input<string>();
  readonly live = input(false);
  readonly hasPin = input(true);
  readonly pick = output<Point>();

  protected readonly place = computed(() => toSpot({ lat: this.lat(), lng: this.lng() }));
  /** What lies in the middle. A place that can be seen already does not move the map. */
  private readonly middle = linkedSignal<Spot, Spot>({
    source: this.place,
    computation: (place, before) =>
      this.live() && before && Math.abs(place.x - before.value.x) < 190 && Math.abs(place.y - before.value.y) < 280
        ? before.value
        : place,
  });
  /** Where a finger took hold of the map, and what lay in the middle then. */
  protected readonly grip = signal<{ x: number; y: number; middle: Spot } | undefined>(undefined);

  protected readonly turn = `rotate(${tilt})`;
  protected readonly size = computed(() => (this.live() ? { width: 900, height: 1000 } : { width: 640, height: 180 }));
  protected readonly box = computed(() => {
    const { width, height } = this.size();
    return `${-width / 2} ${-height / 2} ${width} ${height}`;
  });
  protected readonly plan = computed(() => streetPlan(this.middle(), this.size()));
  protected readonly pin = computed(() => this.shift(this.place()));

  protected readonly hasPicture = signal(!!BuildConfig.googleMapKey);
  private readonly pictured = linkedSignal<{ middle: Spot; isHeld: boolean }, Spot>({
    source: () => ({ middle: this.middle(), isHeld: !!this.grip() }),
    computation: ({ middle, isHeld }, before) => (isHeld && before ? before.value : middle),
  });
  protected readonly picture = computed(() => {
    const { lat, lng } = toPoint(this.pictured());
    const size = this.live() ? '640x640' : '640x180';
    return address(staticMaps, { center: [lat, lng], zoom, size, scale: 2, key: BuildConfig.googleMapKey });
  });
  protected readonly pictureShift = computed(() => this.shift(this.pictured()));

  protected start(event: PointerEvent) {
    if (!this.live()) return;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.grip.set({ x: event.clientX, y: event.clientY, middle: this.middle() });
  }

  protected move(event: PointerEvent) {
    const grip = this.grip();
    if (grip) this.middle.set({ x: grip.middle.x - event.clientX + grip.x, y: grip.middle.y - event.clientY + grip.y });
  }

  protected end(event: PointerEvent) {
    const grip = this.grip();
    this.grip.set(undefined);
    if (!grip || Math.hypot(event.clientX - grip.x, event.clientY - grip.y) > tap) return;
    const { left, top, width, height } = (event.currentTarget as Element).getBoundingClientRect();
    const { x, y } = grip.middle;
    this.pick.emit(toPoint({ x: x + event.clientX - left - width / 2, y: y + event.clientY - top - height / 2 }));
  }

  private shift({ x, y }: Spot) {
    return `translate(${Math.round(x - this.middle().x)}px, ${Math.round(y - this.middle().y)}px)`;
  }
}
