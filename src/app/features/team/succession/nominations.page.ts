import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { timeOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import { NomineeList } from './nominee-list';
import type { ListKind, NominationPosition } from './succession.operations';

addIcons({ timeOutline });

/** Who could take over a position, and who has been named for it. */
@Component({
  selector: 'page-nominations',
  imports: [pageParts, NomineeList, SegmentBar],
  template: `
    @let pos = params().pos;
    @let supId = params().empId;
    <page-header [title]="pos.positionTitle">
      <button
        class="icon-button"
        type="button"
        [attr.aria-label]="'Nomination History' | t"
        (click)="navigator.push('SuccessionPlanningNomminationHistoryPage', { supId, pos })"
      >
        <ion-icon name="time-outline" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content>
      <div class="page">
        <segment-bar [segments]="segments" [(value)]="shown" />
        @if (isClosed()) {
          <p class="card bad" [hidden]="shown() !== 'funnel'">{{ 'Nominations not in progress.' | t }}</p>
        } @else {
          <nominee-list kind="funnel" [hidden]="shown() !== 'funnel'" [supId]="supId" [pos]="pos" [round]="returns()" />
        }
        <nominee-list kind="nominated" [hidden]="shown() !== 'nominated'" [supId]="supId" [pos]="pos" [round]="returns()" />
      </div>
    </ion-content>
  `,
})
export class NominationsPage {
  readonly params = input.required<{ empId: number; pos: NominationPosition }>();

  protected readonly navigator = inject(Navigator);

  protected readonly returns = returns();
  protected readonly segments: Segment<ListKind>[] = [
    { value: 'funnel', label: 'talentFunnel' },
    { value: 'nominated', label: 'nominatedSuccessors' },
  ];
  protected readonly isClosed = computed(() => this.params().pos.nominationStatus === 'Closed');
  protected readonly shown = linkedSignal((): ListKind => (this.isClosed() ? 'nominated' : 'funnel'));
}
