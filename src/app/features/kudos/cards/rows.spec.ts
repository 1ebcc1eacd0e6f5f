import type { HubThread } from '@core/records/hub';
import type { CardTools } from '@ui/cards/card-rows';
import { lastValueFrom, of } from 'rxjs';
import { ana, hubOf, thread, tools } from '../../../../test/cards';
import { kudosCards } from './rows';

const { head, newsRow, open } = hubOf(kudosCards);
const me = { id: 7, displayName: 'Me' };

it.each<[string, kudos: object | undefined, expected: object, more?: Partial<HubThread>]>([
  [
    'speak to the one who was praised',
    { count: 3, sampleEmployee: { id: 7, displayName: 'Me' } },
    { message: 'kudosForYou supervisor=Ana name=Me andTo', others: 2 },
  ],
  [
    'know the one who was praised also by an id that is a text',
    { count: 1, sampleEmployee: { id: '7', displayName: 'Me' } },
    { message: 'kudosForYou supervisor=Ana name=Me' },
  ],
  [
    'name the one who was praised',
    { count: 2, sampleEmployee: { id: 2, displayName: 'Ben' } },
    { message: 'kudosForSomebody supervisor=Ana name=Ben alongWith', others: 1 },
  ],
  [
    'name giver and receiver before the kudos are there',
    undefined,
    { message: 'kudosForSomebody supervisor=Ana name=Ben', others: 0 },
  ],
  [
    'name only the giver where nobody else is told',
    {},
    { message: 'kudosBy supervisor=Ana', others: 0 },
    { subEmployee: undefined },
  ],
  [
    'name the giver of what was shared, whom only their record knows',
    { sampleEmployee: { id: 2, displayName: 'Ben' }, postedBy: { id: 3, displayName: 'Cleo' } },
    { message: 'kudosForSomebody supervisor=Cleo name=Ben' },
    { type: 'KUDOS_INFO_SHARE', reference: { createdOn: 1 } },
  ],
])('kudos %s', (_, kudos, expected, more) => {
  expect(head(thread('KUDOS_INFO', more), kudos)).toMatchObject(expected);
});

it('names the one who was praised to those with whom the kudos are shared', () => {
  const kudos = thread('KUDOS_INFO', { subEmployee: { id: 7, displayName: 'Ben' } });
  const { message } = newsRow('KUDOS_INFO').head(kudos, { ...tools, isForOthers: true }, 'hub');
  expect(message).toBe('kudosForSomebody supervisor=Ana name=Ben');
});

it('opens the mission that the kudos belong to', () => {
  const target = { page: 'MissionPage', params: { id: 34, comingFrom: 'HubPage' } };
  expect(open(thread('KUDOS_INFO', { reference: { missionId: 34 } }))).toEqual(target);
});

it.each<[string, kudos: object, isPraised: boolean]>([
  ['the one who is named', { sampleEmployee: me, count: 1 }, true],
  ['another than the one who is named', { sampleEmployee: ana, count: 2 }, true],
  ['whoever got kudos that name nobody', {}, true],
  ['a reader', { sampleEmployee: ana, count: 1 }, false],
])('%s of kudos is praised, and gets their picture: %s', async (_, kudos, isPraised) => {
  const read = (path: string) => of(path.includes('kudosEmployees') ? { content: [ana, me] } : kudos);
  const [row, news] = [newsRow('KUDOS_INFO'), thread('KUDOS_INFO')];
  const loaded = await lastValueFrom(row.load!(news, { ...tools, read } as CardTools));
  expect(!!row.download!(news, tools, loaded)).toBe(isPraised);
  expect(row.head(news, tools, 'hub', loaded).message).toContain(isPraised ? 'kudosForYou' : 'name=Ana');
});
