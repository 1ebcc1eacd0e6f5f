import { Component, effect, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';
import { addIcons as addToLibrary } from 'ionicons';

const sources = new Map<string, string>();
const drawings = new Map<string, Element>();

/** Makes icons known to `card-icon`, and to `ion-icon` as well. */
export function addIcons(icons: Record<string, string>) {
  addToLibrary(icons);
  for (const [name, source] of Object.entries(icons))
    sources.set(
      name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`),
      source,
    );
}

function drawing(name: string): Node {
  let known = drawings.get(name);
  if (!known) {
    const template = document.createElement('template');
    template.innerHTML = (sources.get(name) ?? '').replace(/^[^<]*/, '');
    drawings.set(name, (known = template.content.firstElementChild ?? document.createElement('i')));
  }
  return known.cloneNode(true);
}

/** An icon like `ion-icon`, but without a widget around it: a long list has hundreds of them. */
@Component({
  selector: 'card-icon',
  template: '',
  host: { 'aria-hidden': 'true' },
  encapsulation: ViewEncapsulation.None,
  styles: `
    card-icon {
      display: inline-block;
      flex: none;
      width: 1em;
      height: 1em;
      font-size: 1.375rem;
    }
    card-icon svg {
      display: block;
      fill: currentColor;
      stroke: currentColor;
    }
    card-icon .ionicon-fill-none {
      fill: none;
    }
    card-icon .ionicon-stroke-width {
      stroke-width: 32px;
    }
  `,
})
export class CardIcon {
  readonly name = input.required<string>();

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    effect(() => element.replaceChildren(drawing(this.name())));
  }
}
