import { TestBed } from '@angular/core/testing';
import { firstValueFrom, toArray } from 'rxjs';
import { type FakeHttp, signedInTestBed } from '../../../test/core';
import { CoachinProvider } from './coachin.provider';

let http: FakeHttp;
let coachin: CoachinProvider;

beforeEach(async () => {
  ({ http } = await signedInTestBed());
  http.on('/', { data: '{"ok":1}' });
  coachin = TestBed.inject(CoachinProvider);
});

it.each([
  ['ACCEPT', null, 'ACCEPT/COACH_IN_REQUEST'],
  ['DECLINED', 'On leave', 'DECLINED/COACH_IN_INVITATION'],
  ['TENTATIVE', null, 'TENTATIVE/COACH_IN_INVITATION'],
] as const)('answers a coach-in with %s', async (action, reason, path) => {
  await coachin.saveInviteeResponse(9, action, reason ?? undefined);
  expect(http.sent(`/coachIn/saveInviteeResponse/9/${path}`)).toMatchObject([{ body: { id: reason } }]);
});

it('shows stored points for the first page only', async () => {
  const read = (page: number) => firstValueFrom(coachin.getRewards(page, 10).pipe(toArray()));
  for (const page of [0, 1]) await read(page);
  expect(await read(0)).toHaveLength(2);
  expect(await read(1)).toHaveLength(1);
});
