import type { Texts } from '@core/texts/texts';

const make = <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, look: Partial<HTMLElementTagNameMap[Tag]>) =>
  Object.assign(document.createElement(tag), look);

/** Says of a form that what it shows has come back, and takes that away with one tap. */
export function noteUnsent(form: HTMLElement, texts: Texts, throwAway: () => void): HTMLElement {
  const note = make('div', { className: 'note line', role: 'status' });
  const onclick = () => {
    throwAway();
    note.remove();
  };
  note.append(
    make('span', { className: 'grow', textContent: texts.t('notSentYet') }),
    make('button', { type: 'button', className: 'button clear', textContent: texts.t('discard'), onclick }),
  );
  // Above all that scrolls, it is beside whatever field is on the screen.
  const content = form.querySelector('ion-content');
  if (content) content.before(note);
  else form.prepend(note);
  note.scrollIntoView({ block: 'nearest' });
  return note;
}
