const sources = new Map<string, string>();
const drawings = new Map<string, Element>();
/** Names that were asked for before anybody has added them. */
const missing = new Set<string>();

/** Makes icons known to `ion-icon`, each by the name under which it was imported: `chevronBack` is "chevron-back". */
export function addIcons(icons: Record<string, string>) {
  for (const [key, source] of Object.entries(icons)) {
    const name = key.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);
    sources.set(name, source);
    if (missing.delete(name)) document.querySelectorAll<Icon>(`ion-icon[name="${name}"]`).forEach(icon => icon.draw());
  }
}

/** Takes the place of the library's element, which is a whole widget: a page has dozens of icons, a long list hundreds. */
class Icon extends HTMLElement {
  static readonly observedAttributes = ['name'];

  attributeChangedCallback(_: string, before: string | null, name: string | null) {
    if (name !== before) this.draw();
  }

  draw() {
    const name = this.getAttribute('name');
    const source = name && sources.get(name);
    this.replaceChildren(...(source ? [drawing(name, source)] : []));
    if (!name || source || missing.has(name)) return;
    missing.add(name);
    console.error(`ion-icon "${name}" is unknown: call addIcons() in the file that shows it`);
  }
}

// Ionic would define its own, and leaves one that is there: `main.ts` brings this one before all else.
if (!customElements.get('ion-icon')) customElements.define('ion-icon', Icon);

function drawing(name: string, source: string): Node {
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
