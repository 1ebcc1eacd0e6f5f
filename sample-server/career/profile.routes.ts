/*
 * Serves the career profile: reading it whole or in part, saving a section, scoring completeness
 * and downloading it as a PDF. Reads resolve the person through careerAbout, and profile answers
 * pass through profileOf before they leave. Saving is limited to the signed-in user's own record
 * and checks path and value before changing it. resumeRoutes registers the named operations
 * through answer and adds the download as a route of its own.
 */
import type { FastifyInstance } from 'fastify';
import { sectionPaths } from '../../src/app/core/career/sections';
import type { ProfileOperations } from '../../src/app/core/clients/profileinfo.operations';
import type { CareerSkill, RoleTitle } from '../../src/app/core/records/career';
import { downloadProfilePath, type ResumeOperations } from '../../src/app/features/profile/resume.operations';
import { pdf } from '../pdf';
import { allow } from '../rights';
import { Refusal } from '../world';
import { byKey, careerAbout, careerOf, profileOf, subject } from './career.state';
import { considers } from './jobs.state';
import { answer, type Operations } from './operations';
import { keepAspirations } from './roles.steps';
import { keepSkills } from './skills.steps';

type Tree = Record<string, unknown>;
/**
 * Follows a dotted path and gives undefined as soon as a step is missing. What it returns is still
 * part of the tree, so updateResume can assign to it.
 */
const read = (tree: unknown, path: string) => path.split('.').reduce((part, name) => (part as Tree | undefined)?.[name], tree);

/** Only that part, at its place in the record. */
const part = (tree: unknown, path: string) =>
  path.split('.').reduceRight<unknown>((inner, name) => ({ [name]: inner }), read(tree, path)) as object;

const operations: Operations<ProfileOperations & ResumeOperations> = {
  getUsers: (fields, request) => part(profileOf(careerAbout(request, fields)), fields.path),
  getUsersSelected: (fields, request) => operations.getUsers(fields, request),
  getUsersPost: (fields, request) => profileOf(careerAbout(request, fields)),
  // When considers accepts the pair of user and person, the record is taken directly with
  // careerOf; otherwise the request goes the same way as getUsersPost.
  getUsersPostOtherUsers: ({ usersDetails }, request) => {
    const { world, user } = request;
    const person = byKey(world, usersDetails.userID);
    return profileOf(considers(world, user, person) ? careerOf(world, person) : careerAbout(request, usersDetails));
  },
  // Ownership, path and kind of value are checked in that order, before any part of the career
  // changes.
  updateResume: ({ userID, path, value }, request) => {
    const { world, user } = request;
    allow(subject(request, userID) === user, 'You can only change your own profile');
    if (!Object.values(sectionPaths).includes(path)) throw new Refusal(400, 'There is no such part of a profile');
    // The summary is the one section held as text; the others must arrive as lists. The items
    // inside a list are not looked at here.
    const fits = path === sectionPaths.summary ? typeof value === 'string' : Array.isArray(value);
    if (!fits) throw new Refusal(400, 'This does not belong into that part of a profile');

    const career = careerOf(world, user);
    // Takes just the first two names, so a section path may be at most two levels deep.
    const [outer, inner] = path.split('.');
    // Skills and aspired roles go through their own steps instead of being overwritten. Other
    // values replace the old section: a two-part path sets inner on the outer object, a single
    // name sets the field on the career itself.
    if (path === sectionPaths.skills) keepSkills(world, user, value as CareerSkill[]);
    else if (path === sectionPaths.aspiredRoles) keepAspirations(career, value as RoleTitle[]);
    else if (inner) (read(career, outer) as Tree)[inner] = value;
    else Object.assign(career, { [outer]: value });
    career.editStatus = true;
    return profileOf(career);
  },
  // Empty text and empty lists count as missing, and one certification or licence fills their
  // common section.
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
    // Divides by the six sections listed above, so adding one means changing the 6 too. One
    // missing section gives 83 percent, all six give 0.
    return { totalPercentage: Math.round(100 * (1 - missingSections.length / 6)), missingSections };
  },
};

/** The one career profile that each person has. */
export function resumeRoutes(server: FastifyInstance) {
  answer(server, operations);
  server.post(downloadProfilePath, (request, reply) => {
    const person = subject(request, (request.body as { userID: string }).userID);
    const { skills } = careerOf(request.world, person).professionalQualification;
    // The attachment header makes a browser save the file under the person's name. The PDF gets
    // the name, the designation and then one line for each skill, with its level after a colon.
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${person.displayName}.pdf"`)
      .send(pdf([person.displayName, person.designation, ...skills.map(({ text, level }) => `${text}: ${level}`)]));
  });
}
