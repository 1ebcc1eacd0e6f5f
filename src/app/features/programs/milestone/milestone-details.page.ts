import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chatbubblesOutline } from 'ionicons/icons';
import { today } from '@core/dates/days';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { NumberInput } from '@ui/forms/number-input';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { type WorkActions, WorkDetails } from '../details/work-details';
import { ProgressPanel } from '../panels/progress-panel';
import { byYear, keyOf, type PeriodValues } from '../periods.rules';
import { ProgramProvider } from '../program.provider';
import type { Milestone, MonthProgress, Visit } from '../program.records';
import { MilestonePhotos } from './milestone-photos';
import { canEnterActual, withActual } from './milestone.rules';

addIcons({ chatbubblesOutline });

@Component({
  selector: 'milestone-details-page',
  imports: [pageParts, MilestonePhotos, NgTemplateOutlet, NumberInput, ProgressPanel, SegmentBar, WorkDetails],
  templateUrl: './milestone-details.page.html',
})
export class MilestoneDetailsPage {
  readonly params = input.required<{ milestone: Milestone } & Visit>();

  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly segments = ['updateActuals', 'details'].map(value => ({ value, label: value }));
  protected readonly selectedSegment = signal('updateActuals');
  protected readonly milestone = freshRecord(
    () => this.params().milestone,
    ({ id }) => this.programProvider.getMilestoneById(id),
    returns(),
  );
  protected readonly progress = computed(() => byYear(this.milestone.value().milestoneProgress));
  /** No flag tells who may start it, and those for actuals may come only with the start: the server decides. */
  protected readonly canStart = computed(() => !this.params().readOnly && !this.milestone.value().actualStartDate);
  protected readonly worksOnIt = computed(() => {
    const { canEditActual, canUpdateActual } = this.milestone.value();
    return !this.params().readOnly && (this.params().isAdmin || canEditActual || canUpdateActual);
  });
  private readonly typed = signal<PeriodValues>({});

  protected readonly actions: WorkActions = {
    update: async change => {
      await this.programProvider.updateMilestone(this.milestone.value().id, change);
      this.reusableUtils.showToast('milestoneUpdated');
      await this.milestone.reloadAfter(shown => ({ ...shown, ...change(shown) }));
    },
    delete: () => {
      const send = () => this.programProvider.deleteMilestone(this.milestone.value().id);
      return this.leave.after(send, {}, { to: 'AllMilestonesPage' });
    },
  };

  protected canUpdateActual(year: number, month: MonthProgress) {
    return !this.params().readOnly && canEnterActual(this.milestone.value(), { year, ...month }, today());
  }

  protected editActual(year: number, month: number): string | undefined {
    return this.typed()[keyOf({ year, number: month })];
  }

  protected type(year: number, month: number, actual = '') {
    this.typed.update(typed => ({ ...typed, [keyOf({ year, number: month })]: actual }));
  }

  protected async updateActual(year: number, month: number) {
    const actual = this.editActual(year, month);
    if (!actual || !(await this.reusableUtils.yesOrNo('updateActualAlert'))) return;
    const send = async () => {
      await this.programProvider.updateMilestoneActual(this.milestone.value().id, [{ month, year, actual }]);
      this.reusableUtils.showToast('milestoneActualUpdated');
      await this.milestone.reloadAfter(shown => withActual(shown, { month, year, actual }));
    };
    await this.reusableUtils.during(send);
    this.type(year, month, '');
  }

  protected commentsAttach() {
    return this.navigator.push('MilestoneCommentsPage', {
      milestone: this.milestone.value(),
      readOnly: this.params().readOnly,
    });
  }

  protected async openStartMilestoneModal() {
    await this.navigator.openModal('StartMilestonePopupPage', { milestone: this.milestone.value() }, { sheet: true });
    await this.milestone.reload();
  }
}
