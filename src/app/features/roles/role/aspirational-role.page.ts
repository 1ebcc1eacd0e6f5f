import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, trashOutline } from 'ionicons/icons';
import { leaver } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { Aspirations } from '../aspirations';
import { kindOf, kinds, mayBecomeMoonshot, withMoonshot } from '../aspirations.rules';
import { OutlookView } from './outlook-view';
import { type OutlookParams, roleOutlook } from './role-outlook';

addIcons({ add, trashOutline });

/** A role that the user aspires to. It can become a moonshot. */
@Component({
  selector: 'page-aspirational-role',
  imports: [pageParts, OutlookView],
  template: `
    <page-header [title]="kindOf(outlook.role()) === 'moonshot' ? 'moonshotRole' : 'aspiredRole'">
      <button class="icon-button" type="button" [attr.aria-label]="'removeThisRole' | t" (click)="removeAspiredRole()">
        <ion-icon name="trash-outline" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content><outlook-view [outlook]="outlook" /></ion-content>
    <page-footer>
      <button class="button outline full" type="button" [disabled]="!mayAdd()" (click)="addMoonRole()">
        <ion-icon name="add" aria-hidden="true" />
        {{ 'addMoonshotRole' | t }}
      </button>
    </page-footer>
  `,
})
export class AspirationalRolePage {
  readonly params = input.required<OutlookParams>();

  private readonly leave = leaver();
  private readonly aspirations = inject(Aspirations);

  protected readonly kindOf = kindOf;
  protected readonly outlook = roleOutlook(this.params, 'aspired');
  protected readonly mayAdd = computed(() => {
    const list = this.outlook.aspiredRoles();
    return !!list && mayBecomeMoonshot(list, this.outlook.role().title);
  });

  protected async addMoonRole() {
    await this.aspirations.change(list => withMoonshot(list, this.outlook.role()), kinds.moonshot.saved);
    this.outlook.reload();
  }

  protected removeAspiredRole() {
    return this.aspirations.removeAndLeave(this.leave, this.outlook.role().title, 'aspired');
  }
}
