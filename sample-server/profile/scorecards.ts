/*
 * Works out a person's goal sheet for a year by arithmetic on the id and the year, so the same
 * input gives the same figures and nothing is stored. scorecards builds four goals with kpi, takes
 * their mean as the overall score and spreads them over two perspectives.
 */
import type { SamplePerson } from '../people';
import { growthProgram } from '../programs';

/**
 * Both limits belong to the better colour: 75 is green, 60 is brown and 59 is red.
 */
export const goodColour = (percent: number) => (percent >= 75 ? '#1d7a2e' : percent >= 60 ? '#8a5400' : '#c0152b');

const kpis = [
  ['Customers who come back', '90 %'],
  ['Releases on the promised day', '12'],
  ['Answers within a day', '95 %'],
  ['Ideas tried with users', '8'],
] as const;

function kpi(person: SamplePerson, year: number, index: number) {
  const [kpiName, target] = kpis[(person.id + index) % kpis.length];
  // The remainder runs from 0 to 59, so the result lies between 40 and 99. For person 3 in 2024,
  // index 0 gives 2045 % 60 = 5, hence 45.
  const percentage = 40 + ((person.id * 7 + year + index * 13) % 60);
  const isOpen = index === 3 && person.id % 3 === 0;
  return {
    kpiId: person.id * 100 + (year % 100) * 10 + index,
    kpiName,
    kpiType: 'QUANTITATIVE',
    groupKpi: false,
    childKpis: [],
    cascadeType: index ? 'OWN' : 'SHARE',
    weightage: 25,
    target,
    actual: isOpen ? '' : `${percentage} %`,
    currAchievement: isOpen ? 'DNA' : percentage,
    percentage: isOpen ? 0 : percentage,
    color: goodColour(percentage),
    comments: '',
  };
}

/** The goal sheets that count for a year. The company started with them in 2024. */
export function scorecards(person: SamplePerson, year: number) {
  if (year < 2024) return [];
  const list = [0, 1, 2, 3].map(index => kpi(person, year, index));
  // An open goal counts as 0 here: person 3 has 45, 58, 71 and 0 in 2024, which is 43.5 on average
  // and rounds to 44.
  const overall = Math.round(list.reduce((sum, { percentage }) => sum + percentage, 0) / list.length);
  const perspective = (id: number, name: string, kpiList: typeof list, themes: typeof list = []) => ({
    id,
    name,
    score: overall,
    scoreColor: goodColour(overall),
    kpiList,
    themeList: themes.length ? [{ name: 'Working with others', kpiList: themes }] : [],
  });
  return [
    {
      scorecardId: person.id * 10 + (year % 10),
      ...growthProgram(year),
      state: 'PUBLISHED',
      programKpiType: 'QUANTITATIVE',
      currAchievement: overall,
      overallScore: overall,
      overallScoreColor: goodColour(overall),
      perspectiveList: [perspective(1, 'Customers', list.slice(0, 2)), perspective(2, 'Our way of working', [], list.slice(2))],
    },
  ];
}
