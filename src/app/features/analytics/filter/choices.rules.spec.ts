import { describe, expect, it } from 'vitest';
import type { filterConfig, FilterLevel } from '../data/filter.records';
import { chainAt, checkIfLevelExists, problemOf, selectLevel, valuesRequest } from './choices.rules';
import { getDimSummary, getPeriodSummary } from './summary.rules';

const value = (key: string) => ({ key, name: key });
const at = (depth: number) => ({ entry: 0, depth });
/** Three linked levels with these choices, a letter each. */
const linked = (choices: string[], settings?: Partial<FilterLevel>): filterConfig => ({
  dimensions: [
    {
      multiple: true,
      levels: choices.map((keys, depth) => ({
        dimension: { id: 1, levelId: depth + 1, all_label: `L${depth + 1}`, ...settings },
        selected: [...keys].map(value),
      })),
    },
  ],
});
const choicesOf = (filter: filterConfig) => chainAt(filter, at(0)).map(({ chosen }) => chosen.map(({ key }) => key).join(''));

describe('linked levels', () => {
  it.each<[string, number, string, boolean, boolean, string[]]>([
    ['a tick adds', 0, 'c', true, true, ['abc', 'm', 'x']],
    ['but only once', 0, 'a', true, true, ['ab', 'm', 'x']],
    ['taking it away clears below', 0, 'a', false, true, ['b', '', '']],
    ['a radio replaces and clears below', 1, 'n', true, false, ['ab', 'n', '']],
  ])('%s', (_, depth, key, isTicked, multiSelect, expected) => {
    const before = linked(['ab', 'm', 'x'], { multiSelect });
    expect(choicesOf(selectLevel(before, at(depth), value(key), isTicked))).toEqual(expected);
    expect(choicesOf(before)).toEqual(['ab', 'm', 'x']);
  });

  it('begin anew with a radio on a level of its own', () => {
    const [groups] = linked(['ab', 'm', 'x']).dimensions!;
    const own = { dimension: { id: 9, levelId: 9, multiSelect: false, values: [value('p')] } };
    const chosen = selectLevel({ dimensions: [groups, own] }, { entry: 1, depth: 0 }, value('q'), true);
    expect(choicesOf(chosen)).toEqual(['', '', '']);
    expect(chosen.dimensions![1]).toMatchObject({ dimension: { values: [value('q')] } });
  });

  it('are narrowed by the choices above only', () => {
    const request = valuesRequest(linked(['ab', 'm', 'x']), at(1), { pageNo: 0 });
    expect(request.filter?.dimensionFilter).toEqual([{ level: { id: 1 }, values: ['a', 'b'] }]);
  });

  it('are summed up by their path, seven names each', () =>
    expect(getDimSummary(linked(['abcdefghi', '', 'x']))).toEqual([
      { label: 'L1', names: [...'abcdefg'] },
      { label: 'L1 > L3', names: ['x'] },
    ]));
});

describe('before applying', () => {
  it.each([
    [[1, 0], false],
    [[0, undefined], false],
    [[undefined, 0], true],
    [[null, 0], true],
    [[1, 1], true],
  ])('levels with enable_all %j and no choice pass: %s', (flags, passes) =>
    expect(
      checkIfLevelExists({ dimensions: flags.map((enable_all, id) => ({ dimension: { id, levelId: id, enable_all } })) }),
    ).toBe(passes),
  );

  it('a custom period may be one day, not less', () => {
    const ending = (day: number) =>
      problemOf({ range: 'custom', startdate: { year: 2024, month: 6, day: 2 }, enddate: { year: 2024, month: 6, day } });
    expect([ending(2), ending(1)]).toEqual([undefined, 'StartDateshouldbelessthanEndDate']);
  });
});

it.each([
  ['-M3', { grain: 'month', mode: 'insightRolling', count: '3' }],
  ['-N3', { grain: 'month', mode: 'insightBeginning', count: '3' }],
  ['-Z12', { grain: 'year', mode: 'insightBeginning', count: '12' }],
  ['-A1', { text: '-a1' }],
  ['ytd', { text: 'This year' }],
  ['FY', { text: 'fy' }],
])('the period %s in words', (range, words) =>
  expect(getPeriodSummary({ range, ranges: [{ key: 'ytd', value: 'This year' }] })).toMatchObject(words),
);
