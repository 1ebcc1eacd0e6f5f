import { Component, computed, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { isQualitative, type Kpi, type Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { CascadeAction, PushProgram } from '../goal.records';
import { checkPushKpiValid } from '../kpi-form/checks.rules';
import { type Field, periodFields } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { kpiFormOpener, type KpiForm } from '../kpi-form/kpi-form';
import { constructPushKpiPayload } from '../kpi-form/payloads.rules';

interface PushKpiStepTwoParams {
  kpiDetails: Kpi;
  /** The supervisor's. */
  scorecard: Scorecard;
  /** Those of the recipients. */
  scorecardIds: number[];
  cascadeType: CascadeAction;
  programId: number;
  selectedProgarmData: PushProgram;
}

/** In ms: from one attempt to the next, after a "No", and until the success is told on the page below. */
const pauses = { attempt: 3000, declined: 2000, success: 2000 };
const wait = (time: number) => new Promise<void>(resolve => setTimeout(resolve, time));

/** The KPI as the recipients will have it, and its way to all of them at once. */
@Component({
  selector: 'push-kpi-step-two',
  imports: [pageParts, KpiFields],
  templateUrl: './push-kpi-step-two.page.html',
})
export class PushKpiStepTwo {
  readonly params = input.required<PushKpiStepTwoParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly openForm = kpiFormOpener();
  protected readonly leave = leaver();

  protected readonly form = latest(this.params, params => this.loadKpiData(params));
  protected readonly cards: Field[][] = [
    ['zeroWeightage'],
    ['name', 'description', 'weightage', 'perspective'],
    ['originalTarget', 'unit', 'target', 'basisOfScoring'],
    ['scale', 'ruler'],
    periodFields,
  ];
  /** The KPI is on another scale than the one that was chosen for the recipients. */
  protected readonly canAutoFillScaleValue = computed(() => {
    const { scorecard, selectedProgarmData } = this.params();
    const [chosen, own] = [selectedProgarmData.masterScaleId, this.form.value()?.draft().masterScaleId];
    return !isQualitative(scorecard) && !!chosen && !!own && !isSame(chosen, own);
  });
  protected readonly postDisabled = signal(false);

  protected async pushKPI(form: KpiForm) {
    if (this.postDisabled()) return;
    this.postDisabled.set(true);
    const pause = wait(pauses.attempt);
    try {
      if (form.passes(checkPushKpiValid)) await this.confirmPush(form);
    } finally {
      void pause.then(() => this.postDisabled.set(false));
    }
  }

  private async confirmPush({ draft, context }: KpiForm) {
    const question = { title: this.texts.tv('pushKPI'), message: 'delete', no: 'No', yes: 'Yes' };
    if (!(await this.reusableUtils.confirm(question))) return wait(pauses.declined);

    const { kpiDetails, programId, scorecardIds, cascadeType: type } = this.params();
    const push = constructPushKpiPayload(draft(), context, {
      supervisorKpiId: kpiDetails.kpiId,
      programId,
      scorecardIds,
      type,
    });
    const send = async () => {
      await this.goalSettingProvider.pushKpi(push);
      void wait(pauses.success).then(() => this.reusableUtils.showToast(this.texts.tv('kpiPushSuccess')));
    };
    await this.leave.after(send, { tellHub: true }, { to: 'PushKpi' });
  }

  private async loadKpiData({ kpiDetails, scorecard, scorecardIds, cascadeType, selectedProgarmData }: PushKpiStepTwoParams) {
    const scaleId = selectedProgarmData.masterScaleId;
    const skeleton = await this.goalSettingProvider.loadKpiDetails(scorecardIds[0], kpiDetails.kpiId, cascadeType, scaleId);
    const form = this.openForm({ mode: 'push', scorecard, skeleton });
    if (skeleton.masterScaleId && form.kind() !== 'text') await form.chooseScale(skeleton.masterScaleId);
    form.keepAs(`push of KPI ${kpiDetails.kpiId} to ${scorecardIds.toSorted()}`);
    return form;
  }
}
