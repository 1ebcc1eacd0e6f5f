/*
 * Runs the rules of the KPI form on plain objects, without a component or a server. Small builders
 * make levels, periods, a context and a draft from one shared scorecard and record; the cases
 * change such a draft and look at the levels, verdicts, request bodies or field states that come
 * out. A change to the shared record therefore moves the expected numbers of many cases.
 */
import type { Scorecard } from '@core/records/scorecard';
import type { KpiSkeleton, ScaleLevel } from '../goal.records';
import {
  checkGroupKpiValid,
  checkPushKpiValid,
  checkUpdateKpiValid,
  checkValid,
  checkValidStep1,
  weightageVerdict,
  type Check,
} from './checks.rules';
import { groupNamed, placeOf, withLevel, withScale, withTarget, withUnit } from './draft.rules';
import { fieldStates, type FieldStates } from './fields.rules';
import { draftOf, type FormContext, type KpiDraft } from './kpi-draft';
import { constructCreateKpiPayload, constructPushKpiPayload, constructUpdateKpiPayload, overStored } from './payloads.rules';
import { applyDateTargetToScale, applyTargetToScale, fixed, splitTarget, updateDateScaleRuler } from './rulers.rules';

/**
 * 2024 is a leap year, which the counts of days below depend on; 5 and 40 are the bounds of the
 * weightage cases.
 */
const scorecard: Scorecard = {
  scorecardId: 7,
  tdp: 2,
  startDate: '2024-01-01',
  endDate: '2024-12-31',
  minWeightage: 5,
  maxWeightage: 40,
  zeroWeightageKpiEnabled: true,
};
const qualitative = { ...scorecard, programKpiType: 'QUALITATIVE' };

/**
 * Numbers scaleIndex from 0 and fromPoint from '1', so levels(50, 80) has the points '1' and '2'.
 * No value is set.
 */
const levels = (...shares: number[]): ScaleLevel[] =>
  shares.map((persOfTarget, scaleIndex) => ({
    scaleIndex,
    persOfTarget,
    title: `L${scaleIndex}`,
    fromPoint: `${scaleIndex + 1}`,
  }));
/**
 * Values go by place to the shares 50, 80 and 100; those left out are undefined, so valued() gives
 * three empty levels.
 */
const valued = (...values: (string | null)[]): ScaleLevel[] =>
  levels(50, 80, 100).map((level, place) => ({ ...level, value: values[place] }));
const worded = (...words: string[]) => levels(50, 80, 100).map((level, place) => ({ ...level, textTarget: words[place] }));
const periods = (count: number) => Array.from({ length: count }, (_, periodId) => ({ periodId }));
const valuesOf = ({ scaleData }: KpiDraft) => scaleData.map(({ value }) => value);

/**
 * Ids in the lists start at 0, so a rule that took a falsy id for a missing one would fail with
 * '%' or QUARTERLY. The stored levels are 50, 80 and 100 percent of 10.00, and -999 stands for
 * nothing chosen.
 */
const skeleton: KpiSkeleton = {
  kpiId: 3,
  scorecardId: 7,
  kpiName: 'R&amp;D releases',
  weightage: 15,
  perspectiveList: [{ id: 11, perspectiveId: 1, themeId: 5, name: 'Loyalty' }],
  perspectiveId: -999,
  groupId: -999,
  uomList: ['%', 'Hours', 'Date', 'Text', 'No Unit'].map((name, id) => ({ id, name })),
  uomUnit: '%',
  frequencyList: ['QUARTERLY', 'ONCE'].map((key, id) => ({ id, key, name: key })),
  frequencyKey: 'QUARTERLY',
  target: '10.00',
  targetDataList: periods(2).map(period => ({ ...period, target: '10.00' })),
  scaleData: valued('5.00', '8.00', '10.00'),
  editableInputs: ['NAME', 'WEIGHTAGE', 'TARGET', 'FREQUENCY'],
};
const form = (context: Partial<FormContext> = {}): FormContext => ({ mode: 'update', scorecard, skeleton, ...context });
/**
 * Changes are laid on top without recalculation: draft({ uomUnit: 'Date' }) still has the target
 * '10.00' and its levels. Where those must follow, withUnit or withTarget is needed.
 */
