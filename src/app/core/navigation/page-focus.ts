import { overlayInFront } from './open-overlays';
import { idle } from './preloader';

const isSeen = (element: HTMLElement) => element.checkVisibility({ visibilityProperty: true });

/**
 * Has the focus go along with the pages: to the title of a new one, and on the way back to what had led away. Ionic's own
 * option for this takes the button that it comes back to out of the tab order.
 */
export function keepFocusInFront() {
  const lastFocused = new WeakMap<Element, HTMLElement>();
  let hasStarted = false;

  document.addEventListener('focusin', ({ target }) => {
    const focused = target as HTMLElement;
    const page = focused.closest('ion-nav > .ion-page');
    // A title has led nowhere.
    if (page && focused.tabIndex >= 0) lastFocused.set(page, focused);
  });
  document.addEventListener('focusout', event => void catchFocus(event));

  const enter = async (page: HTMLElement) => {
    // The pages inside enter too.
    if (page.querySelector('ion-nav')) return;
    if (!hasStarted) await firstRows(page);
    hasStarted = true;
    // The menu that has led here may still be on its way out.
    const menu = overlayAbove(page);
    if (menu) await menu.onDidDismiss();
    if (page.contains(document.activeElement) || overlayAbove(page)) return;
    const last = lastFocused.get(page);
    // A field would call up the phone's keyboard.
    if (last?.matches('button, a')) last.focus({ preventScroll: true });
    if (document.activeElement !== last) focusTitle(page);
  };
  document.addEventListener('ionViewDidEnter', event => void enter(event.target as HTMLElement), { capture: true });
}

/**
 * Ionic hides the pages from screen readers while a dialog lies above them. Keys would still reach them, and scroll what
 * nobody looks at.
 */
export function lockWhenHidden(pages: HTMLElement) {
  new MutationObserver(() => (pages.inert = pages.ariaHidden === 'true')).observe(pages, { attributeFilter: ['aria-hidden'] });
  // Of two that go at once, a menu and its question, Ionic takes neither for the last.
  const isCovered = () => overlayInFront() ?? document.querySelector('ion-loading:not(.overlay-hidden)');
  const release = () => isCovered() || pages.removeAttribute('aria-hidden');
  document.addEventListener('didDismiss', () => requestAnimationFrame(release));
}

/** At the start they come first: the focus has the browser lay out the whole page. */
async function firstRows(page: HTMLElement) {
  do await idle();
  while (page.querySelector('list-state [role=status]'));
}

/** A control that goes, or is disabled, lets the focus fall to nothing. The title of its page has it then. */
async function catchFocus({ target, relatedTarget }: FocusEvent) {
  const control = target as HTMLElement;
  const page = control.closest<HTMLElement>('.ion-page');
  if (relatedTarget) return;
  // Whoever has taken the control away may have another in its place.
  await new Promise(requestAnimationFrame);
  const isThere = isSeen(control) && !control.matches(':disabled');
  if (isThere || document.activeElement !== document.body) return;
  const pages = [...document.querySelectorAll<HTMLElement>('.ion-page')];
  const front = page && isSeen(page) ? page : pages.findLast(isSeen);
  if (front && !overlayAbove(front)) focusTitle(front);
}

function overlayAbove(page: Element) {
  const front = overlayInFront();
  return front?.contains(page) ? undefined : front;
}

function focusTitle(page: HTMLElement) {
  const title = page.querySelector('h1') ?? page;
  title.tabIndex = -1;
  title.focus({ preventScroll: true });
}
