import { Injectable } from '@angular/core';
import type { KpiForm } from '../kpi-form/kpi-form';

/** What the steps of the wizard hand each other. All three work on the one form that the first has opened. */
@Injectable({ providedIn: 'root' })
export class DataStore {
  step1Data?: KpiForm;
  /** A KPI has just been created, and the user wants to add another. */
  addKPI = false;
}