const draft = (changes: Partial<KpiDraft> = {}): KpiDraft => ({ ...draftOf(form()), ...changes });

describe('numbers', () => {
  // Halves go by the binary value: 1.005 is held just below itself and gives 1.00, 12.345 just
  // above and gives 12.35. Without a number of decimals a text stays as written, while 0.1 + 0.2
  // loses its binary tail.
  it.each([
    ['12.345', 2, '12.35'],
    ['1.005', 2, '1.00'],
    ['12.5', 0, '13'],
    ['7', 2, '7.00'],
    ['12.50', undefined, '12.50'],
    [0.1 + 0.2, undefined, '0.3'],
  ])('%s with %s decimals is %s', (text, tdp, expected) => expect(fixed(text, { ...scorecard, tdp })).toBe(expected));

  // When periods add up, the last one takes what rounding leaves: 200 over 3 is 66.67 twice, then
  // 200 - 133.34 = 66.66. For 6 over 12 without decimals, 0.5 rounds to 1, so six periods use up
  // the target and the others get 0 instead of a negative rest.
  it.each([
    ['100', 3, 2, true, '33.33 33.33 33.34'],
    ['200', 3, 2, true, '66.67 66.67 66.66'],
    ['10', 3, 0, true, '3 3 4'],
    ['11', 3, 0, true, '4 4 3'],
    ['-100', 3, 2, true, '-33.33 -33.33 -33.34'],
    ['6', 12, 0, true, '1 1 1 1 1 1 0 0 0 0 0 0'],
    ['100', 2, 2, false, '100.00 100.00'],
    ['12.5', 2, undefined, true, '6.25 6.25'],
    ['100', 3, undefined, true, '33.33 33.33 33.34'],
    ['100', 4, undefined, true, '25 25 25 25'],
    ['', 2, 2, true, 'null null'],
    ['12a', 2, 2, false, 'null null'],
  ])('%s over %i periods, %s decimals, adding up %s: %s', (target, count, tdp, addsUp, expected) => {
    const split = splitTarget(target, periods(count), addsUp, { ...scorecard, tdp });
    expect(split.map(period => String(period.target)).join(' ')).toBe(expected);
  });

  it('levels are shares of the target, except those that are typed', () => {
    expect(applyTargetToScale(levels(50, 100, 150), '200', scorecard)).toEqual(['100.00', '200.00', '300.00']);
    // An empty target counts as zero for the other shares, but the level at 100 percent is the
    // target itself and becomes null.
    expect(applyTargetToScale(levels(50, 100, 150), '', scorecard)).toEqual(['0.00', null, '0.00']);
    expect(applyTargetToScale([{ ...levels(50)[0], canEdit: true }], '200', scorecard)).toEqual([null]);
  });
});

describe('days of the levels', () => {
  // 10 April is 100 days after the start, so one percent is one day: 80 percent falls 20 days
  // later, on 30 April, and 120 percent 20 days earlier, on 21 March. Levels are held within the
  // period, except the one at 100 percent, which keeps even 2025-02-01.
  it.each([
    ['2024-04-10', [0, 80, 100, 120], ['2024-07-19', '2024-04-30', '2024-04-10', '2024-03-21']],
    ['2024-12-31', [90, 105], ['2024-12-31', '2024-12-12']],
    ['2024-12-10', [105], ['2024-11-23']],
    ['2024-01-01', [50, 150], ['2024-01-01', '2024-01-01']],
    ['2025-02-01', [50, 100, 300], ['2024-12-31', '2025-02-01', '2024-01-01']],
    ['', [50, 100], [null, null]],
  ])('%s at %j percent', (target, shares, expected) =>
    expect(applyDateTargetToScale(levels(...shares), target, scorecard)).toEqual(expected),
  );

  it('the two rulers part over half a day', () => {
    // From 11 January to 10 April are 90 days, and 3 percent of them is 2.7 days. This ruler goes
    // back three days and the other two, so they cannot stand in for each other.
    expect(applyDateTargetToScale(levels(103), '2024-04-10', { ...scorecard, startDate: '2024-01-11' })).toEqual([
      '2024-04-07',
    ]);
    expect(updateDateScaleRuler(levels(103), '2024-04-10', { ...scorecard, startDate: '2024-01-11' })).toEqual(['2024-04-08']);
  });

  // Here the level at 100 percent is held to the end date, unlike in applyDateTargetToScale, which
  // leaves it outside.
  it('an update keeps even the level of the target within the period', () =>
    expect(valuesOf(withTarget(draft({ uomUnit: 'Date' }), '2025-02-01', form()))[2]).toBe('2024-12-31'));
});

