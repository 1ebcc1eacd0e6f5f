const controls = ':is(input, textarea, select, button, [role=slider], [role=textbox]):not(:disabled)';

/** Leads eyes and keys to the part of a form that is not in order. */
export function leadTo(part: Element | null | undefined) {
  part?.scrollIntoView({ block: 'center' });
  part?.querySelector<HTMLElement>(controls)?.focus({ preventScroll: true });
}
