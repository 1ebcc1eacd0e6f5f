import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { GoalSettingProvider } from '../goal-setting.provider';

/** What can be done with a KPI of one's own, from its row and from its page. */
@Injectable({ providedIn: 'root' })
export class KpiActions {
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  updateKpi(kpiId: number, scorecard: Scorecard, isChildKPI: boolean) {
    return this.open(async () => {
      const kpi = await this.goalSettingProvider.updateSkeletonKpi(kpiId);
      await this.navigator.push('UpdateKpi', { cascadeType: null, kpi, scorecard, isChildKPI });
    });
  }

  updateGroupKpi(kpiId: number, scorecard: Scorecard) {
    return this.open(async () => {
      const kpi = await this.goalSettingProvider.updateSkeletonGroupKpi(scorecard.scorecardId, kpiId);
      await this.navigator.push('GroupKPI', { update: true, kpiId, kpi, scorecard });
    });
  }

  /** Reads a form, and opens it. Whoever taps on another KPI before it has come would have two, one above the other. */
  open(form: () => Promise<void>) {
    return this.reusableUtils.during(form, { one: this });
  }

  /** Asks first, and says how many KPIs of others that resets. False when the user keeps it. */
  async deleteKpi(kpiId: number): Promise<boolean> {
    const answer = await this.reusableUtils.during(() => this.goalSettingProvider.checkForDeleteKPI(kpiId));
    const count = Number(answer?.data ?? 0);
    const warning = count > 1 ? 'resetDeleteKPIConfirmMore' : count === 1 ? 'resetDeleteKPIConfirmOne' : 'deleteKpiMes';
    const question = { title: this.texts.tv('deleteKpi'), message: this.texts.tv(warning, { count }), yes: 'yes', no: 'no' };
    if (!(await this.reusableUtils.confirm(question))) return false;
    await this.reusableUtils.during(() => this.goalSettingProvider.deleteKpi(kpiId));
    this.reusableUtils.showToast('kpiDeletedSuccess');
    return true;
  }
}
