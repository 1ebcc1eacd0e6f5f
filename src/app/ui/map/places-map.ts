/*
 * Keeps one sight, a middle and a zoom, from which the drawn places, the grid and the picture
 * behind them are all computed. Dragging and zooming replace the sight, and the rest follows.
 * While a grip is held, the picture stays the one taken at its start and is only shifted, so a
 * drag asks the service for nothing new. The size comes from an observer, as the places can be
 * laid out only once it is known.
 */
import { Component, computed, DestroyRef, ElementRef, inject, input, linkedSignal, signal } from '@angular/core';
import { location } from 'ionicons/icons';
import { BuildConfig } from '@core/config/build-config';
import { addIcons, IonIcon } from '@core/ionic';
import { address } from '@core/server/address';
import { type Spot, staticMaps, toPoint } from './map.rules';
import { drawnPlaces, type MapOutline, type MapPlace, nearest, pathOf, scaleOf, sightOf } from './places.rules';
import { ZoomButtons } from './zoom-buttons';

addIcons({ location });

/** Many places on one map, which begins by showing them all. Without a maps key they lie on a plain grid. */
@Component({
  selector: 'places-map',
  imports: [IonIcon, ZoomButtons],
  templateUrl: './places-map.html',
  styleUrl: './places-map.css',
  host: {
    dir: 'ltr',
    '[class.live]': 'live()',
    '(pointerdown)': 'start($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'grip.set(undefined)',
    '(pointerleave)': 'grip.set(undefined)',
  },
})
export class PlacesMap {
  readonly places = input.required<MapPlace[]>();
  readonly outlines = input<MapOutline[]>([]);
  /** Can be moved and zoomed, and its places open their windows. */
  readonly live = input(false);

  protected readonly size = signal({ width: 0, height: 0 });
  private readonly corners = computed(() => this.outlines().flatMap(({ paths }) => paths.flat()));
  /**
   * Dragging and zooming write over it, but new places, outlines or another size start again with
   * a sight of everything.
   */
  protected readonly sight = linkedSignal(() => sightOf([...this.places(), ...this.corners()], this.size()));
  protected readonly drawn = computed(() => drawnPlaces(this.places(), this.sight(), this.size()));
  protected readonly opened = signal<MapPlace | undefined>(undefined);
  /**
   * Compared by identity: if the places are replaced by new objects, the window shuts.
   */
  protected readonly info = computed(() => this.drawn().find(({ place }) => place === this.opened()));
  /**
   * Where the pointer went down, and the middle of the map at that time.
   */
  protected readonly grip = signal<{ x: number; y: number; middle: Spot } | undefined>(undefined);
  protected readonly nearest = nearest;
  protected readonly pathOf = pathOf;

  /** The grid moves with the map. */
  protected readonly gridPosition = computed(() => {
    const { middle, zoom } = this.sight();
    return `${-middle.x * scaleOf(zoom)}px ${-middle.y * scaleOf(zoom)}px`;
  });

  /** A new picture is asked for when the finger lets go; the service knows whole steps of zoom only. */
  protected readonly picture = computed(() => {
    if (!BuildConfig.googleMapKey) return undefined;
    const { middle, zoom } = this.sight();
    // During a drag this is the old middle, so the address stays the same. A finger 40 pixels to
    // the right gives a shift x of 40.
    const taken = this.grip()?.middle ?? middle;
    const { lat, lng } = toPoint(taken);
    const [x, y] = [taken.x - middle.x, taken.y - middle.y].map(shift => shift * scaleOf(zoom));
    return {
      address: address(staticMaps, {
        center: [lat, lng],
        zoom: Math.floor(zoom),
        size: '640x640',
        scale: 2,
        key: BuildConfig.googleMapKey,
      }),
      transform: `translate(${x}px, ${y}px) scale(${2 ** (zoom % 1)})`,
    };
  });

  constructor() {
    const sizes = new ResizeObserver(
      ([
        {
          contentRect: { width, height },
        },
      ]) => width && this.size.set({ width, height }),
    );
    sizes.observe(inject(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  protected start({ clientX: x, clientY: y }: PointerEvent) {
    this.opened.set(undefined);
    this.grip.set({ x, y, middle: this.sight().middle });
  }

  protected move({ clientX, clientY }: PointerEvent) {
    const grip = this.grip();
    if (!grip) return;
    const { zoom } = this.sight();
    const scale = scaleOf(zoom);
    // Counted from the start of the grip, not from the last event, so nothing adds up. At zoom 14
    // the scale is 1/4: 10 pixels to the right take the middle 40 points to the left.
    this.sight.set({
      zoom,
      middle: { x: grip.middle.x - (clientX - grip.x) / scale, y: grip.middle.y - (clientY - grip.y) / scale },
    });
  }

  protected zoomBy(steps: number) {
    // The middle stays, and so does a fraction: 12.5 becomes 13.5.
    this.sight.update(({ middle, zoom }) => ({ middle, zoom: zoom + steps }));
  }

  /** A circle also opens under a mouse. */
  protected hover({ pointerType }: PointerEvent, place: MapPlace | undefined) {
    if (pointerType === 'mouse') this.opened.set(place);
  }
}
