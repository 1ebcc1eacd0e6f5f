import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { informationCircleOutline } from 'ionicons/icons';
import { GoalSettingProvider } from '@core/clients/goal-setting.provider';
import { today } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { hubChanges } from '@core/navigation/hub-changes';
import { closer, Navigator } from '@core/navigation/navigator';
import type { Kpi, Scorecard, ScorecardPerspective } from '@core/records/scorecard';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { type DocumentChange, KpiDocument } from '@ui/kpi/kpi-document';
import { KpiScore } from '@ui/kpi/kpi-score';
import { KpiValue } from '@ui/kpi/kpi-value';
import { getKpiMeta, targetTypes } from '@ui/kpi/kpi.rules';
import { TargetTypeField } from '@ui/kpi/target-type-field';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { actualPayload, entryKey, lacksDocument, savedValue, valueProblem } from './actual.rules';

addIcons({ informationCircleOutline });

interface ActualParams {
  kpi: Kpi;
  group: ScorecardPerspective;
  scorecard: Scorecard;
  /** Name of the period. */
  period?: string;
  /** Keeps what is typed until it is saved, also when the modal is closed in between. */
  scores: Map<string, string>;
}

/** The actual of one KPI in one period, with the document that backs it. */
@Component({
  selector: 'update-performance-kpi-modal',
  imports: [pageParts, KpiDocument, KpiScore, KpiValue, Markup, ProgressBar, TargetTypeField],
  templateUrl: './actual.modal.html',
})
export class UpdatePerformanceDetailsKPIModal {
  readonly params = input.required<ActualParams>();
  readonly closeWith = closer();

  private readonly tellHub = hubChanges();
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  protected readonly value = linkedSignal(() => {
    const { kpi, scorecard, scores } = this.params();
    return scores.get(entryKey(kpi)) ?? savedValue(kpi, scorecard);
  });
  protected readonly document = signal<DocumentChange>('kept');
  protected readonly targetType = linkedSignal({
    source: this.params,
    computation: ({ kpi }) => kpi.kpiYTDActualType || targetTypes(this.session.employee()).usual,
  });
  protected readonly problem = signal<string | undefined>(undefined);

  protected readonly meta = computed(() => plainText(getKpiMeta(this.params().kpi, key => this.texts.tv(key))));
  protected readonly limits = computed(() => {
    const { tdp, decimalPref, startDate, endDate } = this.params().scorecard;
    return { places: decimalPref ?? tdp, from: startDate, until: endDate };
  });

  protected type(value: string) {
    const { kpi, scores } = this.params();
    scores.set(entryKey(kpi), value);
    this.value.set(value);
    this.problem.set(undefined);
  }

  protected async saveScore() {
    const { kpi, scorecard, scores } = this.params();
    const entry = { value: this.value(), document: this.document(), targetType: this.targetType() };
    this.problem.set(valueProblem(kpi, entry.value, scorecard, today()));
    if (this.problem()) return;
    if (lacksDocument(kpi, entry.document, scorecard)) return this.reusableUtils.showToastWithOk('pleaseAttachFile');

    await this.reusableUtils.during(async () => {
      await this.goalSettingProvider.updateKpiScore(actualPayload(kpi, entry, scorecard));
      scores.delete(entryKey(kpi));
      this.tellHub();
      await this.closeWith();
    });
  }

  protected openKpiModal() {
    const { kpi, group, scorecard } = this.params();
    if (this.network.checkInternetConnection())
      void this.navigator.push('AboutKpi', { kpi: kpi.kpiId, persName: group.name, scorecard });
  }
}
