/*
 * Pairs each operation's name with two types: the fields it is asked with, then what it answers.
 * The three operations on a team take its members' ids as `userIDs`.
 */
import type { Nothing } from '@core/clients/profileinfo.operations';
import type { CareerProfile } from '@core/records/career';
import type { Person } from '@core/records/people';

export interface TalentOperations {
  getAllPositions: [Nothing, { role: string }[]];
  getTeamRoleDetails: [{ userIDs: string[] }, (CareerProfile & { userID: string; employeeCode: string })[]];
  getTalentTeamRoleList: [{ userIDs: string[] }, { role: string; teamRoleScore: number; currentRoleTitles: CareerProfile[] }[]];
  getTalentTeamSkillList: [{ userIDs: string[] }, { text: string; skillPercentage: number; userDetails: Person[] }[]];
}
