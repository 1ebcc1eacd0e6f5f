import { Component, computed, inject, output, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { sendingFirst } from '@core/navigation/sending';
import { always, latest } from '@core/lists/latest';
import { PasswordInput } from '@ui/forms/password-input';
import { pageParts } from '@ui/page/page-parts';
import { SettingsProvider } from '../settings/settings.provider';
import { follows, passwordProblem } from './password.rules';

addIcons({ checkmarkCircle, ellipseOutline });

@Component({
  selector: 'change-password',
  imports: [pageParts, PasswordInput],
  templateUrl: './change-password.html',
  styleUrls: ['../settings/pane.css', './change-password.css'],
})
export class ChangePassword {
  readonly changed = output();

  private readonly settingsProvider = inject(SettingsProvider);

  private readonly close = sendingFirst(async () => {
    for (const field of [this.oldPassword, this.newPassword, this.again]) field.set('');
    this.changed.emit();
  });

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
    await this.close.after(() => this.settingsProvider.changePassword(form.old, form.new), { toast: 'passwordChanged' });
  }
}
