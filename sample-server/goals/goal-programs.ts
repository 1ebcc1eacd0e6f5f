/*
 * Builds the two sample programs for any year, one in numbers and one in words, and lists the
 * skills on offer. Both spread the shared limits first and state their own after them, and that
 * order lets their own win.
 */
import { growthProgram } from '../shared/programs';
import type { GoalProgram } from './catalogue';

/**
 * Defaults that a program may override: growthGoals raises minCoreKpiWeightage from 0 to 10, and
 * developmentGoals raises maxWeightage from 60 to 100, so that a single goal can carry the whole
 * weight.
 */
const rules = {
  tdp: 2,
  wdp: 1,
  decimalPref: 2,
  minWeightage: 5,
  maxWeightage: 60,
  minWeightageMandatory: 0,
  maxTotalWeightage: 100,
  minCoreKpiWeightage: 0,
  maxIndKpiWeightage: 100,
  minSystemKpiWeightage: 0,
  minStrategyContribution: 0,
};

/**
 * A full calendar year, which periodsOf cuts into 12 months, 4 quarters or 2 halves.
 */
const daysOf = (year: number) => ({ startDate: `${year}-01-01`, endDate: `${year}-12-31` });

/** What everybody is measured by. */
export const growthGoals = (year: number): GoalProgram => ({
  ...growthProgram(year),
  ...daysOf(year),
  ...rules,
  programKpiType: 'QUANTITATIVE',
  minMaxKpi: '2 - 10',
  minCoreKpiWeightage: 10,
  maxIndKpiWeightage: 90,
  maxInitiativeWeightage: 40,
  minStrategyContribution: 30,
  canEnterDNA: true,
  initiativeAttachmentMandatory: true,
  zeroWeightageKpiEnabled: true,
  competencyEnabled: true,
  technicalMinCount: 1,
  technicalMaxCount: 2,
  behaviourMinCount: 1,
  behaviourMaxCount: 2,
});

/** Goals in words, for those who want them. Nothing is scored. */
export const developmentGoals = (year: number): GoalProgram => ({
  programId: 400 + (year % 100),
  programName: `Personal development ${year}`,
  ...daysOf(year),
  ...rules,
  programKpiType: 'QUALITATIVE',
  minMaxKpi: '1 - 4',
  maxWeightage: 100,
  maxInitiativeWeightage: 100,
  canEnterDNA: false,
});

/**
 * Each row is kind, name and description.
 */
export const skillsOnOffer = [
  ['TECHNICAL', 'Data analysis', 'Finds the question behind a figure, and answers it.'],
  ['TECHNICAL', 'Product knowledge', 'Knows what we sell, and what it cannot do.'],
  ['TECHNICAL', 'Project planning', 'Cuts work into steps that can be promised.'],
  ['BEHAVIOUR', 'Customer focus', 'Starts from what the customer is trying to get done. Counts for everybody.'],
  ['BEHAVIOUR', 'Giving feedback', 'Says it early, kindly and to the person.'],
  ['BEHAVIOUR', 'Taking ownership', 'Sees a thing through, also where nobody is in charge.'],
] as const;
