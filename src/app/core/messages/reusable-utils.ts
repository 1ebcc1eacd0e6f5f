import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '../config/build-config';
import { AppEvents } from '../events/app-events';
import { Dropped, Failure, serverMessage, Unanswered } from '../server/failure';
import { Network } from '../server/network';
import { Indicator } from './indicator';
import { nameDialog } from './name-dialog';
import type { AlertOptions, Controllers, Dialog } from './overlay-controllers';
import { Overlays } from './overlays';
import { Texts, type TextValues } from '../texts/texts';
import { Toasts } from './toasts';

export interface DuringOptions {
  /** Shows the loading indicator. Default: yes. */
  indicator?: boolean;
  /** Asks for a connection first. Default: yes. */
  online?: boolean;
  /**
   * What the work is about, where several controls start it or where it is a step inside other work: a record or the page.
   * Default: the pressed control.
   */
  one?: unknown;
  /** A failure is not worth telling (read marks, logs). */
  quiet?: boolean;
  /** Says in other words than the server's that it has not done it. */
  refused?: (failure: Failure) => void;
  /** No answer came, and it may have been done. A page with `returns` reads again by itself; this is for what it keeps besides. */
  unanswered?: () => unknown;
}

/** Text keys. */
interface Question {
  title?: string;
  message?: string;
  yes?: string;
  no?: string;
}

interface Choice<T> {
  text: string;
  value: T;
}

/** Stands for a failure that the user has been told of. Nobody needs to report it again. */
export class Told extends Error {}

/** Work that a tap has started. */
interface Running {
  about: unknown;
  /** It waits for what is before it, and those behind it for its end. */
  isInTurn: boolean;
  end: Promise<unknown>;
}

/** An answer that does not wait until its question has gone: an iPhone opens its files only within a tap. */
function withinTap<T>() {
  let give!: (answer: T) => void;
  const given = new Promise<T>(resolve => (give = resolve));
  const to = (question: { onDidDismiss(): Promise<unknown> }) =>
    Promise.race([given, question.onDidDismiss().then(() => undefined)]);
  return { give, to };
}

/** Tells the user what happened, and asks. */
@Injectable({ providedIn: 'root' })
export class ReusableUtils {
  private readonly events = inject(AppEvents);
  private readonly texts = inject(Texts);
  private readonly network = inject(Network);
  private readonly overlays = inject(Overlays);
  private readonly indicator = inject(Indicator);
  private readonly toasts = inject(Toasts);
  private readonly running = new Set<Running>();
  /** By a finger, a key or a screen reader. */
  private pressed?: Element;
  /** Questions on the screen, or on their way there. */
  private readonly asked = new Set<string>();

  /** Lower-case extensions that a picked document may have. */
  readonly filesExtensionAllowed = 'doc docx pdf xls xlsx jpg jpeg png ppt pptx txt zip msg csv'.split(' ');

  constructor() {
    const press = ({ target }: Event) =>
      (this.pressed = (target as Element).closest('button, a, label') ?? (target as Element));
    document.addEventListener('click', press, { capture: true });
  }

  /**
   * No double submit: runs what a tap starts, once at a time, with an indicator that always goes, and a failure told once.
   * Rejects after a failure, so that the lines behind it do not run. What another control starts before the indicator is up
   * waits for its turn: two rows may be written into one record. With `one`, or without an indicator, it runs beside.
   */
  async during<T>(work: () => Promise<T>, options: DuringOptions = {}): Promise<T> {
    const { indicator = true, online = true, one, quiet = false, refused } = options;
    const about = one ?? this.pressed;
    const others = [...this.running];
    if (about && others.some(other => other.about === about)) throw new Told('Already running');
    if (online && !this.network.checkInternetConnection()) throw new Told('Offline');

    let end!: () => void;
    const isInTurn = indicator && one === undefined;
    const running = { about, isInTurn, end: new Promise<void>(resolve => (end = resolve)) };
    this.running.add(running);
    const close = indicator ? this.indicator.share() : undefined;
    try {
      const before = isInTurn && others.findLast(other => other.isInTurn);
      if (before) await before.end;
      return await work();
    } catch (failure) {
      if (failure instanceof Unanswered) {
        options.unanswered?.();
        if (!quiet) this.events.publish('answerLost');
      }
      // Another try could store it twice.
      if (failure instanceof Unanswered && !quiet) this.showResponseErrorToast('perhapsSaved');
      else if (refused && failure instanceof Failure && failure.status) refused(failure);
      else if (!quiet) this.showHttpError(failure);
      throw failure instanceof Told ? failure : new Told(String(failure));
    } finally {
      close?.();
      this.running.delete(running);
      end();
    }
  }

  /** For a read whose failure is worth the server's words, besides what its page shows then. Nobody tells it again. */
  told<T>(read: Promise<T>): Promise<T> {
    return read.catch(failure => {
      this.showHttpError(failure);
      throw failure instanceof Dropped ? failure : new Told(String(failure));
    });
  }

  /** Reports that something failed, with the server's own words when it has any. */
  showHttpError(failure: unknown): void {
    if (failure instanceof Told || failure instanceof Dropped) return;
    const status = (failure as Failure | undefined)?.status;
    if (status === 0 && !this.network.checkInternetConnection()) return;
    if (!(failure instanceof Failure)) console.error(failure);
    if (BuildConfig.iCloud.includes('devUpdate') && status) this.showErrorStatusCode(status);
    else this.showResponseErrorToast(serverMessage(failure) ?? (status === 0 ? 'noAnswer' : 'pleaseTryAfterSometime'));
  }

