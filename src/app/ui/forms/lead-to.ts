const controls = ':is(input, textarea, select, button, [role=slider], [role=textbox]):not(:disabled)';

/** Leads eyes and keys to the part of a form that is not in order. */
export function leadTo(part: Element | null | undefined) {
  part?.closest('details')?.setAttribute('open', '');
  // What is wrong is told at the foot of the page: its last part has to come above that.
  part?.closest<HTMLElement>('ion-content')?.style.setProperty('--padding-bottom', '7rem');
  part?.scrollIntoView({ block: 'center' });
  part?.querySelector<HTMLElement>(controls)?.focus({ preventScroll: true });
}
