/*
 * Walks through the three steps of the KPI wizard. Each Next is followed by a wait for a field of
 * the coming step, so that filling does not start on the one being left, and the end is a wait for
 * the new row in the list.
 */
import { expect, type TestApp } from '../app';
import { kpiRow } from './goal-sheets';
import { button } from './steps';

/**
 * A label may also name elements that are no form controls, so the match is narrowed to those that
 * can be filled.
 */
export const field = (app: TestApp, label: string | RegExp) =>
  app.front.getByLabel(label).and(app.page.locator('input, select, textarea'));

/** From the scorecard page to the second step of the wizard. */
export async function beginKpi(app: TestApp, name: string, weightage: string) {
  await button(app, 'New KPI').click();
  await nameKpi(app, name, weightage);
}

export async function nameKpi(app: TestApp, name: string, weightage: string) {
  await field(app, 'KPI name').fill(name);
  await field(app, /Weightage/).fill(weightage);
  await button(app, 'Next').click();
  await expect(field(app, 'Unit')).toBeVisible();
}

/** From the scorecard page through all three steps, and back. */
export async function createKpi(
  app: TestApp,
  kpi: { name: string; weightage: number | string; target: number | string; perspective?: string },
) {
  await beginKpi(app, kpi.name, String(kpi.weightage));
  if (kpi.perspective) await field(app, 'Primary perspective').selectOption({ label: kpi.perspective });
  // Anchored at the start, so a label with the word further on does not match.
  await field(app, /^\s*Target/).fill(String(kpi.target));
  await button(app, 'Next').click();
  await expect(field(app, 'How often')).toBeVisible();
  await button(app, 'Create KPI').click();
  await expect(kpiRow(app, kpi.name)).toBeVisible();
}
