/*
 * Holds the world's jobs and the rules they are read by: who may manage one, who has applied and
 * how well a person fits. Sample jobs follow from their index and the world's clock, without
 * chance, so their mix is the same on each start. Matching builds up in steps: progress compares a
 * person's scores with what the role asks, match averages the shares, and candidate, isCandidate
 * and considers rest on the result.
 */
import type { JobApplication, JobCandidate, JobDetails } from '../../src/app/core/records/jobs';
import { jobTypes } from '../../src/app/features/jobs/jobs.rules';
import { average } from '../shared/numbers';
import { card, type SamplePerson } from '../shared/people';
import { day } from '../shared/time';
import { Refusal, state, type World } from '../shared/world';
import { tests } from '../skills/assessments.state';
import { careerOf, keyOf, skillOf } from '../shared/career/career.state';
import { askedBy, companies, places, roles } from '../shared/career/catalogue';

/** A job with every list that the service keeps of it. */
export type Job = JobDetails &
  Required<Pick<JobDetails, 'skills' | 'usersApplied' | 'invitedUsers' | 'userPreferences'>> & { savedBy: string[] };

export const tenant = { tenantUniqueKey: 'harbour-vale', tenantName: 'Harbour & Vale' };

/**
 * A function, so that each job gets arrays of its own; with shared ones, an invitation to one job
 * would show on all.
 */
export const nobodyYet = () => ({ usersApplied: [], invitedUsers: [], userPreferences: [], savedBy: [] });

export const assessments = tests.map(({ name, slug, duration }) => ({ name, slug, duration }));

/** Sixty jobs: most of the company's own, every tenth from a portal outside. */
export const jobs = state(world => Array.from({ length: 60 }, (_, index) => sampleJob(world, index)));

function sampleJob(world: World, index: number): Job {
  const titles = Object.keys(roles);
  const jobTitle = titles[(index * 7) % titles.length];
  const skills = Object.keys(roles[jobTitle]);
  // Jobs 9, 19 and so on up to 59 come from outside. The manager posts jobs 1, 13, 25, 37 and 49,
  // HR the rest.
  const isOutside = index % 10 === 9;
  const poster = index % 12 === 1 ? world.signIns.manager : world.signIns.hr;
  // Job 0 was posted 10 days ago, the last one 69. With 90 days to run, even that has 21 left.
  const postedOn = world.now() - (index + 10) * day;
  // For job 3 the salary runs from 42,000 + 21 * 500 = 52,500 to 64,000 + 21 * 1,000 = 85,000.
  // Outside jobs take companies 1 to 4, so the catalogue needs at least five.
  return {
    _id: `job-${1000 + index}`,
    userID: keyOf(poster),
    ...tenant,
    jobTitle,
    companyName: isOutside ? companies[1 + (index % 4)] : companies[0],
    location: places[(index * 3) % places.length],
    JobDescription:
      `As our ${jobTitle} you join a small team that sees its work through, from the first talk to the last detail.` +
      `\\n\\nYou are at home in ${skills[0]} and ${skills[1]}, and you like to pass on what you know.`,
    jobType: index === 28 ? 'vornjobs' : jobTypes[index % jobTypes.length],
    featured: index % 8 === 0,
    salary: { min: 42_000 + ((index * 7) % 40) * 500, max: 64_000 + ((index * 7) % 40) * 1000, currency: 'EUR' },
    yearsOfExperience: { min: index % 4, max: 4 + (index % 6) },
    emailIds: [poster.email],
    emailId: poster.email,
    selectedOwners: [],
    skills: skills.map(skillName => ({ skillName })),
    assessments: index % 5 ? [] : assessments.slice(0, 1),
    assessmentMandatory: index % 10 ? '' : 'mandatory',
    status: 'Active',
    postedJob: true,
    postedOn: new Date(postedOn).toISOString(),
    closedOn: new Date(postedOn + 90 * day).toISOString(),
    sourceType: isOutside ? 'MCF' : 'Internal',
    externalJobUrl: isOutside ? '/job-portal.html' : undefined,
    ...nobodyYet(),
  };
}

