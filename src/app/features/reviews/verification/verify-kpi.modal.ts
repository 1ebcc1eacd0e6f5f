import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { type KpiParams, ReviewKpiForm } from '../kit/kpi/review-kpi-form';
import type { ReviewKpi } from '../review.records';

/** The verifier's change and comment for one KPI. Closes with the KPI once saved. */
@Component({
  selector: 'performance-verify-kpi-modal',
  imports: [ReviewKpiForm],
  template: '<review-kpi-form writer="verifier" [params]="params()" [closeWith]="closeWith" />',
})
export class PerformanceVerifyKPIModal {
  readonly params = input.required<KpiParams>();
  readonly closeWith = closer<ReviewKpi>();
}
