import { inject, Injectable } from '@angular/core';
import { everyPage } from '@core/lists/page';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { plainText } from '@core/display/display.rules';
import { ProgramProvider } from '../program.provider';
import type { GroupType, Program, ProgramMember } from '../program.records';

export interface Group {
  type: GroupType;
  /** Of the program or the initiative. */
  id: number;
  program: Program;
}

const operations = {
  programOwners: { read: 'getProgramOwners', add: 'addOwnersToProgram', remove: 'removeProgramOwner' },
  initiativeOwners: { read: 'getInitiativeOwners', add: 'addOwnersToInitiative', remove: 'removeInitiativeOwner' },
  initiativeMembers: { read: 'getInitiativeMembers', add: 'addMembersToInitiative', remove: 'removeInitiativeMember' },
} as const;

/** Owners and members. `changed` is called when they may be others than before. */
@Injectable({ providedIn: 'root' })
export class Groups {
  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  read({ type, id }: Group, page: number) {
    return this.programProvider[operations[type].read](id, page);
  }

  async add(group: Group, changed: () => void) {
    const { type, id } = group;
    // Also those whom no list has shown yet are in it already.
    const present = await this.reusableUtils.during(() => everyPage(page => this.read(group, page + 1)));
    const selection = await this.navigator.openModal('AddProgramEmployeesPage', { type, present });
    const ids = selection?.selectedEmployees.map(employee => employee.id) ?? [];
    if (ids.length) await this.change(() => this.programProvider[operations[type].add](id, ids), changed);
  }

  async remove({ type, id }: Group, employee: ProgramMember, changed: () => void) {
    const title = this.reusableUtils.getTranslatedString('removeNamed', { name: plainText(employee.displayName) });
    if (await this.reusableUtils.areYouSure(title))
      await this.change(() => this.programProvider[operations[type].remove](id, employee.id), changed);
  }

  private async change(send: () => Promise<unknown>, changed: () => void) {
    await this.reusableUtils.during(send, { unanswered: changed });
    changed();
  }
}
