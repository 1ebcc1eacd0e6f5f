import { ApplicationRef, Component, computed, DestroyRef, inject, input, model, type OnInit, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { locateOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { Places } from '@device/places';
import type { Point } from '@device/places.records';
import { MapView } from './map-view';

addIcons({ locateOutline });

/** A stored place may have lost its name or its coordinates. */
export interface ChosenPlace extends Partial<Point> {
  name?: string;
  /** The phone has added what it knows; nobody has picked it. */
  isFound?: boolean;
}

/** How the server writes a place without a name. */
const noName = 'NIL';

/** Where something takes place: where the phone is, until the user picks another place. Show it once the draft is there. */
@Component({
  selector: 'place-field',
  imports: [IonIcon, MapView, TextPipe],
  host: { class: 'field', '(document:visibilitychange)': 'comeBack()' },
  templateUrl: './place-field.html',
  styles: '.label { font-size: var(--size-small); font-weight: 600; }',
})
export class PlaceField implements OnInit {
  readonly value = model<ChosenPlace>();
  readonly isMandatory = input(false);
  /** Takes longer. */
  readonly exact = input(false);
  /** The hint about the phone's location stays when there is a map. */
  readonly keepsHint = input(false);
  readonly buttonId = input<string>();
  /** What the analytics call the button. */
  readonly buttonName = input<string>();

  private readonly application = inject(ApplicationRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navigator = inject(Navigator);
  private readonly places = inject(Places);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly isLooking = signal(false);
  protected readonly name = computed(() => (this.value()?.name === noName ? undefined : this.value()?.name));
  protected readonly point = computed(() => {
    const { lat, lng } = this.value() ?? {};
    return Number.isFinite(lat) && Number.isFinite(lng) ? ({ lat, lng } as Point) : undefined;
  });

  ngOnInit() {
    void this.fillIn();
  }

  /** The user may have been to the phone's settings. They have been told once, so nothing is said this time. */
  protected comeBack() {
    if (!document.hidden && !this.isLooking()) void this.fillIn({ quiet: true });
  }

  protected async pick() {
    const place = await this.navigator.openModal('LocationSelect');
    if (place) this.value.set(place);
  }

  /** Adds what the value lacks. A place that the user picks in the meantime lacks nothing, and so it stays. */
  private async fillIn({ quiet = false } = {}) {
    if (!this.point()) await this.locate(quiet);
    const point = this.point();
    if (!point || this.name()) return;
    const name = await this.places.nameOf(point).catch(() => undefined);
    if (name && !this.name() && !this.destroyRef.destroyed) this.find({ ...point, name });
  }

  private async locate(quiet: boolean) {
    this.isLooking.set(true);
    const here = await this.places.position({ exact: this.exact() });
    this.isLooking.set(false);
    if (this.point() || this.destroyRef.destroyed) return;
    if (here) this.find({ ...here, name: this.name() });
    else if (!quiet && (this.places.refusal === 'off' || this.places.refusal === 'never')) await this.offerSettings();
  }

  /** A form writes all that it was last shown, so it has to see before the next key what comes by itself. */
  private find(place: ChosenPlace) {
    this.value.set({ ...place, isFound: true });
    this.application.tick();
  }

  private async offerSettings() {
    if (!this.places.hasSettings) return this.reusableUtils.alert('locationPermission', 'enableMessage');
    const question = { title: 'locationPermission', message: 'enableFromSettings', yes: 'yes', no: 'no' };
    if (await this.reusableUtils.confirm(question)) await this.places.openSettings();
  }
}
