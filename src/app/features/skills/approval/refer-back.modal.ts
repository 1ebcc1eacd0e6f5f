import { Component, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import type { ReferBack } from './review.rules';

/** Why a skill goes back to the employee. */
@Component({
  selector: 'page-refer-back-modal',
  imports: [pageParts, TextInput],
  template: `
    <page-header title="sendBack"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card stack">
          <div class="field">
            <label class="mandatory" for="referBackReason">{{ 'referBackReason' | t }}</label>
            <input id="referBackReason" class="control" type="text" required [(text)]="reason" />
          </div>
          <div class="field">
            <label class="mandatory" for="referBackComment">{{ 'comment' | t }}</label>
            <textarea id="referBackComment" class="control" required [(text)]="comment"></textarea>
          </div>
        </div>
      </div>
    </ion-content>
    <page-footer>
      <button
        class="button full"
        type="button"
        [disabled]="!reason().trim() || !comment().trim()"
        (click)="closeWith({ reason: reason(), comment: comment() })"
      >
        {{ 'save' | t }}
      </button>
    </page-footer>
  `,
})
export class ReferBackModalPage {
  readonly params = input<Partial<ReferBack>>();
  readonly closeWith = closer<ReferBack>();

  protected readonly reason = linkedSignal(() => this.params()?.reason ?? '');
  protected readonly comment = linkedSignal(() => this.params()?.comment ?? '');
}
