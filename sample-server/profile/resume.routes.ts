/*
 * Serves the career profile: reading it whole or in part, changing one section, filling it from an
 * uploaded résumé, rating how complete it is and printing it as PDF. Reads go from the career
 * record through profileOf() and lose their empty parts on the way out. Changes are made in place
 * on the record of the user who is signed in, after all checks have passed. Skills and aspired
 * roles go through the modules that own them.
 */
import type { FastifyInstance } from 'fastify';
import { sectionPaths } from '../../src/app/core/career/sections';
import type {
  ProfileChanges,
  ProfileOperations,
  WholeProfileOperations,
} from '../../src/app/core/clients/profileinfo.operations';
import type { CareerProfile, CareerSkill, ProfileSection, RoleTitle } from '../../src/app/core/records/career';
import {
  downloadProfilePath,
  type ResumeOperations,
  resumeTypes,
  type UploadOperations,
} from '../../src/app/features/profile/resume.operations';
import { considers } from '../jobs/jobs.state';
import { keepAspirations } from '../roles/roles.steps';
import { byKey, careerAbout, careerOf, preference, profileOf, subject } from '../shared/career/career.state';
import { holding, roles } from '../shared/career/catalogue';
import { answer, asText, type Operations } from '../shared/career/operations';
import { pdf } from '../shared/pdf';
import { allow } from '../shared/rights';
import { need, Refusal } from '../shared/world';
import { keepSkills } from '../skills/skills.steps';
import { readResume, resumeLines, universities } from './resume';

type Tree = Record<string, unknown>;
/**
 * Follows a dotted path step by step; once a step is missing the rest yields undefined instead of
 * throwing.
 */
const read = (tree: unknown, path: string) => path.split('.').reduce((part, name) => (part as Tree | undefined)?.[name], tree);

/** What can be asked for alone. */
const parts = [
  'professionalQualification.skills',
  'professionalQualification.certifications',
  'professionalQualification.licences',
  'profile',
  'currentRoleTitles',
  'aspirationRoleTitles',
  'recommendedTitles',
];

/** Only that part, at its place in the record. */
function part(profile: CareerProfile, path: string): object {
  // The list is checked before anything is read, so other paths end in a 400 and not in an empty
  // answer.
  if (!parts.includes(path)) throw new Refusal(400, 'This part of a profile does not come alone');
  // Asking for the profile block alone returns just these two fields of it.
  const { languagesKnown, otherDetails } = profile.profile ?? {};
  const value = path === 'profile' ? { otherDetails, languagesKnown } : read(profile, path);
  // Wraps the value from the inside out: the path professionalQualification.skills with a list
  // gives { professionalQualification: { skills: list } }. If that list is empty, both levels
  // vanish and {} remains.
  return withoutEmpty(path.split('.').reduceRight<unknown>((inner, name) => ({ [name]: inner }), value) as Tree);
}

/** A list or block with nothing in it is left out. */
const withoutEmpty = (profile: object): object =>
  Object.fromEntries(
    Object.entries(profile).flatMap(([name, value]) => {
      // Lists are not entered, so empty fields within their entries stay.
      const isBlock = value && typeof value === 'object' && !Array.isArray(value);
      const kept = isBlock ? withoutEmpty(value) : value;
      // The check runs after the recursion, so a block whose contents all vanished goes too. Plain
      // values such as 0, false or null are kept. The double brackets are needed because flatMap
      // removes one level.
      return kept && typeof kept === 'object' && !Object.keys(kept).length ? [] : [[name, kept]];
    }),
  );

/**
 * Ties a section to the company setting that can lock it. Sections not listed, such as skills and
 * aspired roles, have no lock and pass that check.
 */
const locks: Record<string, ProfileSection | undefined> = {
  [sectionPaths.summary]: 'aboutMe',
  [sectionPaths.experience]: 'workExperience',
  [sectionPaths.education]: 'myEducation',
  [sectionPaths.certifications]: 'myCertifications',
  [sectionPaths.licences]: 'myLicences',
  [sectionPaths.languages]: 'myLanguages',
  [sectionPaths.otherDetails]: 'others',
};

const operations: Operations<
  ProfileOperations & ProfileChanges & WholeProfileOperations & ResumeOperations & UploadOperations
