import { expect, test } from '@playwright/test';
import { files } from '../sample-server/shared/files';
import { hub } from '../sample-server/hub/hub.state';
import { threads } from '../sample-server/hub/threads';
import { todos } from '../sample-server/hub/todos';
import type { SamplePerson } from '../sample-server/shared/people';
import { mayRead } from '../sample-server/shared/rights';
import { startSampleServer } from '../sample-server/server';
import { day } from '../sample-server/shared/time';
import { World } from '../sample-server/shared/world';

interface Sheet {
  owner: SamplePerson;
  programName: string;
}

const cards = todos<Sheet>({
  shows: ({ programName }) => ({ programName }),
  merged: { types: ['APPROVE'], person: ({ owner }) => owner },
});
const news = threads<string>();

test('cards about several people are one to-do, which closes with the last of them', () => {
  const world = new World();
  const { employee, manager, hr } = world.signIns;
  const [first, second] = [
    { owner: employee, programName: 'Growth' },
    { owner: world.who('Aiko Morita'), programName: 'Onboarding' },
  ];
  const tasks = () => hub(world).tasksOf(manager);
  world.earlier(5 * day, () => cards(world).raise('APPROVE', [manager, hr], first));
  expect(tasks()).toMatchObject([{ unread: false, totalUserCount: 1 }]);
  for (const sheet of [second, second]) cards(world).raise('APPROVE', manager, sheet);
  expect(tasks()).toMatchObject([{ unread: true, totalUserCount: 2, programCount: 2, programName: 'Growth' }]);

  const [{ threadGroupId }] = tasks();
  const rows = () => cards(world).rowsOf(manager, threadGroupId);
  const [{ threadId }] = rows();
  expect(cards(world).behind(manager, threadId).record).toBe(first);
  expect(() => cards(world).behind(hr, threadId)).toThrow('no longer');
  expect(() => cards(world).rowsOf(hr, threadGroupId)).toThrow('no longer');

  cards(world).settle(first, { by: manager });
  expect(tasks()).toMatchObject([{ threadGroupId, userInfoList: [{ displayName: 'Aiko Morita' }], programName: 'Onboarding' }]);
  expect(rows().map(({ isSettled }) => isSettled)).toEqual([true, false]);
  expect(() => cards(world).behind(manager, threadId)).toThrow('no longer');

  cards(world).settle(second);
  expect(tasks()).toEqual([]);
  expect(hub(world).tasksOf(hr)).toHaveLength(1);
});

test('a thread outlives the feed, and is there for its readers only', () => {
  const world = new World();
  const { employee, manager } = world.signIns;
  const colleague = world.who('Aiko Morita');
  const review = news(world).tell([employee], 'review', { type: 'PUBLISHED_SCORECARD_REVIEW' });
  hub(world).close(employee, review);
  expect(hub(world).threadsOf(employee)).toEqual([]);
  expect(hub(world).historyOf(employee)).toMatchObject([{ id: review }]);
  expect(news(world).behind(manager, review)).toBe('review');
  expect(() => news(world).behind(colleague, review)).toThrow('no longer');

  const members = new Set([colleague]);
  const post = news(world).tell([], 'mission', { type: 'MISSION_ANNOUNCEMENT' }, person => members.has(person));
  for (const copy of hub(world).copies(post)) copy.likeCount = 1;
  expect(news(world).of(colleague, 'mission')).toMatchObject([{ id: post, likeCount: 1 }]);
  expect(hub(world).threadsOf(colleague)).toEqual([]);
  members.clear();
  expect(news(world).of(colleague, 'mission')).toEqual([]);

  news(world).withdraw('review');
  expect(hub(world).historyOf(employee)).toEqual([]);
});

test('scores are read by those who have a say in them, and by HR', () => {
  const world = new World();
  const outsideHR = (name: string) =>
    world.people.filter(one => one.department !== 'People' && mayRead(world, one, world.who(name))).map(one => one.displayName);
  expect(outsideHR('Jonas Felber')).toEqual(['Astrid Nakamura', 'Maren Oduya', 'Jonas Felber', 'Rafael Costa']);
  expect(outsideHR('Ines Moreau')).toEqual(['Astrid Nakamura', 'Maren Oduya', 'Rafael Costa', 'Ines Moreau']);
  expect(mayRead(world, world.who('Omar Khalil'), world.who('Astrid Nakamura'))).toBe(true);
});

test('an uploaded file comes back by its address, and never as a page', async () => {
  const server = await startSampleServer({ port: 0, seeds: [] });
  const store = files(server.world);
  const file = store.keep({ docName: 'Übersicht "1".html', document: `data:text/html;base64,${btoa('<b>Hello</b>')}` });
  const answer = await fetch(server.address + file.url);
  expect([answer.headers.get('content-type'), await answer.text()]).toEqual(['application/octet-stream', '<b>Hello</b>']);
  expect(store.keepAll([file], [file])).toEqual([file]);
  expect(() => store.keepAll([file]), 'The file of another record cannot be named').toThrow('some content');
  await server.close();
});
