import { describe, expect, it } from 'vitest';
import type { DashboardMeta } from '../data/dashboard.records';
import { getModifiedDashboards, isMostlyEmpty, type Refresh, sectionsToFetch } from './sync.rules';

const listed: DashboardMeta = {
  id: 1,
  name: 'Sales',
  dataVersion: 20240331,
  metaDataVersion: 5,
  sections: [{ id: 1 }, { id: 2 }],
};
const stored = { ...listed, sectionCount: 2 };

describe('a stored dashboard', () => {
  it.each<[string, Partial<DashboardMeta>, Partial<DashboardMeta>, boolean]>([
    ['that is the same', {}, {}, false],
    ['with the same day in another form', {}, { dataVersion: Date.UTC(2024, 2, 31, 12) }, false],
    ['with newer data', {}, { dataVersion: 20240401 }, true],
    ['with a newer design', {}, { metaDataVersion: 6 }, true],
    ['without a version of its own', { metaDataVersion: undefined }, {}, true],
    ['of which the server has no version', {}, { metaDataVersion: undefined, dataVersion: 20240401 }, false],
    ['with a section less', { sectionCount: 1 }, {}, true],
    ['whose load was cut off', { missing: [2] }, {}, true],
  ])('%s', (_, here, there, isFetched) =>
    expect(getModifiedDashboards([{ ...stored, ...here }], [{ ...listed, ...there }]).update.length > 0).toBe(isFetched),
  );

  it.each<[Refresh | undefined, number[][]]>([
    [undefined, [[3], [], [2]]],
    ['all', [[3], [1], [2]]],
    [1, [[], [1], []]],
  ])('among others, refreshing %s', (refresh, expected) => {
    const changes = getModifiedDashboards([stored, { ...stored, id: 2 }], [listed, { ...listed, id: 3 }], refresh);
    expect([changes.insert.map(({ id }) => id), changes.update.map(({ id }) => id), changes.delete]).toEqual(expected);
  });

  it('of which a section has not arrived gets only that, as long as it is the same dashboard', () => {
    const copy = { ...stored, missing: [2] };
    const newer = { ...listed, dataVersion: 20240401 };
    expect([listed, newer].map(dashboard => sectionsToFetch(dashboard, copy))).toEqual([[2], [1, 2]]);
  });

  it('is fetched again when half of it has no data', () => {
    const withEmpty = (count: number) =>
      [0, 1, 2, 3, 4].map(id => ({ id, content: { success: id >= count, response: { success: true } } }));
    expect([withEmpty(2), withEmpty(3), []].map(isMostlyEmpty)).toEqual([false, true, true]);
  });
});
