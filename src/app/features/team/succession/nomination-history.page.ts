import { Component, input } from '@angular/core';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { NomineeList } from './nominee-list';
import type { NominationPosition } from './succession.operations';

/** Who has been named for a position, to look at. */
@Component({
  selector: 'page-sp-nomination-history',
  imports: [pageParts, NomineeList],
  template: `
    <page-header title="Nomination History" />
    <ion-content>
      <div class="page">
        <nominee-list
          kind="nominated"
          mode="view"
          [supId]="params().supId"
          [pos]="params().pos"
          [emptyText]="emptyTexts[params().pos.nominationStatus]"
          [round]="returns()"
        />
      </div>
    </ion-content>
  `,
})
export class SuccessionPlanningNomminationHistoryPage {
  readonly params = input.required<{ supId: number; pos: NominationPosition }>();

  protected readonly returns = returns();
  protected readonly emptyTexts = {
    Open: 'There is no nomination history as successor nomination process is still going on.',
    Closed: 'No Nomination History Found.',
  };
}
