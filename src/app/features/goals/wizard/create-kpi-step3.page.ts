import { Component, inject } from '@angular/core';
import { StepIndicator } from '@ui/forms/step-indicator';
import { pageParts } from '@ui/page/page-parts';
import { periodFields } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { CreateButtons } from './create-buttons';
import { DataStore } from './data-store';

/** How often a new KPI is measured, and each period's part of its target. */
@Component({
  selector: 'create-kpi-step3',
  imports: [pageParts, CreateButtons, KpiFields, StepIndicator],
  template: `
    <page-header [title]="(form.context.isChildKPI ? 'childKPI' : 'myKPI') | tv" />
    <ion-content>
      <div class="page">
        <step-indicator label="kpiStepPeriods" [step]="3" [of]="3" />
        <kpi-fields [form]="form" [cards]="cards" />
      </div>
    </ion-content>
    <page-footer>
      <create-buttons [form]="form" [allowsZero]="!isWeightageMandatory" />
    </page-footer>
  `,
})
export class CreateKPIStep3 {
  protected readonly form = inject(DataStore).step1Data!;
  protected readonly cards = [periodFields];
  protected readonly isWeightageMandatory = Number(this.form.context.scorecard.minWeightageMandatory) === 1;
}
