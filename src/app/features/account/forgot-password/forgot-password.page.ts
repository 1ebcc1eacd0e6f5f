import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { edition } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { IonContent } from '@core/ionic';
import { leaver } from '@core/navigation/navigator';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { TextInput } from '@ui/forms/text-input';
import { PageHeader } from '@ui/page/page-header';
import { LoginProvider } from '../login/login.provider';

/** Has the server mail the way to a new password. */
@Component({
  selector: 'forgot-password-model',
  imports: [IonContent, PageHeader, TextInput, TextPipe, VariantTextPipe],
  templateUrl: './forgot-password.page.html',
})
export class ForgotPasswordModel {
  readonly params = input<{ username?: string }>({});

  private readonly loginProvider = inject(LoginProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly closeKpiModal = leaver();
  protected readonly isTolvandi = edition('TOLVANDI');
  protected readonly username = linkedSignal(() => this.params().username ?? '');
  protected readonly isSent = signal(false);

  protected async send() {
    const username = this.username().trim();
    if (!username) return;
    await this.reusableUtils.during(() => this.loginProvider.resetPassword(username));
    if (!this.isTolvandi) return this.isSent.set(true);
    // This edition has no confirmation on the page.
    this.reusableUtils.showToastWithOk('checkInbox_', { outlivesPage: true });
    await this.closeKpiModal();
  }
}
