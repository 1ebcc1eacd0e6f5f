/*
 * Carries out what people do with jobs: posting and editing them, applying, withdrawing, deciding
 * on an application and ranking. The steps change the job objects in `jobs(world)` in place.
 * Applications sit in a job's `usersApplied`, and their `profileStatus` decides which step may
 * follow. Ranks sit in `userPreferences`, one entry for each person and job.
 */
import type { ApplicationState } from '../../src/app/core/records/jobs';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { JobBody } from '../../src/app/features/jobs/jobs.operations';
import { stateOf } from '../../src/app/features/jobs/jobs.rules';
import { raiseCard } from '../shared/career/cards';
import { keyOf } from '../shared/career/career.state';
import type { SamplePerson } from '../shared/people';
import { allow, needs } from '../shared/rights';
import { found, need, Refusal, type World } from '../shared/world';
import {
  applicationOf,
  candidate,
  hasApplied,
  type Job,
  jobOf,
  jobs,
  type Letter,
  mayManage,
  nobodyYet,
  rankOf,
  tenant,
} from './jobs.state';

export function managedJob(world: World, user: SamplePerson, id: string): Job {
  const job = jobOf(world, id);
  allow(mayManage(user, job), 'Only its owners can change this job');
  return job;
}

/** Whatever is sent, an edit leaves the job's poster and its people as they are. */
export function storeJob(world: World, user: SamplePerson, { ID, ...fields }: Partial<JobBody>): Job {
  // An edit needs the title as well, even if it changes only another field.
  if (!fields.jobTitle?.trim()) throw new Refusal(400, 'A job needs a title');
  if (ID) {
    const job = managedJob(world, user, ID);
    const { _id, userID, usersApplied, invitedUsers, userPreferences, savedBy } = job;
    // The later argument wins, so the values taken from the job just before overwrite whatever
    // `fields` carried under those names. The job stays the same object in the list.
    return Object.assign(job, fields, { _id, userID, usersApplied, invitedUsers, userPreferences, savedBy });
  }
  needs(user, 'JOBS_POST', 'You cannot post jobs');
  const own = { _id: `job-${world.newId()}`, userID: keyOf(user), sourceType: 'Internal', ...tenant, ...nobodyYet() };
  // `own` comes last for the same reason, while `skills` comes first and is only a default.
  const job = { skills: [], ...fields, ...own } as Job;
  jobs(world).unshift(job);
  return job;
}

export function stillOpen(job: Job): Job {
  if (job.status !== 'Active') throw new Refusal(400, 'This job takes no applications at present');
  return job;
}

export function apply(world: World, person: SamplePerson, job: Job, letter: Letter = {}) {
  if (hasApplied(stillOpen(job), keyOf(person))) throw new Refusal(400, 'You have applied for this job already');
  // An older entry that `hasApplied` does not count gives way here, so nobody stands in the list
  // twice.
  job.usersApplied = job.usersApplied.filter(({ userID }) => userID !== keyOf(person));
  const known = candidate(world, person, job);
  const { firstName = known.firstName, lastName = known.lastName, consentText, acceptCitizenship, resumeAttached } = letter;
  const who = { userID: keyOf(person), emailId: person.email, firstName, lastName };
  job.usersApplied.push({ ...who, consentText, acceptCitizenship, resumeAttached, profileStatus: '' });
}

export function withdraw(person: SamplePerson, job: Job) {
  const own = applicationOf(job, keyOf(person));
  need(own, 'You have not applied for this job');
  // Only an application that is new ('') or under review can be withdrawn; after a decision it
  // stays as it is.
  if (!['', 'underReview'].includes(own.profileStatus)) throw new Refusal(400, 'This application is closed');
  own.profileStatus = 'withdrawn';
}

export function decide(world: World, by: SamplePerson, job: Job, applicant: SamplePerson, profileStatus: ApplicationState) {
  const application = found(applicationOf(job, keyOf(applicant)));
  if (!['underReview', 'select', 'reject'].includes(profileStatus)) throw new Refusal(400, 'There is no such status');
  if (application.profileStatus === 'withdrawn') throw new Refusal(400, 'This application has been withdrawn');
  application.profileStatus = profileStatus;
  // The label is read after the new status is set, so the card names the new state.
  const description = `Your application for ${job.jobTitle}: ${stateOf(application)!.label}`;
  raiseCard(world, { type: knowTypes.JOB_STATUS_UPDATE, actionType: 'INFO', description, from: by, to: applicant, about: by });
}

export function setRank(job: Job, userID: string, jobpreferences: number) {
  // Zero is allowed because `insertRank` gives it to a job that falls off the end.
  if (!Number.isInteger(jobpreferences) || jobpreferences < 0 || jobpreferences > 10)
    throw new Refusal(400, 'A preference goes from 1 to 10');
  job.userPreferences = [...job.userPreferences.filter(one => one.userID !== userID), { userID, jobpreferences }];
}

/** Whichever job held the rank moves down by one, and so on until a rank is free. The last falls off the end. */
export function insertRank(world: World, job: Job, userID: string, rank: number, last: number) {
  // With `last` 3 and jobs A, B and C at 1, 2 and 3, putting D at 1 moves A to 2, B to 3 and C to
  // 0. Rank 0 looks for no holder, which ends the chain.
  const holder = rank && jobs(world).find(other => other !== job && rankOf(other, userID) === rank);
  setRank(job, userID, rank);
  if (holder) insertRank(world, holder, userID, rank < last ? rank + 1 : 0, last);
}
