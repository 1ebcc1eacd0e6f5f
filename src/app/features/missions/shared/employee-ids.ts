import { idsOf } from '@core/values/lists';
import type { MissionBoardProvider } from '../mission-board.provider';
import type { ChosenEmployees } from './add-employees.modal';

/** Everybody who was chosen, by name or in a group, once. A mission takes people only. */
export async function employeeIds(chosen: ChosenEmployees, provider: Pick<MissionBoardProvider, 'getEmpInfoByGroup'>) {
  const people = [...chosen.selectedEmployees];
  for (const group of chosen.selectedGroups)
    for (let page = 1, hasMore = true; hasMore; page++) {
      const { content, last } = await provider.getEmpInfoByGroup(group.id, page);
      people.push(...(content ?? []));
      hasMore = last === false && !!content?.length;
    }
  return [...new Set(idsOf(people))];
}
