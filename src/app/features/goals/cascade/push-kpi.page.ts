import { Component, computed, inject, input, signal } from '@angular/core';
import { GoalSettingProvider } from '@core/clients/goal-setting.provider';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Kpi, Scorecard } from '@core/records/scorecard';
import { CompetencyCards } from '@ui/kpi/competency-cards';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';

/** The supervisor's own KPIs, to choose one for the team. */
@Component({
  selector: 'push-kpi',
  imports: [pageParts, CompetencyCards, KpiList, SegmentBar],
  templateUrl: './push-kpi.page.html',
})
export class PushKpi {
  readonly params = input.required<{ threadGroupId: number }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);

  protected readonly scorecard = latest(
    () => this.params().threadGroupId,
    id => this.goalSettingProvider.loadPushKpiWidget(id),
  );
  protected readonly state = computed(() => {
    const state = this.scorecard.state();
    const isEmpty = this.segments() === 'scorecard' && !blocksOf(this.scorecard.value()?.perspectiveList).length;
    return state === 'ready' && isEmpty ? 'empty' : state;
  });
  protected readonly segments = signal<'scorecard' | 'competency'>('scorecard');
  protected readonly competencyCategory = latest(
    () => (this.segments() === 'competency' ? this.scorecard.value()?.scorecardId : undefined),
    async id => (id === undefined ? undefined : (await this.goalSettingProvider.loadCompetencyInPushKpi(id))?.data),
  );

  protected readonly tabs = [
    { value: 'scorecard', label: 'scorecard' },
    { value: 'competency', label: 'competency' },
  ] as const;
  protected readonly options: KpiListOptions = { groups: 'closed', headings: 'name', zeroWeightMark: 'all' };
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
