import { Component, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { leaver } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { Aspirations } from '../aspirations';
import { OutlookView } from './outlook-view';
import { type OutlookParams, roleOutlook } from './role-outlook';

addIcons({ trashOutline });

/** A role that the user dreams of. */
@Component({
  selector: 'page-moonshot-role',
  imports: [pageParts, OutlookView],
  template: `
    <page-header title="moonshotRole">
      <button class="icon-button" type="button" [attr.aria-label]="'removeThisRole' | t" (click)="removeAspiredRole()">
        <ion-icon name="trash-outline" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content><outlook-view [outlook]="outlook" /></ion-content>
  `,
})
export class MoonshotRolePage {
  readonly params = input.required<OutlookParams>();

  private readonly leave = leaver();
  private readonly aspirations = inject(Aspirations);

  protected readonly outlook = roleOutlook(this.params, 'moonshot');

  protected removeAspiredRole() {
    return this.aspirations.removeAndLeave(this.leave, this.outlook.role().title, 'moonshot');
  }
}
