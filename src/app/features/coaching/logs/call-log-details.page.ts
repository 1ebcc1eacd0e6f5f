import { Component, inject, input } from '@angular/core';
import type { FormField } from '@core/records/form-field';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { LogForm } from './log-form';
import { callFields } from './log.rules';
import { MeetInProvider } from './meet-in.provider';

/** Notes on a call with a client. */
@Component({
  selector: 'call-log-details',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header [title]="'callIn' | tv" />
    <ion-content>
      <div class="page">
        <template-form #form class="card" [fields]="log.fieldList()" [(draft)]="log.draft" />
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="log.checkForValidationsAndSubmit(form)">{{ 'submit' | t }}</button>
    </page-footer>
  `,
})
export class CallLogDetails {
  readonly params = input.required<{ callLogData: { fieldData: FormField[] } }>();

  private readonly meetInProvider = inject(MeetInProvider);

  private readonly template = () => this.params().callLogData?.fieldData;
  protected readonly log = new LogForm('call log', this.template, callFields, log => this.meetInProvider.submitCallIn(log));
}
