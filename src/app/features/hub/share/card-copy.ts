import DOMPurify, { type Config } from 'dompurify';

/** Parts of a card that mean nothing to somebody who cannot tap them, and icons that did not come along. */
const controls = '.actionsContainer, .pollContainer, ion-icon:not([name])';

const config: Config & { RETURN_DOM_FRAGMENT: true } = {
  RETURN_DOM_FRAGMENT: true,
  USE_PROFILES: { html: true, svg: true },
  FORBID_TAGS: ['audio', 'form', 'input', 'select', 'style', 'textarea', 'video'],
  FORBID_ATTR: ['id', 'href'],
  // Anything without a scheme, the web, and the addresses under which the phone keeps its own copies of pictures.
  ALLOWED_URI_REGEXP: /^(?:(?:https?|capacitor|blob):|[^a-z]|[a-z+.-]+(?:[^a-z+.:-]|$))/i,
  // The marks by which the styles of a component find its elements: with them the copy looks like the card.
  ADD_ATTR: (name, tag) => /^_ng(content|host)-/.test(name) || (name === 'name' && tag === 'ion-icon'),
  CUSTOM_ELEMENT_HANDLING: { tagNameCheck: /^[a-z]+(-[a-z]+)+$/ },
};

/** A chart is as wide as it was drawn, and where its copy stands there may be less room. */
function shrinkToFit(chart: Element) {
  chart.setAttribute('viewBox', `0 0 ${chart.getAttribute('width')} ${chart.getAttribute('height')}`);
  chart.setAttribute('width', '100%');
  chart.parentElement!.style.maxWidth = '100%';
}

/** A card as it was drawn, to look at. */
export function cardCopy(html: string): DocumentFragment {
  const copy = DOMPurify.sanitize(html, config) ?? new DocumentFragment();
  copy.querySelectorAll(controls).forEach(element => element.remove());
  copy.querySelectorAll('.plot svg').forEach(shrinkToFit);
  return copy;
}
