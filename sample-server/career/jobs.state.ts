/*
 * Seeds a world's job offers from its people and the catalogue, then answers what other code needs
 * to know about an offer: which one has a given id, how well a person suits it and who may manage
 * it. The seeded values derive from a running index and the world's clock, without randomness.
 * jobOf searches the list that jobs holds for the world, and match and mayManage work on a job
 * record handed to them.
 */
import type { JobDetails } from '../../src/app/core/records/jobs';
import type { SamplePerson } from '../people';
import { Refusal, state, type World } from '../world';
import { companies, places, roles } from './catalogue';
import { careerOf, keyOf, roleTitle } from './career.state';

const day = 24 * 60 * 60 * 1000;
const types = ['Full-Time', 'Part-Time', 'Gig', 'Internship', 'Remote', 'Job Rotation'];

/** Sixty jobs: most of the company's own, every tenth from a portal outside. */
export const jobs = state(world => Array.from({ length: 60 }, (_, index) => seedJob(world, index)));

/**
 * Needs a person with the username hr, whose key and email go into the record. It also reads
 * assessments, a constant initialised further down, so seeding must not run before the module has
 * loaded. Index 9 is an outside job at companies[2], since 1 + 9 % 4 is 2, posted ten days before
 * the world's now and closing 20 days after it.
 */
function seedJob(world: World, index: number): JobDetails {
  const titles = Object.keys(roles);
  const jobTitle = titles[(index * 7) % titles.length];
  const poster = world.people.find(({ username }) => username === 'hr')!;
  const isOutside = index % 10 === 9;
  const postedOn = world.now() - (index + 1) * day;
  return {
    _id: `job-${1000 + index}`,
    userID: keyOf(poster),
    tenantUniqueKey: 'harbour-vale',
    tenantName: 'Harbour & Vale',
    jobTitle,
    companyName: isOutside ? companies[1 + (index % 4)] : companies[0],
    location: places[(index * 3) % places.length],
    JobDescription: `<p>We are looking for a <b>${jobTitle}</b> who likes to finish things.</p>`,
    jobType: types[index % types.length],
    featured: index % 8 === 0,
    salary: { min: 42_000 + index * 500, max: 58_000 + index * 600, currency: 'EUR' },
    yearsOfExperience: { min: index % 4, max: 4 + (index % 6) },
    emailIds: [poster.email],
    emailId: poster.email,
    selectedOwners: [],
    skills: Object.keys(roles[jobTitle]).map(skillName => ({ skillName })),
    assessments: index % 5 ? [] : assessments.slice(0, 1),
    assessmentMandatory: index % 10 ? '' : 'mandatory',
    status: 'Active',
    postedJob: true,
    postedOn: new Date(postedOn).toISOString(),
    closedOn: new Date(postedOn + 30 * day).toISOString(),
    sourceType: isOutside ? 'MCF' : 'Harbour & Vale',
    externalJobUrl: isOutside ? `https://jobs.example/${index}` : undefined,
    usersApplied: [],
    invitedUsers: [],
    userPreferences: [],
  };
}

export const assessments = [
  { name: 'Structured thinking', slug: 'structured-thinking', duration: 30 },
  { name: 'Writing for people', slug: 'writing-for-people', duration: 45 },
  { name: 'Reading data', slug: 'reading-data', duration: 40 },
];

/**
 * Gives a job or throws a 404 refusal, so callers need no check for undefined.
 */
export function jobOf(world: World, id: string): JobDetails {
  const job = jobs(world).find(({ _id }) => _id === id);
  if (!job) throw new Refusal(404, 'This job is no longer offered');
  return job;
}

/** How well somebody suits a job, from 0 to 1. */
export const match = (world: World, person: SamplePerson, { jobTitle }: JobDetails) =>
  roleTitle(jobTitle, careerOf(world, person)).score ?? 0;

/**
 * Owners are recognised in two ways: the poster by key, selected owners by the person's id.
 */
export const mayManage = (user: SamplePerson, job: JobDetails) =>
  job.userID === keyOf(user) || !!job.selectedOwners?.some(({ id }) => id === user.id);
