import {
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injectable,
  linkedSignal,
  signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import { today } from '@core/dates/days';
import { Timer } from '@core/dates/timer';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { typingOver } from '@core/navigation/page-marks';
import { Connection } from '@core/server/connection';
import { Seal } from '@core/storage/seal';
import { StorageAccess } from '@core/storage/storage-access';
import { type Change, changeOf, stillNew, without, withoutFiles } from './drafts.rules';

interface KeepOptions<T> {
  /** What the record says now, nothing until it is read. Usually that is what the draft begins with. */
  record?(): T | undefined;
  /** Names of fields that are not kept. */
  without?(): string[];
  /** Comes back after the phone's Back too: for long texts, and for the steps of a flow. */
  outlivesBack?: boolean;
}

interface Typed {
  record: object;
  draft: object;
  /** Whoever is not signed in leaves nothing on the phone. */
  inMemory: boolean;
}

type LayOver = (change: Change, wasEnded: boolean) => void;

/** On the phone, by form. */
type Stored = Record<string, Change & { day: string }>;

/** So long the fingers rest before anything is written. */
const rest = 1000;
const month = 30 * 24 * 60 * 60 * 1000;

/**
 * Autosave: a form that the system has ended comes back as it was, and says that nothing of it was sent. What has been sent,
 * cancelled or left is gone. Each user has their own drafts, and a sign-out leaves none.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  private readonly connection = inject(Connection);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly seal = inject(Seal);
  private readonly storageAccess = inject(StorageAccess);
  private readonly timer = new Timer();

  private user = this.connection.userGone;
  private readonly typed = new Map<string, Typed>();
  /** The forms on the screen. */
  private readonly places = signal(new Map<HTMLElement, string>());
  /** From before the app was ended, until their forms ask for them. */
  private left?: Promise<Stored>;
  private lastText = '{}';
  private lastWrite: Promise<void> = Promise.resolve();

  constructor() {
    document.addEventListener('visibilitychange', () => document.hidden && this.write());
  }

  /**
   * For a form while it is made. The name tells the record too, and its period where there are several. Without one nothing is
   * kept, and nothing comes back: so give none before the fields are on the screen, where a page sends more than it shows.
   * `leave.after` forgets it by itself; after any other sending say `forget`.
   */
  keep<T extends object>(name: () => string | undefined, draft: WritableSignal<T>, options: KeepOptions<T> = {}) {
    const user = this.presentUser();
    const record = options.record ?? linkedSignal({ source: name, computation: () => untracked(draft) });
    const place = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
    let open: string | undefined;
    effect(() => {
      const [form, saved, typed] = [name(), record(), without(draft(), options.without?.() ?? [])];
      if (!form || !saved || user.aborted) return;
      if (form === open) return this.take(form, saved, typed);
      open = form;
      if (place) this.places.update(places => new Map(places).set(place, form));
      const layOver = (change: Change<T>, wasEnded: boolean) => {
        const back = stillNew(change, saved);
        draft.update(now => ({ ...now, ...back, ...changeOf(saved, now).to }));
        // What is on an empty form nobody takes for stored.
        if (Object.keys(back).length && (wasEnded || options.record)) this.reusableUtils.showToastWithOk('notSentYet');
      };
      void this.bringBack(form, layOver as LayOver);
    });
    const end = ({ target }: Event) => open && place && (target as Element).contains(place) && this.forget(open);
    document.addEventListener(typingOver, end);
    inject(DestroyRef).onDestroy(() => {
      document.removeEventListener(typingOver, end);
      if (place) this.places.update(places => new Map([...places].filter(([other]) => other !== place)));
      if (open && !options.outlivesBack) this.forget(open);
    });
  }

  /** The name of the form in which something stands. */
  formAround(element: Element): string | undefined {
    return [...this.places()].findLast(([place]) => place.contains(element))?.[1];
  }

  forget(form: string) {
    this.typed.delete(form);
    void this.takeLeft(form);
    this.timer.start(rest, () => this.write());
  }

  private presentUser(): AbortSignal {
    if (this.user.aborted) {
      this.user = this.connection.userGone;
      this.typed.clear();
      this.left = undefined;
      this.lastText = '{}';
    }
    return this.user;
  }

  private take(form: string, record: object, draft: object) {
    this.typed.set(form, { record, draft, inMemory: !this.connection.isSignedIn() });
    this.timer.start(rest, () => this.write());
  }

  private async bringBack(form: string, layOver: LayOver) {
    const { user } = this;
    const typed = this.typed.get(form);
    const change = typed ? changeOf(typed.record, typed.draft) : await this.takeLeft(form);
    if (change && !user.aborted) layOver(change, !typed);
  }

  private async takeLeft(form: string): Promise<Change | undefined> {
    if (!this.connection.isSignedIn()) return undefined;
    const left = await (this.left ??= this.read().catch((): Stored => ({})));
    const change = left[form];
    delete left[form];
    return change;
  }

  private async read(): Promise<Stored> {
    const sealed = await this.storageAccess.getValue('drafts');
    this.lastText = (sealed && (await this.seal.open(sealed))) || '{}';
    const oldest = today(Date.now() - month);
    return Object.fromEntries(Object.entries(JSON.parse(this.lastText) as Stored).filter(([, { day }]) => day >= oldest));
  }

  /** One after the other: the latest has to win. */
  private write() {
    this.lastWrite = this.lastWrite
      .then(() => this.store())
      .catch(error => console.error('Unable to keep what was typed:', error));
  }

  private async store() {
    const { user } = this;
    const stored = { ...(await this.left) };
    for (const [form, { record, draft, inMemory }] of this.typed) {
      const change = changeOf(record, withoutFiles(draft));
      if (!inMemory && Object.keys(change.to).length) stored[form] = { ...change, day: today() };
    }
    const text = JSON.stringify(stored);
    if (user.aborted || text === this.lastText) return;
    const sealed = text === '{}' ? undefined : await this.seal.close(text);
    if (user.aborted) return;
    this.lastText = text;
    await this.storageAccess.setValue('drafts', sealed);
  }
}
