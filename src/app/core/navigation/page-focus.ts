import { overlayInFront } from './open-overlays';
import { idle } from './preloader';

/** In ms: a button is disabled while it works. */
const patience = 5000;

const isSeen = (element: HTMLElement) => element.checkVisibility({ visibilityProperty: true });
/** The app itself is an Ionic page, and so is what holds the tabs. */
const innermost = '.ion-page:not(:has(ion-nav))';
const lastFocused = new WeakMap<Element, HTMLElement>();

/**
 * Has the focus go along with the pages: to the title of a new one, and on the way back to what had led away. Ionic's own
 * option for this takes the button that it comes back to out of the tab order.
 */
export function keepFocusInFront() {
  let hasStarted = false;
  let focused: HTMLElement | undefined;

  document.addEventListener('focusin', ({ target }) => {
    focused = target as HTMLElement;
    const page = focused.closest(innermost);
    // A title has led nowhere.
    if (page && focused.tabIndex >= 0) lastFocused.set(page, focused);
  });
  document.addEventListener('focusout', ({ target, relatedTarget }) => {
    focused = undefined;
    if (!relatedTarget) void catchFocus(target as HTMLElement);
  });
  // An iPhone does not tell of a control that goes with the focus,
  new MutationObserver(() => {
    if (!focused || focused.isConnected) return;
    void catchFocus(focused);
    focused = undefined;
  }).observe(document, { childList: true, subtree: true });
  // nor gives a button the focus when it is tapped.
  const focusTapped = ({ target }: Event) => {
    const button = (target as Element).closest<HTMLElement>('button, a');
    if (button && document.activeElement?.contains(button)) button.focus({ preventScroll: true });
  };
  document.addEventListener('click', focusTapped, { capture: true });
  // It would also mark what the app gives the focus from then on, as if keys had led there.
  const note = ({ type }: Event) => document.documentElement.classList.toggle('by-touch', type === 'pointerdown');
  for (const type of ['pointerdown', 'keydown']) document.addEventListener(type, note, { capture: true });

  const enter = async (page: HTMLElement) => {
    // The pages inside enter too.
    if (!page.matches(innermost)) return;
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
 * Only the foremost layer is read, and reached by keys. Ionic would hide the pages alone, and forgets to show them when two
 * layers go at once.
 */
export function lockWhatIsCovered(pages: HTMLElement) {
  let layers = [pages];
  const stack = (next: HTMLElement[]) => {
    layers = next;
    for (const layer of layers) {
      layer.inert = layer !== layers.at(-1);
      // Not every screen reader goes by the first.
      layer.ariaHidden = layer.inert ? 'true' : null;
    }
  };
  const without = ({ target }: Event) => layers.filter(layer => layer !== target);
  document.addEventListener('willPresent', event => {
    const layer = event.target as HTMLElement;
    // A message lies beside them.
    if (!layer.matches('ion-toast')) stack([...without(event), layer]);
  });
  document.addEventListener('willDismiss', event => stack(without(event)));
}

/** At the start they come first: the focus has the browser lay out the whole page. */
async function firstRows(page: HTMLElement) {
  do await idle();
  while (page.querySelector('list-state [role=status]'));
}

/**
 * A control that goes, or is disabled, lets the focus fall to nothing. Then it returns to where it was in the page, or to the
 * title.
 */
async function catchFocus(control: HTMLElement) {
  const page = control.closest<HTMLElement>(innermost);
  // Whoever has taken the control away may have another in its place.
  await new Promise(requestAnimationFrame);
  const isDisabled = () => control.isConnected && control.matches(':disabled');
  if (isSeen(control) && !isDisabled()) return;
  if (isDisabled()) {
    for (let waited = 0; isDisabled() && waited < patience; waited += 100) await new Promise(go => setTimeout(go, 100));
    // A question that was there meanwhile has left the focus on the title.
    if (document.activeElement?.matches('body, h1')) control.focus({ preventScroll: true });
  }
  if (document.activeElement !== document.body) return;
  const pages = [...document.querySelectorAll<HTMLElement>(innermost)];
  const front = page && isSeen(page) ? page : pages.findLast(isSeen);
  if (!front || overlayAbove(front)) return;
  const last = lastFocused.get(front);
  last?.focus({ preventScroll: true });
  if (document.activeElement !== last) focusTitle(front);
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
