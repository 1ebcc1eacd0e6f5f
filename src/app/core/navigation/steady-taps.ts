import { afterEveryRender } from '@angular/core';

/** In ms: so long nobody has seen yet that something else is there. */
const glance = 600;
/** In ms: who taps once more on what does not answer does it within this time. */
const patience = 10_000;
/** Half of what a finger covers, in px. */
const reach = 24;
const controls = 'button, a, input, select, textarea, label, td, chart-view path, ion-backdrop, ion-modal, ion-popover';
/** They stay the same, whatever they say by now. */
const switches = '[aria-pressed], [aria-checked], [aria-expanded], [aria-selected]';
/** They lie above what was tapped for a moment. */
const passing = 'ion-loading, ion-toast';
/** Dialogs and pages come and go without a render of ours, and are seen once they have arrived. */
const arrivals = ['didPresent', 'didDismiss', 'ionViewDidEnter'];

interface Place {
  x: number;
  y: number;
  control: HTMLElement;
  does: string;
}

/**
 * Once a row has gone, the next one moves up; "Next" becomes "Create"; a question comes up right where the finger is. So a
 * tap falls on nothing for a moment, where another control has come under the finger since the last one. Keys and screen
 * readers press what they are on, and are not held up.
 */
export function steadyTaps() {
  const shield = document.createElement('div');
  const size = `${2 * reach}px`;
  Object.assign(shield.style, { position: 'fixed', zIndex: 100_000, width: size, height: size, margin: `-${reach}px` });
  let last: Place | undefined;
  let lastTime = 0;
  /** The last control came by itself, and nobody has tapped it yet. */
  let isNew = false;
  /** Until then nobody has seen it, in the time that events tell. */
  let unseenUntil = 0;
  let isDue = false;
  let timer: ReturnType<typeof setTimeout>;

  /** Where nothing is, a browser looks for the nearest control: that is a change, too. */
  function at(x: number, y: number): Place {
    const element = document.elementsFromPoint(x, y).find(one => one !== shield && !one.closest(passing));
    const control = element?.closest<HTMLElement>(controls) ?? document.body;
    return { x, y, control, does: whatItDoes(control) };
  }

  function cover({ x, y }: Place) {
    Object.assign(shield.style, { left: `${x}px`, top: `${y}px`, pointerEvents: '' });
    if (!shield.isConnected) document.body.append(shield);
    unseenUntil = performance.now() + glance;
    clearTimeout(timer);
    timer = setTimeout(() => shield.remove(), glance);
  }

  function look() {
    isDue = false;
    const now = last && at(last.x, last.y);
    if (!now || isStillMeant(last!, now)) return;
    last = now;
    isNew = true;
    cover(now);
  }

  /** Once a frame, behind its layout: asked any earlier, the browser would have to lay out the page twice. */
  function lookSoon() {
    if (isDue || !last || lastTime < Date.now() - patience) return;
    isDue = true;
    requestAnimationFrame(() => setTimeout(() => isDue && look()));
  }

  function arrived({ target }: Event) {
    if ((target as Element).matches(passing)) return;
    if (last && isNew) cover(last);
    else lookSoon();
  }

  /** On a busy phone a tap may come before the look that is due, or when the shield has just gone. */
  function isTooEarly({ clientX, clientY, timeStamp }: MouseEvent): boolean {
    if (!last || Math.hypot(clientX - last.x, clientY - last.y) >= reach) return false;
    if (isDue) look();
    if (!isNew || timeStamp >= unseenUntil) return false;
    cover(last);
    return true;
  }

  function tapped(event: MouseEvent) {
    // A key.
    if (!event.detail) return;
    lastTime = Date.now();
    if (isTooEarly(event)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    isNew = event.target === shield;
    last = at(event.clientX, event.clientY);
  }

  afterEveryRender(lookSoon);
  for (const arrival of arrivals) document.addEventListener(arrival, arrived, { capture: true });
  document.addEventListener('pointerdown', isTooEarly, { capture: true });
  document.addEventListener('click', tapped, { capture: true });
  // Whoever taps on and on does not look. And only what listens keeps a browser from looking for the nearest control.
  shield.addEventListener('click', () => last && cover(last));
  // A swipe moves what lies under the finger by then, and is not to find the shield there. A tap still ends on it.
  shield.addEventListener('touchstart', () => (shield.style.pointerEvents = 'none'), { passive: true });
  shield.addEventListener('touchend', event => {
    if (event.cancelable) event.preventDefault();
    if (last) cover(last);
  });
  // Whoever scrolls looks.
  for (const scroll of ['touchmove', 'wheel'])
    document.addEventListener(scroll, () => (last = undefined), { capture: true, passive: true });
}

/**
 * One button may change from "Next" to "Create", or lead on from the next step: then that is its `data-step`. A count that
 * goes up, or a switch that is on now, is still the same.
 */
function whatItDoes(control: HTMLElement): string {
  if (!control.matches('button, a') || control.matches(switches)) return '';
  return `${control.dataset['step']} ${control.ariaLabel ?? control.textContent.replace(/\d+/g, '').trim()}`;
}

/**
 * The arrow back stands in the same place of every page, and is often tapped until the right one is there. While pages slide
 * nothing is there.
 */
const isStillMeant = (last: Place, now: Place) =>
  (last.control === now.control && last.does === now.does) ||
  (last.control.matches('.back') && now.control.matches('.back, body'));
