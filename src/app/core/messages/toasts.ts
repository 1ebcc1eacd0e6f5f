import { inject, Injectable } from '@angular/core';
import { Texts, type TextValues } from '../texts/texts';
import { Overlays } from './overlays';

const gap = 10;

/** Where the foot of what is in front begins: below the part that scrolls. A sheet is all foot. */
function foot(): number {
  const pages = [...document.querySelectorAll<HTMLElement>('.ion-page')];
  const front = pages.findLast(page => page.offsetHeight && getComputedStyle(page).visibility === 'visible');
  const { top, bottom } = (front?.querySelector('ion-content') ?? front ?? document.body).getBoundingClientRect();
  return Math.min(front?.matches('.sheet > *') ? top : bottom, innerHeight);
}

@Injectable({ providedIn: 'root' })
export class Toasts {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(Texts);
  /** Texts of the toasts on the screen. */
  private readonly shown = new Set<string>();
  /** The earliest first. */
  private readonly stacked = new Set<HTMLElement>();
  private next?: ReturnType<typeof setTimeout>;

  async show(message: string, options: { values?: TextValues; ok?: boolean; error?: boolean; ofPage?: boolean }) {
    const text = this.texts.t(message, options.values);
    // When much goes wrong at once, once is enough to hear of it.
    if (this.shown.has(text)) return;
    this.shown.add(text);
    const { toasts } = await this.overlays.load();
    const toast = await toasts.create({
      message: text,
      duration: options.ok ? 0 : options.error ? 5000 : 3000,
      cssClass: options.error ? 'toast-error' : undefined,
      buttons: options.ok ? [{ text: this.texts.t('ok'), role: 'cancel' }] : [],
    });
    const gone = new AbortController();
    // The tap that sends it away may call for it again.
    gone.signal.addEventListener('abort', () => this.shown.delete(text));
    const dismiss = () => {
      gone.abort();
      void toast.dismiss();
    };
    const when = (event: string, on: EventTarget = document) =>
      on.addEventListener(event, dismiss, { capture: true, signal: gone.signal });
    if (options.ofPage) when('ionViewWillLeave');
    // It covers the end of the page, and nobody should have to wait for that.
    if (!options.ok) when('click', toast);
    // Above a modal its button is out of a keyboard's reach.
    document.addEventListener('keydown', ({ key }) => key === 'Escape' && dismiss(), { signal: gone.signal });
    this.stacked.add(toast);
    this.lineUp();
    await toast.present();
    // With Ionic's -1 no key leads to its button.
    toast.removeAttribute('tabindex');
    // Whoever goes on has read it. The second of two quick taps comes before that. A failure may be of something else.
    if (options.ofPage || !(options.ok || options.error)) when('click');
    await toast.onDidDismiss();
    gone.abort();
    this.stacked.delete(toast);
  }

  /**
   * Ionic puts every toast in the same place. What they stand on moves with pages, modals, footers and the keyboard: a look
   * now and then costs less than listening to all of them, and far less than one in every frame.
   */
  private readonly lineUp = () => {
    let end = foot();
    for (const toast of this.stacked) {
      toast.style.height = `${end}px`;
      const box = toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
      end -= box?.offsetHeight ? box.offsetHeight + gap : 0;
    }
    clearTimeout(this.next);
    if (this.stacked.size) this.next = setTimeout(this.lineUp, 100);
  };
}
