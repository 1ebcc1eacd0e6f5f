import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '../config/build-config';
import { Dropped, Failure, serverMessage } from '../server/failure';
import { Network } from '../server/network';
import { Overlays } from './overlays';
import { Texts, type TextValues } from '../texts/texts';

interface DuringOptions {
  /** Shows the loading indicator. Default: yes. */
  indicator?: boolean;
  /** Asks for a connection first. Default: yes. */
  online?: boolean;
  /** What may run only once at a time, a row for instance. Default: this piece of work, whatever it is done to. */
  one?: unknown;
  /** Time in ms from the start until a tap counts again. Default: when the work is done. */
  again?: number;
  /** A failure is not worth telling (read marks, logs). */
  quiet?: boolean;
}

interface Choice<T> {
  text: string;
  value: T;
}

/** Stands for a failure that the user has been told of. Nobody needs to report it again. */
export class Told extends Error {}

/** Each tap makes a new function; what two taps on one button have in common is its code. */
const sameAtEveryTap = (work: () => unknown) => work.toString();

/** Tells the user what happened, and asks. */
@Injectable({ providedIn: 'root' })
export class ReusableUtils {
  private readonly texts = inject(Texts);
  private readonly network = inject(Network);
  private readonly overlays = inject(Overlays);
  private readonly running = new Set<unknown>();
  private indicator?: { users: number; close(): void };
  /** Texts of the toasts on the screen. */
  private readonly shown = new Set<string>();

  /** Lower-case extensions that a picked document may have. */
  readonly filesExtensionAllowed = 'doc docx pdf xls xlsx jpg jpeg png ppt pptx txt zip msg csv'.split(' ');

  /**
   * Runs what a tap starts: one run at a time, with an indicator that always goes, and a failure told once. Rejects
   * after a failure, so that the lines behind it do not run. Other work, inside this or beside it, runs as usual.
   */
  async during<T>(work: () => Promise<T>, options: DuringOptions = {}): Promise<T> {
    const { indicator = true, online = true, one = sameAtEveryTap(work), again = 0, quiet = false } = options;
    if (this.running.has(one)) throw new Told('Already running');
    if (online && !this.network.checkInternetConnection()) throw new Told('Offline');

    this.running.add(one);
    const started = Date.now();
    const close = indicator ? this.shareIndicator() : undefined;
    try {
      return await work();
    } catch (failure) {
      if (!quiet) this.showHttpError(failure);
      throw failure instanceof Told ? failure : new Told(String(failure));
    } finally {
      close?.();
      const rest = started + again - Date.now();
      if (rest > 0) setTimeout(() => this.running.delete(one), rest);
      else this.running.delete(one);
    }
  }

  /** For a read whose failure is worth the server's words, besides what its page shows then. */
  told<T>(read: Promise<T>): Promise<T> {
    return read.catch(failure => {
      this.showHttpError(failure);
      throw failure;
    });
  }

  /** Reports that something failed, with the server's own words when it has any. */
  showHttpError(failure: unknown): void {
    if (failure instanceof Told || failure instanceof Dropped) return;
    const status = (failure as Failure | undefined)?.status;
    if (status === 0 && !this.network.checkInternetConnection()) return;
    if (!(failure instanceof Failure)) console.error(failure);
    if (BuildConfig.iCloud.includes('devUpdate') && status) this.showErrorStatusCode(status);
    else this.showErrorToastWithMessage(serverMessage(failure) ?? (status === 0 ? 'noAnswer' : 'pleaseTryAfterSometime'));
  }

  showToast(message: string, values?: TextValues) {
    void this.toast(message, { values });
  }

  /** Stays until the user has read it. */
  showToastWithOk(message: string) {
    void this.toast(message, { ok: true });
  }

  /** The same for what concerns only the page in front: it goes with that page. */
  showToastOfPage(message: string) {
    void this.toast(message, { ok: true, ofPage: true });
  }

  showResponseErrorToast(message: string) {
    this.showErrorToastWithMessage(message);
  }

  showErrorStatusCode(status: number) {
    void this.toast(String(status), { error: true });
  }

  showErrorToastWithMessage(message: string) {
    void this.toast(message, { error: true });
  }

  getTranslatedString(key: string, values?: TextValues): string {
    return this.texts.t(key, values);
  }

  /** A message that has to be acknowledged. */
  async alert(title: string, message: string, ok = 'ok'): Promise<void> {
    const alert = await (
      await this.overlays.load()
    ).alerts.create({
      header: this.texts.t(title),
      message: this.texts.t(message),
      buttons: [this.texts.t(ok)],
    });
    await alert.present();
    await alert.onDidDismiss();
  }

