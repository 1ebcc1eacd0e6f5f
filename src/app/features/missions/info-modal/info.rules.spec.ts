import { kudosHeader } from './info.rules';

const kudos = {
  id: 1,
  postedBy: { id: 5, displayName: 'Ida' },
  sampleEmployee: { id: 6, displayName: 'Finn' },
  recipients: [{ id: 6 }, { id: 8 }],
};

it.each([
  [5, 'youSentMissionKudos', { employee: 'Finn' }],
  [6, 'employeeSentMissionKudosToYou', { employee: 'Ida' }],
  ['6', 'employeeSentMissionKudosToYou', { employee: 'Ida' }],
  [8, 'employeeSentMissionKudosToYou', { employee: 'Ida' }],
  [7, 'employeeSentMissionKudos', { supervisor: 'Ida', employee: 'Finn' }],
])('to %s the kudos read "%s"', (reader, key, values) => {
  expect(kudosHeader(kudos, reader as number)).toEqual({ key, values });
});
