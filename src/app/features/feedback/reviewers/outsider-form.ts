import { Component, inject, input, model } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Outsider } from '@core/records/feedback';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { TextInput } from '@ui/forms/text-input';
import type { FeedbackNetwork } from './feedback-network';
import { problemOf } from './invitee.rules';

export const nobodyYet: Outsider = { externalName: '', externalEmail: '', externalType: '' };

const types = [
  { value: 'BUSINESS_PARTNER', text: 'business_partner' },
  { value: 'CUSTOMER', text: 'customer' },
];

/** Adds a reviewer from outside the company. */
@Component({
  selector: 'outsider-form',
  imports: [TextInput, TextPipe, VariantTextPipe],
  host: { class: 'card stack' },
  template: `
    <label class="field">
      <span class="label">{{ 'personName' | t }}</span>
      <input class="control" maxlength="100" [text]="draft().externalName" (textChange)="change({ externalName: $event })" />
    </label>
    <label class="field">
      <span class="label">{{ 'eMail' | tv }}</span>
      <input
        class="control"
        type="email"
        maxlength="254"
        [text]="draft().externalEmail"
        (textChange)="change({ externalEmail: $event })"
      />
    </label>
    <label class="field">
      <span class="label">{{ 'type' | t }}</span>
      <select #choice class="control" (change)="change({ externalType: choice.value })">
        <option value="" [selected]="!draft().externalType">{{ 'select' | t }}</option>
        @for (type of types; track type.value) {
          <option [value]="type.value" [selected]="draft().externalType === type.value">{{ type.text | t }}</option>
        }
      </select>
    </label>
    @if (!network().rights().hideActions) {
      <button class="button outline full" type="button" (click)="addExternalInvitee()">{{ 'add' | t }}</button>
    }
  `,
})
export class OutsiderForm {
  readonly network = input.required<FeedbackNetwork>();
  readonly draft = model.required<Outsider>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly types = types;

  protected change(change: Partial<Outsider>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected async addExternalInvitee() {
    const problem = problemOf(this.draft());
    if (problem) return this.reusableUtils.showToastWithOk(problem);
    await this.network().addOutsider(this.draft());
    this.draft.set(nobodyYet);
    this.reusableUtils.showToast('Invitee added Successfully');
  }
}
