import type { FastifyInstance } from 'fastify';
import { sectionPaths } from '../../src/app/core/career/sections';
import type { ProfileOperations } from '../../src/app/core/clients/profileinfo.operations';
import type { CareerSkill, ProfileSection, RoleTitle } from '../../src/app/core/records/career';
import { downloadProfilePath, type ResumeOperations, resumeTypes } from '../../src/app/features/profile/resume.operations';
import { considers } from '../jobs/jobs.state';
import { keepAspirations } from '../roles/roles.steps';
import { byKey, careerAbout, careerOf, preference, profileOf, subject } from '../shared/career/career.state';
import { holding, roles } from '../shared/career/catalogue';
import { answer, type Operations } from '../shared/career/operations';
import { pdf } from '../shared/pdf';
import { allow } from '../shared/rights';
import { need, Refusal } from '../shared/world';
import { keepSkills } from '../skills/skills.steps';
import { readResume, resumeLines, universities } from './resume';

type Tree = Record<string, unknown>;
const read = (tree: unknown, path: string) => path.split('.').reduce((part, name) => (part as Tree | undefined)?.[name], tree);

/** Only that part, at its place in the record. */
const part = (tree: unknown, path: string) =>
  path.split('.').reduceRight<unknown>((inner, name) => ({ [name]: inner }), read(tree, path)) as object;

const locks: Record<string, ProfileSection | undefined> = {
  [sectionPaths.summary]: 'aboutMe',
  [sectionPaths.experience]: 'workExperience',
  [sectionPaths.education]: 'myEducation',
  [sectionPaths.certifications]: 'myCertifications',
  [sectionPaths.licences]: 'myLicences',
  [sectionPaths.languages]: 'myLanguages',
  [sectionPaths.otherDetails]: 'others',
};

const operations: Operations<ProfileOperations & ResumeOperations> = {
  getUsers: (fields, request) => part(profileOf(careerAbout(request, fields)), fields.path),
  getUsersSelected: (fields, request) => operations.getUsers(fields, request),
  getUsersPost: (fields, request) => profileOf(careerAbout(request, fields)),
  getUsersPostOtherUsers: ({ usersDetails }, request) => {
    const { world, user } = request;
    const person = byKey(world, usersDetails.userID);
    return profileOf(considers(world, user, person) ? careerOf(world, person) : careerAbout(request, usersDetails));
  },
  updateResume: ({ userID, path, value }, request) => {
    const { world, user } = request;
    allow(subject(request, userID) === user, 'You can only change your own profile');
    if (!Object.values(sectionPaths).includes(path)) throw new Refusal(400, 'There is no such part of a profile');
    const lock = locks[path];
    allow(!lock || !preference(world).careerProfileLock?.[lock], 'Your company has locked this part of the profile');
    const fits = path === sectionPaths.summary ? typeof value === 'string' : Array.isArray(value);
    need(fits, 'This does not belong into that part of a profile');

    const career = careerOf(world, user);
    const [outer, inner] = path.split('.');
    if (path === sectionPaths.skills) keepSkills(world, user, value as CareerSkill[]);
    else if (path === sectionPaths.aspiredRoles) keepAspirations(career, value as RoleTitle[]);
    else if (inner) (read(career, outer) as Tree)[inner] = value;
    else Object.assign(career, { [outer]: value });
    career.editStatus = true;
    return profileOf(career);
  },
  uploadResume: ({ userID, fileName, document }, request) => {
    const { world, user } = request;
    allow(subject(request, userID) === user, 'You can only change your own profile');
    const extension = fileName?.split('.').pop()?.toLowerCase() ?? '';
    if (!document || !resumeTypes.includes(extension)) throw new Refusal(400, 'This file is no résumé that can be read');
    readResume(world, user, Buffer.from(document, 'base64').toString());
    return profileOf(careerOf(world, user));
  },
  getAllPositions: () => Object.keys(roles).map(role => ({ role })),
  getSuggestedUniversities: ({ searchText }) => holding(universities, searchText),
  getProfileStrength: (fields, request) => {
    const profile = careerAbout(request, fields);
    const { skills, education, certifications, licences } = profile.professionalQualification;
    const sections = {
      'About Me': profile.professionalSummary?.summary,
      Skills: skills.length,
      Education: education.length,
      'Certification or Licences': certifications.length + licences.length,
      ProfessionalExperience: profile.professionalExperience.length,
      Languages: profile.profile.languagesKnown.length,
    };
    const missingSections = Object.entries(sections).flatMap(([name, filled]) => (filled ? [] : name));
    return { totalPercentage: Math.round(100 * (1 - missingSections.length / 6)), missingSections };
  },
};

/** The one career profile that each person has. */
export function resumeRoutes(server: FastifyInstance) {
  answer(server, operations);
  server.post(downloadProfilePath, (request, reply) => {
    const person = subject(request, (request.body as { userID: string }).userID);
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${person.displayName}.pdf"`)
      .send(pdf(resumeLines(careerOf(request.world, person))));
  });
}
