import { describe, expect, it } from 'vitest';
import type { Kpi } from '@core/records/scorecard';
import { actualKind, kpisOfFeedback } from './kpi-feedback.rules';

const kpi = (kpiId: number, ...childKpis: Kpi[]): Kpi => ({ kpiId, kpiName: '', childKpis });

describe('the KPIs that a feedback is shown with', () => {
  it.each<[string, Kpi[] | null, number[]]>([
    ['a KPI stands for itself', [kpi(1)], [1]],
    ['a group gives way to its children', [kpi(1, kpi(2), kpi(3))], [2, 3]],
    ['the last entry decides', [kpi(1, kpi(2)), kpi(4)], [1, 4]],
    ['no list', null, []],
  ])('%s', (_, list, ids) => expect(kpisOfFeedback(list).map(({ kpiId }) => kpiId)).toEqual(ids));
});

describe('the field for a colleague’s actual', () => {
  it.each<[Kpi['kpiType'], string, string]>([
    ['INITIATIVE', 'Text', 'date'],
    ['MEASURE', 'No Unit', 'text'],
    ['QUALITATIVE', 'Text', 'text'],
    ['MEASURE', 'text', 'number'],
    ['QUALITATIVE', 'Date', 'number'],
  ])('%s in %s: %s', (kpiType, uom, kind) => expect(actualKind({ kpiType, uom })).toBe(kind));
});
