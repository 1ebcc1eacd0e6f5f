import { Component, computed, effect, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { isQualitative, type CascadeType, type Scorecard } from '@core/records/scorecard';
import { accepted } from '@core/server/failure';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { CascadeAction, KpiSkeleton, ResetQuestion } from '../goal.records';
import { checkUpdateKpiValid } from '../kpi-form/checks.rules';
import { type Field, periodFields } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { type KpiForm, kpiFormOpener } from '../kpi-form/kpi-form';
import { constructUpdateKpiPayload, overStored, type CascadeIds } from '../kpi-form/payloads.rules';

interface UpdateKpiParams extends CascadeIds {
  kpi: KpiSkeleton;
  scorecard: Scorecard;
  /** The KPI is a supervisor's, and is taken over in this way. */
  cascadeType?: CascadeAction | null;
  isChildKPI?: boolean;
  showTypeDropDown?: boolean;
  isApprover?: boolean;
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
        <button class="button outline grow" type="button" (click)="leave()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" [disabled]="leave.isSending() || form().isWaiting()" (click)="save()">
          {{ 'save' | t }}
        </button>
      </div>
    </page-footer>
  `,
})
export class UpdateKpi {
  readonly params = input.required<UpdateKpiParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly openForm = kpiFormOpener();
  protected readonly leave = leaver();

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

  constructor() {
    effect(() => this.form().keepAs(`KPI ${this.params().kpi.kpiId} ${this.params().cascadeType ?? ''}`));
  }

  protected async save() {
    const form = this.form();
    if (!form.passes(checkUpdateKpiValid) || !(await form.isValidWeightage({ allowsZero: true }))) return;
    const { cascadeType } = this.params();
    await (cascadeType ? this.cascade(cascadeType, form) : this.update(form));
  }

  private cascade(type: CascadeAction, { draft, context }: KpiForm) {
    const payload = constructUpdateKpiPayload(draft(), context, this.params());
    const send = () => this.goalSettingProvider.cascadeKpiFromSupervisor(type, payload, context.scorecard);
    return this.leave.after(send, {}, { to: 'UpdateScorecardPage' });
  }

  /** The server may ask back, also more than once, what becomes of the KPIs that others took from this one. */
  private async update(form: KpiForm, resetType?: string): Promise<void> {
    const change = overStored(form.draft(), form.context, constructUpdateKpiPayload);
    const { kpi, isApprover } = this.params();
    let question: ResetQuestion | undefined;
    await this.leave.after(async () => {
      const answer = await this.goalSettingProvider.updateKpi(
        kpi.kpiId!,
        stored => ({ ...change(stored), ...(resetType && { resetType }) }),
        isApprover,
      );
      if (answer && accepted(answer)) return true;
      question = this.questionIn(answer);
      return false;
    });
    const choice = question && (await this.ask(question));
    if (choice) await this.update(form, choice);
  }

  /** Any other no is told. */
  private questionIn(answer: { data?: ResetQuestion[]; errorMessage?: string } | null): ResetQuestion | undefined {
    const message = answer?.errorMessage ?? 'pleaseTryAfterSometime';
    if (!answer?.data) return void this.reusableUtils.showResponseErrorToast(message);
    const [question] = answer.data;
    return question?.status === 'CONFIRMATION_POPUP' ? question : void this.reusableUtils.showToastWithOk(message);
  }

  private ask({ dataList, value }: ResetQuestion) {
    const { cascadeType } = this.params().kpi;
    const question = { choiceList: dataList ?? [], cascadeType: cascadeType && actions[cascadeType], count: value };
    return this.navigator.openModal('ResetShowPopup', question, { sheet: true });
  }
}
