import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../test/core';
import { CheckInProvider } from './check-in.provider';

it.each([
  ['{"success":true}', { success: true }],
  ['{"success":false}', { success: false }],
  ['', 'failed'],
  ['Please sign in to this network', 'failed'],
])('after the answer "%s" a check-in is %j', async (data, expected) => {
  const { http } = await signedInTestBed();
  http.on('checkIn', { data });
  const provider = TestBed.inject(CheckInProvider);
  const submission = { checkInDetailsDataList: [], checkInAttachments: [], location: null };
  const about = { checkinsId: 1, ratings: 0, isTeamOpenCheckin: false };
  const sent = [provider.saveToDoCheckin(submission, 1, 0), provider.submitToDoCheckin(submission, about)];
  expect(await Promise.all(sent.map(answer => answer.catch(() => 'failed')))).toEqual([expected, expected]);
});
