import { inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { Dropped, serverMessage } from '@core/server/failure';
import type { TemplateForm } from '@ui/forms/template-form';
import { type LogDraft, momentOf, toLog } from './log.rules';

/** A log while it is written, and its way to the server. The next visit begins a new one. */
export class LogForm {
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly draft = signal<LogDraft>(momentOf(Date.now()));

  constructor(
    private readonly fields: () => FormField[],
    private readonly send: (log: object) => Promise<unknown>,
  ) {}

  change(values: LogDraft) {
    this.draft.update(draft => ({ ...draft, ...values }));
  }

  async checkForValidationsAndSubmit(form: TemplateForm<LogDraft>) {
    if (!form.isComplete()) return this.reusableUtils.alert('enterDetails', 'taskRequiredFeilds');
    await this.reusableUtils.during(() => this.save(), { quiet: true });
  }

  private async save() {
    try {
      await this.send(toLog(this.fields(), this.draft()));
    } catch (failure) {
      if (!(failure instanceof Dropped))
        void this.reusableUtils.alert('error', serverMessage(failure) ?? 'tryAgainAfterSomeTime');
      throw failure;
    }
    await this.navigator.setRoot('TabsPage');
  }
}
