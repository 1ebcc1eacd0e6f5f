import { inject, Injectable } from '@angular/core';
import { toDoCard } from '@core/career/career.rules';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { hubChanges } from '@core/navigation/back-to-hub';
import type { CareerSkill } from '@core/records/career';
import { knowTypes, todoTypes } from '@core/records/type-codes';
import { Session } from '@core/server/session';
import type { CareerThread, SkillApprovalRequest } from './skills.operations';
import { SkillsProvider } from './skills.provider';
import { isAnswered, withNames } from './skills.rules';

const active = (threads: CareerThread[] | null, type: string) =>
  (threads || []).filter(thread => thread.state === 'ACTIVE' && thread.type === type);

const log = (failure: unknown) => console.error('Unable to update the hub', failure);

/** The hub items of an approval. They follow what has been stored, so their own failure undoes nothing and is only logged. */
@Injectable({ providedIn: 'root' })
export class SkillCards {
  private readonly tellHub = hubChanges();
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly skillsProvider = inject(SkillsProvider);

  private get user() {
    return this.session.employee()!;
  }

  /** The user has sent skills: their supervisor has one to-do for all who wait. */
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
    const { primarySupervisor, displayName, employeeUniqueKey } = this.user;
    if (!primarySupervisor?.id) return;
    const type = todoTypes.CAREER_SKILLS_TODO;
    const [card] = active(await this.skillsProvider.ask('getThreadById', { employeeId: primarySupervisor.id }), type);
    if (card) return this.extend(card, [displayName], ' ,');
    const made = { actionType: 'TASK', type, description: displayName } as const;
    await this.create(made, [primarySupervisor.employeeUniqueKey!], employeeUniqueKey);
  }

  private async closeReferBacks(skills: CareerSkill[]) {
    const threads = await this.skillsProvider.ask('getThreadById', { employeeId: this.user.employeeId });
    for (const { id, description } of active(threads, todoTypes.CAREER_SKILLS_REFER_BACK)) {
      if (!isAnswered(description, skills)) continue;
      if ((await this.skillsProvider.ask('deleteInfoCardByThreadId', { id })) === 1) this.tellHub();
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
    if (!names.length) return;
    const { employeeId, employeeUniqueKey } = this.user;
    const kind = { actionType: 'TASK', type: todoTypes.CAREER_SKILLS_REFER_BACK } as const;
    const threads = await this.skillsProvider.ask('getEmployeeCreatedThreads', { employeeId, ...kind });
    const card = (threads || []).find(({ state, employee }) => state === 'ACTIVE' && employee?.empCode === employeeCode);
    if (card) await this.extend(card, names, ',');
    else await this.create({ ...kind, description: names.join(',') }, [userID], employeeUniqueKey);
  }

  private async create(...card: Parameters<typeof toDoCard>) {
    await this.profileinfoProvider.ask('createToDoCard', toDoCard(...card));
  }

  private async extend({ id, description }: CareerThread, names: string[], separator: string) {
    await this.skillsProvider.ask('updateToDoCard', { id, description: withNames(description, names, separator) });
  }
}