describe('changing a draft', () => {
  it('a number counts as one where the server writes it as a text', () => {
    // The replacer sees nested values too, so ids, shares, decimals and -999 all become texts.
    const written = JSON.parse(JSON.stringify(form(), (_, value) => (typeof value === 'number' ? String(value) : value)));
    const changed = withTarget(draftOf(written), '25', written);
    expect(valuesOf(changed)).toEqual(['12.50', '20.00', '25.00']);
    expect(checkUpdateKpiValid(changed, written.scorecard)).toBeUndefined();
    expect(constructUpdateKpiPayload(changed, written)).toMatchObject({ groupId: null, perspectiveId: null });
  });

  it('levels and periods follow the target, and a typed level stays', () => {
    const open = draft({ targetAddsUp: true, scaleData: valued().with(0, { ...levels(50)[0], canEdit: true }) });
    const changed = withTarget(withLevel(open, 0, '7', form()), '25', form());
    // The typed 7 stays though half of 25 is 12.50, and 80 percent gives 20.00. The periods add
    // up, so both get 25 / 2 = 12.50.
    expect(valuesOf(changed)).toEqual(['7', '20.00', '25.00']);
    expect(changed.targetDataList.map(({ target }) => target)).toEqual(['12.50', '12.50']);
    // A lone minus may be the start of a negative number, so the levels wait. An empty target
    // clears even the typed level from view.
    expect(valuesOf(withTarget(changed, '-', form()))).toEqual(['7', '20.00', '25.00']);
    expect(valuesOf(withTarget(changed, '', form()))).toEqual([null, null, null]);
    // Who types another target deletes the old one first.
    expect(valuesOf(withTarget(withTarget(changed, '', form()), '50', form()))).toEqual(['7', '40.00', '50.00']);
    // The 7 must also survive closing the form: draftOf collects it from the stored level with
    // canEdit, and the next target finds it in scaleCanEdit.
    const stored = form({ skeleton: { ...skeleton, scaleData: changed.scaleData } });
    expect(valuesOf(withTarget(draftOf(stored), '50', stored))).toEqual(['7', '40.00', '50.00']);
  });

  it('a day has no use for the number, which is back with its unit', () => {
    const dated = withUnit(draft(), 'Date', form());
    expect(dated).toMatchObject({ target: '', frequencyKey: 'ONCE' });
    expect(valuesOf(dated)).toEqual([null, null, null]);
    // Going back to % has to bring back what the form was opened with: the target 10.00, its
    // levels and QUARTERLY.
    expect(withUnit(withTarget(dated, '2024-05-01', form()), '%', form())).toMatchObject(draft());
  });

  it('another unit of numbers leaves what was typed', () =>
    expect(withUnit(withUnit(withTarget(draft(), '3', form()), 'Hours', form()), '%', form()).target).toBe('3'));

  it('the third word is the target of a Text KPI', () => {
    const text = withUnit(draft({ scaleData: worded('Poor', 'Fair', 'Good') }), 'Text', form());
    expect([text.textTarget, valuesOf(text)]).toEqual(['Good', ['1', '2', '3']]);
    // The word stands both in textTarget and in the level at index 2, so a change to either has to
    // reach the other.
    expect(withLevel(text, 2, 'Fine', form()).textTarget).toBe('Fine');
    expect(withTarget(text, 'Fine', form()).scaleData[2].textTarget).toBe('Fine');
  });

  it('an absolute scale keeps its own values, but not in a push', () => {
    const scale = { scaleValues: valued('1', '2', '3'), isAbsolute: true };
    const absolute = withScale(draft(), scale, form());
    // Only the level at 100 percent follows the target; as shares of 4 the others would be 2.00
    // and 3.20.
    expect(valuesOf(withTarget(absolute, '4', form()))).toEqual(['1', '2', '4.00']);
    expect(withScale(absolute, { scaleValues: valued() }, form()).isAbsolute).toBe(true);
    expect(valuesOf(withScale(draft(), scale, form({ mode: 'push' })))).toEqual(['5.00', '8.00', '10.00']);
  });

  it('a level that was typed once is still there when a push reads the scale of the KPI', () => {
    // The scale tells that the first level is typed, but its value 4 stands only in the stored
    // levels. Taking the scale as it comes would lose the 4.
    const scale = {
      scaleValues: [{ ...levels(50)[0], canEdit: true, mandatory: true, value: null }, ...levels(50, 80, 100).slice(1)],
    };
    const push = form({ mode: 'push', skeleton: { ...skeleton, masterScaleId: 7, scaleData: valued('4', '8.00', '10.00') } });
    const loaded = withScale(draftOf(push), scale, push);
    expect(valuesOf(loaded)).toEqual(['4', '8.00', '10.00']);
    expect(checkPushKpiValid(loaded, scorecard)).toBeUndefined();
    expect(valuesOf(withTarget(loaded, '20', push))).toEqual(['4', '16.00', '20.00']);
  });

  it('a place is known by its strategy, and none has nothing', () => {
    // The place is looked up by the entry's id, 11, not by its perspectiveId, 1. Spreading the
    // nulls of an empty place over a draft wipes the former one.
    expect(placeOf(draft(), 11)).toEqual({ strategyId: 11, perspectiveId: 1, themeId: 5, perspectiveName: 'Loyalty' });
    expect(placeOf(draft(), -999)).toEqual({ strategyId: null, perspectiveId: null, themeId: null, perspectiveName: '' });
  });
});

