import { Component, computed, inject, input, output } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { isQualitative } from '@core/records/scorecard';
import { Texts, VariantTextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { GoalSettingProvider } from '../goal-setting.provider';
import { checkValid } from '../kpi-form/checks.rules';
import type { KpiForm } from '../kpi-form/kpi-form';
import { constructCreateKpiPayload } from '../kpi-form/payloads.rules';
import { DataStore } from './data-store';

/** Creates the KPI, from whichever step: for good, or to go on with the next one. */
@Component({
  selector: 'create-buttons',
  imports: [MixpanelListener, VariantTextPipe],
  host: { class: 'line' },
  template: `
    <button
      class="button outline grow"
      type="button"
      sends
      mixpanellistener
      [attr.name]="isGoal() ? 'Create_KPI' : null"
      [disabled]="form().isWaiting()"
      (click)="saveKPI(true)"
    >
      {{ (isKra() ? 'addMoreKRAs' : 'addMoreKPIs') | tv }}
    </button>
    <button
      class="button grow"
      type="button"
      sends
      mixpanellistener
      name="Create_KPI"
      [class.outline]="!isLastStep()"
      [disabled]="form().isWaiting()"
      (click)="saveKPI(false)"
    >
      {{ (isKra() ? 'createChildKPI' : 'createKPI') | tv }}
    </button>
  `,
})
export class CreateButtons {
  readonly form = input.required<KpiForm>();
  readonly isLastStep = input(true);
  /** A weightage of zero is asked about instead of refused. */
  readonly allowsZero = input(false);
  /** For the first step, which stays in front. */
  readonly addMore = output();

  private readonly dataStore = inject(DataStore);
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly isGoal = computed(() => isQualitative(this.form().context.scorecard));
  protected readonly isKra = computed(() => this.isGoal() && this.form().context.isChildKPI);

  protected async saveKPI(addMore: boolean) {
    const form = this.form();
    if (!form.passes(checkValid) || !(await form.isValidWeightage({ allowsZero: this.allowsZero() }))) return;
    const create = async () => {
      await this.goalSettingProvider.createKpi(constructCreateKpiPayload(form.draft(), form.context), form.context.scorecard);
      this.dataStore.addKPI = addMore;
      form.forget();
    };
    if (!addMore) return this.leave.after(create, {}, { to: 'UpdateScorecardPage' });
    const toast = this.texts.tv('kpiCreated');
    if (!this.isGoal()) return this.leave.after(create, { toast }, { to: 'CreateKPIStep1' });
    // The only step of a goal is also the first of the next.
    await this.reusableUtils.during(create);
    this.reusableUtils.showToast(toast);
    this.addMore.emit();
  }
}
