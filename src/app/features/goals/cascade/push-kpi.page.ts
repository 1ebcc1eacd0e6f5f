import { Component, inject, input } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Kpi, Scorecard } from '@core/records/scorecard';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { GoalSheet } from '../sheet/goal-sheet';
import { GoalSheetTabs } from '../sheet/goal-sheet-tabs';

/** The supervisor's own KPIs, to choose one for the team. */
@Component({
  selector: 'push-kpi',
  imports: [pageParts, GoalSheetTabs, KpiList],
  templateUrl: './push-kpi.page.html',
})
export class PushKpi {
  readonly params = input.required<{ threadGroupId: number }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly scorecardProvider = inject(ScorecardProvider);
  private readonly navigator = inject(Navigator);

  protected readonly sheet = new GoalSheet(
    latest(this.params, ({ threadGroupId }) => this.goalSettingProvider.loadPushKpiWidget(threadGroupId)),
    id => this.scorecardProvider.loadCompetencyInPushKpi(id),
  );
  protected readonly options: KpiListOptions = { groups: 'closed', headings: 'name', keepsEmpty: true, zeroWeightMark: 'all' };
  protected readonly plainText = plainText;

  protected canPush({ kpi, isGroup, isChild, isInTheme }: KpiRow) {
    return !isGroup && (kpi.canPush || isChild || isInTheme);
  }

  protected openKpiModal({ kpiId }: Kpi, scorecard: Scorecard) {
    void this.navigator.push('AboutKpi', { kpi: kpiId, scorecard });
  }

  protected stepOne(kpiInfo: Kpi, scorecard: Scorecard) {
    void this.navigator.push('PushKpiStepOne', { superVisorScoreCardId: scorecard.scorecardId, kpiInfo, scorecard });
  }
}
