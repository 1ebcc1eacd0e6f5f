import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../test/core';
import { CheckInProvider } from './check-in.provider';

const stored = Promise.resolve({ checkinsId: 1 });
const write = () => ({
  checkinsId: 1,
  ratings: 0,
  submission: { checkInDetailsDataList: [], checkInAttachments: [], location: null },
});

it.each([
  ['{"success":true}', 'done'],
  ['{"success":false}', 'not done'],
  ['', 'failed'],
  ['Please sign in to this network', 'failed'],
])('after the answer "%s" a check-in is %s', async (data, expected) => {
  const { http } = await signedInTestBed();
  http.on('checkIn', { data });
  const provider = TestBed.inject(CheckInProvider);
  const sent = [
    provider.saveToDoCheckin(stored, write),
    provider.submitToDoCheckin(stored, write, { isTeamOpenCheckin: false }),
  ].map(answer => answer.then(isDone => (isDone ? 'done' : 'not done')).catch(() => 'failed'));
  expect(await Promise.all(sent)).toEqual([expected, expected]);
});
