import type { FastifyInstance } from 'fastify';
import type { TalentOperations } from '../../src/app/features/team/talent/talent.operations';
import { careerOf, preference, profileOf, subject } from '../shared/career/career.state';
import { answer, type Operations } from '../shared/career/operations';
import { average } from '../shared/numbers';

const operations: Operations<TalentOperations> = {
  getTeamRoleDetails: ({ userIDs }, request) =>
    userIDs.map(userID => {
      const profile = profileOf(careerOf(request.world, subject(request, userID)));
      return { ...profile, userID, currentRole: profile.currentRoleTitles?.[0]?.title };
    }),
  getTalentTeamRoleList: (fields, request) => {
    const profiles = operations.getTeamRoleDetails(fields, request);
    return [...new Set(profiles.flatMap(({ currentRole }) => currentRole ?? []))].map(role => {
      const holders = profiles.filter(({ currentRole }) => currentRole === role);
      const fits = holders.map(({ currentRoleTitles }) => currentRoleTitles?.[0]?.currentRoleStrength ?? 0);
      return { role, teamRoleScore: average(fits), currentRoleTitles: holders };
    });
  },
  getTalentTeamSkillList: ({ userIDs }, request) => {
    const holders = userIDs.flatMap(userID => {
      const person = subject(request, userID);
      return careerOf(request.world, person).professionalQualification.skills.map(skill => ({ person, ...skill }));
    });
    const levels = preference(request.world).skillProficiencyScale ?? 4;
    return [...new Set(holders.map(({ text }) => text))].map(text => {
      const people = holders.filter(holder => holder.text === text);
      return {
        text,
        skillPercentage: average(people.map(({ score }) => (score - 1) / levels)),
        userDetails: people.map(({ person, score }) => ({ profile: { fullName: person.displayName }, score })),
      };
    });
  },
};

/** The roles and skills of a whole team. */
export const talentRoutes = (server: FastifyInstance) => answer(server, operations);
