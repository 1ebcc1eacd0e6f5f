import {
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injectable,
  type Signal,
  signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import { today } from '@core/dates/days';
import { Timer } from '@core/dates/timer';
import { typingOver } from '@core/navigation/page-marks';
import { Connection } from '@core/server/connection';
import { Seal } from '@core/storage/seal';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import { type Change, changeOf, madeByHand, stillNew, takenBack, without } from './drafts.rules';
import { noteUnsent } from './unsent-note';

/** A form that has been on the screen, until its page goes or what was typed has arrived. */
interface Form {
  name: string;
  place: HTMLElement;
  user: AbortSignal;
  change: Signal<Change>;
  /** Says that something has come back. */
  note?: HTMLElement;
}

const isChanged = ({ change }: Form) => Object.keys(change().to).length > 0;

/** On the phone, by form. */
type Stored = Record<string, Change & { day: string }>;

/** So long the fingers rest before anything is written. */
const rest = 1000;
const month = 30 * 24 * 60 * 60 * 1000;

/**
 * What somebody was typing when the system ended the app comes back once, to its form, with a note that it has not been sent.
 * Nothing else does: what is sent, cancelled, closed or left is gone. Each user has their own, and a sign-out leaves none.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  private readonly connection = inject(Connection);
  private readonly seal = inject(Seal);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);
  private readonly timer = new Timer();

  private readonly forms = signal<Form[]>([]);
  /** What the system has ended, by user, until its forms ask for it. */
  private readonly ended = new WeakMap<AbortSignal, Promise<Stored>>();
  /** What lies on the phone, by user: to write the same once more would only cost. */
  private readonly written = new WeakMap<AbortSignal, string>();
  private lastWrite: Promise<void> = Promise.resolve();

  constructor() {
    document.addEventListener('visibilitychange', () => document.hidden && this.write());
    document.addEventListener(typingOver, ({ target }) => this.close(({ place }) => (target as Element).contains(place)));
  }

  /**
   * For a form while it is made. The name tells the record too, and its period where there are several; there is none while
   * the fields are not on the screen, since nobody should send what they have not seen. The record is what is stored, nothing
   * until it is read; a new form has none.
   */
  keep<T extends object>(name: () => string | undefined, draft: WritableSignal<T>, record?: () => T | undefined) {
    const begun = record ?? computed(() => (name() ? untracked(draft) : undefined));
    const place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const user = this.connection.userGone;
    const change = computed(() => changeOf(begun() ?? draft(), madeByHand(draft())));
    let form: Form | undefined;
    effect(() => {
      const shown = begun() && name();
      if (shown && !form) void this.open((form = { name: shown, place, user, change }), draft, begun, !record);
      if (!form) return;
      if (!isChanged(form)) form.note?.remove();
      form.note?.toggleAttribute('hidden', !shown);
      this.timer.start(rest, () => this.write());
    });
    inject(DestroyRef).onDestroy(() => this.close(other => other === form));
  }

  /** For what is sent on a page above the form. Otherwise `leave.after` and the end of its page tell. */
  forget(name: string) {
    this.close(form => form.name === name);
  }

  /** Is there something in this place that would be lost? */
  isTyped(place: Element): boolean {
    return this.forms().some(form => place.contains(form.place) && isChanged(form));
  }

  /** The name of the form in which something stands. */
  formAround(element: Element): string | undefined {
    return this.forms().findLast(({ place }) => place.contains(element))?.name;
  }

  private close(isOver: (form: Form) => boolean) {
    const closed = untracked(this.forms).filter(isOver);
    if (!closed.length) return;
    for (const { note } of closed) note?.remove();
    this.forms.update(forms => forms.filter(form => !closed.includes(form)));
    this.write();
  }

  private async open<T extends object>(form: Form, draft: WritableSignal<T>, record: () => T | undefined, isNew: boolean) {
    this.forms.update(forms => [...forms, form]);
    if (!this.connection.isSignedIn()) return;
    const ended = await this.endedOf(form.user);
    const [saved, change] = [record(), ended[form.name] as Change<T> | undefined];
    if (!saved || !change || form.user.aborted || !this.forms().includes(form)) return;
    delete ended[form.name];
    const before = draft();
    // A new form may begin with another day by now: that is nobody's change.
    const kept = isNew ? change.to : stillNew(change, saved);
    // Whoever was quicker with the keys means that.
    const back = without(kept, Object.keys(changeOf(saved, madeByHand(before)).to));
    if (!Object.keys(back).length) return;
    draft.update(now => ({ ...now, ...back }));
    const throwAway = () => draft.update(now => takenBack<T>(now, back, before, record() ?? saved));
    form.note = noteUnsent(form.place, this.texts, throwAway);
  }

  private endedOf(user: AbortSignal): Promise<Stored> {
    const ended = this.ended.get(user) ?? this.read(user).catch((): Stored => ({}));
    this.ended.set(user, ended);
    return ended;
  }

  private async read(user: AbortSignal): Promise<Stored> {
    const sealed = await this.storageAccess.getValue('drafts');
    const text = (sealed && (await this.seal.open(sealed))) || '{}';
    const stored: Stored = JSON.parse(text);
    this.written.set(user, text);
    const oldest = today(Date.now() - month);
    return Object.fromEntries(Object.entries(stored).filter(([, { day }]) => day >= oldest));
  }

  /** One after the other: the latest has to win. */
  private write() {
    this.lastWrite = this.lastWrite
      .then(() => this.store())
      .catch(error => console.error('Unable to keep what was typed:', error));
  }

  /** Whoever is not signed in leaves nothing on the phone. */
  private async store() {
    const user = this.connection.userGone;
    if (!this.connection.isSignedIn()) return;
    const stored = { ...(await this.endedOf(user)) };
    for (const form of this.forms()) {
      if (form.user === user && isChanged(form)) stored[form.name] = { ...form.change(), day: today() };
    }
    const text = JSON.stringify(stored);
    if (text === (this.written.get(user) ?? '{}')) return;
    const sealed = text === '{}' ? undefined : await this.seal.close(text);
    if (user.aborted) return;
    this.written.set(user, text);
    await this.storageAccess.setValue('drafts', sealed);
  }
}
