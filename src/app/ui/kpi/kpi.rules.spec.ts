import type { Kpi, Scorecard } from '@core/records/scorecard';
import { language } from '@core/texts/language';
import { entryCount, stateLabel } from './active-scorecard.rules';
import { blocksOf, firstRows } from './kpi-list.rules';
import { entryKind, getApprovalMeta, getKpiMeta, hasAchievement, targetTypes, valueOf, wordOf } from './kpi.rules';
import english from './texts/en_US.json';

const kpi = (fields: Partial<Kpi> = {}): Kpi => ({ kpiId: 1, kpiName: 'Sales', ...fields });

describe('the line below a KPI', () => {
  const words: Record<string, string> = { ...english, weightage: 'Weightage', Owned: 'Mine' };
  const t = (key: string) => words[key] ?? key;

  it.each<[Partial<Kpi>, string]>([
    [{ weightage: 20, target: '5', actual: '-' }, 'Weightage:20% | TGT: 5 Act: (no update)'],
    [{ weightage: 20, cascadeType: 'Owned', actual: '' }, 'Mine | W: 20% |'],
    [{ weightage: 20, cascadeType: 'Owned', isSystemKpi: true, actual: '4' }, 'System | W: 20% | Act: 4'],
    [{ hideWeightage: true, isSystemKpi: true }, 'System |'],
    [{ cascadeType: 'Owned' }, 'Mine |'],
    [{ target: '5' }, ' TGT: 5'],
    [{ weightage: 0, target: '5' }, 'Weightage:0% | TGT: 5'],
    [{ hideWeightage: true, target: '5' }, ' TGT: 5'],
    [{ hideWeightage: true, target: 0, actual: 0 }, ' TGT: 0 Act: 0'],
    [{ hideWeightage: true, target: '2026-09-30', actual: '05-09-2026' }, ' TGT: 30 Sep 2026 Act: 05 Sep 2026'],
  ])('%j', (fields, line) => expect(getKpiMeta(kpi(fields), t).replaceAll('\u00a0', ' ')).toBe(line));

  it.each<[Partial<Kpi>, string]>([
    [{ weightage: 20, target: '5', cascadeType: 'Shared' }, 'W: 20% | TGT: 5 | Shared'],
    [{ weightage: 0 }, ''],
  ])('for the approver: %j', (fields, line) => expect(getApprovalMeta(kpi(fields), t).replaceAll('\u00a0', ' ')).toBe(line));

  it('has the decimal sign of the fields', () => {
    language.set('id_ID');
    const line = getKpiMeta(kpi({ weightage: 12.5, target: '1.250', actual: '0.5' }), t);
    language.set('en_US');
    expect(line).toBe('Weightage:12,5% | TGT:\u00a01,250 Act:\u00a00,5');
  });
});

it.each([
  [0, true],
  ['87.456%', true],
  ['DNA', true],
  [-1, false],
  [null, false],
  ['', false],
])('an achievement of %j is shown: %s', (currAchievement, isShown) =>
  expect(hasAchievement({ currAchievement })).toBe(isShown),
);

it.each<[Partial<Kpi>, string | undefined, string]>([
  [{ kpiType: 'INITIATIVE' }, undefined, 'date'],
  [{ isTextKpi: true, uom: 'Text' }, undefined, 'choice'],
  [{ uom: 'No Unit' }, undefined, 'number'],
  [{ uom: 'No Unit' }, 'QUALITATIVE', 'text'],
  [{ uom: 'Date' }, 'QUALITATIVE', 'date'],
  [{ uom: '%' }, 'QUALITATIVE', 'number'],
])('%j in a program of kind %s is entered as %s', (fields, programKpiType, kind) =>
  expect(entryKind(kpi(fields), { programKpiType })).toBe(kind),
);

it.each<[string | number, string, number]>([
  ['1', '1', 3],
  ['3', '3', 1],
  [3, '1', 3],
  ['9', 'None ', 9],
])('%j is the word "%s", which stands for %d', (stored, word, value) => {
  const words = {
    textTargetValues: [
      ...['1', '2', '3'].map((textTarget, place) => ({ textTarget, value: 3 - place })),
      { textTarget: 'None ', value: '9' },
    ],
  };
  expect(wordOf(words, stored)).toBe(word);
  expect(Number(valueOf(words, word))).toBe(value);
});

it.each([
  ['{"NONE":true,"AVERAGE":true,"defaultTargetType":"NONE"}', { offered: ['AVERAGE', 'NONE'], usual: 'NONE' }],
  ['null', { offered: [] }],
  [undefined, { offered: [] }],
])('target types of %s', (text, types) => expect(targetTypes({ targetTypes: text })).toEqual(types));

describe('a scorecard on a profile', () => {
  const perspectiveList = [
    { id: 1, name: 'A', kpiList: [kpi()], themeList: [{ name: 'Empty' }, { name: 'Full', kpiList: [kpi(), kpi(), kpi()] }] },
    { id: 2, name: 'B' },
  ];

  it('counts a theme once', () => expect(entryCount({ perspectiveList })).toBe(3));

  it('is shortened across its blocks, and shows no empty one', () => {
    const sizes = (most: number) => firstRows(blocksOf(perspectiveList), most).map(({ kpis }) => kpis.length);
    expect([sizes(Infinity), sizes(2), sizes(1)]).toEqual([[1, 3], [1, 1], [1]]);
  });

  it.each<[object, string | undefined]>([
    [{ state: 'REVIEW_COMPLETED', reviewDraftPublished: false, enableReviewDraft: true }, 'reviewDrafted'],
    [{ state: 'REVIEW_COMPLETED', reviewDraftPublished: false }, 'reviewCompleted'],
    [{ state: 'toString' }, undefined],
  ])('%j is labelled %s', (scorecard, label) => expect(stateLabel(scorecard as Scorecard)).toBe(label));
});
