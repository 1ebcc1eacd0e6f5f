import type { PageName } from './page-register';
import { lowestToGo, type Way } from './way-back';

const kudos: PageName[] = ['KudosSelectTypePage', 'ChooseRecipientPage', 'ChooseAudiencePage'];
const stack: PageName[] = ['HomePage', 'MissionMenuPage', 'MissionPage', ...kudos, 'EmployeeList'];

it.each<[string, number, Way, number, number]>([
  ['the page alone', 5, {}, 1, 5],
  ['a flow below the page that leaves', 5, { with: kudos }, 1, 3],
  ['a step that is not below', 2, { with: kudos }, 1, 2],
  ['so many pages', 5, { pages: 2 }, 1, 4],
  ['more than there are', 2, { pages: 4 }, 1, 1],
  ['back to a page', 5, { to: 'MissionPage' }, 1, 3],
  ['back to a page that is only above', 2, { to: 'EmployeeList' }, 1, 2],
  ['back to a page that is not there', 5, { to: 'JobsPage' }, 1, 2],
  ['the same from the page that would stay', 1, { to: 'JobsPage' }, 1, 1],
  ['nowhere without the wanted page', 5, { to: 'JobsPage', orStay: true }, 1, 6],
  ['back to the first', 5, { to: 'first' }, 1, 1],
  ['all of a visit', 5, { to: 'first' }, 0, 0],
  ['a visit that leads on nowhere', 0, { to: 'JobsPage' }, 0, 0],
])('%s', (_, leaving, way, ground, expected) => {
  expect(lowestToGo(leaving, way, ground, (place, page) => stack[place] === page)).toBe(expected);
});
