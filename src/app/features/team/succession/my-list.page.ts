import { Component, inject } from '@angular/core';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { NomineeList } from './nominee-list';

/** Everybody whom the user has named as a successor, for whichever position. */
@Component({
  selector: 'page-sp-my-list',
  imports: [pageParts, NomineeList],
  template: `
    <page-header title="myNominees" />
    <ion-content>
      <div class="page">
        @if (session.employee(); as user) {
          <nominee-list kind="mine" [supId]="user.employeeId" [round]="returns()" />
        }
      </div>
    </ion-content>
  `,
})
export class SuccessionPlanningMyListPage {
  protected readonly session = inject(Session);
  protected readonly returns = returns();
}
