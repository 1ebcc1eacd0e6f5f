import { Component } from '@angular/core';
import { PageHeader } from '@ui/page/page-header';
import { NotificationSettings } from './notification-settings';

@Component({
  selector: 'notification-settings-page',
  imports: [NotificationSettings, PageHeader],
  template: `
    <page-header title="notificationSettings" />
    <notification-settings />
  `,
})
export class NotificationSettingsPage {}
