import { Component, input } from '@angular/core';

const sources = new Map<string, string>();
const drawings = new Map<string, Element>();

/** Makes icons known to `ion-icon`, each by the name under which it was imported: `chevronBack` is "chevron-back". */
export function addIcons(icons: Record<string, string>) {
  for (const [name, source] of Object.entries(icons))
    sources.set(
      name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`),
      source,
    );
}

/** Takes the place of the library's element, which is a whole widget: a page has dozens of icons, a long list hundreds. */
class Icon extends HTMLElement {
  static readonly observedAttributes = ['name'];

  attributeChangedCallback(_: string, before: string | null, name: string) {
    if (name !== before) this.replaceChildren(drawing(name));
  }
}

// Ionic would define its own, and leaves one that is there.
if (!customElements.get('ion-icon')) customElements.define('ion-icon', Icon);

@Component({ selector: 'ion-icon', template: '', host: { '[attr.name]': 'name()' } })
export class IonIcon {
  readonly name = input<string>();
}

function drawing(name: string): Node {
  const source = sources.get(name);
  // A page that is loaded later may bring it.
  if (!source) return new DocumentFragment();
  let known = drawings.get(name);
  if (!known) {
    const template = document.createElement('template');
    template.innerHTML = source.replace(/^[^<]*/, '');
    known = template.content.firstElementChild!;
    known.ariaHidden = 'true';
    drawings.set(name, known);
  }
  return known.cloneNode(true);
}
