import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { StepIndicator } from '@ui/forms/step-indicator';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { checkValidStep1, isWithinLimits } from '../kpi-form/checks.rules';
import { groupNamed, placeOf } from '../kpi-form/draft.rules';
import type { Field } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { kpiFormOpener, type KpiForm } from '../kpi-form/kpi-form';
import { CreateButtons } from './create-buttons';
import { DataStore } from './data-store';

interface CreateKpiParams {
  scorecard: Scorecard;
  threadGroupId?: number;
  update?: { isUpdate: boolean; kpiId: number | null };
  isChildKPI?: boolean;
  groupKpiId?: number;
  /** The page of the group lies below. It knows a new group by name only. */
  fromGroupKPI?: boolean;
  groupKpiName?: string;
  selectedPerspectiveId?: number | null;
}

const firstStep: Field[][] = [['zeroWeightage'], ['name', 'privacy', 'description', 'weightage']];
const wholeGoal: Field[][] = [
  ['zeroWeightage', 'perspective'],
  ['name', 'privacy', 'description', 'weightage'],
  ['unit', 'target', 'group'],
];

/** What a new KPI is called and what it weighs. For the goal of a qualitative program this is the whole form. */
@Component({
  selector: 'create-kpi-step1',
  imports: [pageParts, CreateButtons, KpiFields, MixpanelListener, StepIndicator],
  templateUrl: './create-kpi-step1.page.html',
})
export class CreateKPIStep1 {
  readonly params = input.required<CreateKpiParams>();

  private readonly dataStore = inject(DataStore);
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly openForm = kpiFormOpener();

  /** Each KPI that is added here has a form of its own. A moonshot is likely followed by another. */
  private readonly round = signal({ isZeroWeightageKpi: false });
  protected readonly form = latest(this.round, round => this.getKpiSkeleton(round));
  protected readonly isGoal = computed(() => isQualitative(this.params().scorecard));
  protected readonly cards = computed(() => (this.isGoal() ? wholeGoal : firstStep));

  constructor() {
    this.navigator.onBack(() => void this.leave({ with: this.params().fromGroupKPI ? ['GroupKPI'] : [] }));
    inject(DestroyRef).onDestroy(() => (this.dataStore.step1Data = undefined));
  }

  ionViewWillEnter() {
    if (!this.dataStore.addKPI) return;
    this.dataStore.addKPI = false;
    this.round.set({ isZeroWeightageKpi: !!this.form.value()?.draft().isZeroWeightageKpi });
  }

  protected async createKPIStep2(form: KpiForm) {
    if (!form.passes(checkValidStep1) || !(await this.weightageWarning(form))) return;
    this.dataStore.step1Data = form;
    await this.navigator.push('CreateKPIStep2');
  }

  private async weightageWarning({ draft, context: { scorecard } }: KpiForm) {
    if (draft().isZeroWeightageKpi || isWithinLimits(draft().weightage, scorecard)) return true;
    const message = this.texts.tv('invalidKpiWeightage', {
      min: scorecard.minWeightage ?? 0,
      max: scorecard.maxWeightage ?? 100,
    });
    return this.reusableUtils.confirm({ title: 'warning', message, yes: 'next' });
  }

  private async getKpiSkeleton(start: { isZeroWeightageKpi: boolean }): Promise<KpiForm> {
    const { scorecard, isChildKPI, groupKpiId, fromGroupKPI, groupKpiName, selectedPerspectiveId } = this.params();
    const skeleton = await this.goalSettingProvider.getKpiSkeleton(scorecard.scorecardId, groupKpiId);
    const form = this.openForm({ mode: 'create', scorecard, skeleton, isChildKPI });
    const named = fromGroupKPI ? groupNamed(skeleton, groupKpiName) : undefined;
    const place = fromGroupKPI && placeOf(form.draft(), selectedPerspectiveId);
    form.set({ ...start, ...place, groupId: groupKpiId ?? named?.id });
    // The first unit is a choice like any other, with all that follows from it.
    const [unit] = skeleton.uomList ?? [];
    if (unit) await form.chooseUnit(unit.name);
    form.keepAs(`new KPI ${scorecard.scorecardId} ${groupKpiId ?? groupKpiName ?? ''}`);
    return form;
  }
}
