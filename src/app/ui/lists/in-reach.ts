import {
  afterRenderEffect,
  computed,
  Directive,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { sum } from '@core/values/numbers';

interface Drawn {
  count: number;
  /** Heights of the helpings above them that have gone. */
  gone: number[];
}

/**
 * A list that comes whole draws what is in reach. Rows that were drawn stay, so that nobody loses their place:
 *
 *     <ul #near="inReach" [inReach]="people()">
 *       @for (person of near.rows(); track person.id) { <li> ... </li> }
 *     </ul>
 *
 * With `letsGo`, those that are far away go again, and come back as new ones: for heavy rows that keep nothing of their own.
 */
@Directive({ selector: '[inReach]', exportAs: 'inReach' })
export class InReach<T> {
  readonly all = input.required<T[]>({ alias: 'inReach' });
  /** So many rows are drawn at first, and so many more as somebody comes near the last of them. */
  readonly helping = input(30);
  readonly letsGo = input(false);
  /** Some rows are about to go. */
  readonly leaving = output();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly drawn = linkedSignal<T[], Drawn>({
    source: this.all,
    computation: (all, before) =>
      before && this.stays(all, before.value) ? before.value : { count: untracked(this.helping), gone: [] },
  });
  // All rows may be one endless helping.
  private readonly first = computed(() => this.drawn().gone.length && this.drawn().gone.length * this.helping());
  readonly rows = computed(() => this.all().slice(this.first(), this.first() + this.drawn().count));
  /** Where these rows stand among all. */
  readonly places = computed(() => this.rows().map((_, index) => this.first() + index));
  readonly hasMore = computed(() => this.first() + this.rows().length < this.all().length);

  constructor() {
    afterRenderEffect(onCleanup => {
      const helping = this.helping();
      const isLong = this.all().length > helping;
      const missing = this.all().length - this.rows().length;
      const rows = Array.from(this.element.children);
      if (this.element.matches('ul, ol')) this.tellPlaces(rows, isLong ? rows.length + missing : undefined);
      if (this.letsGo()) this.keepRoom();
      else if (!missing) return;
      const observer = new IntersectionObserver(seen => {
        if (this.letsGo()) this.follow();
        else if (seen.some(({ isIntersecting }) => isIntersecting))
          this.drawn.update(({ count, gone }) => ({ count: count + helping, gone }));
      });
      // A leap may pass over some of them.
      for (const row of this.letsGo() ? rows : rows.slice(-Math.ceil(helping / 2))) observer.observe(row);
      onCleanup(() => observer.disconnect());
    });
  }

  /** For whoever puts the list back to its top: the first rows are there at once, not when they have been found near. */
  restart() {
    this.drawn.update(({ count }) => ({ count, gone: [] }));
  }

  /** Whoever is at the beginning of other rows, after a search for instance, needs only the first. */
  private stays(all: T[], { gone }: Drawn): boolean {
    // Where the others go, there are never many.
    if (untracked(this.letsGo) && !gone.length) return true;
    const { top, height } = this.element.getBoundingClientRect();
    // Behind another page it has no place, and is as it was.
    const reaches = !gone.length || gone.length * untracked(this.helping) < all.length;
    return (!height || top < 0) && reaches;
  }

  /** One helping more where the rows end near the screen, or less where they are far from it. */
  private follow() {
    const { count, gone } = this.drawn();
    const { top, bottom, height } = this.element.getBoundingClientRect();
    if (!height) return;
    const [helping, screen, rows] = [this.helping(), innerHeight, Array.from(this.element.children)];
    const topOf = (index: number) => rows.at(index)?.getBoundingClientRect().top ?? NaN;

    if (gone.length && top > -screen / 4) {
      let [first, place] = [gone.length, top];
      while (first && place > -screen / 4) place -= gone[--first];
      let last = first;
      while (last < gone.length && place < screen) place += gone[last++];
      // Where a leap has led, nothing of what is drawn is near.
      const kept = last === gone.length ? count : 0;
      return this.draw({ count: kept + helping * (last - first), gone: gone.slice(0, first) });
    }
    const endsNear = this.hasMore() && bottom < 1.5 * screen;
    const beginsFar = topOf(helping) < -screen / 2;
    const endsFar = rows.length > helping && topOf(-helping) > 2 * screen;
    if (!endsNear && !beginsFar && !endsFar) return;
    if (beginsFar) this.leaving.emit();
    this.draw({
      count: (endsFar ? rows.length : count) + helping * (Number(endsNear) - Number(beginsFar) - Number(endsFar)),
      gone: beginsFar ? [...gone, topOf(helping) - top] : gone,
    });
  }

  /** Keys scroll on from what is around the rows, once the row has gone that had the focus. */
  private draw(drawn: Drawn) {
    const inFocus = Array.from(this.element.children).findIndex(row => row.contains(document.activeElement));
    const place = this.places()[inFocus];
    this.drawn.set(drawn);
    if (place === undefined || this.places().includes(place)) return;
    const around = this.box().parentElement!;
    around.tabIndex = -1;
    around.focus({ preventScroll: true });
  }

  private box(): HTMLElement {
    return this.element.closest('table') ?? this.element;
  }

  private keepRoom() {
    this.box().style.marginTop = `${sum(this.drawn().gone)}px`;
  }

  /** For screen readers, which else would count what is drawn. */
  private tellPlaces(rows: Element[], size?: number) {
    rows.forEach((row, index) => {
      row.ariaPosInSet = size ? `${this.first() + index + 1}` : null;
      row.ariaSetSize = size ? `${size}` : null;
    });
  }
}
