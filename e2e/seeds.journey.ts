import { expect, test } from '@playwright/test';
import dayjs from 'dayjs';
import { checkIns } from '../sample-server/check-ins/check-ins.state';
import { plans } from '../sample-server/check-ins/plans';
import { recipientsOf } from '../sample-server/goals/cascade';
import { sendBackToOwner, sheetCards, submit } from '../sample-server/goals/steps';
import { missions } from '../sample-server/missions/missions.state';
import { reviews } from '../sample-server/reviews/reviews.state';
import { overallScoreOf, reviewScore } from '../sample-server/reviews/views';
import { scoreOfYear } from '../sample-server/reviews/year-score';
import { seeds } from '../sample-server/seeds';
import { World } from '../sample-server/shared/world';

test('a weekly check-in was sent in its week or in the next', () => {
  const sent = checkIns(new World(seeds)).filter(({ plan, submittedOn }) => plan === plans.weekly && submittedOn);
  const daysLate = sent.map(({ period, submittedOn }) => dayjs(submittedOn).diff(period!.endDate, 'day'));
  expect(daysLate).not.toEqual([]);
  expect(daysLate.filter(days => !(Math.abs(days) <= 7))).toEqual([]);
});

test('work has begun in the missions that everybody hears of', () => {
  const open = missions(new World(seeds)).filter(({ missionType }) => missionType === 'PUBLIC');
  expect(open).not.toEqual([]);
  expect(open.filter(({ stages }) => !stages.length).map(({ name }) => name)).toEqual([]);
});

test('a supervisor is asked to share their goals while somebody of the team is setting theirs', () => {
  const world = new World(seeds);
  const { manager } = world.signIns;
  const asked = () => sheetCards(world).openFor(manager, 'PUSH_KPI_WIDGET');
  expect(asked()).toHaveLength(1);
  const [last, ...others] = recipientsOf(world, asked()[0].record);
  for (const sheet of others) submit(world, sheet);
  expect(asked()).toHaveLength(1);
  submit(world, last);
  expect(asked()).toHaveLength(0);
  sendBackToOwner(world, last, manager, 'Once more, please.');
  expect(asked()).toHaveLength(1);
});

test('the score of a year is that of its published review', () => {
  const world = new World(seeds);
  const closed = reviews(world).all.filter(({ isFinal, stage }) => isFinal && stage === 'done');
  const overall = closed.map(review => overallScoreOf(review, review.sheet.owner));
  expect(overall, 'Competencies count').not.toEqual(closed.map(review => reviewScore(review)));
  expect(closed.map(({ sheet }) => scoreOfYear(world, sheet.owner, dayjs(sheet.program.startDate).year()))).toEqual(overall);
});
