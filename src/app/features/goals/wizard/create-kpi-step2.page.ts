import { Component, computed, inject } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { StepIndicator } from '@ui/forms/step-indicator';
import { pageParts } from '@ui/page/page-parts';
import { checkValid } from '../kpi-form/checks.rules';
import { type Field, periodFields } from '../kpi-form/fields.rules';
import { KpiFields } from '../kpi-form/kpi-fields';
import { CreateButtons } from './create-buttons';
import { DataStore } from './data-store';

/** Where a new KPI stands, what it measures and how that is scored. Only a number needs a third step. */
@Component({
  selector: 'create-kpi-step2',
  imports: [pageParts, CreateButtons, KpiFields, MixpanelListener, StepIndicator],
  template: `
    <page-header [title]="(form.context.isChildKPI ? 'childKPI' : 'myKPI') | tv" />
    <ion-content>
      <div class="page">
        <step-indicator label="kpiStepTarget" [step]="2" [of]="isLastStep() ? 2 : 3" />
        <kpi-fields [form]="form" [cards]="cards" />
      </div>
    </ion-content>
    <page-footer>
      <create-buttons [form]="form" [isLastStep]="isLastStep()" />
      @if (hasNextStep()) {
        <button
          class="button"
          type="button"
          sends
          mixpanellistener
          name="Complete_My_KPI_Step_2"
          [class.clear]="isLastStep()"
          [disabled]="form.isWaiting()"
          (click)="createKPIStep3()"
        >
          {{ 'continue' | t }}
        </button>
      }
    </page-footer>
  `,
})
export class CreateKPIStep2 {
  private readonly navigator = inject(Navigator);

  protected readonly form = inject(DataStore).step1Data!;
  protected readonly hasNextStep = computed(() => periodFields.some(field => this.form.fields()[field] !== 'hidden'));
  protected readonly isLastStep = computed(() => this.form.kind() !== 'number' || !this.hasNextStep());
  protected readonly cards: Field[][] = [
    ['perspective', 'supporting', 'group'],
    ['unit', 'target', 'basisOfScoring'],
    ['scale', 'ruler'],
  ];

  protected async createKPIStep3() {
    if (this.form.passes(checkValid)) await this.navigator.push('CreateKPIStep3');
  }
}
