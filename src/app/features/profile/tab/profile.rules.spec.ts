import { expect, test } from 'vitest';
import { getWidgetOrders, noticeFor } from './profile.rules';

test('reviews of scorecards come first, and unknown types not at all', () => {
  const types = ['PUBLISHED_COMPETENCY', 'KUDOS_INFO', 'PUBLISHED_SCORECARD_REVIEW', 'CHECKINS_REVIEW_PUBLISHED'];
  expect(getWidgetOrders(types.map(type => ({ type }))).map(({ type }) => types.indexOf(type))).toEqual([2, 0, 3]);
});

test.each<[Partial<Parameters<typeof noticeFor>[0]>, string | undefined]>([
  [{ scorecards: [] }, 'preparing'],
  [{ scorecards: [], hasTeam: true }, 'nothing'],
  [{ scorecards: null, hasTeam: true }, 'noInformation'],
  [{ scorecards: null }, 'noInformation'],
  [{ states: ['empty', 'loading'] }, 'loading'],
  [{ states: ['loading'], otherCards: 1 }, undefined],
  [{ states: ['ready', 'failed'], scorecards: [{}] }, 'failed'],
])('a year with %j: %s', (year, notice) => {
  expect(noticeFor({ states: ['empty'], otherCards: 0, hasTeam: false, ...year })).toBe(notice);
});
