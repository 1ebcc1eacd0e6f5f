/*
 * Describes a team to the career pages: the known positions, each member's profile, and the team
 * grouped by role and by skill. Each userID goes through subject before careerOf reads the record,
 * and the answers are computed afresh without changing anything here. Members' profiles leave in
 * the form profileOf gives them.
 */
import type { FastifyInstance } from 'fastify';
import type { TalentOperations } from '../../src/app/features/team/talent.operations';
import { card } from '../people';
import { roles } from './catalogue';
import { careerOf, profileOf, subject } from './career.state';
import { answer, type Operations } from './operations';

const operations: Operations<TalentOperations> = {
  getAllPositions: () => Object.keys(roles).map(role => ({ role })),
  getTeamRoleDetails: ({ userIDs }, request) =>
    userIDs.map(userID => {
      const person = subject(request, userID);
      return { ...profileOf(careerOf(request.world, person)), userID, employeeCode: person.employeeCode };
    }),
  // Groups members by designation, each role once. The score averages the strength in the first
  // current role, with 0 where there is none, so 0.8 and 0.4 give 0.6.
  getTalentTeamRoleList: ({ userIDs }, request) => {
    const people = userIDs.map(userID => subject(request, userID));
    return [...new Set(people.map(({ designation }) => designation))].map(role => {
      const careers = people
        .filter(({ designation }) => designation === role)
        .map(person => profileOf(careerOf(request.world, person)));
      const fits = careers.map(({ currentRoleTitles }) => currentRoleTitles?.[0]?.currentRoleStrength ?? 0);
      return { role, teamRoleScore: fits.reduce((sum, fit) => sum + fit, 0) / fits.length, currentRoleTitles: careers };
    });
  },
  // Puts the person beside each skill first, so that grouping by text still knows the holders.
  getTalentTeamSkillList: ({ userIDs }, request) => {
    const holders = userIDs.flatMap(userID => {
      const person = subject(request, userID);
      return careerOf(request.world, person).professionalQualification.skills.map(skill => ({ person, ...skill }));
    });
    return [...new Set(holders.map(({ text }) => text))].map(text => {
      const people = holders.filter(holder => holder.text === text);
      // The share is measured against the requested userIDs, from a single holder among five at
      // 0.2 upwards.
      return {
        text,
        skillPercentage: people.length / userIDs.length,
        userDetails: people.map(({ person, score }) => ({ ...card(person), score })),
      };
    });
  },
};

/** The roles and skills of a whole team. */
export const talentRoutes = (server: FastifyInstance) => answer(server, operations);
