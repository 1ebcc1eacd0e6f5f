import { Component, inject, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { ListState } from '@ui/lists/list-state';
import { SettingsProvider } from '../settings/settings.provider';

/** Of what the user wants to be told. Each switch is saved at once, and goes back when the server refuses. */
@Component({
  selector: 'notification-settings',
  imports: [ListState, TextPipe],
  template: `
    <list-state [state]="notification.state()" (retry)="notification.reload()" />
    @if (fields().length) {
      <p class="soft">{{ 'notificationSettingsText' | t }}</p>
      <div class="card flush">
        @for (field of fields(); track field.value) {
          <button
            class="row"
            type="button"
            role="switch"
            [attr.aria-checked]="field.checked"
            (click)="selectChange(field.value, field.checked)"
          >
            <span class="grow">{{ field.name | t }}</span>
            <span class="switch"></span>
          </button>
        }
      </div>
    }
  `,
  styles: ':host { display: contents; }',
})
export class NotificationSettings {
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly settingsProvider = inject(SettingsProvider);

  protected readonly notification = latest(
    () => undefined,
    async () => (await this.settingsProvider.getNotificationSettings()).fields,
  );
  protected readonly fields = linkedSignal(() => this.notification.value()?.filter(Boolean) ?? []);

  protected selectChange(value: string, checked: boolean) {
    const save = async () => {
      this.set(value, !checked);
      try {
        await this.settingsProvider.saveNotificationSettings([{ value, checked: !checked }]);
      } catch (failure) {
        this.set(value, checked);
        throw failure;
      }
    };
    return this.reusableUtils.during(save, { indicator: false, one: value });
  }

  private set(value: string, checked: boolean) {
    this.fields.update(fields => fields.map(field => (field.value === value ? { ...field, checked } : field)));
  }
}