/**
 * An archived job counts as gone: its id gets the same 404 as one that never was.
 */
export function jobOf(world: World, id: string): Job {
  const job = jobs(world).find(({ _id, status }) => _id === id && status !== 'Archived');
  if (!job) throw new Refusal(404, 'This job is no longer offered');
  return job;
}

export const isOwner = (job: JobDetails, key: string) =>
  !!job.selectedOwners?.some(({ employeeUniqueKey }) => employeeUniqueKey === key);

/** Its poster, its owners, and whoever matches people to jobs for the whole company. */
export const mayManage = (user: SamplePerson, job: JobDetails) =>
  job.userID === keyOf(user) || isOwner(job, keyOf(user)) || (job.status !== 'Saved' && user.operations.includes('JOBS_MATCH'));

export const applicationOf = (job: Job, key: string) => job.usersApplied.find(({ userID }) => userID === key);

/** Whoever has withdrawn or was turned down can apply again. */
export const hasApplied = (job: Job, key: string) =>
  ![undefined, 'withdrawn', 'reject'].includes(applicationOf(job, key)?.profileStatus);

/**
 * No rank gives 0, which callers test with `||`, so real ranks have to start at 1.
 */
export const rankOf = (job: Job, key: string) => job.userPreferences.find(({ userID }) => userID === key)?.jobpreferences ?? 0;

/** How far somebody has come in each skill of a job, from 0 to 1. */
function progress(world: World, person: SamplePerson, job: Job) {
  // A score of 3 where 4 is asked gives 0.75, and a score of 5 is capped at 1. A skill the person
  // lacks counts as 0, and one that the role does not list is measured against 4.
  return job.skills.map(({ skillName }) => {
    const own = skillOf(careerOf(world, person), skillName)?.score ?? 0;
    return { skillName, share: Math.min(1, own / (askedBy(job.jobTitle)[skillName] ?? 4)) };
  });
}

/** From 0 to 1. A job that asks for nothing has no match. */
export function match(world: World, person: SamplePerson, job: Job): number | undefined {
  // Shares of 1 and 0.5 give 0.75. Giving undefined for an empty list, not 0, keeps a job without
  // skills apart from a person without any match.
  const shares = progress(world, person, job).map(({ share }) => share);
  return shares.length ? average(shares) : undefined;
}

export const skillGap = (world: World, person: SamplePerson, job: Job) =>
  progress(world, person, job).flatMap(({ skillName, share }) => (share < 1 ? { skill: skillName } : []));

export function candidate(world: World, person: SamplePerson, job: Job): JobCandidate {
  // The first word is the first name and the rest the last name; a single word leaves lastName
  // empty.
  const [firstName, ...rest] = person.displayName.split(' ');
  const { aspirationRoleTitles, professionalQualification } = careerOf(world, person);
  return {
    userID: keyOf(person),
    firstName,
    lastName: rest.join(' '),
    fullName: person.displayName,
    imageUrl: card(person).imageUrl,
    currentRole: person.designation,
    jobMatchPercentage: match(world, person, job),
    isAspired: aspirationRoleTitles.some(({ title }) => title === job.jobTitle),
    skills: professionalQualification.skills.map(({ text }) => ({ text })),
  };
}

/**
 * An undefined match passes, so a job that asks for no skills rules nobody out. At a match of 0,
 * only an aspiration to the role counts.
 */
export const isCandidate = ({ isAspired, jobMatchPercentage }: JobCandidate) => isAspired || jobMatchPercentage !== 0;

/** Whoever manages a job may read the profiles of its applicants and candidates. */
export const considers = (world: World, user: SamplePerson, person: SamplePerson) =>
  jobs(world)
    .filter(job => ['Active', 'InActive'].includes(job.status) && mayManage(user, job))
    .some(job => applicationOf(job, keyOf(person)) || isCandidate(candidate(world, person, job)));

/** What an applicant says themselves. */
export type Letter = Partial<
  Pick<JobApplication, 'firstName' | 'lastName' | 'consentText' | 'acceptCitizenship' | 'resumeAttached'>
>;
