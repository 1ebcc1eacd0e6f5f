import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { locateOutline, locationOutline } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { onlyPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { closer } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { TextPipe } from '@core/texts/texts';
import { Places } from '@device/places';
import type { Place, Point } from '@device/places.records';
import { SearchField } from '../lists/search-field';
import { CloseButton } from '../page/close-button';
import { PageFooter } from '../page/page-footer';
import { PageHeader } from '../page/page-header';
import { MapView } from './map-view';

addIcons({ locateOutline, locationOutline });

/** So few that all of them fit above the keyboard: a touch chooses, so nobody should have to scroll. */
const mostFound = 5;

/** Closes with a place that was searched for, or tapped on the map: `lat`, `lng` and `name`. */
@Component({
  selector: 'page-location-select',
  imports: [CloseButton, IonContent, IonIcon, MapView, PageFooter, PageHeader, SearchField, TextPipe],
  templateUrl: './location-select.modal.html',
  styleUrl: './location-select.modal.css',
})
export class LocationSelect {
  readonly closeWith = closer<{ lat: number; lng: number; name: string }>();
  protected readonly network = inject(Network);
  private readonly places = inject(Places);

  protected readonly text = signal('');
  protected readonly found = pagedList(async (_, text) =>
    onlyPage((await this.places.search(text, untracked(this.chosen))).slice(0, mostFound)),
  );
  protected readonly chosen = signal<(Point & { name?: string }) | undefined>(undefined);
  /** What the map shows until something is chosen: where the company is, else what was found first. */
  private readonly start = linkedSignal<Point | undefined, Point | undefined>({
    source: () => this.found.items()[0],
    computation: (first, before) => before?.value ?? first,
  });
  protected readonly shown = computed(() => this.chosen() ?? this.start());

  private readonly asked = latest(
    () => this.chosen(),
    async place => place && (place.name ?? (await this.places.nameOf(place))),
  );
  /** A place that has no name, or whose name did not come, is called by its coordinates. */
  protected readonly name = computed(() => {
    const place = this.chosen();
    if (!place || place.name) return place?.name;
    if (this.asked.state() === 'loading') return undefined;
    return (this.asked.state() === 'ready' && this.asked.value()) || `${place.lat.toFixed(5)}, ${place.lng.toFixed(5)}`;
  });

  constructor() {
    effect(() => {
      if (this.network.isOnline() && !untracked(this.start)) untracked(() => void this.found.reload());
    });
    void this.locate();
  }

  /** Whatever the user has chosen while the phone was looking stays. */
  protected async locate() {
    const before = this.chosen();
    const here = await this.places.position();
    if (here && this.chosen() === before) this.chosen.set(here);
  }

  protected search(text: string) {
    this.text.set(text);
    this.found.search(text.trim());
  }

  protected selectPlace({ lat, lng, name }: Place) {
    this.chosen.set({ lat, lng, name });
    this.text.set('');
    // The keyboard would stay, since the touch ends with the choice.
    (document.activeElement as HTMLElement | null)?.blur();
  }

  protected done() {
    const { lat, lng } = this.chosen()!;
    return this.closeWith({ lat, lng, name: this.name() ?? '' });
  }
}
