// What a page is in the middle of stands on its element: whoever asks has only a place on the screen.

/**
 * Marks the page in which somebody types or chooses. A control says so with the event `input`: the browser's own do by
 * themselves, one of ours calls `tellInput`. What somebody looks for is soon typed again.
 */
export function markTypedPages() {
  document.addEventListener('input', ({ target }) => {
    const control = target as HTMLElement;
    const page = control.matches('[type=search]') ? undefined : control.closest<HTMLElement>('.ion-page');
    if (page) page.dataset['typed'] = '';
  });
}

/** Heard by `Drafts`: what was typed in this place has arrived. */
export const typingOver = 'typingOver';

export const endTyping = (place: Element) => place.dispatchEvent(new Event(typingOver, { bubbles: true }));

export const tellInput = (control: Element) => control.dispatchEvent(new Event('input', { bubbles: true }));

export const isTyped = (place: Element) => isMarked(place, 'typed');

/** It sends something, or is on its way out. */
export const isBusy = (place: Element) => isMarked(place, 'busy');

const isMarked = (place: Element, mark: string) => place.matches(`[data-${mark}]`) || !!place.querySelector(`[data-${mark}]`);

/** Heard by the field that `leadToUnclear` leads to. */
export const askedFor = 'askedFor';

/**
 * A field with a text that means nothing, "12x" for a number, marks itself, because its value is empty meanwhile: sent, it would
 * wipe what is stored. Leads to the first of this place, and tells whether there is one.
 */
export function leadToUnclear(place: Element): boolean {
  const fields = [...place.querySelectorAll<HTMLElement>('[data-unclear]:enabled')];
  // Nobody can mend one that is hidden.
  const field = fields.find(({ offsetParent }) => offsetParent);
  field?.dispatchEvent(new Event(askedFor));
  return !!field;
}