  showToast(message: string, values?: TextValues) {
    void this.toasts.show(message, { values });
  }

  /** Stays until the user has read it, and goes on with the page that it is about, or leaves it. */
  showToastWithOk(message: string, { values, outlivesPage }: { values?: TextValues; outlivesPage?: boolean } = {}) {
    void this.toasts.show(message, { values, ok: true, ofPage: !outlivesPage });
  }

  showErrorStatusCode(status: number) {
    void this.toasts.show(String(status), { error: true });
  }

  showResponseErrorToast(message: string) {
    void this.toasts.show(message, { error: true });
  }

  getTranslatedString(key: string, values?: TextValues): string {
    return this.texts.t(key, values);
  }

  /** A message that has to be acknowledged. */
  async alert(title: string, message: string, ok = 'ok'): Promise<void> {
    await this.showAlert({
      header: this.texts.t(title),
      message: this.texts.t(message),
      buttons: [this.texts.t(ok)],
    });
  }

  async confirm(question: Question): Promise<boolean> {
    return (await this.answerTo(question)) ?? false;
  }

  /** For a no that does something too: a tap beside the question is no answer, and would be one with Ionic's role "cancel". */
  answerTo({ title, message, yes = 'ok', no = 'cancel' }: Question): Promise<boolean | undefined> {
    const answer = withinTap<boolean>();
    return this.showAlert(
      {
        header: title && this.texts.t(title),
        message: message && this.texts.t(message),
        buttons: [
          { text: this.texts.t(no), handler: () => answer.give(false) },
          { text: this.texts.t(yes), handler: () => answer.give(true) },
        ],
      },
      answer,
    );
  }

  yesOrNo(message: string, title?: string): Promise<boolean> {
    return this.confirm({ title, message, yes: 'yes', no: 'no' });
  }

  /** Before what cannot be taken back. The title says what that is. */
  areYouSure(title?: string): Promise<boolean> {
    return this.yesOrNo('delete', title);
  }

  /** One of several things to do, from a sheet at the foot of the screen. */
  async choose<T>(title: string, options: Choice<T>[]): Promise<T | undefined> {
    const answer = withinTap<T>();
    const header = this.texts.t(title);
    const buttons = [
      ...options.map(({ text, value }) => ({ text: this.texts.t(text), handler: () => answer.give(value) })),
      { text: this.texts.t('cancel'), role: 'cancel' },
    ];
    return this.ask({ header }, answer, ({ sheets }) => sheets.create({ header, buttons }));
  }

  /** One of several values, from an alert that marks the present one. */
  pick<T extends string>(title: string, options: Choice<T>[], present?: T, yes = 'ok'): Promise<T | undefined> {
    return this.askFor<T>('radio', title, options, [present], yes);
  }

  /** Any number of values, from an alert that marks the present ones. A cancel that does something too has an answer, `no`. */
  pickSome<T extends string>(
    title: string,
    options: Choice<T>[],
    present: T[],
    yes = 'ok',
    no?: T[],
  ): Promise<T[] | undefined> {
    return this.askFor<T[]>('checkbox', title, options, present, yes, no);
  }

  /** Leaves one way only, and stays however often that is taken. */
  insist(title: string, message: string, button: string, act: () => void) {
    void this.showAlert({
      header: this.texts.t(title),
      message: this.texts.t(message),
      backdropDismiss: false,
      buttons: [{ text: this.texts.t(button), handler: () => (act(), false) }],
    });
  }

  private askFor<Answer>(
    type: 'radio' | 'checkbox',
    title: string,
    options: Choice<string>[],
    present: unknown[],
    yes: string,
    no?: Answer,
  ): Promise<Answer | undefined> {
    const answer = withinTap<Answer | undefined>();
    const inputs = options.map(({ text, value }) => ({
      type,
      label: this.texts.t(text),
      value,
      checked: present.includes(value),
    }));
    const buttons = [
      { text: this.texts.t('cancel'), handler: () => answer.give(no) },
      { text: this.texts.t(yes), handler: answer.give },
    ];
    return this.showAlert({ header: this.texts.t(title), inputs, buttons }, answer);
  }

  private showAlert<Answer>(options: AlertOptions, answer = withinTap<Answer>()) {
    return this.ask(options, answer, ({ alerts }) => alerts.create(options));
  }

  /** A second tap, while the question of the first is there, asks nothing and counts as no answer. */
  private async ask<Answer>(
    { header, message }: AlertOptions,
    answer: ReturnType<typeof withinTap<Answer>>,
    create: (controllers: Controllers) => Promise<Dialog>,
  ): Promise<Answer | undefined> {
    const question = `${header}\n${message}`;
    if (this.asked.has(question)) return undefined;
    this.asked.add(question);
    try {
      const dialog = await create(await this.overlays.load());
      if (!header) nameDialog(dialog, String(message ?? this.texts.t('select')));
      await dialog.present();
      return await answer.to(dialog);
    } finally {
      this.asked.delete(question);
    }
  }
}
