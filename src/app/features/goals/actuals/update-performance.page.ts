import { Component, computed, inject, input, signal } from '@angular/core';
import { GoalSettingProvider } from '@core/clients/goal-setting.provider';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Scorecard } from '@core/records/scorecard';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { checkedPeriod, PeriodPicker, periodsOf } from '@ui/kpi/period-picker';
import { pageParts } from '@ui/page/page-parts';

/** Where people tell, period by period, what they have reached. */
@Component({
  selector: 'update-performance-details',
  imports: [pageParts, KpiList, PeriodPicker],
  templateUrl: './update-performance.page.html',
})
export class UpdatePerformanceDetails {
  readonly params = input.required<{ threadGroupId: number; isPush?: boolean }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  /** What was typed and not saved, for as long as the page is open. */
  private readonly scores = new Map<string, string>();

  protected readonly options: KpiListOptions = {
    groups: 'fixed',
    score: true,
    bar: true,
    barWithoutFigure: true,
    zeroWeightMark: 'inThemes',
  };
  protected readonly info = latest(this.params, ({ threadGroupId, isPush }) =>
    this.goalSettingProvider.getUpdatePerformanceInfo(threadGroupId, isPush),
  );
  protected readonly chosenPeriod = signal<string | undefined>(undefined);
  protected readonly months = computed(() => periodsOf(this.info.value()?.months));
  protected readonly selectedPeriod = computed(
    () => this.chosenPeriod() ?? checkedPeriod(this.months()) ?? this.months()[0]?.key.toString(),
  );
  protected readonly kpis = latest(this.selectedPeriod, period => this.load(period));
  protected readonly kpisState = computed(() =>
    this.kpis.state() === 'ready' && !blocksOf(this.kpis.value()?.perspectiveMobileList).length ? 'empty' : this.kpis.state(),
  );

  protected async showKpi({ kpi, perspective: group }: KpiRow, scorecard: Scorecard) {
    if (kpi.isSystemKpi) return this.navigator.push('AboutKpi', { kpi: kpi.kpiId, scorecard });
    const period = this.months().find(({ key }) => key.toString() === this.selectedPeriod())?.value;
    const params = { kpi, group, scorecard, period, scores: this.scores };
    await this.navigator.openModal('UpdatePerformanceDetailsKPIModal', params, { ownStack: true });
    await Promise.all([this.info.reload(), this.kpis.reload()]);
  }

  private async load(period: string | undefined) {
    const scorecard = this.info.value();
    return scorecard && period
      ? this.goalSettingProvider.getApplicableKpiList(scorecard.strategyId ?? 0, scorecard.scorecardId, period)
      : undefined;
  }
}
