import { Component, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { KpiSkeleton } from '../goal.records';
import { checkGroupKpiValid } from '../kpi-form/checks.rules';
import type { Field } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { kpiFormOpener, type KpiForm } from '../kpi-form/kpi-form';
import { constructGroupKpiPayload, overStored } from '../kpi-form/payloads.rules';

interface GroupKpiParams {
  scorecard: Scorecard;
  /** The group is there already: `kpi` is its record. */
  update: boolean;
  kpiId?: number;
  kpi?: KpiSkeleton;
}

/** Creates or changes a KPI that holds others. */
@Component({
  selector: 'page-groupKpi',
  imports: [pageParts, KpiFields],
  template: `
    <page-header [title]="'groupKPI' | tv" />
    <ion-content>
      <div class="page">
        <list-state [state]="form.state()" (retry)="form.reload()" />
        @if (form.value(); as form) {
          <kpi-fields [form]="form" [cards]="cards" />
        }
      </div>
    </ion-content>
    @if (form.value(); as form) {
      <page-footer>
        <div class="line">
          <button class="button outline grow" type="button" sends [disabled]="leave.isSending()" (click)="saveKPI(form, true)">
            {{ 'addChildKPI' | tv }}
          </button>
          <button class="button grow" type="button" [disabled]="leave.isSending()" (click)="saveKPI(form, false)">
            {{ 'save' | t }}
          </button>
        </div>
      </page-footer>
    }
  `,
})
export class GroupKPI {
  readonly params = input.required<GroupKpiParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly openForm = kpiFormOpener();

  protected readonly form = latest(this.params, params => this.getSkeleton(params));
  protected readonly cards: Field[][] = [
    ['name', 'description', 'weightage'],
    ['perspective', 'supporting'],
  ];
  protected readonly leave = leaver();

  protected async saveKPI(form: KpiForm, addChild: boolean) {
    if (!form.passes(checkGroupKpiValid) || !(await form.isValidWeightage())) return;
    const toast = this.texts.tv('kpiCreated');
    if (!addChild) return this.leave.after(() => this.finalSubmit(form), { toast });
    const groupKpiName = await this.reusableUtils.during(() => this.finalSubmit(form));
    this.reusableUtils.showToast(toast);
    await this.addChildKPIs(groupKpiName, form);
  }

  /** Gives the name under which the server knows the group. */
  private async finalSubmit(form: KpiForm): Promise<string> {
    const { draft, context } = form;
    const { scorecard, update, kpiId } = this.params();
    const change = overStored(draft(), context, constructGroupKpiPayload);
    const name =
      update && kpiId
        ? (await this.goalSettingProvider.updateGroupKpi(scorecard.scorecardId, kpiId, change)).data?.kpiName
        : await this.goalSettingProvider.saveGroupKpi(constructGroupKpiPayload(draft(), context), scorecard);
    form.forget();
    return name ?? draft().kpiName;
  }

  private addChildKPIs(groupKpiName: string, { draft }: KpiForm) {
    return this.navigator.push('CreateKPIStep1', {
      update: { isUpdate: false, kpiId: null },
      scorecard: this.params().scorecard,
      groupKpiId: this.params().kpiId,
      groupKpiName,
      selectedPerspectiveId: draft().strategyId,
      fromGroupKPI: true,
      isChildKPI: true,
    });
  }

  private async getSkeleton({ scorecard, update, kpi, kpiId }: GroupKpiParams) {
    const skeleton = update && kpi ? kpi : await this.goalSettingProvider.getGroupKpiSkeleton(scorecard.scorecardId);
    const form = this.openForm({ mode: 'group', scorecard, skeleton });
    form.keepAs(`group of KPIs ${scorecard.scorecardId} ${kpiId ?? ''}`);
    return form;
  }
}
