import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { Scorecard, ScorecardSubordinate } from '@core/records/scorecard';
import { KpiList, type KpiListOptions } from '@ui/kpi/kpi-list';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { GoalSheet } from '../sheet/goal-sheet';
import { GoalSheetTabs } from '../sheet/goal-sheet-tabs';

const options: KpiListOptions = {
  leads: true,
  zeroWeightMark: 'all',
  headingIds: () => ({ name: 'verifyKpiListperspectiveName' }),
  ids: ({ kpi: { kpiId }, isGroup, isChild }) => {
    if (isGroup) return { name: `verifyKpiListGrpKpiName_${kpiId}`, meta: `verifyKpiListGrpKpiMeta_${kpiId}` };
    if (isChild) return { name: `verifyKpiListLastchildKpiName_${kpiId}`, meta: `verifyKpiListLastGrpchildMeta_${kpiId}` };
    return { name: `verifyKpiName_${kpiId}`, meta: `verifyKpiGrpMeta_${kpiId}` };
  },
};

/** An approved goal sheet before its verifier, who decides on it as a whole. */
@Component({
  selector: 'verify-scorecard-details',
  imports: [pageParts, GoalSheetTabs, KpiList],
  templateUrl: './verify-scorecard.page.html',
})
export class VerifyScorecardDetails {
  readonly params = input.required<{ employee: ScorecardSubordinate }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly leave = backToHub();

  protected readonly options = options;
  protected readonly name = computed(() => plainText(this.params().employee.displayName));
  protected readonly sheet = new GoalSheet(
    latest(this.params, ({ employee }) => this.goalSettingProvider.getVerifyScorecardDetails(employee.scorecardId), returns()),
    id => this.goalSettingProvider.getCompetencyCategory(id, this.params().employee.employeeId),
  );

  protected openKpiModal(kpi: number, scorecard: Scorecard) {
    void this.navigator.push('AboutKpi', { kpi, scorecard });
  }

  protected async finalVerify(state: 'verify' | 'reject', { reportingHierarchy, state: before }: Scorecard) {
    const { scorecardId, threadId } = this.params().employee;
    const decision = { state, scorecardId, threadId, before, reportingHierarchy, name: this.name() };
    const isDecided = await this.navigator.openModal('ApproveAndVerifyScorecardModal', decision);
    if (isDecided || this.sheet.isWithdrawn()) await this.leave();
  }
}
