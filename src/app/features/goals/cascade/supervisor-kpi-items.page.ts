import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { isQualitative, type Kpi, type Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { GoalSettingProvider } from '../goal-setting.provider';
import { type CascadeAction, type Named, notChosen } from '../goal.records';
import { chosenId } from '../kpi-form/kpi-draft';
import { choicesOf, KpiSelect, noChoice } from '../kpi-form/kpi-select';
import { KpiActions } from '../sheet/kpi-actions';
import { actionLabels, actionsFor, badgesOf } from './push.rules';

interface SupervisorKpiItemsParams {
  /** The own ones. */
  scorecardId: number;
  scorecard: Scorecard;
  /** Those that the supervisor has published. */
  scorecards?: Named[];
  displayName: string;
}

/** The KPIs of one supervisor, to own, share or support one of them. */
@Component({
  selector: 'supervisor-kpi-items',
  imports: [pageParts, KpiList, KpiSelect, MixpanelListener, SegmentBar],
  templateUrl: './supervisor-kpi-items.page.html',
})
export class SupervisorKPIItems {
  readonly params = input.required<SupervisorKpiItemsParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly kpiActions = inject(KpiActions);
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);

  protected readonly chips = computed(() =>
    (this.params().scorecards ?? []).map(({ name }, value) => ({ value, label: name })),
  );
  protected readonly selectedIndex = signal(0);
  protected readonly kpiList = latest(
    () => this.params().scorecards?.[this.selectedIndex()],
    async chosen => chosen && this.goalSettingProvider.getSupervisorScorecard(chosen.id),
    returns(),
  );
  private readonly kpis = computed(() => blocksOf(this.kpiList.value()?.perspectiveList).flatMap(({ kpis }) => kpis));
  protected readonly state = computed(() =>
    this.kpiList.state() === 'ready' && !this.kpis().length ? 'empty' : this.kpiList.state(),
  );

  /** Without a choice each KPI stays on its own scale. */
  protected readonly subordinateScaleId = signal(notChosen);
  protected readonly scales = computed(() => {
    const scales = choicesOf(this.kpiList.value()?.scales);
    return scales.length > 1 ? [{ ...noChoice(this.texts.t('scaleOfKpi')), isHidden: true }, ...scales] : [];
  });
  protected readonly options = computed((): KpiListOptions => ({
    groups: 'closed',
    headings: isQualitative(this.params().scorecard) ? 'name' : 'full',
    headsThemes: ({ name }) => !isQualitative(this.params().scorecard) || !!name?.includes('KPI'),
    zeroWeightMark: 'all',
    isHighlighted: ({ kpi, isChild, isInTheme }) => kpi.kpiId === this.view() && (!isChild || isInTheme),
  }));
  /** The KPI whose actions are shown. */
  protected readonly view = linkedSignal({ source: this.selectedIndex, computation: (): number | undefined => undefined });
  protected readonly actionsFor = actionsFor;

  /** The children in a perspective's own list have the plain words, whatever the edition. */
  protected labelOf(action: CascadeAction, { isChild, isInTheme }: KpiRow) {
    return isChild && !isInTheme ? this.texts.t(actionLabels[action]) : this.texts.tv(actionLabels[action]);
  }

  protected viewKPI({ kpiId }: Kpi) {
    this.view.update(open => (open === kpiId ? undefined : kpiId));
  }

  protected badgesOf(kpi: Kpi) {
    return kpi.isGroupKpi ? [] : badgesOf(kpi, this.kpis().find(({ childKpiList }) => childKpiList?.includes(kpi)) ?? kpi);
  }

  protected updateKpi(kpiId: number, cascadeType: CascadeAction) {
    const { scorecardId, scorecard } = this.params();
    const scaleId = chosenId(this.subordinateScaleId());
    return this.kpiActions.open(async () => {
      const kpi = await this.goalSettingProvider.loadKpiDetails(scorecardId, kpiId, cascadeType, scaleId);
      await this.navigator.push('UpdateKpi', { kpi, scorecard, cascadeType, scorecardId, kpiId, showTypeDropDown: false });
    });
  }
}
