import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../../test/core';
import { decider } from './decide';

const decision = { snapshotId: 1, scorecardId: 2, reviewHistoryId: 3, scorecardReviewId: null };

it.each([
  ['{"success":true}', true, true],
  ['{"success":false}', false, false],
  ['', true, false],
  ['Please sign in to this network', false, false],
])('a decision answered with "%s" is stored: %s; where it needs an answer: %s', async (data, isStored, isConfirmed) => {
  const { http } = await signedInTestBed();
  http.on('approveOrDecline', { data });
  const decide = TestBed.runInInjectionContext(decider);
  expect([await decide(true, decision), await decide(true, decision, { needsAnswer: true })]).toEqual([isStored, isConfirmed]);
});
