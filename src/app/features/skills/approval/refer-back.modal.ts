import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { Drafts } from '@ui/forms/drafts';
import { missing } from '@ui/forms/form.rules';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import type { ReferBack } from './review.rules';

const fields: FormField<keyof ReferBack>[] = [
  { fieldName: 'reason', title: 'referBackReason', fieldType: 'text', isMandatory: true },
  { fieldName: 'comment', fieldType: 'textarea', isMandatory: true },
];

/** Why a skill goes back to the employee. */
@Component({
  selector: 'page-refer-back-modal',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header title="sendBack"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card"><template-form [fields]="fields" [(draft)]="why" /></div>
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" [disabled]="hasGap()" (click)="closeWith(why())">{{ 'save' | t }}</button>
    </page-footer>
  `,
})
export class ReferBackModalPage {
  readonly params = input.required<Partial<ReferBack> & { keptAs: string }>();
  readonly closeWith = closer<ReferBack>();

  protected readonly fields = fields;
  protected readonly why = linkedSignal((): ReferBack => {
    const { reason = '', comment = '' } = this.params();
    return { reason, comment };
  });
  protected readonly hasGap = computed(() => !!missing(fields, this.why()));

  constructor() {
    inject(Drafts).keep(() => this.params().keptAs, this.why);
  }
}
