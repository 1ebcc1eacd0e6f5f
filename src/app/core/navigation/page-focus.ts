import { overlayInFront } from './open-overlays';

/**
 * Has the focus go along with the pages: to the title of a new one, and on the way back to what had led away. Ionic's own
 * option for this takes the button that it comes back to out of the tab order.
 */
export function keepFocusInFront() {
  const lastFocused = new WeakMap<Element, HTMLElement>();

  document.addEventListener('focusin', () => {
    const focused = document.activeElement as HTMLElement;
    const page = focused.closest('ion-nav > .ion-page');
    if (!page) return;
    // Focus trap: Ionic keeps the focus in a modal by its first button, which a second page in there hides.
    const pageAbove = overlayAbove(page)?.querySelector<HTMLElement>('ion-nav > .ion-page:not(.ion-page-hidden)');
    if (pageAbove) focusTitle(pageAbove);
    else lastFocused.set(page, focused);
  });

  const enter = async (page: HTMLElement) => {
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

function overlayAbove(page: Element) {
  const front = overlayInFront();
  return front?.contains(page) ? undefined : front;
}

function focusTitle(page: HTMLElement) {
  const title = page.querySelector('h1') ?? page;
  title.tabIndex = -1;
  title.focus({ preventScroll: true });
}
