import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { CareerChanges, CareerOperations, Teammate } from '../../../src/app/core/clients/profileinfo.operations';
import { careerPaths as paths } from '../../../src/app/core/clients/profileinfo.paths';
import { files } from '../files';
import { mentions, countedPageOf } from '../lists';
import { byName, card, type SamplePerson } from '../people';
import { readable } from '../rights';
import { answering } from '../routes';
import { Refusal } from '../world';
import { createCard } from './cards';
import { careerAbout, keyOf, preference, profileOf, roleTitle } from './career.state';
import { companies, holding, places, roles, skillManagement, skillNames, skillTypes } from './catalogue';
import { addressOf, answer, type Operations } from './operations';

type AnsweredElsewhere = 'getEnrolledLearningCourses' | 'getAsesments' | 'getAssessmentsBehavioral';

const colleague = (person: SamplePerson) => ({
  ...card(person),
  employeeCode: person.employeeCode,
  email: person.email,
  employeeUniqueKey: keyOf(person),
  currentRole: person.designation,
});

const teammate = (person: SamplePerson): Teammate => {
  const { employeeCode, displayName, designation: currentRole } = person;
  return {
    employeeId: person.id,
    employeeUniqueKey: keyOf(person),
    employeeCode,
    displayName,
    currentRole,
    imageUrl: card(person).imageUrl,
  };
};

const operations: Operations<Omit<CareerOperations, AnsweredElsewhere> & CareerChanges> = {
  getTenantPreference: (_, { world }) => preference(world),
  getAllSkillType: () => ({ skillType: skillTypes }),
  getAllSkillManagement: () => skillManagement,

  getSuggestedCompanies: ({ searchText }) => holding(companies, searchText),
  getSuggestedPlaces: ({ searchText }) => holding(places, searchText),
  getSuggestedroles: ({ searchText }) => holding(Object.keys(roles), searchText),
  getSuggestedskills: ({ searchText }) => holding(skillNames, searchText),

  getCurrentRoleTenantType: (fields, request) => ({
    currentRoleTitles: profileOf(careerAbout(request, fields)).currentRoleTitles,
  }),
  getRoleStrength: (fields, request) => ({
    titles: fields.aspiring_titles.map(title => roleTitle(title, { ...careerAbout(request, fields), rankings: [] })),
  }),
  getRoleStrengthGap: (fields, request) => ({
    currentRoleStrength: profileOf(careerAbout(request, fields)).currentRoleTitles?.[0]?.score,
  }),
  getRoleStrengthGapB2B: (fields, request) => operations.getRoleStrengthGap(fields, request),

  getMyTeam: ({ employeeId }, request) => request.world.teamOf(readable(request, employeeId)).map(teammate),
  createToDoCard: (fields, { world, user }) => createCard(world, user, fields),
};

/** The career service knows the app by its key, and the user by the token. */
export async function checkCareerKey({ url, headers }: FastifyRequest) {
  if (url.startsWith('/career/') && !headers['mrapikey']) throw new Refusal(403, 'The career service does not know this app');
}

/** What skills, roles, jobs, profile and team all ask of the career service. */
export function careerRoutes(server: FastifyInstance) {
  const { post } = answering(server);
  answer(server, operations);
  server.post(paths.operation, () => {
    throw new Refusal(501, 'The sample server cannot do this yet');
  });

  post(paths.saveFiles, (request, sent) => ({
    data: files(request.world)
      .keepAll(sent)
      .map(({ docName, url }) => ({ fileName: docName, fileUrl: addressOf(request, url) })),
  }));
  post(paths.directory, ({ world }, { nameOrCodeOrEmail, page, pageSize }) => {
    const found = world.people
      .filter(({ displayName, employeeCode, email }) =>
        [displayName, employeeCode, email].some(text => mentions(text, nameOrCodeOrEmail)),
      )
      .sort(byName);
    return countedPageOf(found.map(colleague), page - 1, pageSize);
  });
}
