import { areas } from './more-tab.rules';

const everybody = ['task', 'dashboard', 'Decks', 'pointHistory', 'rewards', 'programManagement', 'explore'];

it.each([
  [[], []],
  [['MISSION_USER'], ['missionBoard']],
  [['MISSION_ADMIN'], ['missionBoard']],
  [['MY_TEAM'], ['myTeam', 'SuccessionPlanning']],
])('with %j the more tab also has %j', (operations: string[], more) => {
  const labels = areas(operation => operations.includes(operation)).map(({ label }) => label);
  expect(labels.sort()).toEqual([...everybody, ...more].sort());
});
