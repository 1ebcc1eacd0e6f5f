/*
 * Asks the user to confirm something in a yes-or-no dialog; isSure is yesOrNo with its message
 * fixed to 'delete', under a title of the caller's.
 */
import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';

@Injectable({ providedIn: 'root' })
export class Questions {
  private readonly reusableUtils = inject(ReusableUtils);

  yesOrNo(message: string, title?: string) {
    return this.reusableUtils.confirm({ title, message, yes: 'yes', no: 'no' });
  }

  /** The title says what is about to happen. */
  isSure(title?: string) {
    return this.yesOrNo('delete', title);
  }
}
