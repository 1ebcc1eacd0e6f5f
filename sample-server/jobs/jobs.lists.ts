/*
 * Builds what the job lists and job pages send. jobPage picks jobs by view and status, narrows
 * them by text, type and source, sorts them and cuts out one page; then jobFor trims each job to
 * what the user may see. Trimming comes last, so that filters such as the one on savedBy still
 * work on the full job.
 */
import type { FastifyRequest } from 'fastify';
import type { JobDetails, JobPage, JobSearch } from '../../src/app/core/records/jobs';
import { byKey, keyOf } from '../shared/career/career.state';
import { addressOf } from '../shared/career/operations';
import { mentions, pageOf } from '../shared/lists';
import { applicationOf, type Job, jobs, match, mayManage, rankOf, skillGap } from './jobs.state';

/** A job as the user may see it: other people's applications are for those who manage it. */
export function jobFor(request: FastifyRequest, job: Job): JobDetails & { savedBy?: never } {
  const { world, user } = request;
  const isOwn = (userID: string) => userID === keyOf(user);
  const isShown = (userID: string) => isOwn(userID) || mayManage(user, job);
  // The spread makes a copy, so blanking savedBy leaves the stored job intact. Even a manager
  // finds only their own rank in userPreferences; an applicant's stands on the application.
  return {
    ...job,
    savedBy: undefined,
    externalJobUrl: job.externalJobUrl?.startsWith('/') ? addressOf(request, job.externalJobUrl) : job.externalJobUrl,
    expectedSkills: skillGap(world, user, job),
    invitedUsers: job.invitedUsers.filter(isShown),
    userPreferences: job.userPreferences.filter(({ userID }) => isOwn(userID)),
    usersApplied: job.usersApplied
      .filter(({ userID }) => isShown(userID))
      .map(one => ({
        ...one,
        jobMatchPercentage: match(world, byKey(world, one.userID), job),
        userPreferences: rankOf(job, one.userID) || undefined,
      })),
  };
}

export function jobPage(request: FastifyRequest, body: JobSearch, of: 'user' | 'poster' | 'manager'): JobPage {
  const { world, user } = request;
  const key = keyOf(user);
  const fit = (job: Job) => match(world, user, job) ?? 0;
  const isWanted = (job: Job) => {
    // The order matters: posters see their jobs in whatever status they ask for, and applications
    // stay listed after a job turns inactive. Only then are jobs that are not active dropped.
    if (of === 'poster') return job.userID === key && job.status === body.status;
    if (body.status === 'Applied') return job.status !== 'Archived' && !!applicationOf(job, key);
    if (job.status !== 'Active') return false;
    if (of === 'manager') return mayManage(user, job);
    if (body.status === 'Featured') return !!job.featured;
    if (body.status === 'Saved') return job.savedBy.includes(key);
    return body.status === 'All' || fit(job) > 0.4;
  };
  const sign = body.sortOrder === 'ascending' ? 1 : -1;
  const order: Record<string, (job: Job) => number> = {
    date: job => Date.parse(job.postedOn),
    salary: job => Number(job.salary?.max ?? 0),
    relevance: fit,
    // Jobs without a rank come last either way.
    preferences: job => rankOf(job, key) || 100 * sign,
  };
  // An unknown sort key falls back to the date. Descending, a job without a rank has the value
  // -100, which the sign turns into 100, behind the -2 and -1 of ranked jobs.
  const value = order[body.sortBy.toLowerCase()] ?? order['date'];
  const found = jobs(world)
    .filter(isWanted)
    .filter(({ jobTitle, companyName, location }) => mentions(`${jobTitle} ${companyName} ${location}`, body.searchText))
    .filter(({ jobType }) => !body.restrictions.length || body.restrictions.includes(jobType))
    .filter(({ sourceType }) => !body.sourceType.length || body.sourceType.includes(sourceType!))
    .sort((a, b) => sign * (value(a) - value(b)));
  // The request counts pages from 1, pageOf from 0.
  const { content, last } = pageOf(found, body.pageIndex - 1, body.limit);
  return { docs: content.map(job => jobFor(request, job)), hasNextPage: !last, totalDocs: found.length };
}
