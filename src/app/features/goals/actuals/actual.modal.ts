import {
  Component,
  computed,
  inject,
  Injector,
  input,
  type OnInit,
  runInInjectionContext,
  signal,
  type WritableSignal,
} from '@angular/core';
import { addIcons } from '@core/ionic';
import { informationCircleOutline } from 'ionicons/icons';
import { today } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer, Navigator } from '@core/navigation/navigator';
import type { Kpi, PeriodOption, Scorecard, ScorecardPerspective, TargetType } from '@core/records/scorecard';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { showNumber } from '@core/values/typed-numbers';
import { Drafts } from '@ui/forms/drafts';
import { type DocumentChange, KpiDocument } from '@ui/kpi/kpi-document';
import { KpiScore } from '@ui/kpi/kpi-score';
import { KpiValue } from '@ui/kpi/kpi-value';
import { getKpiMeta, targetTypes } from '@ui/kpi/kpi.rules';
import { TargetTypeField } from '@ui/kpi/target-type-field';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { GoalSettingProvider } from '../goal-setting.provider';
import {
  actualPayload,
  type Entry,
  entryKey,
  lacksDocument,
  savedValue,
  scorecardPeriod,
  type TypedScores,
  valueProblem,
} from './actual.rules';

addIcons({ informationCircleOutline });

interface ActualParams {
  kpi: Kpi;
  group: ScorecardPerspective;
  scorecard: Scorecard;
  period: PeriodOption;
  /** Keeps what is typed until it is saved, also when the modal is closed in between. */
  scores: WritableSignal<TypedScores>;
}

/** The actual of one KPI in one period, with the document that backs it. */
@Component({
  selector: 'update-performance-kpi-modal',
  imports: [pageParts, KpiDocument, KpiScore, KpiValue, Markup, ProgressBar, TargetTypeField],
  templateUrl: './actual.modal.html',
})
export class UpdatePerformanceDetailsKPIModal implements OnInit {
  readonly params = input.required<ActualParams>();
  /** With what was saved. */
  readonly closeWith = closer<string>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly injector = inject(Injector);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  private readonly period = computed(() => scorecardPeriod(this.params().scorecard, this.params().period.key));
  protected readonly kpi = freshRecord(
    () => this.params().kpi,
    ({ kpiId }) => this.goalSettingProvider.getApplicableKpi(this.period(), kpiId),
  ).value;
  protected readonly document = signal<DocumentChange>('kept');
  protected readonly chosenType = signal<TargetType | undefined>(undefined);
  protected readonly entry = computed(() => this.entryOf(this.kpi()));
  protected readonly problem = signal<string | undefined>(undefined);

  protected readonly meta = computed(() => plainText(getKpiMeta(this.kpi(), key => this.texts.tv(key))));
  protected readonly before = computed(() => {
    const { prevScore = 0 } = this.kpi();
    return prevScore > 0 ? showNumber(prevScore) : undefined;
  });
  protected readonly limits = computed(() => {
    const { tdp, decimalPref, startDate, endDate } = this.params().scorecard;
    return { places: decimalPref ?? tdp, from: startDate, until: endDate };
  });

  ngOnInit() {
    const { kpi, scorecard, scores } = this.params();
    const name = () => `actual ${scorecard.scorecardId} ${entryKey(kpi)}`;
    const stored = () => ({ ...scores(), [entryKey(kpi)]: savedValue(kpi, scorecard) });
    // The system may end the app while a document is chosen.
    runInInjectionContext(this.injector, () => inject(Drafts).keep(name, scores, stored));
  }

  protected type(value: string) {
    const { kpi, scores } = this.params();
    scores.update(typed => ({ ...typed, [entryKey(kpi)]: value }));
    this.problem.set(undefined);
  }

  protected async saveScore() {
    const [kpi, { value, document }, { scorecard }] = [this.kpi(), this.entry(), this.params()];
    this.problem.set(valueProblem(kpi, value, scorecard, today()));
    if (this.problem()) return;
    if (lacksDocument(kpi, document, scorecard)) return this.reusableUtils.showToastWithOk('pleaseAttachFile');

    const change = (stored: Kpi) => {
      const entry = this.entryOf(stored);
      return actualPayload(stored, { ...entry, value: entry.value || value }, scorecard);
    };
    const send = () => this.goalSettingProvider.updateKpiScore(this.period(), kpi.kpiId, change);
    await this.closeWith.after(send, { tellHub: true, toast: 'actualSaved', values: { name: plainText(kpi.kpiName) } }, value);
  }

  protected openKpiModal() {
    const { kpi, group, scorecard } = this.params();
    if (this.network.checkInternetConnection())
      void this.navigator.push('AboutKpi', { kpi: kpi.kpiId, persName: group.name, scorecard });
  }

  /** What the user has not touched is as it is stored. */
  private entryOf(kpi: Kpi): Entry {
    const { scorecard, scores } = this.params();
    return {
      value: scores()[entryKey(kpi)] ?? savedValue(kpi, scorecard),
      document: this.document(),
      targetType: this.chosenType() ?? (kpi.kpiYTDActualType || targetTypes(this.session.employee()).usual),
    };
  }
}
