/*
 * Reads the plain text of a résumé into a person's career, and writes a career out again as lines
 * of text. readResume looks for known names in the text and changes the career that careerOf
 * gives, passing new skills on to keepSkills. resumeLines only reads the career it is given.
 */
import { levelStyle, lowestLevel } from '../../src/app/core/career/proficiency';
import { type Career, careerOf, preference, skillOf } from '../shared/career/career.state';
import { skillNames, skillType } from '../shared/career/catalogue';
import { keepSkills } from '../skills/skills.steps';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';

export const universities = [
  'Baltic School of Design',
  'Coastal Institute of Technology',
  'Highland Business School',
  'Lakeside University',
  'University of the Two Rivers',
];

export const languages = ['English', 'German', 'French', 'Spanish', 'Portuguese', 'Norwegian', 'Polish', 'Swahili', 'Japanese'];

/** Stands in for a parser: it finds the languages and skills that it knows, where the file holds them as plain text. */
export function readResume(world: World, person: SamplePerson, text: string) {
  const career = careerOf(world, person);
  const locks = preference(world).careerProfileLock ?? {};
  // Upper and lower case make no difference, and the result keeps the order of names, not that of
  // the text.
  const named = (names: string[]) => names.filter(name => text.toLowerCase().includes(name.toLowerCase()));

  const spoken = named(languages).map(text => ({ text, profeciencyLevel: 'Fluent', color: 'primary' }));
  // Languages that were found replace the whole list, while skills are added to theirs. When none
  // is found, the list stays as it was.
  if (spoken.length && !locks.myLanguages) career.profile.languagesKnown = spoken;

  // Skills that the career already has are left out, so their score is not set back to the lowest
  // level.
  const learned = named(skillNames)
    .filter(name => !skillOf(career, name))
    .map(text => ({ text, skillType: skillType(text), score: lowestLevel, ...levelStyle(lowestLevel) }));
  if (learned.length && !locks.mySkills) keepSkills(world, person, [...career.professionalQualification.skills, ...learned]);
  // Set also when nothing was found or a lock held the lists back.
  career.parserStatus = 'Success';
}

export function resumeLines({
  profile,
  professionalSummary,
  professionalExperience,
  professionalQualification,
}: Career): string[] {
  const { skills, education, certifications, licences } = professionalQualification;
  // An empty part yields nothing, not even its heading. Otherwise a blank line comes first, so one
  // licence gives three lines.
  const section = (heading: string, lines: string[]) => (lines.length ? ['', heading, ...lines] : []);
  return [
    profile.fullName,
    professionalSummary?.summary ?? '',
    ...section(
      'Work experience',
      professionalExperience.map(({ jobTitle, company }) => `${jobTitle?.text}, ${company?.text}`),
    ),
    ...section(
      'Skills',
      skills.map(({ text, level }) => `${text}: ${level}`),
    ),
    ...section(
      'Education',
      education.map(({ degree, university }) => `${degree?.text}, ${university?.text}`),
    ),
    ...section(
      'Certificates',
      certifications.map(({ course }) => course?.text),
    ),
    ...section(
      'Licences',
      licences.map(({ text }) => text),
    ),
    ...section(
      'Languages',
      profile.languagesKnown.map(({ text, profeciencyLevel }) => `${text}: ${profeciencyLevel}`),
    ),
    ...section(
      'Other details',
      profile.otherDetails.map(({ name }) => name),
    ),
  ];
}
