import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { freshList } from '@core/lists/fresh-list';
import { freshRecord } from '@core/lists/latest';
import { informationCircleOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { DayPipe, emptyPicture, SharePipe } from '../display';
import { lastActual } from '../milestone/milestone.rules';
import { type Quarter, spentAmounts, type TypedAmounts, withSpent } from '../panels/budget.rules';
import { BudgetPanel } from '../panels/budget-panel';
import { ProgressPanel } from '../panels/progress-panel';
import { ProgramProvider } from '../program.provider';
import type { Initiative, Milestone, Program, Visit } from '../program.records';
import { listed } from './lists.rules';
import { WorkHead } from './work-head';

addIcons({ informationCircleOutline });

/** One initiative: its milestones, its progress and its budget. */
@Component({
  selector: 'all-milestones-page',
  imports: [pageParts, BudgetPanel, DayPipe, ProgressBar, ProgressPanel, SegmentBar, SharePipe, WorkHead],
  templateUrl: './all-milestones.page.html',
})
export class AllMilestonesPage {
  readonly params = input.required<{ program: Program; initiative: Initiative } & Visit>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly emptyPicture = emptyPicture;
  protected readonly lastActual = lastActual;
  protected readonly segments = [
    { value: 'MILESTONES', label: 'initiativeMilestones' },
    { value: 'PROGRESS', label: 'programProgress' },
    { value: 'BUDGET', label: 'budget' },
  ];
  protected readonly selectedSegment = signal('MILESTONES');
  protected readonly canManage = computed(() => this.params().isAdmin && !this.params().readOnly);
  protected readonly initiative = freshRecord(
    () => this.params().initiative,
    ({ id }) => this.programProvider.getInitiativeById(id),
    returns(),
  );
  protected readonly milestones = freshList(
    page => this.programProvider.getAllMilestones(this.initiative.value().id, page, listed),
    returns(),
    { id: row => row.id },
  );

  protected readonly updateBudgets = async (typed: TypedAmounts, quarter: Quarter) => {
    await this.programProvider.updateBudgetOfInitiative(this.initiative.value().id, ({ budgetBreakdown }) =>
      spentAmounts(withSpent(budgetBreakdown, typed), quarter),
    );
    this.reusableUtils.showToast('spentValueUpdatedSuccessfully');
    await this.initiative.reloadAfter(initiative => ({
      ...initiative,
      budgetBreakdown: withSpent(initiative.budgetBreakdown, typed),
    }));
  };

  protected showDetails() {
    return this.navigator.push('InitiativeDetailsPage', { ...this.params(), initiative: this.initiative.value() });
  }

  protected open(milestone: Milestone) {
    const { isAdmin, readOnly } = this.params();
    return this.navigator.push('MilestoneDetailsPage', { milestone, isAdmin, readOnly });
  }

  protected async createMilestone() {
    const template = await this.reusableUtils.during(() => this.programProvider.getMilestoneTemplate());
    await this.navigator.push('CreateMilestonePage', { template, initiative: this.initiative.value() });
  }
}
