import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { PageHeader } from '@ui/page/page-header';
import { NotificationSettings } from './notification-settings';

@Component({
  selector: 'notification-settings-page',
  imports: [IonContent, NotificationSettings, PageHeader],
  template: `
    <page-header title="notificationSettings" />
    <ion-content>
      <div class="page"><notification-settings /></div>
    </ion-content>
  `,
})
export class NotificationSettingsPage {}
