/*
 * Fills sheets with sample KPIs. The helpers measure, initiative and inWords each build the fields
 * of one kind, and the exported functions put them on a sheet through addKpi. That way does not
 * pass through objectionTo, so the weightages, periods and scales written here have to fit each
 * other by themselves. Units and strategies are looked up by name in the catalogue.
 */
import dayjs from 'dayjs';
import type { World } from '../shared/world';
import { periodsOf, scales, strategies, units } from './catalogue';
import { goals, type KpiFields, type Sheet } from './goals.state';

type Aim = [name: string, target: number, unit: string];

/** For each department: what adds up over the year, what is held at a level, and what is to be finished. */
const aims: Record<string, { count: Aim; level: Aim; initiative: string }> = {
  Board: {
    count: ['New customers', 120, 'Number'],
    level: ['Customers who stay', 92, '%'],
    initiative: 'Open the Lisbon office',
  },
  Product: {
    count: ['Ideas tried with users', 24, 'Number'],
    level: ['Customers who come back', 90, '%'],
    initiative: 'Launch the new onboarding',
  },
  People: {
    count: ['Positions filled', 12, 'Number'],
    level: ['People who would recommend us', 85, '%'],
    initiative: 'Publish the career paths',
  },
  Sales: {
    count: ['New revenue', 480_000, 'EUR'],
    level: ['Offers that are won', 35, '%'],
    initiative: 'Start the partner programme',
  },
  Operations: {
    count: ['Improvements put in place', 36, 'Number'],
    level: ['Answers within a day', 95, '%'],
    initiative: 'Move to the new data centre',
  },
};

/**
 * Throws when the catalogue has no unit of that name, so renaming one there means changing it here
 * too. The same goes for place.
 */
const unit = (name: string) => units.find(one => one.name === name)!.id;
const place = (name: string) => strategies.find(one => one.name === name)!.id;

function measure(sheet: Sheet, [kpiName, target, unitName]: Aim, weightage: number, more: Partial<KpiFields> = {}): KpiFields {
  // These three are read from more because the periods and levels depend on them. As more is also
  // spread last, anything in it wins over the computed values.
  const { frequencyKey = 'MONTHLY', masterScaleId = 1, targetAddsUp = false } = more;
  const periods = periodsOf(sheet.program, frequencyKey);
  const fixed = (value: number) => value.toFixed(sheet.program.tdp);
  const { scaleValues } = scales.find(({ id }) => id === masterScaleId)!;
  // A target that adds up is divided among the periods: 120 over twelve months gives 10 each. A
  // level such as 92 is repeated in each period. Choose targets that divide evenly, since 100 over
  // twelve months with two decimals gives 8.33 each and 99.96 in all. On the scale, a level at 110
  // percent of 120 stands at 132.
  return {
    ...{ kpiName, weightage, frequencyKey, masterScaleId, targetAddsUp, kpiType: 'MEASURE' },
    uom: unit(unitName),
    target: fixed(target),
    targetDataList: periods.map(period => ({ ...period, target: fixed(targetAddsUp ? target / periods.length : target) })),
    scaleData: scaleValues.map(level => ({ ...level, value: fixed((target * level.persOfTarget) / 100) })),
    ...more,
  };
}

function initiative({ program }: Sheet, kpiName: string, weightage: number): KpiFields {
  // Months count from 0 in dayjs, so 8 is September and the due day is the 30th of it, in the year
  // the program starts.
  const due = dayjs(program.startDate).month(8).endOf('month');
  const levels = scales[0].scaleValues;
  // Each percent above or below 100 moves the day by one. A level of 110 falls on 20 September,
  // ten days early, and one of 90 on 10 October.
  return {
    ...{ kpiName, weightage, kpiType: 'INITIATIVE', frequencyKey: 'ONCE', masterScaleId: 1 },
    uom: unit('Date'),
    strategyId: place('Customers'),
    target: due.format('YYYY-MM-DD'),
    scaleData: levels.map(level => ({ ...level, value: due.add(100 - level.persOfTarget, 'day').format('YYYY-MM-DD') })),
  };
}

