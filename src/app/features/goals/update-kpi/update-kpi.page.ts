import { Component, computed, inject, input, signal } from '@angular/core';
import { GoalSettingProvider } from '@core/clients/goal-setting.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { KpiBody, KpiSkeleton } from '@core/records/kpi-skeleton';
import { isQualitative, type CascadeAction, type CascadeType, type Scorecard } from '@core/records/scorecard';
import { accepted } from '@core/server/failure';
import { pageParts } from '@ui/page/page-parts';
import { checkUpdateKpiValid } from '../kpi-form/checks.rules';
import { type Field, periodFields } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { kpiFormOpener } from '../kpi-form/kpi-form';
import { constructUpdateKpiPayload, type CascadeIds } from '../kpi-form/payloads.rules';

interface UpdateKpiParams extends CascadeIds {
  kpi: KpiSkeleton;
  scorecard: Scorecard;
  /** The KPI is a supervisor's, and is taken over in this way. */
  cascadeType?: CascadeAction | null;
  isChildKPI?: boolean;
  showTypeDropDown?: boolean;
}

const resetWarnings: Partial<Record<CascadeType, string>> = { Owned: 'warningOwnedKPI', Shared: 'warningSharedKPI' };
const actions: Partial<Record<CascadeType, CascadeAction>> = { Owned: 'OWN', Shared: 'SHARE', Supporting: 'SUPPORT' };

/** Changes a KPI of a scorecard, or takes over one of a supervisor. */
@Component({
  selector: 'update-kpi',
  imports: [pageParts, KpiFields],
  template: `
    <page-header [title]="title() | tv" />
    <ion-content>
      <div class="page">
        @if (warning(); as warning) {
          <p class="note" role="status">{{ warning | tv }}</p>
        }
        <kpi-fields [form]="form()" [cards]="cards" />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="navigator.pop()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" [disabled]="saveDisabled() || form().isWaiting()" (click)="save()">
          {{ 'save' | t }}
        </button>
      </div>
    </page-footer>
  `,
})
export class UpdateKpi {
  readonly params = input.required<UpdateKpiParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly openForm = kpiFormOpener();
  protected readonly navigator = inject(Navigator);

  protected readonly form = computed(() => this.openForm({ ...this.params(), mode: 'update', skeleton: this.params().kpi }));
  protected readonly cards: Field[][] = [
    ['zeroWeightage', 'perspective', 'supporting'],
    ['name', 'privacy', 'description', 'weightage', 'group'],
    ['unit', 'target', 'basisOfScoring'],
    ['scale', 'ruler'],
    ['link'],
    periodFields,
  ];
  protected readonly title = computed(() =>
    this.params().isChildKPI && isQualitative(this.params().scorecard) ? 'updateKRA' : 'updateKPI',
  );
  protected readonly warning = computed(() => {
    const { isReset, cascadeType } = this.params().kpi;
    return isReset && cascadeType && resetWarnings[cascadeType];
  });
  protected readonly saveDisabled = signal(false);

  protected async save() {
    const form = this.form();
    if (this.saveDisabled() || !form.passes(checkUpdateKpiValid)) return;
    this.saveDisabled.set(true);
    try {
      if (!(await form.isValidWeightage({ allowsZero: true }))) return;
      const { cascadeType } = this.params();
      const payload = constructUpdateKpiPayload(form.draft(), form.context, this.params());
      await (cascadeType ? this.cascade(cascadeType, payload) : this.update(payload));
    } finally {
      this.saveDisabled.set(false);
    }
  }

  private async cascade(type: CascadeAction, payload: KpiBody) {
    await this.reusableUtils.during(() => this.goalSettingProvider.cascadeKpiFromSupervisor(type, payload));
    await this.navigator.popToOrSecond('UpdateScorecardPage');
  }

  /** The server may ask back, also more than once, what becomes of the KPIs that others took from this one. */
  private async update(payload: KpiBody): Promise<void> {
    const answer = await this.reusableUtils.during(() => this.goalSettingProvider.updateKpi(payload));
    if (answer && accepted(answer)) return void (await this.navigator.pop());

    const message = answer?.errorMessage ?? 'pleaseTryAfterSometime';
    if (!answer?.data) return this.reusableUtils.showResponseErrorToast(message);
    const { status, dataList, value } = answer.data[0] ?? {};
    if (status !== 'CONFIRMATION_POPUP') return this.reusableUtils.showToastWithOk(message);

    const { cascadeType } = this.params().kpi;
    const question = { choiceList: dataList ?? [], cascadeType: cascadeType && actions[cascadeType], count: value };
    const resetType = await this.navigator.openModal('ResetShowPopup', question, { sheet: true });
    if (resetType) await this.update({ ...payload, resetType });
  }
}
