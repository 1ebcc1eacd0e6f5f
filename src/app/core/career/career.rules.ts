import type { CareerSkill, RoleSkill, RoleTitle, ToDoCard, WorkExperience } from '../records/career';
import type { EmployeeInfo } from '../records/employee';
import { isMarked } from '../values/likeness';
import { barClass, levelStyle } from './proficiency';

/** Names of skills, roles and the like mean the same in any letter case, and with blanks around them. */
export const sameName = (a: string | undefined, b: string | undefined) =>
  !!a && a.trim().toLowerCase() === b?.trim().toLowerCase();

/** The service calls one type "Behavioral" here and "Behavioral Skills" there. */
export function sameSkillType(a: string | undefined, b: string | undefined): boolean {
  const short = (type?: string) => type?.replace(/ Skills$/, '');
  return sameName(short(a), short(b));
}

/** The employee has this skill of a role. */
export const isAvailable = ({ availableStatus }: RoleSkill) => isMarked(availableStatus);

type Led = Pick<EmployeeInfo, 'tenantType' | 'primarySupervisor' | 'secSupervisorList'>;

export const hasSupervisor = ({ primarySupervisor, secSupervisorList }: Led) =>
  !!primarySupervisor || !!secSupervisorList?.length;

/** Their skills go to a supervisor, and count for a role by the stricter measure. */
export const needsApproval = (employee: Led) => employee.tenantType === 'ENTERPRISE' && hasSupervisor(employee);

/** The job that somebody is in, else the one they left last. */
export function currentJob(experience: WorkExperience[]): { title: string; startDate: string; endDate: string } | undefined {
  const end = ({ endDate }: WorkExperience) => Date.parse(endDate?.text);
  const working = experience.find(({ currentStatus }) => currentStatus === 'Working');
  const job = working ?? experience.filter(one => !isNaN(end(one))).sort((a, b) => end(b) - end(a))[0];
  if (!job?.jobTitle?.text) return undefined;
  return { title: job.jobTitle.text, startDate: job.startDate?.text ?? '', endDate: working ? 'Present' : job.endDate.text };
}

/** A role with the employee's own levels from their skills: all of them, or only those that it lacks. */
export function withRankedLevels(role: RoleTitle, skills: CareerSkill[], which: 'all' | 'missing'): RoleTitle {
  const ranked = (asked: RoleSkill): RoleSkill => {
    const own = skills.find(({ text }) => sameName(text, asked.skill));
    if (!own) return asked;
    const kept = which === 'missing' ? asked : undefined;
    return {
      ...asked,
      rankedScore: kept?.rankedScore || own.score,
      rankedScoreColor: kept?.rankedScoreColor || barClass(own.color ?? levelStyle(own.score).color),
    };
  };
  return { ...role, skills: role.skills?.map(ranked) };
}

/**
 * A role as the service describes it now, with the levels of somebody's skills. Where it is the one that they have, a skill
 * that they took out does not come back, and with `keepsRanking` their levels in it stay.
 */
export function renewedRole(fresh: RoleTitle, stored: RoleTitle | undefined, skills: CareerSkill[], keepsRanking: boolean) {
  if (!sameName(fresh.title, stored?.title) || !stored?.skills) return withRankedLevels(fresh, skills, 'all');
  const kept = stored.skills.map((own): RoleSkill => {
    const now = fresh.skills?.find(({ skill }) => sameName(skill, own.skill));
    const { rankedScore, rankedScoreColor } = keepsRanking ? own : (now ?? {});
    return { ...own, ...now, skill: own.skill, rankedScore, rankedScoreColor };
  });
  // Only a skill that somebody has can be taken out: one that they lack has been asked for since.
  const isNew = (asked: RoleSkill) => !isAvailable(asked) && !kept.some(({ skill }) => sameName(skill, asked.skill));
  const wanted = fresh.skills?.filter(isNew) ?? [];
  return withRankedLevels({ ...fresh, skills: [...kept, ...wanted] }, skills, keepsRanking ? 'missing' : 'all');
}

export const toDoCard = (
  card: Pick<ToDoCard, 'actionType' | 'description' | 'type'>,
  receiverKeys: string[],
  senderKey: string,
): ToDoCard => ({
  ...card,
  threadEmpRelationship: receiverKeys.map(employeeUniqueKey => ({ employeeUniqueKey })),
  subEmployee: { employeeUniqueKey: senderKey },
  isRemovable: true,
});
