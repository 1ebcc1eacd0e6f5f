import { TestBed } from '@angular/core/testing';
import { HubProvider } from '@core/clients/hub.provider';
import { CARDS } from '@ui/cards/card-rows';
import { signedInTestBed } from '../../../../test/core';
import { HubFeed } from './hub-feed';

async function feedAnswering(data: string) {
  TestBed.configureTestingModule({
    providers: [HubFeed, { provide: CARDS, useValue: async () => ({ know: [], todo: [] }) }],
  });
  const { http } = await signedInTestBed();
  http.on('/', { data });
  return TestBed.inject(HubFeed);
}

it.each([
  ['{"tasks":null,"hasNextPage":false,"totalCount":0}', 'empty'],
  ['{"totalCount":0}', 'empty'],
  ['{"tasks":[{"id":1}]}', 'ready'],
  ['{"message":"Back at nine"}', 'failed'],
])('a hub told as %s is %s, also in a filter', async (data, state) => {
  const feed = await feedAnswering(data);
  await feed.know.next();
  expect(feed.know.state()).toBe(state);
  await feed.applyQuickFilter('pinned').catch(() => undefined);
  expect(feed.know.state()).toBe(state);
});

it('shows each to-do of a group, and each without one', async () => {
  const told = [
    { type: 'TASK_ASSIGNED', threadGroupId: 5, taskId: 1 },
    { type: 'TASK_ASSIGNED', threadGroupId: 5, taskId: 2 },
    { type: 'SUBMIT_SCORECARD_REVIEW', threadGroupId: 5 },
    { type: 'JOIN_A_MISSION', threadGroupId: null, missionId: 1 },
    { type: 'JOIN_A_MISSION', threadGroupId: null, missionId: 2 },
    { type: 'SP_INVITE', description: 'Head of Design' },
    { type: 'SP_INVITE', description: 'Head of Sales' },
  ];
  const feed = await feedAnswering(JSON.stringify({ tasks: [...told, { ...told[0], unread: true }] }));
  await feed.do.next();
  expect(feed.do.items()).toEqual(told);
});

it.each([
  ['false', true],
  ['', true],
  ['{"success":false}', false],
])('an answer of "%s" to a pin means that it is done: %s', async (data, isDone) => {
  await feedAnswering(data);
  const unpinned = TestBed.inject(HubProvider).unPinThread(5);
  await (isDone ? expect(unpinned).resolves.not.toThrow() : expect(unpinned).rejects.toThrow());
});
