import type { Teammate } from '@core/clients/profileinfo.operations';
import type { CareerProfile } from '@core/records/career';
import type { Person } from '@core/records/people';

export type RoleDetails = CareerProfile & { userID: string; currentRole?: string };

export type TalentTeamMember = Teammate & CareerProfile;

export interface TeamRoleHealth {
  role: string;
  /** From 0 to 1. */
  teamRoleScore?: number;
  /** Despite the name, the profiles of those who hold the role. */
  currentRoleTitles?: CareerProfile[];
}

export interface TeamSkillHealth {
  text: string;
  /** From 0 to 1. */
  skillPercentage?: number;
  /** Who has the skill, each with their level. */
  userDetails?: SkillHolder[];
}

/** Some are named as other people are, some as in their career profile. */
export type SkillHolder = Person & Pick<CareerProfile, 'profile'> & { fullName?: string; score?: number };

export interface TalentOperations {
  getTeamRoleDetails: [{ userIDs: string[] }, RoleDetails[]];
  getTalentTeamRoleList: [{ userIDs: string[] }, TeamRoleHealth[]];
  getTalentTeamSkillList: [{ userIDs: string[] }, TeamSkillHealth[]];
}
