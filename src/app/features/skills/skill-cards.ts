import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { toDoCard } from '@core/career/career.rules';
import { ProfileProvider } from '@core/clients/profile.provider';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { hubChanges } from '@core/navigation/hub-changes';
import type { CareerSkill } from '@core/records/career';
import type { EmployeeInfo } from '@core/records/employee';
import { knowTypes, todoTypes } from '@core/records/type-codes';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import type { CareerThread, SkillApprovalRequest } from './skills.operations';
import { SkillsProvider } from './skills.provider';
import { isAnswered, withNames } from './skills.rules';

const log = (failure: unknown) => console.error('Unable to update the hub', failure);

/** The hub items of an approval. They follow what has been stored, so their own failure undoes nothing and is only logged. */
@Injectable({ providedIn: 'root' })
export class SkillCards {
  private readonly tellHub = hubChanges();
  private readonly profileProvider = inject(ProfileProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly skillsProvider = inject(SkillsProvider);

  /** The user has sent skills: their supervisor has one to-do for them. */
  askSupervisor(): Promise<void> {
    return this.nameOnSupervisorsCard().catch(log);
  }

  /** Closes the user's refer-back to-dos that ask for nothing any more. */
  closeAnswered(skills: CareerSkill[]): Promise<void> {
    return this.closeReferBacks(skills).catch(log);
  }

  /** The user has decided on these skills of somebody in their team. */
  async tellEmployee(request: SkillApprovalRequest, decided: CareerSkill[]): Promise<void> {
    const names = (review: string) => decided.filter(skill => skill.managerReview === review).map(({ text }) => text);
    await Promise.all([
      this.tellApproved(request, names('Approved')).catch(log),
      this.tellReferredBack(request, names('ReferredBack')).catch(log),
    ]);
    this.tellHub();
  }

  private async nameOnSupervisorsCard() {
    const { primarySupervisor, displayName } = await this.session.user();
    if (!primarySupervisor?.id) return;
    const supervisor = await firstValueFrom(this.profileProvider.getEmployeeInfo(primarySupervisor.id));
    await this.remind(todoTypes.CAREER_SKILLS_TODO, supervisor, [displayName], ' ,');
  }

  private async closeReferBacks(skills: CareerSkill[]) {
    const { employeeCode, primarySupervisor, secSupervisorList } = await this.session.user();
    const supervisors = [primarySupervisor, ...listOf(secSupervisorList)].flatMap(one => one?.id ?? []);
    for (const supervisorId of supervisors) {
      const todos = await this.openTodos(todoTypes.CAREER_SKILLS_REFER_BACK, supervisorId, employeeCode);
      for (const { id } of todos.filter(({ description }) => isAnswered(description, skills)))
        if (await this.skillsProvider.deleteInfoCardByThreadId(id)) this.tellHub();
    }
  }

  private async tellApproved({ userID }: SkillApprovalRequest, names: string[]) {
    if (!names.length) return;
    await this.create(
      { actionType: 'INFO', type: knowTypes.CAREER_SKILLS_INFO, description: names.join(',') },
      [userID],
      userID,
    );
  }

  private async tellReferredBack({ userID, employeeCode }: SkillApprovalRequest, names: string[]) {
    if (names.length)
      await this.remind(todoTypes.CAREER_SKILLS_REFER_BACK, { employeeUniqueKey: userID, employeeCode }, names, ',');
  }

  /** Whoever has such a to-do from the user already gets no second one: the names are added to it. */
  private async remind(
    type: string,
    of: Pick<EmployeeInfo, 'employeeUniqueKey' | 'employeeCode'>,
    names: string[],
    separator: string,
  ) {
    const { employeeId, employeeUniqueKey } = await this.session.user();
    const [open] = await this.openTodos(type, employeeId, of.employeeCode);
    if (!open) {
      const card = { actionType: 'TASK', type, description: names.join(separator) } as const;
      return this.create(card, [of.employeeUniqueKey], employeeUniqueKey);
    }
    const description = withNames(open.description, names, separator);
    await this.skillsProvider.change('updateToDoCard', { id: open.id, description });
  }

  /** The id of such a thread is told to nobody else: a hub card has that of its group. */
  private async openTodos(type: string, employeeId: number, receiverCode: string): Promise<CareerThread[]> {
    const threads = await this.skillsProvider.ask('getEmployeeCreatedThreads', { employeeId, type, actionType: 'TASK' });
    return listOf(threads).filter(({ state, employee }) => state === 'ACTIVE' && isSame(employee?.empCode, receiverCode));
  }

  private async create(...card: Parameters<typeof toDoCard>) {
    await this.profileinfoProvider.change('createToDoCard', toDoCard(...card));
  }
}
