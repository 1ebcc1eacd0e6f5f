import { Component, inject, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { always, latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { ListState } from '@ui/lists/list-state';
import { SettingsProvider } from '../settings/settings.provider';

/** Of what the user wants to be told. */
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
    @if (notification.state() === 'ready' || notification.state() === 'empty') {
      <button class="button full" type="button" (click)="saveNotificationSettings()">{{ 'save' | t }}</button>
    }
  `,
  styles: ':host { display: contents; }',
})
export class NotificationSettings {
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly settingsProvider = inject(SettingsProvider);

  protected readonly notification = latest(always, async () => (await this.settingsProvider.getNotificationSettings()).fields);
  protected readonly fields = linkedSignal(() => this.notification.value()?.filter(Boolean) ?? []);

  protected selectChange(value: string, checked: boolean) {
    this.fields.update(fields => fields.map(field => (field.value === value ? { ...field, checked: !checked } : field)));
  }

  protected async saveNotificationSettings() {
    await this.reusableUtils.during(() => this.settingsProvider.saveNotificationSettings(this.fields()));
    this.reusableUtils.showToast('notificationsSaved');
  }
}
