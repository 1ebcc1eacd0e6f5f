import { inject, Injectable } from '@angular/core';
import { Texts, type TextValues } from '../texts/texts';
import { Overlays } from './overlays';

const gap = 8;

@Injectable({ providedIn: 'root' })
export class Toasts {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(Texts);
  /** Texts of the toasts on the screen. */
  private readonly shown = new Set<string>();
  /** The earliest first. */
  private readonly stacked = new Set<HTMLElement>();

  async show(message: string, options: { values?: TextValues; ok?: boolean; error?: boolean; ofPage?: boolean }) {
    const text = this.texts.t(message, options.values);
    // When much goes wrong at once, once is enough to hear of it.
    if (this.shown.has(text)) return;
    this.shown.add(text);
    const { toasts } = await this.overlays.load();
    const toast = await toasts.create({
      message: text,
      duration: options.ok ? 0 : options.error ? 5000 : 3000,
      position: 'top',
      cssClass: options.error ? 'toast-error' : undefined,
      buttons: options.ok ? [{ text: this.texts.t('ok'), role: 'cancel' }] : [],
    });
    if (options.ofPage)
      document.addEventListener('ionViewWillLeave', () => void toast.dismiss(), { capture: true, once: true });
    // It covers the title bar, and nobody should have to wait for their way back.
    if (!options.ok) toast.addEventListener('click', () => void toast.dismiss());
    // Above a modal its button is out of a keyboard's reach.
    const escape = ({ key }: KeyboardEvent) => key === 'Escape' && void toast.dismiss();
    document.addEventListener('keydown', escape);
    const leaveStack = this.stack(toast);
    await toast.present();
    await toast.onDidDismiss();
    document.removeEventListener('keydown', escape);
    leaveStack();
    this.shown.delete(text);
  }

  /** Ionic puts every toast in the same place. A toast has no height before it shows. */
  private stack(toast: HTMLElement) {
    const sizes = new ResizeObserver(() => this.lineUp());
    this.stacked.add(toast);
    sizes.observe(toast);
    return () => {
      sizes.disconnect();
      this.stacked.delete(toast);
      this.lineUp();
    };
  }

  private lineUp() {
    let top = 0;
    for (const { shadowRoot } of this.stacked) {
      const box = shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
      if (!box) continue;
      box.style.top = `${top}px`;
      top += box.offsetHeight + gap;
    }
  }
}
