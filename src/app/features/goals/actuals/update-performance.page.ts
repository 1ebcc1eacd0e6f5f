import { Component, computed, inject, input, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Scorecard } from '@core/records/scorecard';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { checkedPeriod, PeriodPicker, periodsOf } from '@ui/kpi/period-picker';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { GoalSettingProvider } from '../goal-setting.provider';
import { entryKey, scorecardPeriod, type TypedScores, withActual } from './actual.rules';

/** Where people tell, period by period, what they have reached. */
@Component({
  selector: 'update-performance-details',
  imports: [pageParts, FigurePipe, KpiList, PeriodPicker],
  templateUrl: './update-performance.page.html',
})
export class UpdatePerformanceDetails {
  readonly params = input.required<{ threadGroupId: number; isPush?: boolean }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  /** What was typed and not saved, by period and KPI, for as long as the page is open. */
  private readonly scores = signal<TypedScores>({});

  protected readonly options: KpiListOptions = {
    groups: 'fixed',
    leads: true,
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
    const period = this.months().find(({ key }) => key.toString() === this.selectedPeriod())!;
    const params = { kpi, group, scorecard, period, scores: this.scores };
    const saved = await this.navigator.openModal('UpdatePerformanceDetailsKPIModal', params, { ownStack: true });
    if (saved) this.scores.update(typed => ({ ...typed, [entryKey(kpi)]: undefined }));
    const again = saved ? this.kpis.reloadAfter(withActual(kpi.kpiId, saved)) : this.kpis.reload();
    await Promise.all([this.info.reload(), again]);
  }

  private async load(period: string | undefined) {
    const scorecard = this.info.value();
    return scorecard && period ? this.goalSettingProvider.getApplicableKpiList(scorecardPeriod(scorecard, period)) : undefined;
  }
}