/**
 * Words are matched to the levels of the first scale by position, and the third is the target.
 * There have to be as many words as levels, or the remaining levels get undefined.
 */
function inWords(kpiName: string, weightage: number, words: string[]): KpiFields {
  return {
    ...{ kpiName, weightage, kpiType: 'MEASURE', isTextKpi: true, frequencyKey: 'ONCE', masterScaleId: 1 },
    uom: unit('Text'),
    strategyId: place('Learning'),
    target: words[2],
    textTarget: words[2],
    scaleData: scales[0].scaleValues.map((level, index) => ({ ...level, fromPoint: words[index], textTarget: words[index] })),
  };
}

/** The two KPIs that everybody begins with. They weigh 45 together. */
export function addFirstKpis(world: World, sheet: Sheet) {
  // A department without an entry in aims throws here, and the Record type does not warn of it.
  const { count, level } = aims[sheet.owner.department];
  const description = 'Counted at the end of each month.';
  goals(world).addKpi(sheet, measure(sheet, count, 25, { targetAddsUp: true, strategyId: place('Core KPIs'), description }));
  // Set afterwards because targetType belongs to the stored KPI and not to the fields that addKpi
  // takes.
  goals(world).addKpi(sheet, measure(sheet, level, 20, { strategyId: place('Customers') })).targetType = 'AVERAGE';
}

/** One KPI of every kind, and the skills that go with them. */
export function addAllKpis(world: World, sheet: Sheet) {
  // The weightages come to 100: 45 from the first two, then 10, 15, 20 for the group, 10 and 0.
  // Whoever changes one has to balance the others.
  const add = (fields: KpiFields) => goals(world).addKpi(sheet, fields);
  addFirstKpis(world, sheet);
  add(measure(sheet, ['Company revenue against plan', 100, '%'], 10, { isSystemKpi: true, strategyId: place('Core KPIs') }));
  add(initiative(sheet, aims[sheet.owner.department].initiative, 15));

  const strategyId = place('Working with others');
  // The group goes first because its children need its id. They weigh 60 and 40 within it and
  // carry its strategy, just as fieldsOf would give it to them.
  const groupId = add({ kpiName: 'Reliable handovers', kpiType: 'MEASURE', weightage: 20, isGroupKpi: true, strategyId }).id;
  add(measure(sheet, ['Handovers on the promised day', 90, '%'], 60, { groupId, strategyId }));
  add(measure(sheet, ['Days until a colleague has an answer', 2, 'Days'], 40, { groupId, strategyId, masterScaleId: 2 }));

  add(inWords('Security certificate', 10, ['Course done', 'Mock exam passed', 'Passed', 'Passed with merit', 'Teaches it']));
  // A weightage of 0 needs the flag beside it, or objectionTo would refuse the KPI as soon as
  // somebody saves its form.
  const voluntary = { isZeroWeightageKpi: true, targetAddsUp: true, frequencyKey: 'QUARTERLY', strategyId: place('Learning') };
  add(measure(sheet, ['Talks given to colleagues', 4, 'Number'], 0, voluntary));
  // The filtered array is new but holds the same skill objects, so the mark lands on the sheet.
  // The remainder is 0, 1 or 2, so there have to be at least three technical skills; id 7 marks
  // the second.
  sheet.skills.filter(({ type }) => type === 'TECHNICAL')[sheet.owner.id % 3].applicable = true;
}

/**
 * The two goals weigh 60 and 40 and so fill a sheet of 100. Their words go into both target and
 * textTarget, as fieldsOf does for a qualitative KPI in words.
 */
export function addDevelopmentGoals(world: World, sheet: Sheet) {
  const goal = (kpiName: string, weightage: number, target: string) =>
    goals(world).addKpi(sheet, {
      ...{ kpiName, weightage, target, kpiType: 'QUALITATIVE', textTarget: target, isTextKpi: true },
      uom: unit('Text'),
      strategyId: place('Learning'),
    });
  goal(
    'Lead a workshop with customers',
    60,
    'Plan and run one workshop alone, from the invitation to the summary for the team.',
  );
  goal('Write more clearly', 40, 'Every proposal fits on one page and is understood without a meeting.');
}