it('a group is found by its name, escaped or not', () => {
  // The first two names read the same once unescaped; the escaped one, with id 1, is expected.
  const groupKpiList = ['Q&A', 'Q&amp;A', 'Sales'].map((name, id) => ({ id, name }));
  expect(groupNamed({ groupKpiList }, 'Q&A')?.id).toBe(1);
  expect(groupNamed({ groupKpiList }, 'Calls')).toBeUndefined();
});

describe('checks', () => {
  const strict = { ...scorecard, isPrimaryStrategyMandatory: true, minWeightageMandatory: 1 };
  const falling = levels(120, 110, 100).map((level, place) => ({ ...level, value: 10 * (place + 1) }));
  /** What is typed is no share of the target. */
  const typedFirst = (value: string) =>
    levels(0, 110, 100).map((level, place) => ({ ...level, canEdit: !place, value: [value, '11', '10'][place] }));
  const text = { uomUnit: 'Text', textTarget: 'c' };
  const linked: Partial<KpiDraft> = { editableInputs: ['LINK_KPI_TO_SUPERVISOR'], type: 'supporting' };

  // The third entry replaces whole keys of the stored draft, and a row without a fifth entry has
  // to pass. The shares set the direction of the levels: with 110 and 100 percent last, 13, 11, 10
  // passes and 5, 11, 10 does not. On an absolute scale, or with shares of zero, 3, 2, 1 passes.
  // Two empty words are refused by checkValid but accepted by checkUpdateKpiValid, which still
  // refuses two equal ones.
  it.each<[string, Check, Partial<KpiDraft>, Scorecard, string?]>([
    ['ten, where more is asked', checkValidStep1, { weightage: '10' }, strict, 'pleaseEnterValidWeightage'],
    ['just more', checkValidStep1, { weightage: '10.5' }, strict],
    ['ten elsewhere', checkValidStep1, { weightage: '10' }, scorecard],
    ['a moonshot', checkValidStep1, { weightage: '', isZeroWeightageKpi: true }, strict],
    ['the perspective comes first', checkValid, { kpiName: ' ' }, strict, 'pleaseSelectStrategy'],
    ['but not in a group', checkGroupKpiValid, { kpiName: ' ' }, strict, 'pleaseEnterKPIName'],
    ['a goal without a name', checkValid, { kpiName: '' }, qualitative, 'pleaseEnterGoalName'],
    ['letters without a unit', checkValid, { uomUnit: 'No Unit', target: '12kg' }, qualitative, 'pleaseEnterValidTargetValue'],
    ['a comma without a unit', checkValid, { uomUnit: 'No Unit', target: '12,5' }, qualitative],
    ['two empty words', checkValid, { ...text, scaleData: worded('', '', 'c') }, scorecard, 'scaleLevelsUnique'],
    ['one empty word', checkValid, { ...text, scaleData: worded('', 'b', 'c') }, scorecard, 'valuesMandatory'],
    [
      'empty words that are not asked for',
      checkValid,
      { ...text, scaleData: worded('', '', 'c'), hiddenFields: ['TARGET_RULER'] },
      scorecard,
    ],
    ['a thousands comma', checkUpdateKpiValid, { target: '1,000' }, scorecard, 'pleaseEnterValidTargetValue'],
    ['a day', checkUpdateKpiValid, { uomUnit: 'Date', target: '2024-05-01', scaleData: [] }, scorecard],
    [
      'an empty level',
      checkUpdateKpiValid,
      { scaleData: [{ ...levels(50)[0], mandatory: true }] },
      scorecard,
      'incorrectValues',
    ],
    ['a level of zero', checkUpdateKpiValid, { scaleData: [{ ...levels(50)[0], mandatory: true, value: '0' }] }, scorecard],
    ['levels out of order', checkUpdateKpiValid, { scaleData: valued('5', '4', '10') }, scorecard, 'invalidTargetRulerData'],
    ['rising, where less is better', checkUpdateKpiValid, { scaleData: falling }, scorecard, 'invalidTargetRulerData'],
    ['less is better, above a typed level', checkUpdateKpiValid, { scaleData: typedFirst('13') }, scorecard],
    ['a typed level out of order', checkUpdateKpiValid, { scaleData: typedFirst('5') }, scorecard, 'invalidTargetRulerData'],
    [
      'a hidden level without a share',
      checkUpdateKpiValid,
      { scaleData: [...valued('5', '8', '10'), { ...levels(0)[0], scaleIndex: 3, hideLevel: true }] },
      scorecard,
    ],
    ['two stored levels without a word', checkUpdateKpiValid, { ...text, scaleData: worded('', '', 'c') }, scorecard],
    ['two equal words', checkUpdateKpiValid, { ...text, scaleData: worded('', 'c', 'c') }, scorecard, 'scaleLevelsUnique'],
    [
      'falling, where levels are no shares',
      checkUpdateKpiValid,
      { isAbsolute: true, scaleData: valued('3', '2', '1') },
      scorecard,
    ],
    [
      'falling, where no share is told',
      checkUpdateKpiValid,
      { scaleData: valued('3', '2', '1').map(level => ({ ...level, persOfTarget: 0 })) },
      scorecard,
    ],
    [
      'periods of a word',
      checkUpdateKpiValid,
      { ...text, scaleData: worded('a', 'b', 'c'), targetDataList: [{ periodId: 1, target: 'c' }] },
      scorecard,
    ],
    ['a negative target', checkUpdateKpiValid, withTarget(draft(), '-10', form()), scorecard],
    ['no supervisor', checkPushKpiValid, linked, scorecard, 'selectSupervisor'],
    ['no KPI of theirs', checkPushKpiValid, { ...linked, linkedSupScorecardId: 1 }, scorecard, 'pleaseLinkToSupervisor'],
    ['no need of a link', checkPushKpiValid, { ...linked, type: 'individual' }, scorecard],
    ['at the limit', checkPushKpiValid, { weightage: '40' }, scorecard],
    ['beyond it', checkPushKpiValid, { weightage: '41' }, scorecard, 'pleaseEnterValidWeightage'],
  ])('%s', (_, check, changes, card, problem) => expect(check(draft(changes), card)).toBe(problem));

  // With bounds of 5 and 40, a weight of 60 leads to a question and 101 to a refusal. A typed '0'
  // is an answer where zero is allowed, while the number 0 counts as nothing entered.
  it.each([
    ['5', false, 'ok'],
    ['', false, 'enterWeightage'],
    [0, true, 'enterWeightage'],
    ['0', false, 'weightagelessthanzero'],
    ['0', true, 'ask'],
    ['-1', true, 'weightagelessthanzero'],
    ['60', false, 'ask'],
    ['101', false, 'weightagemorethanhundred'],
  ])('a weightage of %j, zero allowed %s: %s', (weightage, allowsZero, verdict) =>
    expect(weightageVerdict(draft({ weightage }), scorecard, { allowsZero })).toBe(verdict),
  );
});

