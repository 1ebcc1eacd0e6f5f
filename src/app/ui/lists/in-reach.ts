import { afterRenderEffect, computed, Directive, ElementRef, inject, input, linkedSignal, untracked } from '@angular/core';

/**
 * A list that comes whole draws what is in reach. Rows that were drawn stay, so that nobody loses their place:
 *
 *     <ul #near="inReach" [inReach]="people()">
 *       @for (person of near.rows(); track person.id) { <li> ... </li> }
 *     </ul>
 */
@Directive({ selector: '[inReach]', exportAs: 'inReach' })
export class InReach<T> {
  readonly all = input.required<T[]>({ alias: 'inReach' });
  /** So many rows are drawn at first, and so many more as somebody comes near the last of them. */
  readonly helping = input(30);

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /** Whoever is at the beginning of other rows, after a search for instance, needs only the first. */
  private readonly drawn = linkedSignal<T[], number>({
    source: this.all,
    computation: (_, before) => (before && this.hasScrolled() ? before.value : untracked(this.helping)),
  });
  readonly rows = computed(() => this.all().slice(0, this.drawn()));

  constructor() {
    afterRenderEffect(onCleanup => {
      const helping = this.helping();
      const isLong = this.all().length > helping;
      const missing = this.all().length - this.rows().length;
      const rows = Array.from(this.element.children);
      if (isLong && this.element.matches('ul, ol')) this.tellPlaces(rows, rows.length + missing);
      if (!missing) return;
      const observer = new IntersectionObserver(
        seen => seen.some(({ isIntersecting }) => isIntersecting) && this.drawn.update(count => count + helping),
      );
      // A leap may pass over some of them.
      for (const row of rows.slice(-Math.ceil(helping / 2))) observer.observe(row);
      onCleanup(() => observer.disconnect());
    });
  }

  /** Behind another page it has no place, and is as it was. */
  private hasScrolled(): boolean {
    const { top, height } = this.element.getBoundingClientRect();
    return !height || top < 0;
  }

  /** For screen readers, which else would count what is drawn. */
  private tellPlaces(rows: Element[], size: number) {
    rows.forEach((row, index) => {
      row.ariaPosInSet = `${index + 1}`;
      row.ariaSetSize = `${size}`;
    });
  }
}
