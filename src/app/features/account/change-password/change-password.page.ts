import { Component, inject, input } from '@angular/core';
import { IonContent } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { PageHeader } from '@ui/page/page-header';
import { ChangePassword } from './change-password';

@Component({
  selector: 'change-password-page',
  imports: [ChangePassword, IonContent, PageHeader],
  template: `
    <page-header title="changePassword" />
    <ion-content>
      <div class="page"><change-password (changed)="navigator.setRoot('TabsPage', params())" /></div>
    </ion-content>
  `,
})
export class ChangePasswordPage {
  readonly params = input<{ page?: string; empId?: number }>({});

  protected readonly navigator = inject(Navigator);
}
