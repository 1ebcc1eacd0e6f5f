import { Component, inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { always, latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import { draftFrom } from '@core/records/stored-record';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { SettingsProvider } from '../settings/settings.provider';
import type { NotificationField } from '../settings/settings.records';

const wantedOf = (fields: NotificationField[]): Record<string, boolean> =>
  Object.fromEntries(fields.map(({ value, checked }) => [value, checked]));

/** Of what the user wants to be told. */
@Component({
  selector: 'notification-settings',
  imports: [pageParts],
  template: `
    <ion-content>
      <div class="page">
        <list-state [state]="notification.state()" (retry)="notification.reload()" />
        @let fields = notification.value() ?? [];
        @if (fields.length) {
          <p class="soft">{{ 'notificationSettingsText' | t }}</p>
          <div class="card flush">
            @for (field of fields; track field.value) {
              <button
                class="row"
                type="button"
                role="switch"
                [attr.aria-checked]="wanted()[field.value]"
                (click)="selectChange(field.value, wanted()[field.value])"
              >
                <span class="grow">{{ field.name | t }}</span>
                <span class="switch"></span>
              </button>
            }
          </div>
        }
      </div>
    </ion-content>
    @if (notification.state() === 'ready' || notification.state() === 'empty') {
      <page-footer>
        <button class="button full" type="button" (click)="saveNotificationSettings()">{{ 'save' | t }}</button>
      </page-footer>
    }
  `,
  styleUrl: '../settings/pane.css',
})
export class NotificationSettings {
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly settingsProvider = inject(SettingsProvider);

  protected readonly notification = latest(always, () => this.settingsProvider.getNotificationSettings(), returns());
  protected readonly wanted = draftFrom(() => this.notification.value() ?? [], wantedOf);

  constructor() {
    inject(Drafts).keep(
      () => 'notificationSettings',
      this.wanted,
      () => this.notification.value() && this.wanted.opened(),
    );
    askToLeave();
  }

  protected selectChange(value: string, checked: boolean) {
    this.wanted.update(wanted => ({ ...wanted, [value]: !checked }));
  }

  protected async saveNotificationSettings() {
    const changed = (stored: NotificationField[]) => {
      const wanted = this.wanted.over(stored);
      return stored.map(field => ({ ...field, checked: wanted[field.value] }));
    };
    await this.reusableUtils.during(() => this.settingsProvider.saveNotificationSettings(changed));
    this.reusableUtils.showToast('notificationsSaved');
    await this.notification.reloadAfter(changed);
  }
}
