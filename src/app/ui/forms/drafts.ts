import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { Connection } from '@core/server/connection';

/** Autosave: drafts outlive their page. Who leaves a form by mistake finds it again as it was. Each user has their own. */
@Injectable({ providedIn: 'root' })
export class Drafts {
  private readonly connection = inject(Connection);
  private readonly drafts = new Map<string, WritableSignal<unknown>>();
  private user = this.connection.userGone;

  of<T>(form: string, fresh: T): WritableSignal<T> {
    if (this.user.aborted) this.drafts.clear();
    this.user = this.connection.userGone;
    if (!this.drafts.has(form)) this.drafts.set(form, signal<unknown>(fresh));
    return this.drafts.get(form) as WritableSignal<T>;
  }

  /** What it says has arrived. */
  forget(form: string) {
    this.drafts.delete(form);
  }
}
