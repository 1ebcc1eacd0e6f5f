import type { HubThread } from '@core/records/hub';
import { hubOf, thread, tools } from '../../../../test/cards';
import { kudosCards } from './rows';

const { head, newsRow, open } = hubOf(kudosCards);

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

it('offers the picture of kudos to those who got them', () => {
  const offer = (id: number) => newsRow('KUDOS_INFO').download!(thread('KUDOS_INFO'), tools, { sampleEmployee: { id } });
  expect(offer(7)).toBeTypeOf('function');
  expect(offer(8)).toBeUndefined();
});
