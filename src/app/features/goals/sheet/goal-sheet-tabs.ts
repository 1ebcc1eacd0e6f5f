import { Component, input } from '@angular/core';
import { CompetencyCards } from '@ui/kpi/competency-cards';
import { ListState } from '@ui/lists/list-state';
import { SegmentBar } from '@ui/page/segment-bar';
import type { GoalSheet } from './goal-sheet';

/** The two tabs of a goal sheet. What the first one shows goes inside. */
@Component({
  selector: 'goal-sheet-tabs',
  imports: [CompetencyCards, ListState, SegmentBar],
  host: { class: 'page' },
  template: `
    @let it = sheet();
    <list-state [state]="it.loaded.state()" [failure]="it.loaded.failure()" (retry)="it.loaded.reload()" />
    @if (it.scorecard()?.competencyEnabled) {
      <segment-bar [segments]="tabs" [(value)]="it.segments" (again)="tabAgain()" />
    }
    @if (it.segments() === 'scorecard') {
      <ng-content />
    } @else if (it.skills.value(); as skills) {
      <scorecard-competency-toKnow
        [competencyCategoryData]="skills"
        [counts]="it.scorecard()"
        [doTab]="canChoose()"
        [knowTab]="!canChoose()"
        [verify]="hasCounts()"
        (deleteComptency)="it.addOrDelCompetency($event)"
      />
    } @else {
      <list-state [state]="it.skills.state()" (retry)="it.skills.reload()" />
    }
  `,
  styles: `
    segment-bar {
      position: sticky;
      top: calc(2 * var(--step));
      z-index: 1;
      box-shadow: 0 0 0 calc(2 * var(--step)) var(--ground);
    }
  `,
})
export class GoalSheetTabs {
  readonly sheet = input.required<GoalSheet>();
  /** Skills can be chosen and dropped. */
  readonly canChoose = input(false);
  /** Tells how many are chosen, also where none can be. */
  readonly hasCounts = input(true);

  protected readonly tabs = [
    { value: 'scorecard', label: 'scorecard' },
    { value: 'competency', label: 'competency' },
  ] as const;

  protected tabAgain() {
    if (this.sheet().segments() === 'competency') void this.sheet().skills.reload();
  }
}