> = {
  getUsers: (fields, request) => part(profileOf(careerAbout(request, fields)), fields.path),
  getUsersSelected: (fields, request) => operations.getUsers(fields, request),
  getUsersPost: (fields, request) => withoutEmpty(profileOf(careerAbout(request, fields))),
  getUsersPostOtherUsers: (fields, request) => {
    const { world, user } = request;
    const person = byKey(world, fields.userID);
    // Somebody who considers this person gets the record directly; everybody else goes through
    // careerAbout(), as in the other reads.
    const career = considers(world, user, person) ? careerOf(world, person) : careerAbout(request, fields);
    return withoutEmpty(profileOf(career));
  },
  updateResume: ({ userID, path, value }, request) => {
    const { world, user } = request;
    allow(subject(request, userID) === user, 'You can only change your own profile');
    // This has to come before the write below, which uses the path as the name of a field and
    // would otherwise create new ones.
    if (!Object.values(sectionPaths).includes(path)) throw new Refusal(400, 'There is no such part of a profile');
    const lock = locks[path];
    allow(!lock || !preference(world).careerProfileLock?.[lock], 'Your company has locked this part of the profile');
    // The summary is a single text and each other section a list. Only this outer shape is
    // checked, not the entries.
    const fits = path === sectionPaths.summary ? typeof value === 'string' : Array.isArray(value);
    need(fits, 'This does not belong into that part of a profile');

    const career = careerOf(world, user);
    // A path has one or two steps. With two, the field is set inside its block, which has to exist
    // already; with one, inner is undefined and the field is set on the record itself.
    const [outer, inner] = path.split('.');
    // These two sections come first because they are handed to their own modules, while the
    // branches below store the value as it was sent.
    if (path === sectionPaths.skills) keepSkills(world, user, value as CareerSkill[]);
    else if (path === sectionPaths.aspiredRoles) keepAspirations(career, value as RoleTitle[]);
    else if (inner) (read(career, outer) as Tree)[inner] = value;
    else Object.assign(career, { [outer]: value });
    career.editStatus = true;
    return '';
  },
  uploadResume: ({ userID, fileName, document }, request) => {
    const { world, user } = request;
    allow(subject(request, userID) === user, 'You can only change your own profile');
    // Takes what follows the last dot, in lower case: CV.final.PDF gives pdf. A name without a dot
    // counts as its own extension.
    const extension = fileName?.split('.').pop()?.toLowerCase() ?? '';
    if (!document || !resumeTypes.includes(extension)) throw new Refusal(400, 'This file is no résumé that can be read');
    // The upload arrives as base64 and is read as UTF-8 text. The profile is fetched again
    // afterwards, so the answer shows what was taken over.
    readResume(world, user, Buffer.from(document, 'base64').toString());
    return profileOf(careerOf(world, user));
  },
  getAllPositions: () => asText(Object.keys(roles).map(role => ({ role }))),
  getSuggestedUniversities: ({ searchText }) => holding(universities, searchText),
  getProfileStrength: (fields, request) => {
    const profile = careerAbout(request, fields);
    const { skills, education, certifications, licences } = profile.professionalQualification;
    // Certifications and licences share one entry, so either of them is enough to fill it.
    const sections = {
      'About Me': profile.professionalSummary?.summary,
      Skills: skills.length,
      Education: education.length,
      'Certification or Licences': certifications.length + licences.length,
      ProfessionalExperience: profile.professionalExperience.length,
      Languages: profile.profile.languagesKnown.length,
    };
    const missingSections = Object.entries(sections).flatMap(([name, filled]) => (filled ? [] : name));
    // The 6 has to equal the number of sections above. With two of them missing, 1 - 2 / 6 gives
    // 67 percent.
    return { totalPercentage: Math.round(100 * (1 - missingSections.length / 6)), missingSections };
  },
};

/** The one career profile that each person has. */
export function resumeRoutes(server: FastifyInstance) {
  answer(server, operations);
  // The download stands apart from the other operations because it sets its own content type and
  // file name on the reply.
  server.post(downloadProfilePath, (request, reply) => {
    const person = subject(request, (request.body as { userID: string }).userID);
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${person.displayName}.pdf"`)
      .send(pdf(resumeLines(careerOf(request.world, person))));
  });
}
