import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chatbubbleOutline } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { withKpi } from '@core/records/kpis';
import type { Kpi, Scorecard, ScorecardSubordinate } from '@core/records/scorecard';
import { listOf } from '@core/values/lists';
import { KpiList, type KpiListOptions } from '@ui/kpi/kpi-list';
import { getApprovalMeta, getGroupKpiMeta, isGroup } from '@ui/kpi/kpi.rules';
import { ScorecardOptions } from '@ui/kpi/scorecard-options';
import { SentBackNotice } from '@ui/kpi/sent-back-notice';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { GoalSheet } from '../sheet/goal-sheet';
import { GoalSheetTabs } from '../sheet/goal-sheet-tabs';
import { KpiActions } from '../sheet/kpi-actions';
import { areTooFew } from '../sheet/skills.rules';

addIcons({ chatbubbleOutline });

/** Where a supervisor decides on the KPIs of a goal sheet, and then on the whole. */
@Component({
  selector: 'approve-scorecard-page',
  imports: [pageParts, GoalSheetTabs, KpiList, ScorecardOptions, SentBackNotice],
  templateUrl: './approve-scorecard.page.html',
  styleUrl: '../sheet/kpi-marks.css',
})
export class ApproveScorecardPage {
  readonly params = input.required<{ employee: ScorecardSubordinate }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly kpiActions = inject(KpiActions);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly leave = backToHub();

  protected readonly plainText = plainText;
  protected readonly employee = computed(() => this.params().employee);
  protected readonly name = computed(() => plainText(this.employee().displayName));
  protected readonly sheet = new GoalSheet(
    latest(this.employee, employee => this.goalSettingProvider.getApproveScorecardDetails(employee), returns()),
    id => this.goalSettingProvider.getCompetencyCategory(id, this.employee().employeeId),
  );
  /** Decisions on KPIs that are under way, by id. What does not come about falls back to what it was. */
  protected readonly pending = signal<Record<number, Kpi['state']>>({});
  protected readonly options: KpiListOptions = {
    meta: (kpi, t) => (isGroup(kpi) ? getGroupKpiMeta : getApprovalMeta)(kpi, t),
    groups: 'closedInThemes',
  };

  protected approveKPI(kpi: Kpi) {
    const send = async () => {
      await this.goalSettingProvider.approveScorecardKpi(this.employee(), kpi.kpiId);
      await this.reloadAfter(kpi, 'APPROVED');
    };
    return this.reusableUtils.during(() => this.whileMarked(kpi, 'APPROVED', send), {
      indicator: false,
      one: `kpi ${kpi.kpiId}`,
    });
  }

  protected declineKpi(kpi: Kpi) {
    const { scorecardId, threadId } = this.employee();
    return this.whileMarked(kpi, 'REJECTED', async () => {
      if (await this.navigator.openModal('ApproveAndVerifyScorecardModal', { state: 'decline', scorecardId, threadId, kpi }))
        await this.reloadAfter(kpi, 'REJECTED');
    });
  }

  protected async decide(state: 'approveAll' | 'sendBackAll', scorecard: Scorecard) {
    if (scorecard.competencyEnabled && areTooFew(this.sheet.skills.value(), scorecard)) {
      const fewest = { minBehaviorSkill: scorecard.behaviourMinCount, minTechnicalSkill: scorecard.technicalMinCount };
      return this.reusableUtils.showToastWithOk('errorValidateCompetenySkill', { values: fewest });
    }
    const { scorecardId, threadId } = this.employee();
    const decision = { state, scorecardId, threadId, before: scorecard.state, name: this.name() };
    const isDecided = await this.navigator.openModal('ApproveAndVerifyScorecardModal', decision);
    if (isDecided || this.sheet.isWithdrawn()) await this.leave();
  }

  protected async updateKpi({ kpiId, canEdit, isSystemKpi }: Kpi, scorecard: Scorecard) {
    if (!(canEdit ?? !isSystemKpi)) return this.navigator.push('AboutKpi', { kpi: kpiId, scorecard });
    await this.kpiActions.open(async () => {
      const kpi = await this.goalSettingProvider.getMoreInfo(kpiId);
      await this.navigator.push('UpdateKpi', { showTypeDropDown: false, isApprover: true, cascadeType: null, kpi, scorecard });
    });
  }

  protected async editedKpiComments({ kpiId }: Kpi) {
    const comments = await this.reusableUtils.during(() => this.goalSettingProvider.editedKpiComments(kpiId));
    await this.reusableUtils.alert('comments', listOf(comments).map(plainText).join('\n') || 'noComments');
  }

  /** The decision stands, whether or not the sheet can be read again. */
  private reloadAfter({ kpiId }: Kpi, state: Kpi['state']) {
    return this.sheet.loaded.reloadAfter(sheet => ({
      ...sheet,
      perspectiveList: withKpi(sheet.perspectiveList, kpiId, { state }),
    }));
  }

  private async whileMarked({ kpiId }: Kpi, state: Kpi['state'], work: () => Promise<void>) {
    this.pending.update(marks => ({ ...marks, [kpiId]: state }));
    await work().finally(() => this.pending.update(marks => ({ ...marks, [kpiId]: undefined })));
  }
}
