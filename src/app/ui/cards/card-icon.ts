import { Component, effect, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';

const drawings = new Map<string, Element>();

/** The drawing of an icon that somebody has made known with `addIcons`. */
function drawing(name: string): Node {
  let known = drawings.get(name);
  if (!known) {
    const { Ionicons } = globalThis as { Ionicons?: { map: Map<string, string> } };
    const template = document.createElement('template');
    template.innerHTML = (Ionicons?.map.get(name) ?? '').replace(/^[^<]*/, '');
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
