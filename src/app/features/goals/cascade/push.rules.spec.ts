import type { Kpi } from '@core/records/scorecard';
import { badgesOf, offeredActions, stillOffered, withRecipients } from './push.rules';

describe('handing a KPI down', () => {
  it.each([
    [{}, [{}], ['SUPPORT']],
    [{}, [{ canOwn: true }], ['OWN', 'SUPPORT']],
    [{}, [{ canOwn: true }, { canShare: true }], ['OWN', 'SHARE', 'SUPPORT']],
    [{ uom: 'Date' }, [{ canOwn: true, canShare: true }], ['SUPPORT']],
    [{ kpiType: 'INITIATIVE' as const }, [{ canShare: true }], ['SUPPORT']],
  ])('%j to %j: %j', (kpi, people, offered) => expect(offeredActions(kpi, people)).toEqual(offered));

  it('namesakes are two people, and nobody is chosen twice', () => {
    const [one, other] = [1, 2].map(id => ({ employeeId: id, scorecardId: id, employeeName: 'Sam Lee' }));
    expect(withRecipients([other], [one, { ...other }])).toEqual([other, one]);
  });

  it('who was chosen stays so with the rights of the last answer, unless they are gone', () => {
    const [one, other] = [1, 2].map(id => ({ employeeId: id, scorecardId: id, employeeName: '', canShare: true }));
    expect(stillOffered([other, one], [{ ...one, canShare: false }])).toEqual([{ ...one, canShare: false }]);
  });

  it.each<[Partial<Kpi>, Kpi['kpiType'], string[]]>([
    [{ kpiOwnCount: 1, kpiShareCount: 3 }, 'MEASURE', ['Owned', 'Shared']],
    [{ kpiOwnCount: 2, kpiShareCount: 0 }, 'MEASURE', []],
    [{ kpiOwnCount: 1, kpiShareCount: 1 }, 'INITIATIVE', []],
  ])('badges of %j as %s', (counts, kpiType, badges) =>
    expect(badgesOf({ kpiId: 1, kpiName: '', ...counts }, { kpiType })).toEqual(badges),
  );
});
