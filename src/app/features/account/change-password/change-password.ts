import { Component, computed, inject, output, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { always, latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { PasswordInput } from '@ui/forms/password-input';
import { SettingsProvider } from '../settings/settings.provider';
import { follows, passwordProblem } from './password.rules';

addIcons({ checkmarkCircle, ellipseOutline });

@Component({
  selector: 'change-password',
  imports: [IonIcon, PasswordInput, TextPipe],
  templateUrl: './change-password.html',
  styleUrl: './change-password.css',
})
export class ChangePassword {
  readonly changed = output();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly settingsProvider = inject(SettingsProvider);

  private readonly policy = latest(always, () => this.settingsProvider.passwordPolicy().pipe(map(({ data }) => data.data)));
  protected readonly oldPassword = signal('');
  protected readonly newPassword = signal('');
  protected readonly again = signal('');
  protected readonly problem = signal('');

  private readonly rules = computed(() => this.policy.value()?.rules?.filter(Boolean) ?? []);
  protected readonly ruleLines = computed(() =>
    this.rules().map(rule => ({ ...rule, isMet: follows(rule, this.newPassword()) === true })),
  );

  protected async save() {
    const form = { old: this.oldPassword(), new: this.newPassword(), again: this.again() };
    this.problem.set(passwordProblem(form, this.rules()) ?? '');
    if (this.problem()) return;
    await this.reusableUtils.during(() => this.settingsProvider.changePassword(form.old, form.new));
    for (const field of [this.oldPassword, this.newPassword, this.again]) field.set('');
    this.reusableUtils.showToast('passwordChanged');
    this.changed.emit();
  }
}