  async confirm(question: { title?: string; message?: string; yes?: string; no?: string }): Promise<boolean> {
    const alert = await (
      await this.overlays.load()
    ).alerts.create({
      header: question.title && this.texts.t(question.title),
      message: question.message && this.texts.t(question.message),
      buttons: [
        { text: this.texts.t(question.no ?? 'cancel'), role: 'cancel' },
        { text: this.texts.t(question.yes ?? 'ok'), role: 'yes' },
      ],
    });
    await alert.present();
    return (await alert.onDidDismiss()).role === 'yes';
  }

  /** One of several things to do, from a sheet at the foot of the screen. */
  async choose<T>(title: string, options: Choice<T>[]): Promise<T | undefined> {
    const sheet = await (
      await this.overlays.load()
    ).sheets.create({
      header: this.texts.t(title),
      buttons: [
        ...options.map(({ text, value }) => ({ text: this.texts.t(text), data: { value } })),
        { text: this.texts.t('cancel'), role: 'cancel' },
      ],
    });
    await sheet.present();
    return (await sheet.onDidDismiss<{ value: T }>()).data?.value;
  }

  /** One of several values, from an alert that marks the present one. */
  pick<T extends string>(title: string, options: Choice<T>[], present?: T, yes = 'ok'): Promise<T | undefined> {
    return this.askFor<T>('radio', title, options, [present], yes);
  }

  /** The same for any number of them. */
  pickSome<T extends string>(title: string, options: Choice<T>[], present: T[], yes = 'ok'): Promise<T[] | undefined> {
    return this.askFor<T[]>('checkbox', title, options, present, yes);
  }

  /** Leaves one way only, and stays however often that is taken. */
  async insist(title: string, message: string, button: string, act: () => void): Promise<void> {
    const alert = await (
      await this.overlays.load()
    ).alerts.create({
      header: this.texts.t(title),
      message: this.texts.t(message),
      backdropDismiss: false,
      buttons: [{ text: this.texts.t(button), handler: () => (act(), false) }],
    });
    await alert.present();
  }

  private async askFor<Answer>(
    type: 'radio' | 'checkbox',
    title: string,
    options: Choice<string>[],
    present: unknown[],
    yes: string,
  ) {
    const { alerts } = await this.overlays.load();
    const alert = await alerts.create({
      header: this.texts.t(title),
      inputs: options.map(({ text, value }) => ({ type, label: this.texts.t(text), value, checked: present.includes(value) })),
      buttons: [
        { text: this.texts.t('cancel'), role: 'cancel' },
        { text: this.texts.t(yes), role: 'yes' },
      ],
    });
    await alert.present();
    const { role, data } = await alert.onDidDismiss<{ values: Answer }>();
    return role === 'yes' ? data?.values : undefined;
  }

  private async toast(message: string, options: { values?: TextValues; ok?: boolean; error?: boolean; ofPage?: boolean }) {
    const text = this.texts.t(message, options.values);
    // When much goes wrong at once, once is enough to hear of it.
    if (this.shown.has(text)) return;
    this.shown.add(text);
    const toast = await (
      await this.overlays.load()
    ).toasts.create({
      message: text,
      duration: options.ok ? 0 : options.error ? 5000 : 3000,
      position: 'top',
      cssClass: options.error ? 'toast-error' : undefined,
      buttons: options.ok ? [{ text: this.texts.t('ok'), role: 'cancel' }] : [],
    });
    if (options.ofPage)
      document.addEventListener('ionViewWillLeave', () => void toast.dismiss(), { capture: true, once: true });
    await toast.present();
    await toast.onDidDismiss();
    this.shown.delete(text);
  }

  /** One indicator for all that runs; it goes with the last. */
  private shareIndicator(): () => void {
    const indicator = (this.indicator ??= { users: 0, close: this.showIndicator() });
    indicator.users++;
    return () => {
      if (--indicator.users) return;
      this.indicator = undefined;
      indicator.close();
    };
  }

  /** The indicator comes only when the work takes long enough to be noticed. */
  private showIndicator(): () => void {
    let shown: Promise<HTMLIonLoadingElement> | undefined;
    const timer = setTimeout(() => {
      shown = this.overlays.load().then(async ({ indicators }) => {
        const element = await indicators.create({ spinner: 'crescent' });
        await element.present();
        return element;
      });
    }, 250);
    return () => {
      clearTimeout(timer);
      void shown?.then(element => element.dismiss());
    };
  }
}