describe('bodies', () => {
  const create = form({ mode: 'create' });

  it('a new KPI in a group', () => {
    const begun = { ...draftOf(create), kpiName: 'Calls', weightage: '20', groupId: 4, uomUnit: '%', ...placeOf(draft(), 11) };
    // Half of 12.345 is 6.1725, sent as 6.17, and 80 percent is 9.876, sent as 9.88. The zeros in
    // uom and frequency are the ids of '%' and QUARTERLY. The periods do not add up, so both get
    // the whole 12.35.
    expect(constructCreateKpiPayload(withTarget(begun, '12.345', create), create)).toEqual({
      kpiName: 'Calls',
      description: '',
      weightage: '20',
      perspectiveId: 1,
      scorecardId: 7,
      groupId: 4,
      kpiType: 'MEASURE',
      target: '12.35',
      targetAddsUp: false,
      frequencyKey: 'QUARTERLY',
      frequency: 0,
      uom: 0,
      scaleData: valued('6.17', '9.88', '12.35'),
      kpiScaleId: undefined,
      privateKpi: false,
      strategyId: 11,
      themeId: 5,
      basisOfScoring: '',
      secStrategyList: null,
      masterScaleId: null,
      isZeroWeightageKpi: false,
      isTextKpi: false,
      targetDataList: periods(2).map(({ periodId }) => ({ periodId, target: '12.35' })),
    });
  });

  it('a new KPI in words, where those are the first unit', () => {
    const words = withTarget(withUnit(draftOf(create), 'Text', create), 'Good', create);
    const named = { ...words, kpiName: 'Course', weightage: '20' };
    // The target goes out as '3', the point of the third level, with the word beside it in
    // textTarget. The periods get null, since a word cannot be divided.
    expect(constructCreateKpiPayload(withLevel(withLevel(named, 0, 'Poor', create), 1, 'Fair', create), create)).toEqual({
      kpiName: 'Course',
      description: '',
      weightage: '20',
      perspectiveId: null,
      scorecardId: 7,
      groupId: null,
      kpiType: 'MEASURE',
      target: '3',
      targetAddsUp: false,
      frequencyKey: 'ONCE',
      frequency: 1,
      uom: 3,
      scaleData: worded('Poor', 'Fair', 'Good').map((level, place) => ({ ...level, value: `${place + 1}` })),
      kpiScaleId: undefined,
      privateKpi: false,
      strategyId: null,
      themeId: undefined,
      basisOfScoring: '',
      secStrategyList: null,
      masterScaleId: null,
      isZeroWeightageKpi: false,
      textTarget: 'Good',
      isTextKpi: true,
      targetDataList: periods(2).map(({ periodId }) => ({ periodId, target: null })),
    });
  });

  it('a changed goal, with its periods', () => {
    const goals = form({ scorecard: qualitative });
    // toEqual fails on any further key that has a value, so this also holds that a goal sends no
    // levels, scale or frequency.
    expect(constructUpdateKpiPayload(withTarget(draft({ privateKpi: true }), '24', goals), goals)).toEqual({
      kpiId: 3,
      kpiName: 'R&D releases',
      description: null,
      weightage: 15,
      perspectiveId: null,
      scorecardId: 7,
      groupId: null,
      kpiType: 'MEASURE',
      target: '24.00',
      linkedKpiId: undefined,
      privateKpi: true,
      strategyId: null,
      uom: 0,
      isZeroWeightageKpi: undefined,
      targetDataList: periods(2).map(period => ({ ...period, target: '24.00' })),
      isTextKpi: false,
    });
    const inWords = withTarget(withUnit(draft(), 'Text', goals), 'Ready', goals);
    // Without levels there is no point to send, so the word itself is the target, where a measured
    // KPI sends '3'.
    expect(constructUpdateKpiPayload(inWords, goals)).toMatchObject({ target: 'Ready', textTarget: 'Ready', isTextKpi: true });
    expect(constructUpdateKpiPayload(inWords, goals).targetDataList).toEqual(
      periods(2).map(period => ({ ...period, target: null })),
    );
  });

  it('nothing chosen is null, and names are sent as they read', () =>
    expect(constructCreateKpiPayload(draft({ target: '12.345' }), create)).toMatchObject({
      kpiName: 'R&D releases',
      perspectiveId: null,
      groupId: null,
      target: '12.35',
      kpiType: 'MEASURE',
      isTextKpi: false,
    }));

  it('a day makes an initiative without periods', () => {
    const body = constructCreateKpiPayload(withTarget(withUnit(draft(), 'Date', create), '2024-05-01', create), create);
    expect(body).toMatchObject({ kpiType: 'INITIATIVE', target: '2024-05-01', uom: 2, frequencyKey: 'ONCE', frequency: 1 });
    // toMatchObject passes over keys it is not given, so the missing periods need a check of their
    // own.
    expect(body).not.toHaveProperty('targetDataList');
  });

  it('a Text KPI sends the point of its third level as the target', () => {
    const body = constructCreateKpiPayload(withTarget(withUnit(draft(), 'Text', create), 'Good', create), create);
    expect(body).toMatchObject({ target: '3', textTarget: 'Good', isTextKpi: true, frequencyKey: 'ONCE' });
    expect(body.scaleData![2].textTarget).toBe('Good');
  });

  it('a goal has no scale, and its target without a unit goes as typed', () => {
    // On a qualitative scorecard 'No Unit' counts as text, so '12,5' is neither rounded nor
    // rewritten with a point.
    const body = constructUpdateKpiPayload(draft({ uomUnit: 'No Unit', target: '12,5' }), form({ scorecard: qualitative }));
    expect(body.target).toBe('12,5');
    expect(body).not.toHaveProperty('scaleData');
  });

  it('a changed KPI leaves what others have changed meanwhile: a target with its levels and periods, or a place', () => {
    const stored = {
      ...skeleton,
      description: 'New',
      target: '30.126',
      scaleData: valued('1', '2', '3'),
      strategyId: 11,
      themeId: 5,
    };
    // form() holds the record as it was opened, changed is the draft, and stored is what the
    // server has by now.
    const bodyOf = (changed: KpiDraft) => overStored(changed, form(), constructUpdateKpiPayload)(stored);
    const place = { strategyId: 11, themeId: 5 };
    const theirs = { ...place, target: '30.126', scaleData: stored.scaleData };
    expect(bodyOf(draft({ weightage: '20' }))).toMatchObject({ ...theirs, weightage: '20', description: 'New' });
    // A new target takes its levels along: 50, 80 and 100 percent of 20 replace their 1, 2 and 3.
    // With just the weight changed, as above, their 30.126 goes back unrounded.
    expect(bodyOf(withTarget(draft(), '20', form()))).toMatchObject({
      ...place,
      target: '20.00',
      scaleData: valued('10.00', '16.00', '20.00'),
      weightage: 15,
    });
  });

  it('what is taken over names its parent and its new scorecard', () =>
    expect(constructUpdateKpiPayload(draft(), form({ cascadeType: 'SUPPORT' }), { kpiId: 90, scorecardId: 91 })).toMatchObject({
      parentKpiId: 90,
      scorecardId: 91,
    }));

  it('a push tells all of a KPI, and little of a goal', () => {
    const push = { supervisorKpiId: 3, programId: 1, scorecardIds: [8], type: 'SHARE' as const };
    // Object.keys also lists keys whose value is undefined, so a key added to the body shows up
    // even when the draft has nothing for it.
    const fieldsIn = (card: Scorecard) =>
      Object.keys(constructPushKpiPayload(draft(), form({ mode: 'push', scorecard: card }), push).updatedKpiData);
    const ofGoals =
      'kpiId kpiName description weightage perspectiveId kpiType target linkedKpiId privateKpi strategyId uom isZeroWeightageKpi';
    const ofMeasures =
      'themeId targetAddsUp frequencyKey frequency scaleData kpiScaleId resetType isReset cascadeType secStrategyList ' +
      'basisOfScoring clonedFromKpiId clonedKpiCascadeType displayOrder targetDataList masterScaleId isTextKpi';
    expect(fieldsIn(qualitative).sort()).toEqual(ofGoals.split(' ').sort());
    expect(fieldsIn(scorecard).sort()).toEqual(`${ofGoals} ${ofMeasures}`.split(' ').sort());
  });

  it('a push sends periods as numbers, empty levels as null and a moonshot without weight', () => {
    // The draft keeps its weightage of 15, so the 0 comes from the flag. Period targets start as
    // the text '10.00' and must leave as the number 10, while levels stay texts.
    const moonshot = draft({ isZeroWeightageKpi: true, scaleData: valued('', '8.00', '10.00') });
    const push = { supervisorKpiId: 3, programId: 1, scorecardIds: [8], type: 'OWN' as const };
    expect(constructPushKpiPayload(moonshot, form({ mode: 'push' }), push).updatedKpiData).toMatchObject({
      weightage: 0,
      targetDataList: [{ target: 10 }, { target: 10 }],
      scaleData: [{ value: null }, { value: '8.00' }, { value: '10.00' }],
    });
  });
});

