import { everyPage, toPage } from '@core/lists/page';
import { idsOf, uniqueBy } from '@core/values/lists';
import type { MissionBoardProvider } from '../mission-board.provider';
import type { ChosenEmployees } from './add-employees.modal';

/** Everybody who was chosen, by name or in a group, once. A mission takes people only. */
export async function employeeIds(chosen: ChosenEmployees, provider: Pick<MissionBoardProvider, 'getEmpInfoByGroup'>) {
  const people = [...chosen.selectedEmployees];
  for (const { id } of chosen.selectedGroups)
    people.push(...(await everyPage(async page => toPage(await provider.getEmpInfoByGroup(id, page + 1), page + 1, 1))));
  return uniqueBy(idsOf(people), String);
}
