import { computed, inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { serverMessage } from '@core/server/failure';
import { Drafts } from '@ui/forms/drafts';
import type { TemplateForm } from '@ui/forms/template-form';
import type { SentLog } from './logs.paths';
import { type LogDraft, momentOf, toLog } from './log.rules';

/** A log while it is written, and its way to the server. The next visit begins a new one. */
export class LogForm {
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);

  readonly draft = signal<LogDraft>(momentOf(Date.now()));
  readonly fieldList = computed(() => this.fieldsOf(this.template()));

  constructor(
    name: string,
    private readonly template: () => FormField[] | undefined,
    private readonly fieldsOf: (template?: FormField[]) => FormField[],
    private readonly send: (log: SentLog) => Promise<unknown>,
  ) {
    inject(Drafts).keep(() => name, this.draft);
  }

  change(values: LogDraft) {
    this.draft.update(draft => ({ ...draft, ...values }));
  }

  async checkForValidationsAndSubmit(form: TemplateForm<LogDraft>) {
    if (!form.isComplete()) return this.reusableUtils.alert('enterDetails', 'taskRequiredFeilds');
    const refused = (failure: unknown) =>
      void this.reusableUtils.alert('error', serverMessage(failure) ?? 'tryAgainAfterSomeTime');
    await this.leave.after(
      () => this.send(toLog(this.template(), this.fieldList(), this.draft())),
      { refused },
      { tab: 'home' },
    );
  }
}