describe('fields', () => {
  // A row names just the states it is about. Hiding wins over unlocking: NAME is in editableInputs
  // and still hidden. For a new KPI the name and target stay in spite of hiddenFields, while the
  // group goes even with a group to choose from. Without codes a new KPI can still choose a
  // frequency and whether its periods add up, but split stays locked, as it needs TARGET_SPLIT.
  it.each<[string, Partial<KpiDraft>, Partial<FormContext>, Partial<FieldStates>]>([
    [
      'the server unlocks and hides',
      { hiddenFields: ['NAME'] },
      {},
      { name: 'hidden', description: 'locked', target: 'editable' },
    ],
    ['a locked weightage', { editableInputs: [] }, {}, { weightage: 'locked', zeroWeightage: 'hidden' }],
    ['a KPI in a group', { groupId: 4 }, {}, { zeroWeightage: 'hidden' }],
    [
      'a goal',
      {},
      { scorecard: qualitative },
      { basisOfScoring: 'hidden', ruler: 'hidden', frequency: 'hidden', split: 'hidden' },
    ],
    ['a day', { uomUnit: 'Date' }, {}, { frequency: 'hidden', split: 'hidden' }],
    ['once', { frequencyKey: 'ONCE' }, {}, { frequency: 'editable', addsUp: 'hidden', split: 'hidden' }],
    ['owning', {}, { cascadeType: 'OWN' }, { frequency: 'locked' }],
    ['supporting', { editableInputs: [] }, { cascadeType: 'SUPPORT' }, { frequency: 'editable' }],
    [
      'hidden for a new KPI',
      { hiddenFields: ['NAME', 'TARGET', 'GROUP', 'TARGET_RULER', 'FREQUENCY'], groupKpiList: [{ id: 4, name: 'Sales' }] },
      { mode: 'create' },
      { name: 'editable', target: 'editable', group: 'hidden', ruler: 'hidden', frequency: 'hidden', basisOfScoring: 'locked' },
    ],
    [
      'a new KPI chooses its periods',
      { editableInputs: [] },
      { mode: 'create' },
      { frequency: 'editable', addsUp: 'editable', split: 'locked' },
    ],
    ['a link needs an origin', { editableInputs: ['LINK_KPI_TO_SUPERVISOR'] }, {}, { link: 'hidden' }],
  ])('%s', (_, changes, context, expected) => expect(fieldStates(draft(changes), form(context))).toMatchObject(expected));
});
