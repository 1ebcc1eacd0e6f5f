import { Component, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { PageHeader } from '@ui/page/page-header';
import { ChangePassword } from './change-password';

@Component({
  selector: 'change-password-page',
  imports: [ChangePassword, PageHeader],
  template: `
    <page-header title="changePassword" />
    <change-password (changed)="navigator.setRoot('TabsPage', params())" />
  `,
})
export class ChangePasswordPage {
  readonly params = input<{ page?: string; empId?: number }>({});

  protected readonly navigator = inject(Navigator);
}
