import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { signedInTestBed } from '../../../test/core';
import { JobsProvider } from './jobs.provider';

test.each([
  [[], []],
  ['[{"jobTitle":"Pilot"}]', [{ jobTitle: 'Pilot' }]],
  ['Service is busy', undefined],
])('a rank is free only when the service says so: %j', async (answer, holders) => {
  const { http } = await signedInTestBed();
  http.on('/checkIfPreferenceInUse', { data: JSON.stringify(answer) });
  const asked = TestBed.inject(JobsProvider).checkIfPreferenceInUse({
    tenantUniqueKey: 'oak',
    userID: 'me',
    preferences: 1,
    jobId: 'j1',
  });
  if (holders) expect(await asked).toEqual(holders);
  else await expect(asked).rejects.toThrow();
});
