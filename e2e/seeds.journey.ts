import { expect, test } from '@playwright/test';
import dayjs from 'dayjs';
import { checkIns } from '../sample-server/check-ins/check-ins.state';
import { plans } from '../sample-server/check-ins/plans';
import { missions } from '../sample-server/missions/missions.state';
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
