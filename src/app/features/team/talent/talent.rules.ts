import type { Teammate } from '@core/clients/profileinfo.operations';
import type { Person } from '@core/records/people';
import { isSame } from '@core/values/likeness';
import type { RoleDetails, SkillHolder, TalentTeamMember } from './talent.operations';

/** The band of a health, by the fraction as it is and not as it is shown. */
export function getClassForText(health: number | null | undefined): string | undefined {
  const share = parseFloat(String(health));
  if (isNaN(share)) return undefined;
  if (share >= 0.9) return 'text-success';
  if (share >= 0.6) return 'text-primary';
  return share >= 0.4 ? 'text-warning' : 'text-danger';
}

export const asPerson = ({ displayName, fullName, profile, ...more }: SkillHolder): Person => ({
  ...more,
  displayName: displayName ?? fullName ?? profile?.fullName,
});

/** The bar of a skill's level. The lowest level that is given, 2, fills one fifth. */
export function getProgressBarCol(score: number | undefined): { percent: number; color: string } {
  const level = Number(score ?? 0);
  const color = level >= 5 ? 'info' : level === 4 ? 'good' : level === 3 ? 'warning' : 'bad';
  return { percent: level === 2 ? 20 : 20 * level, color: `var(--${color})` };
}

export const withRoleDetails = (team: Teammate[], details: RoleDetails[]): TalentTeamMember[] =>
  team.map(member => ({ ...member, ...details.find(({ userID }) => isSame(userID, member.employeeUniqueKey)) }));
