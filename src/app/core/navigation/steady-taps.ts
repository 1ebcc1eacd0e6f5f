import { afterEveryRender } from '@angular/core';

/** In ms: so long nobody has seen yet that something else is there. */
const glance = 600;
/** In ms: who taps once more on what does not answer does it within this time. */
const patience = 10_000;
const controls = 'button, a, input, label';

/**
 * Once a row has gone, the next one moves up, and the second tap of an impatient finger would hit it. So a tap falls on
 * nothing for a moment, where another control of the page has come under the finger since the last one.
 */
export function steadyTaps() {
  const shield = document.createElement('div');
  Object.assign(shield.style, { position: 'fixed', zIndex: 100_000, width: '48px', height: '48px', margin: '-24px' });
  let last: ReturnType<typeof at>;
  let timer: ReturnType<typeof setTimeout>;

  function at(x: number, y: number) {
    const element = document.elementsFromPoint(x, y).find(one => one !== shield);
    const control = element?.closest<HTMLElement>(controls);
    const says = control?.ariaLabel ?? control?.textContent;
    return control && { x, y, control, says, page: control.closest('.ion-page'), time: Date.now() };
  }

  // A tap on the indicator above it is one more on the same thing.
  document.addEventListener('click', ({ clientX, clientY }) => (last = at(clientX, clientY) ?? last), { capture: true });
  // Whoever scrolls looks.
  for (const scroll of ['touchmove', 'wheel'])
    document.addEventListener(scroll, () => (last = undefined), { capture: true, passive: true });

  afterEveryRender(() => {
    if (!last || last.time < Date.now() - patience) return;
    const now = at(last.x, last.y);
    if (!now || now.page !== last.page || (now.control === last.control && now.says === last.says)) return;
    last = now;
    Object.assign(shield.style, { left: `${now.x}px`, top: `${now.y}px` });
    document.body.append(shield);
    clearTimeout(timer);
    timer = setTimeout(() => shield.remove(), glance);
  });
}
