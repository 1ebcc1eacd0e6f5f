import { afterEveryRender } from '@angular/core';

/** Makes text fields as high as their text where the style sheet's `field-sizing` does not. For the app, while it is created. */
export function fitTextFields() {
  if (CSS.supports('field-sizing', 'content')) return;
  const fitted = new WeakMap<Element, string>();
  // Tells of a field as soon as it has a place on the screen, before anybody sees it.
  const placed = new ResizeObserver(entries => {
    for (const { target } of entries) {
      const field = target as HTMLTextAreaElement;
      if (!field.offsetWidth) continue;
      placed.unobserve(field);
      // People change the size of text in the phone's settings, and come back to their form.
      const state = [field.offsetWidth, getComputedStyle(field).fontSize, field.value].join(' ');
      if (fitted.get(field) !== state) fit(field);
      fitted.set(field, state);
    }
  });
  afterEveryRender(() => document.querySelectorAll('textarea.control').forEach(field => placed.observe(field)));
}

/** Measures a twin: if the field itself shrank for that, the page would lose its place. */
function fit(field: HTMLTextAreaElement) {
  const twin = field.cloneNode() as HTMLTextAreaElement;
  twin.style.cssText = `position: absolute; visibility: hidden; width: ${field.offsetWidth}px; height: 0; min-height: 0`;
  field.after(twin);
  field.style.height = `${twin.scrollHeight + field.offsetHeight - field.clientHeight}px`;
  twin.remove();
}
